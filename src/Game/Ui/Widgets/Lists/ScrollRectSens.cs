using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One speed of the wheel for all lists below.</summary>
public sealed class ScrollRectSens : ElementComponent
{
    const float defaultScrollSens = 1;

    protected override void Created()
    {
        base.Created();
        foreach (var scroll in Element.Below<Scroll>())
            scroll.Sensitivity = GetScrollRectSens;
    }

    public static float GetScrollRectSens => defaultScrollSens;
}
