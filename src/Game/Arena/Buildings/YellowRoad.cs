using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The road behind a book is grey once that has fallen, also for whoever comes later.</summary>
public sealed class YellowRoad : Component
{
    bool isGrey;

    // ---- set by the arena
    public Inhibitor inhibitor = null!;
    public ColorAnimator animator = null!;

    protected override void Frame()
    {
        if (inhibitor.dead == isGrey)
            return;
        isGrey = inhibitor.dead;
        animator.Animate(reverse: !isGrey);
        foreach (var bricks in Object.GetAll<Figure>())
            bricks.Look = isGrey ? Look.Grey : Look.Solid;
    }
}
