using System.Numerics;

namespace Ruckus.Game;

/// <summary>Which way a leaf goes over.</summary>
public enum FlipMode
{
    /// <summary>On to the next pages.</summary>
    RightToLeft,
    LeftToRight,
}

/// <summary>
/// How paper lies whose lower outer corner has been lifted. Everything counts from the middle of the open book, whose spine runs upward through it.
/// </summary>
/// <param name="Corner">Where the corner is. Held at its spine, paper doesn't follow everywhere.</param>
/// <param name="Foot">Where the fold meets the book's lower edge.</param>
/// <param name="Angle">Of the fold, in degrees; 90 is upright.</param>
public readonly record struct PageFold(Vector2 Corner, Vector2 Foot, float Angle)
{
    /// <param name="page">The size of one page.</param>
    /// <param name="follow">Where the corner is pulled.</param>
    public static PageFold Of(Vector2 page, FlipMode mode, Vector2 follow)
    {
        Vector2 bottom = new(0, -page.Y / 2), top = new(0, page.Y / 2);
        var rest = RestOf(page, mode);
        var corner = Within(Within(follow, bottom, page.X), top, page.Length());
        var way = rest - corner;
        if (way.Length() < 0.01f)
            return new(rest, rest, 90);
        // Halfway between the corner and its resting place, and square to the way there. It never crosses the spine.
        var middle = (corner + rest) / 2;
        var foot = MathF.Abs(way.X) < 0.01f ? rest.X : middle.X + (middle.Y - bottom.Y) * way.Y / way.X;
        foot = mode == FlipMode.RightToLeft ? Math.Clamp(foot, 0, rest.X) : Math.Clamp(foot, rest.X, 0);
        var along = new Vector2(foot, bottom.Y) - middle;
        if (along.Length() < 0.01f)
            along = new(way.Y, -way.X);
        var angle = float.RadiansToDegrees(MathF.Atan2(-along.Y, -along.X));
        return new(corner, new(foot, bottom.Y), angle);
    }

    /// <summary>Where the corner lies while nobody lifts it; its place on the other side is where it goes.</summary>
    public static Vector2 RestOf(Vector2 page, FlipMode mode) => new(mode == FlipMode.RightToLeft ? page.X : -page.X, -page.Y / 2);

    static Vector2 Within(Vector2 point, Vector2 centre, float radius)
    {
        var away = point - centre;
        return away.Length() <= radius ? point : centre + Vector2.Normalize(away) * radius;
    }
}
