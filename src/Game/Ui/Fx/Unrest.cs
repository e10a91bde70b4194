namespace Ruckus.Game;

/// <summary>What flames and small waves follow: a smooth line that never repeats itself, between 0 and 1.</summary>
static class Unrest
{
    public static float At(double time)
    {
        var before = (int)Math.Floor(time);
        var since = (float)(time - before);
        var ease = since * since * since * (since * (since * 6 - 15) + 10);
        return 0.5f + float.Lerp(Slope(before) * since, Slope(before + 1) * (since - 1), ease);
    }

    /// <summary>How steeply the line passes its middle at a whole number, from -1 to 1.</summary>
    static float Slope(int at)
    {
        var mixed = (uint)at * 0x9E3779B9;
        mixed = (mixed ^ mixed >> 15) * 0x85EBCA6B;
        return (mixed ^ mixed >> 13) / (float)uint.MaxValue * 2 - 1;
    }
}
