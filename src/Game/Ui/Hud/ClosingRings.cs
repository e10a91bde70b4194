using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Rings that close in on a place of the minimap, one after the other.</summary>
static class ClosingRings
{
    const float scaleDuration = 0.5f, reach = 28;

    /// <summary>When each begins. Half the way through there is a pause.</summary>
    static readonly float[] starts = [0, 0.2f, 0.3f, 0.5f];

    /// <summary>Until the last one has closed.</summary>
    public const float Seconds = 1;

    /// <param name="open">They grow instead, away from the place.</param>
    public static void Paint(Brush brush, double since, Colour colour, bool open = false)
    {
        foreach (var start in starts)
            if ((float)(since - start) / scaleDuration is > 0 and < 1 and var closed)
                brush.Arc(Vector2.Zero, reach * (open ? closed : 1 - closed), 2.5f, 0, 360, colour);
    }
}
