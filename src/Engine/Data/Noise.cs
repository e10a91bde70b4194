namespace Ruckus.Engine;

/// <summary>Smooth chance, for lights that flicker and things that sway: the same everywhere, and never twice the same way.</summary>
public static class Noise
{
    /// <summary>From 0 to 1. Points close to each other have nearly the same value; at whole numbers it is 0.5.</summary>
    public static float At(float x, float y = 0)
    {
        var (left, low) = (MathF.Floor(x), MathF.Floor(y));
        var (dx, dy) = (x - left, y - low);
        var (across, up) = (Ease(dx), Ease(dy));
        var below = float.Lerp(Slope(left, low, dx, dy), Slope(left + 1, low, dx - 1, dy), across);
        var above = float.Lerp(Slope(left, low + 1, dx, dy - 1), Slope(left + 1, low + 1, dx - 1, dy - 1), across);
        return 0.5f + float.Lerp(below, above, up) / MathF.Sqrt(2);
    }

    /// <summary>Leaves and arrives without a bend.</summary>
    static float Ease(float share) => share * share * share * (share * (share * 6 - 15) + 10);

    /// <summary>How far one has climbed from a corner, each of which slopes in a direction of its own.</summary>
    static float Slope(float cornerX, float cornerY, float dx, float dy)
    {
        var mixed = (uint)(int)cornerX * 374761393 + (uint)(int)cornerY * 668265263;
        mixed = (mixed ^ mixed >> 13) * 1274126177;
        var (sin, cos) = MathF.SinCos((mixed >> 16) * (MathF.Tau / 65536));
        return cos * dx + sin * dy;
    }
}
