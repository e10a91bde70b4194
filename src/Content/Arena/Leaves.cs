using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The leaves of a thicket part as long as someone inside looks through them.</summary>
sealed class Leaves : Component
{
    const float swing = 0.16f, spread = 0.16f, sink = 0.34f;

    Figure figure = null!;
    float open;

    protected override void Created() => figure = Object.Get<Figure>()!;

    protected override void Step()
    {
        var goal = figure.Look == Look.SeeThrough ? 1 : 0;
        if (open == goal)
            return;
        open = MathF.Abs(goal - open) < 0.01f ? goal : float.Lerp(open, goal, swing);
        Transform.LocalScale = new Vector3(1 + spread * open, 1 - sink * open, 1 + spread * open);
    }
}
