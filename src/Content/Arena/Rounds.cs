using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Goes round and round on a square way with wide bends: cars behind the hedge, ducks on a pond, parrots over the market.</summary>
sealed class Rounds : Component
{
    float gone;

    public Vector3 Middle { get; init; }

    /// <summary>From the middle to each side, and how wide the bends are.</summary>
    public float Half { get; init; }
    public float Bend { get; init; }

    /// <summary>Units a second; below 0 the other way round.</summary>
    public float Speed { get; init; }

    /// <summary>Where on its way it starts, as a share.</summary>
    public float Start { get; init; }

    float Straight => 2 * (Half - Bend);
    float Arc => MathF.PI / 2 * Bend;

    protected override void Started() => gone = Start * 4 * (Straight + Arc);

    protected override void Step()
    {
        gone += Speed * Clock.Delta;
        var side = MathF.Floor(gone / (Straight + Arc));
        var along = gone - side * (Straight + Arc);
        var turn = MathF.Max(along - Straight, 0) / Arc * 90;
        Vector3 corner = new(-Half + Bend, 0, Half - Bend);
        var place = turn > 0 ? corner + Vector3.Transform(new(-Bend, 0, 0), Turn.Heading(turn)) : new(-Half, 0, along - Straight / 2);
        var whole = Turn.Heading(side % 4 * 90);
        Transform.Place(Middle + Vector3.Transform(place, whole), whole * Turn.Heading(Speed > 0 ? turn : turn + 180));
    }
}
