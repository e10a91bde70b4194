using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The road behind a book, which darkens when that falls.</summary>
public sealed class YellowRoad : Component
{
    // ---- set by the arena
    public Inhibitor inhibitor = null!;
    public ColorAnimator animator = null!;

    protected override void Started()
    {
        inhibitor.OnInhibitorDown += () => animator.Animate(reverse: false);
        inhibitor.OnInhibitorBackUp += () => animator.Animate(reverse: true);
    }
}
