using System.Numerics;

namespace Ruckus.Engine;

/// <summary>The one source of chance. With the same seed a match gives the same result.</summary>
public static class Chance
{
    static Random random = new(1);

    public static void Seed(int seed) => random = new(seed);

    /// <summary>From 0 to 1, both included.</summary>
    public static float Value => random.Next(0x1000001) / (float)0x1000000;

    /// <summary>Both ends included.</summary>
    public static float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>The upper end is left out; equal ends give that number.</summary>
    public static int Range(int from, int below) => below <= from ? from : random.Next(from, below);

    public static bool Of(float probability) => random.NextSingle() < probability;

    public static T Pick<T>(IReadOnlyList<T> items) => items[Range(0, items.Count)];

    public static Vector2 InDisc()
    {
        var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
        return new Vector2(cos, sin) * MathF.Sqrt(random.NextSingle());
    }

    public static Vector3 InSphere()
    {
        while (true)
        {
            var point = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 2 - Vector3.One;
            if (point.LengthSquared() <= 1)
                return point;
        }
    }
}
