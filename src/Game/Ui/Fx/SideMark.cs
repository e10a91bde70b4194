using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A mark on the ground under a unit, in the colour of its side.</summary>
public sealed class SideMark : Component
{
    // ---- set on the template
    public required GroundMark mark;

    protected override void Started()
    {
        if (Object.GetInParents<ObjectActor>() is { } actor)
            mark.Colour = SideColours.Of(actor);
    }
}
