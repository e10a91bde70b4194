/*
 * Turns polygons, lines, arcs and rounded surfaces into triangles whose edges fade over about a
 * pixel. Y grows upwards, and zoom turns units into pixels. Polygon, and Line through it, soften
 * edges with clear outer corners; Arc, Cap, Round and Half instead tell the ink how far each
 * corner is from a middle and between which distances to show. Polygon, Arc and Surface open with
 * Start and close with Finish, and their helpers add to what is open. Face may close and reopen it
 * to change the ink, so the order of painting holds.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

public sealed partial class Painter
{
    // ---- plain shapes

    public override void Polygon(ReadOnlySpan<Vector2> points, Colour colour)
    {
        // Corners count from 0 after this, which the fan below needs. Even ones are solid and
        // inside, odd ones clear and outside.
        Start();
        // Becomes twice the signed area, above 0 for points that run anticlockwise. Out points to
        // the right of an edge, which is outside only for those, so the sign is turned for the
        // others.
        var turns = 0f;
        for (var i = 0; i < points.Length; i++)
        {
            var (a, b) = (points[i], points[(i + 1) % points.Length]);
            turns += a.X * b.Y - a.Y * b.X;
        }
        var (solid, clear, half) = (Shown(colour), Shown(colour.With(0)), 0.5f / zoom);
        for (var i = 0; i < points.Length; i++)
        {
            Vector2 a = Out(points[(i + points.Length - 1) % points.Length], points[i]), b = Out(points[i], points[(i + 1) % points.Length]);
            var both = a + b;
            // Shifts both edges by half a pixel: at a right angle the squared length is 2 and the
            // factor 1, on a straight line they are 4 and 0.5. The limit of 2 keeps sharp tips
            // from growing long spikes, and where the outline nearly turns back the sum is too
            // short to give a direction.
            var way = (both.LengthSquared() < 0.05f ? a : both * Math.Min(2, 2 / both.LengthSquared())) * (turns < 0 ? -half : half);
            Corner(points[i] - way, solid);
            Corner(points[i] + way, clear);
        }
        for (var i = 0; i < points.Length; i++)
        {
            int a = 2 * i, b = 2 * ((i + 1) % points.Length);
            // A fan around the first point, so the outline must be convex or at least wholly
            // visible from there. The two triangles that would hold this point twice are left out.
            if (i > 0 && b > 0)
                Triangle(0, a, b);
            Quad(a, a + 1, b + 1, b);
        }
        Finish();

        // Equal points have no direction, and normalizing zero would give NaN.
        static Vector2 Out(Vector2 from, Vector2 to) => from == to ? default : Vector2.Normalize(new Vector2(to.Y - from.Y, from.X - to.X));
    }

    public override void Line(Vector2 from, Vector2 to, float width, Colour colour)
    {
        // Without a direction the side below would be NaN.
        if (from == to)
            return;
        var side = Vector2.Normalize(new Vector2(from.Y - to.Y, to.X - from.X)) * (width / 2);
        Polygon([from - side, from + side, to + side, to - side], colour);
    }

    public override void Arc(Vector2 centre, float radius, float width, float from, float to, Colour colour)
    {
        if (to <= from)
            return;
        Start();
        var shown = Shown(colour);
        // With radius 10, width 4 and zoom 1 the ink shows between 7.5 and 12.5, half a pixel past
        // each edge for the fade.
        var extra = new Vector2((radius + width / 2) * zoom + 0.5f, (radius - width / 2) * zoom - 0.5f);
        // The pieces reach beyond the ring on both sides; the ink keeps to it.
        var steps = (int)MathF.Ceiling(Math.Min(to - from, 360) / 30);
        var piece = (to - from) / steps;
        // The angle is half a piece in radians. A straight side is nearest to the centre at its
        // middle, at 0.966 of its ends' distance for 30 degrees, so the outer corners move out by
        // as much to keep the ring covered.
        float outer = (radius + width / 2 + 1 / zoom) / MathF.Cos(piece * MathF.PI / 360),
            inner = Math.Max(0, radius - width / 2 - 1 / zoom) * MathF.Cos(piece * MathF.PI / 360);
        for (var i = 0; i <= steps; i++)
        {
            var way = Way(from + piece * i);
            var at = Corner(centre + way * inner, shown, way * inner * zoom, extra);
            Corner(centre + way * outer, shown, way * outer * zoom, extra);
            if (i > 0)
                Quad(at - 2, at - 1, at + 1, at);
        }
        if (to - from < 360)
        {
            // Each cap looks away from the arc, so the two don't overlap and see-through colours
            // aren't laid on twice.
            Cap(centre + Way(from) * radius, -Along(from), width / 2, shown);
            Cap(centre + Way(to) * radius, Along(to), width / 2, shown);
        }
        Finish();

        // 0 degrees is straight up and angles grow clockwise; Along is the direction in which they
        // grow.
        static Vector2 Way(float degrees) => new(MathF.Sin(degrees * MathF.PI / 180), MathF.Cos(degrees * MathF.PI / 180));
        static Vector2 Along(float degrees) => new(MathF.Cos(degrees * MathF.PI / 180), -MathF.Sin(degrees * MathF.PI / 180));
    }

    /// <summary>Half a disc that rounds off the end of a line.</summary>
    void Cap(Vector2 centre, Vector2 way, float radius, uint colour)
    {
        var reach = radius + 1 / zoom;
        var side = new Vector2(-way.Y, way.X) * reach;
        way *= reach;
        // No distance is as low as -1, so the disc has no hole.
        var extra = new Vector2(radius * zoom + 0.5f, -1);
        var first = Corner(centre - side, colour, -side * zoom, extra);
        Corner(centre - side + way, colour, (way - side) * zoom, extra);
        Corner(centre + side + way, colour, (way + side) * zoom, extra);
        Corner(centre + side, colour, side * zoom, extra);
        Quad(first, first + 1, first + 2, first + 3);
    }

    // ---- rounded ones

    public override void Surface(Area area, Surface surface, Colour tint, float sunk = 0)
    {
        if (area.Width <= 0 || area.Height <= 0 || Alpha * tint.A <= 0)
            return;
        Start();
        // Opposite corners may meet but not overlap: at 100 x 30 a corner of 20 becomes 15.
        var corner = Math.Min(surface.Corner, Math.Min(area.Width, area.Height) / 2);
        var (top, bottom) = (surface.RoundTop ? corner : 0, surface.RoundBottom ? corner : 0);
        if (surface.Shadow > 0)
            Shadow(area, corner, surface, tint);

        var face = area;
        if (surface.LipHeight > 0)
        {
            // With a lip of 4 the face starts 4 above the bottom, and at sunk 1 it rests on it.
            // Its height stays the same.
            face = new(area.X, area.Y + surface.LipHeight * (1 - sunk), area.Width, area.Height - surface.LipHeight);
            // Only what the face leaves free is worth drawing.
            var lip = Shown(surface.Lip * tint);
            Round(area with { Height = Math.Min(area.Height, surface.LipHeight + corner * 2) }, top, bottom, lip, lip);
        }
        var (upper, lower) = (surface.Fill * tint, (surface.FillBelow ?? surface.Fill) * tint);
        if (surface.IsSideways)
            Sideways(face, Shown(upper), Shown(lower));
        else if (upper.A > 0 || lower.A > 0)
            Face(face, top, bottom, Shown(upper), Shown(lower));
        if (surface.Shine > 0)
            Shine(face, corner, surface, tint);
        if (surface.EdgeWidth > 0)
            Round(face, top, bottom, Shown(surface.Edge * tint), Shown(surface.Edge * tint), surface.EdgeWidth);
        Finish();
    }

    /// <summary>The middle of a large face is drawn by itself, in solid ink if it can be.</summary>
    void Face(Area area, float top, float bottom, uint upper, uint lower)
    {
        // At least a pixel, so that the softened rim stays out of the solid middle.
        var corner = Math.Max(Math.Max(top, bottom), 1 / zoom);
        var middle = new Area(area.X + corner, area.Y + corner, area.Width - 2 * corner, area.Height - 2 * corner);
        // The highest byte is alpha. Solid ink is drawn without blending, so both colours must be
        // opaque, and the middle must have 90,000 pixels, such as 300 x 300, to be worth its own
        // batch.
        if (top != bottom || upper >> 24 < 255 || lower >> 24 < 255 || middle.Width < 0 || middle.Height < 0
            || middle.Width * middle.Height * zoom * zoom < 90_000)
        {
            Round(area, top, bottom, upper, lower);
            return;
        }
        // One batch has one ink, and the shadow and lip collected so far must come before the
        // middle.
        Finish();
        Start();
        // The same shares that Round uses at its inner lines, so no seam shows: with corner 20 and
        // height 400 each is 5% on the way to the other colour.
        uint above = Mix(upper, lower, corner / area.Height), below = Mix(lower, upper, corner / area.Height);
        var first = Corner(middle.Min, below);
        Corner(new(middle.X, middle.Max.Y), above);
        Corner(middle.Max, above);
        Corner(new(middle.Max.X, middle.Y), below);
        Quad(first, first + 1, first + 2, first + 3);
        Finish(Ink.Solid);
        // Left open for the rest of the surface, which the caller finishes.
        Start();
        Round(area, corner, corner, upper, lower, isHollow: true);
    }

    /// <summary>Light falls on the upper edge. On a key it ends in a line, on round and on large faces it just runs out.</summary>
    void Shine(Area face, float corner, Surface surface, Colour tint)
    {
        var inset = Math.Min(3, face.Height * 0.08f);
        var height = Math.Min(face.Height * 0.46f, 40) - inset;
        var light = Colour.White.With(surface.Shine * tint.A);
        if (corner > face.Height * 0.4f)
        {
            var lit = new Area(face.X + inset, face.Max.Y - inset - height, face.Width - 2 * inset, height);
            Half(lit, corner - inset, Shown(light), Shown(light.With(0)), 0, isTop: true);
            return;
        }
        // The light's lower end keeps a quarter of its strength on faces up to 60 high, an eighth
        // at 80 and nothing from 100 on.
        var line = 0.25f * Math.Clamp((100 - face.Height) / 40, 0, 1);
        var round = Math.Min(Math.Max(0, corner - inset), height / 2);
        // Where the strip is too low for the full rounding it gets narrower instead, to stay
        // within the face. Height 50 and corner 18 give inset 3, strip height 20, round 10 and
        // side 8.
        var side = surface.RoundTop ? Math.Max(inset, corner - round) : inset;
        Round(new(face.X + side, face.Max.Y - inset - height, face.Width - 2 * side, height), surface.RoundTop ? round : 0,
            round, Shown(light), Shown(light.With(light.A * line)));
    }

    /// <summary>
    /// A rounded rectangle of nine fields, its corners drawn by the ink: each point knows how far it is from the middle of its corner.
    /// </summary>
    /// <param name="edge">Draws only a line of this width along the inside.</param>
    /// <param name="soft">Pixels over which it fades out.</param>
    void Round(Area area, float top, float bottom, uint upper, uint lower, float edge = 0, float soft = 1, bool isHollow = false)
    {
        isHollow |= edge > 0;
        if (top != bottom)
        {
            // Clamp throws if its lower limit is above the upper one, so the bottom corner and the
            // edge must fit into the height. Half has no soft, so a wider fade needs equal
            // corners.
            var middle = Math.Clamp(area.Max.Y - Math.Max(top, edge), area.Y + Math.Max(bottom, edge), area.Max.Y);
            var between = Mix(lower, upper, (middle - area.Y) / area.Height);
            Half(area with { Y = middle, Height = area.Max.Y - middle }, top, upper, between, edge, isTop: true);
            Half(area with { Height = middle - area.Y }, bottom, between, lower, edge, isTop: false);
            return;
        }
        var over = 0.5f * soft / zoom;
        var inner = Math.Min(Math.Max(Math.Max(top, edge), over), Math.Min(area.Width, area.Height) / 2);
        // Distances are counted in widths of the fade, so it always spans 1. With corner 10, edge
        // 2, zoom 2 and soft 1 the ink lies between 15.5 and 20.5, and the outermost points are at
        // 20.5 too.
        var extra = new Vector2((inner * zoom) / soft + 0.5f, edge > 0 ? (inner - edge) * zoom / soft - 0.5f : -1);
        Span<float> x = [area.X - over, area.X + inner, area.Max.X - inner, area.Max.X + over],
            y = [area.Y - over, area.Y + inner, area.Max.Y - inner, area.Max.Y + over];
        Span<uint> colours = [lower, Mix(lower, upper, inner / area.Height), Mix(upper, lower, inner / area.Height), upper];
        var far = (inner + over) * zoom / soft;
        Span<float> off = [-far, 0, 0, far];
        var first = corners.Count;
        for (var row = 0; row < 4; row++)
            for (var column = 0; column < 4; column++)
                Corner(new(x[column], y[row]), colours[row], new(off[column], off[row]), extra);
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var at = first + row * 4 + column;
                // When the corners take up half of a side, the fields between them are empty and
                // are skipped.
                if ((row != 1 || column != 1 || !isHollow) && x[column] < x[column + 1] && y[row] < y[row + 1])
                    Quad(at, at + 4, at + 5, at + 1);
            }
    }

    /// <summary>The upper or lower part of a rectangle whose corners differ.</summary>
    void Half(Area area, float corner, uint upper, uint lower, float edge, bool isTop)
    {
        var over = 0.5f / zoom;
        var inner = Math.Min(Math.Max(Math.Max(corner, edge), over), area.Width / 2);
        var extra = new Vector2(inner * zoom + 0.5f, edge > 0 ? (inner - edge) * zoom - 0.5f : -1);
        Span<float> x = [area.X - over, area.X + inner, area.Max.X - inner, area.Max.X + over];
        // A part lower than its corners begins in the middle of them.
        var straight = Math.Max(0, area.Height - inner);
        // Both run from the cut to the outer edge, and only that edge gets the extra half pixel,
        // so the two parts meet without overlap. The lower part's quads turn the other way round,
        // which is fine while Batches draws without culling.
        Span<float> y = isTop ? [area.Y, area.Y + straight, area.Max.Y + over] : [area.Max.Y, area.Max.Y - straight, area.Y - over];
        var (near, end) = isTop ? (lower, upper) : (upper, lower);
        // The minimum guards against dividing by 0: a part above square corners has no height and
        // consists only of its soft rim.
        Span<uint> colours = [near, Mix(near, end, straight / Math.Max(0.001f, area.Height)), end];
        var far = (inner + over) * zoom;
        // With inner 10 and height 6 the part starts 4 from the middle of its corners, so the
        // curve continues at the right place.
        var begun = Math.Max(0, inner - area.Height) * zoom;
        Span<float> off = [-far, 0, 0, far], away = [begun, begun, far];
        var first = corners.Count;
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 4; column++)
                Corner(new(x[column], y[row]), colours[row], new(off[column], away[row]), extra);
        for (var row = 0; row < 2; row++)
            for (var column = 0; column < 3; column++)
                if ((row != 0 || column != 1 || edge == 0) && x[column] < x[column + 1] && y[row] != y[row + 1])
                {
                    var at = first + row * 4 + column;
                    Quad(at, at + 4, at + 5, at + 1);
                }
    }

    static uint Mix(uint a, uint b, float share)
    {
        if (a == b)
            return a;
        uint mixed = 0;
        for (var shift = 0; shift < 32; shift += 8)
        {
            float from = a >> shift & 255, to = b >> shift & 255;
            // Rounds to the nearest: a quarter of the way from 0 to 255 gives 64. The share must
            // lie within 0 and 1, or a byte would spill into its neighbour.
            mixed |= (uint)(from + (to - from) * share + 0.5f) << shift;
        }
        return mixed;
    }

    void Sideways(Area area, uint left, uint right)
    {
        // The gradient runs from left to right, and corners stay square whatever the surface asks
        // for.
        var first = Corner(area.Min, left);
        Corner(new(area.X, area.Max.Y), left);
        Corner(area.Max, right);
        Corner(new(area.Max.X, area.Y), right);
        Quad(first, first + 1, first + 2, first + 3);
    }

    void Shadow(Area area, float corner, Surface surface, Colour tint)
    {
        var shown = Shown(surface.ShadowColour with { A = surface.ShadowColour.A * tint.A });
        // The fade reaches as far inwards as outwards, so the corner must be at least that large.
        var round = Math.Max(corner, surface.Shadow);
        // Soft is in pixels: a shadow of 8 at zoom 2 gives 32, which is 8 units to each side of
        // the edge. The middle is left out only under an opaque fill, as others would let it show
        // through.
        Round(area with { Y = area.Y - surface.ShadowDrop }, round, round, shown, shown, soft: surface.Shadow * 2 * zoom, isHollow: surface.Fill.A == 1);
    }
}
