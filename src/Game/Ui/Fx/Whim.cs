namespace Ruckus.Game;

/// <summary>Chance for what only eyes and ears notice. The world's own is for its rules, and must not depend on who looks on.</summary>
public static class Whim
{
    static uint state = 1;

    /// <summary>From 0 to 1.</summary>
    public static float Value
    {
        get
        {
            state = state * 1664525 + 1013904223;
            return (state >> 8) / 16777215f;
        }
    }

    public static float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>A number below a count, never the last one again unless there is no other.</summary>
    public static int Another(int count, int last)
    {
        var next = Math.Min((int)(Value * count), count - 1);
        return next == last ? (next + 1) % count : next;
    }
}
