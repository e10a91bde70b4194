namespace Ruckus.Engine;

/// <summary>A point of a curve, with the slopes at which the curve arrives and leaves.</summary>
public readonly record struct CurveKey(float At, float Value, float In = 0, float Out = 0)
{
    public static implicit operator CurveKey((float At, float Value) flat) => new(flat.At, flat.Value);
}

/// <summary>A cubic curve through its keys, flat beyond them.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    public static readonly Curve Smooth = new((0, 0), (1, 1)), Linear = new(new(0, 0, 1, 1), new(1, 1, 1, 1));

    public IReadOnlyList<CurveKey> Keys => keys;

    public float At(float time)
    {
        if (keys.Length == 0)
            return 0;
        var next = 0;
        while (next < keys.Length && keys[next].At <= time)
            next++;
        if (next == 0 || next == keys.Length)
            return keys[Math.Max(0, next - 1)].Value;

        var (a, b) = (keys[next - 1], keys[next]);
        var span = b.At - a.At;
        var t = (time - a.At) / span;
        var (t2, t3) = (t * t, t * t * t);
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.Out
             + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.In;
    }
}
