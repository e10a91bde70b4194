using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An effect that shows as a sign on its unit's health bar, and leaves the figure free.</summary>
public sealed class MarkOnBar(Sprite picture) : Component
{
    BasicMark? mark;
    ObjectActor? actor;

    protected override void Started()
    {
        actor = Object.GetInParents<ObjectActor>();
        actor.OrNull()?.AddMark(mark = new(picture));
    }

    protected override void Destroyed()
    {
        if (mark != null)
            actor.OrNull()?.RemoveMark(mark);
    }
}
