using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A chest that springs open as soon as it is there.</summary>
public sealed class ChestStateController : Component
{
    // ---- set with the chest
    public required Animator anim;

    protected override void Created()
    {
        base.Created();
        anim.Trigger("OpenChest");
    }
}
