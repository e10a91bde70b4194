using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An effect that shows as a sign on its unit's health bar, and leaves the figure free.</summary>
/// <param name="picture">Drawn when somebody can see it: a room without a window would stand still for it in mid-fight.</param>
public sealed class MarkOnBar(Func<Sprite> picture) : Component
{
    BasicMark? mark;
    ObjectActor? actor;

    protected override void Started()
    {
        actor = Object.GetInParents<ObjectActor>();
        if (actor != null && actor.healthBarController != null)
            actor.AddMark(mark = new(picture()));
    }

    protected override void Destroyed()
    {
        if (mark != null)
            actor.OrNull()?.RemoveMark(mark);
    }
}
