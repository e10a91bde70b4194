using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

public sealed partial class Painter
{
    readonly List<(Vector2 At, Vector2 Out)> outline = [], inline = [];

    // ---- plain shapes

    public override void Polygon(ReadOnlySpan<Vector2> points, Colour colour)
    {
        Start();
        var turns = 0f;
        for (var i = 0; i < points.Length; i++)
            turns += Cross(points[i], points[(i + 1) % points.Length]);
        outline.Clear();
        for (var i = 0; i < points.Length; i++)
        {
            var at = points[i];
            Vector2 a = Side(points[(i + points.Length - 1) % points.Length], at), b = Side(at, points[(i + 1) % points.Length]);
            var both = a + b;
            outline.Add((at, both.LengthSquared() < 0.05f ? a : both * Math.Min(2, 2 / both.LengthSquared())));
        }
        Fill(outline, _ => colour);
        Finish();

        static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
        Vector2 Side(Vector2 from, Vector2 to)
        {
            var way = to - from;
            return way == Vector2.Zero ? default : Vector2.Normalize(new Vector2(way.Y, -way.X)) * (turns < 0 ? -1 : 1);
        }
    }

    public override void Line(Vector2 from, Vector2 to, float width, Colour colour)
    {
        var way = to - from;
        if (way == Vector2.Zero)
            return;
        var side = Vector2.Normalize(new Vector2(-way.Y, way.X)) * (width / 2);
        Polygon([from - side, from + side, to + side, to - side], colour);
    }

    public override void Arc(Vector2 centre, float radius, float width, float from, float to, Colour colour)
    {
        if (to <= from)
            return;
        Start();
        var isWhole = to - from >= 360;
        var steps = Math.Max(2, (int)((to - from) / 360 * Math.Clamp(radius * Zoom * 0.8f, 16, 96)));
        var (inner, outer) = (radius - width / 2, radius + width / 2);
        for (var i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos((from + (to - from) * i / steps) * MathF.PI / 180);
            var way = new Vector2(sin, cos);
            var at = Corner(centre + way * (inner - half), colour.With(0));
            Corner(centre + way * (inner + half), colour);
            Corner(centre + way * (outer - half), colour);
            Corner(centre + way * (outer + half), colour.With(0));
            for (var ring = 0; ring < 3 && i > 0; ring++)
            {
                Triangle(at - 4 + ring, at - 3 + ring, at + 1 + ring);
                Triangle(at - 4 + ring, at + 1 + ring, at + ring);
            }
        }
        Finish();
        if (isWhole)
            return;
        foreach (var end in (ReadOnlySpan<float>)[from, to])
        {
            var (sin, cos) = MathF.SinCos(end * MathF.PI / 180);
            var at = centre + new Vector2(sin, cos) * radius;
            Cap(at, new Vector2(cos, -sin) * (end == from ? -1 : 1), width / 2, colour);
        }
    }

    /// <summary>Half a disc that rounds off the end of a line.</summary>
    void Cap(Vector2 centre, Vector2 way, float radius, Colour colour)
    {
        Start();
        var side = new Vector2(-way.Y, way.X);
        var middle = Corner(centre, colour);
        for (var i = 0; i <= 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 8);
            var to = side * cos + way * sin;
            var at = Corner(centre + to * (radius - half), colour);
            Corner(centre + to * (radius + half), colour.With(0));
            if (i == 0)
                continue;
            Triangle(middle, at - 2, at);
            Triangle(at - 2, at - 1, at + 1);
            Triangle(at - 2, at + 1, at);
        }
        Finish();
    }

    // ---- rounded ones

    public override void Surface(Area area, Surface surface, Colour tint, float sunk = 0)
    {
        if (area.Width <= 0 || area.Height <= 0 || Alpha * tint.A <= 0)
            return;
        Start();
        var corner = Math.Min(surface.Corner, Math.Min(area.Width, area.Height) / 2);
        if (surface.Shadow > 0)
            Shadow(area, corner, surface, tint);

        var face = area;
        if (surface.LipHeight > 0)
        {
            var deep = surface.LipHeight * (1 - sunk);
            face = new(area.X, area.Y + deep, area.Width, area.Height - surface.LipHeight);
            // Only what the face leaves free is worth drawing.
            Round(new(area.X, area.Y, area.Width, Math.Min(area.Height, surface.LipHeight + corner * 2)), corner, surface.RoundTop, surface.RoundBottom);
            Fill(outline, _ => surface.Lip * tint);
        }
        var bottom = surface.FillBelow ?? surface.Fill;
        Round(face, corner, surface.RoundTop, surface.RoundBottom);
        if (surface.Fill.A > 0 || bottom.A > 0)
            Fill(outline, at => bottom.Mix(surface.Fill, (at.Y - face.Y) / face.Height) * tint);
        if (surface.Shine > 0)
            Shine(face, corner, surface, tint);
        if (surface.EdgeWidth > 0)
        {
            Round(face, corner, surface.RoundTop, surface.RoundBottom);
            Edge(surface.EdgeWidth, surface.Edge * tint);
        }
        Finish();
    }

    /// <summary>The outline of a rounded rectangle, counter-clockwise, with the way out of it at each corner.</summary>
    void Round(Area area, float corner, bool roundTop, bool roundBottom)
    {
        outline.Clear();
        var steps = Math.Clamp((int)MathF.Sqrt(corner * Zoom * 3), 2, 14);
        var (min, max) = (area.Min, area.Max);
        Turn(new(max.X, min.Y), new(-1, 1), -90, roundBottom);
        Turn(max, new(-1, -1), 0, roundTop);
        Turn(new(min.X, max.Y), new(1, -1), 90, roundTop);
        Turn(min, new(1, 1), 180, roundBottom);

        void Turn(Vector2 at, Vector2 inward, float from, bool isRound)
        {
            if (!isRound || corner <= 0)
            {
                outline.Add((at, -inward));
                return;
            }
            for (var i = 0; i <= steps; i++)
            {
                var (sin, cos) = MathF.SinCos((from + 90f * i / steps) * MathF.PI / 180);
                outline.Add((at + (inward + new Vector2(cos, sin)) * corner, new(cos, sin)));
            }
        }
    }

    void Fill(List<(Vector2 At, Vector2 Out)> outline, Func<Vector2, Colour> colour)
    {
        var first = corners.Count;
        foreach (var (at, way) in outline)
        {
            var here = colour(at);
            Corner(at - way * half, here);
            Corner(at + way * half, here.With(0));
        }
        for (var i = 0; i < outline.Count; i++)
        {
            int a = first + 2 * i, b = first + 2 * ((i + 1) % outline.Count);
            if (i > 0 && i < outline.Count - 1)
                Triangle(first, a, b);
            Triangle(a, a + 1, b + 1);
            Triangle(a, b + 1, b);
        }
    }

    /// <summary>A line along the inside of the outline.</summary>
    void Edge(float width, Colour colour)
    {
        var first = corners.Count;
        foreach (var (at, way) in outline)
        {
            Corner(at + way * half, colour.With(0));
            Corner(at - way * half, colour);
            Corner(at - way * (width - half), colour);
            Corner(at - way * (width + half), colour.With(0));
        }
        for (var i = 0; i < outline.Count; i++)
            for (var ring = 0; ring < 3; ring++)
            {
                int a = first + 4 * i + ring, b = first + 4 * ((i + 1) % outline.Count) + ring;
                Triangle(a, a + 1, b + 1);
                Triangle(a, b + 1, b);
            }
    }

    /// <summary>Light that falls on the upper part of a face.</summary>
    void Shine(Area face, float corner, Surface surface, Colour tint)
    {
        var inset = Math.Min(3, face.Height * 0.08f);
        var lit = new Area(face.X + inset, face.Y + face.Height * 0.5f, face.Width - 2 * inset, face.Height * 0.5f - inset);
        Round(lit, Math.Min(Math.Max(0, corner - inset), lit.Height / 2), surface.RoundTop, roundBottom: true);
        var light = Colour.White.With(surface.Shine * tint.A);
        Fill(outline, at => light.With(light.A * (0.25f + 0.75f * (at.Y - lit.Y) / lit.Height)));
    }

    /// <summary>Only a frame is drawn: the surface hides the middle.</summary>
    void Shadow(Area area, float corner, Surface surface, Colour tint)
    {
        ReadOnlySpan<(float out_, float dark)> rings = [(-1, 1), (-0.35f, 0.86f), (0, 0.5f), (0.35f, 0.2f), (0.7f, 0.05f), (1, 0)];
        var soft = surface.Shadow;
        Round(area with { Y = area.Y - surface.ShadowDrop }, Math.Min(corner + soft * 0.3f, Math.Min(area.Width, area.Height) / 2), true, true);
        var first = corners.Count;
        var inner = Math.Min(soft + surface.ShadowDrop, Math.Min(area.Width, area.Height) / 2);
        foreach (var (at, way) in outline)
            foreach (var (reach, dark) in rings)
                Corner(at + way * (reach == -1 ? -inner : reach * soft), surface.ShadowColour.With(surface.ShadowColour.A * dark * tint.A));
        for (var i = 0; i < outline.Count; i++)
            for (var ring = 0; ring < rings.Length - 1; ring++)
            {
                int a = first + rings.Length * i + ring, b = first + rings.Length * ((i + 1) % outline.Count) + ring;
                Triangle(a, a + 1, b + 1);
                Triangle(a, b + 1, b);
            }
    }
}
