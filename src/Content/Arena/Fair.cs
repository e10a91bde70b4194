using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>A place in one quarter of the arena, and where it comes again in the other three.</summary>
/// <param name="IsPark">Two quarters opposite each other are parks, the others cemeteries.</param>
public readonly record struct Spot(Vector3 Place, float Heading, bool IsPark, int Quarter);

/// <summary>
/// The arena is the same on both sides of each diagonal, so that no team and no lane has an easier way.
/// Everything is told once, for the quarter between team A's base, the upper lane and the middle.
/// </summary>
public static class Fair
{
    public static IEnumerable<Spot> Quarters(float x, float z, float heading = 0)
    {
        yield return new(new(x, 0, z), heading, true, 0);
        yield return new(new(z, 0, x), 90 - heading, false, 1);
        yield return new(new(-x, 0, -z), 180 + heading, true, 2);
        yield return new(new(-z, 0, -x), 270 - heading, false, 3);
    }

    public static IEnumerable<Spot> Quarters(Vector2 place, float heading = 0) => Quarters(place.X, place.Y, heading);
    public static IEnumerable<Spot> Halves(Vector2 place, float heading = 0) => Halves(place.X, place.Y, heading);

    /// <summary>What stands on a diagonal comes only twice.</summary>
    public static IEnumerable<Spot> Halves(float x, float z, float heading = 0) => Quarters(x, z, heading).Where(spot => spot.Quarter is 0 or 2);
}
