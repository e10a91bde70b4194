/*
 * Builds outlines as Clipper paths, which can be combined, rounded and moved before they are
 * drawn. Poly, Curve and Stroke turn flat lists of x and y into paths; Box and Star work out
 * corners and pass them to Poly, and Arc does the same with Stroke. The extension methods at the
 * end take a shape and return one, so calls can be chained. Outer outlines run counter-clockwise
 * with y up, which lets shapes be joined by the non-zero rule without cancelling where they
 * overlap.
 */
using Clipper2Lib;

namespace Ruckus.Engine;

/// <summary>Outlines to draw <see cref="Icon"/>s with, in a square of 64 units, y up.</summary>
public static class Shapes
{
    public static PathsD Oval(double x, double y, double width, double height) =>
        [Clipper.Ellipse(new PointD(x, y), width / 2, height / 2, 40)];

    public static PathsD Disc(double x, double y, double radius) => Oval(x, y, radius * 2, radius * 2);

    /// <summary>
    /// The corner stays just under half the shorter side, because Round first shrinks by it and a
    /// box shrunk by half its height is gone. A box of 10 by 4 with corner 5 gets 1.9.
    /// </summary>
    public static PathsD Box(double left, double bottom, double right, double top, double corner = 0) =>
        Poly(Math.Min(corner, Math.Min(right - left, top - bottom) / 2 - 0.1), left, bottom, right, bottom, right, top, left, top);

    /// <summary>A shape through corners x, y, x, y ..., which are rounded.</summary>
    public static PathsD Poly(double corner, params double[] places)
    {
        PathD path = [];
        // Places come in pairs; an odd count runs past the end of the array.
        for (var i = 0; i < places.Length; i += 2)
            path.Add(new PointD(places[i], places[i + 1]));
        // A positive area means counter-clockwise, so the caller may list corners in either
        // direction.
        PathsD shape = [Clipper.IsPositive(path) ? path : Clipper.ReversePath(path)];
        return shape.Round(corner);
    }

    /// <summary>A smooth shape through points.</summary>
    public static PathsD Curve(params double[] places)
    {
        // Wraps around in both directions, so the curve closes: with 4 points, index -1 is the
        // last point and index 5 the second.
        PointD At(int index) => new(places[(2 * index + places.Length) % places.Length], places[(2 * index + 1 + places.Length) % places.Length]);
        PathD path = [];
        for (var i = 0; i < places.Length / 2; i++)
            for (var step = 0; step < 8; step++)
            {
                // Eight steps lead from point b to point c, while a and d only shape the bend.
                // Four points make a path of 32.
                var (t, a, b, c, d) = (step / 8.0, At(i - 1), At(i), At(i + 1), At(i + 2));
                path.Add(new PointD(Between(t, a.x, b.x, c.x, d.x), Between(t, a.y, b.y, c.y, d.y)));
            }
        return [Clipper.IsPositive(path) ? path : Clipper.ReversePath(path)];

        // A Catmull-Rom spline: t = 0 gives exactly b and t = 1 would give c, so the curve passes
        // through the points given.
        static double Between(double t, double a, double b, double c, double d) =>
            0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }

    /// <summary>A line with round ends.</summary>
    public static PathsD Stroke(double width, params double[] places)
    {
        PathD path = [];
        for (var i = 0; i < places.Length; i += 2)
            path.Add(new PointD(places[i], places[i + 1]));
        // Half the width goes to each side of the line. Arcs may stray 0.02 units from a true
        // circle.
        return Clipper.InflatePaths([path], width / 2, JoinType.Round, EndType.Round, 2, 2, 0.02);
    }

    /// <summary>
    /// Starts at the top and alternates between radius and inner; turned is in degrees, clockwise.
    /// Five points make ten corners, 36 degrees apart.
    /// </summary>
    public static PathsD Star(double x, double y, double radius, double inner, int points, double corner = 0, double turned = 0)
    {
        var places = new double[points * 4];
        for (var i = 0; i < points * 2; i++)
        {
            var (sin, cos) = Math.SinCos(Math.PI * i / points + turned * Math.PI / 180);
            var reach = i % 2 == 0 ? radius : inner;
            (places[2 * i], places[2 * i + 1]) = (x + sin * reach, y + cos * reach);
        }
        return Poly(corner, places);
    }

    /// <summary>Part of a ring; degrees run clockwise from the top.</summary>
    public static PathsD Arc(double x, double y, double radius, double width, double from, double to)
    {
        // 32 steps need 33 points, since both ends are included. The radius runs to the middle of
        // the band: radius 20 with width 6 covers 17 to 23.
        var places = new double[2 * 33];
        for (var i = 0; i <= 32; i++)
        {
            var (sin, cos) = Math.SinCos((from + (to - from) * i / 32) * Math.PI / 180);
            (places[2 * i], places[2 * i + 1]) = (x + sin * radius, y + cos * radius);
        }
        return Stroke(width, places);
    }

    extension(PathsD shape)
    {
        // Shrinking and growing back rounds the corners that point outward; growing further and
        // shrinking back rounds those that point inward. The steps add up to 0, as with -4, +8,
        // -4, so the size stays, but parts narrower than twice the corner vanish.
        public PathsD Round(double corner) => corner <= 0 ? shape : shape.Grow(-corner).Grow(2 * corner).Grow(-corner);
        public PathsD Grow(double by) => Clipper.InflatePaths(shape, by, JoinType.Round, EndType.Polygon, 2, 2, 0.02);
        public PathsD Add(params PathsD[] others) => Clipper.Union([.. shape, .. others.SelectMany(other => other)], FillRule.NonZero);
        public PathsD Cut(params PathsD[] others) => Clipper.Difference(shape, [.. others.SelectMany(other => other)], FillRule.NonZero, 2);
        public PathsD Within(PathsD other) => Clipper.Intersect(shape, other, FillRule.NonZero, 2);
        public PathsD Move(double x, double y) => Clipper.TranslatePaths(shape, x, y);

        /// <summary>Turned counter-clockwise about the middle.</summary>
        public PathsD Turn(double degrees)
        {
            // The middle is (32, 32), and 90 degrees take the top (32, 64) to the left side (0,
            // 32). Star and Arc count their degrees the other way.
            var (sin, cos) = Math.SinCos(degrees * Math.PI / 180);
            return [.. shape.Select(path => new PathD(path.Select(point =>
                new PointD(32 + (point.x - 32) * cos - (point.y - 32) * sin, 32 + (point.x - 32) * sin + (point.y - 32) * cos))))];
        }

        // Mirroring flips the direction of a path, so the points are reversed to keep outlines
        // counter-clockwise and holes clockwise.
        public PathsD Mirror() => [.. shape.Select(path => new PathD(path.Select(point => new PointD(64 - point.x, point.y)).Reverse()))];
    }
}
