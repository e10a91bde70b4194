using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Arrows in a row that light up one after the other: this way.</summary>
public sealed class LineArrowsAnimations : Component
{
    const float lit = 0.6f, dim = 0.3f, seconds = 0.15f;

    int currentActiveArrow;

    // ---- set with the thing
    public IReadOnlyList<GroundMark> arrows = [];

    protected override void Enabled()
    {
        base.Enabled();
        if (arrows.Count > 0)
            Run(Blink());
    }

    IEnumerator<Wait> Blink()
    {
        while (true)
        {
            foreach (var (index, arrow) in arrows.Index())
                arrow.Opacity = index == currentActiveArrow ? lit : dim;
            currentActiveArrow = (currentActiveArrow + 1) % arrows.Count;
            yield return Wait.Seconds(seconds);
        }
    }
}
