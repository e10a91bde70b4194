using System.Numerics;
using Clipper2Lib;
using Raylib_cs;
using Ruckus.Engine;
using Shapes = Ruckus.Engine.Shapes;

namespace Ruckus.Window;

/// <summary>
/// All letters of the interface in one texture that holds the distance to their edges, 0.5 on it.
/// So they are sharp at any size, and lines around them cost nothing.
/// </summary>
sealed class GlyphAtlas
{
    /// <summary>Pixels for letters of size 1, and how far from an edge distances reach.</summary>
    public const int Em = 44, Reach = 8;
    const int width = 2048;

    /// <summary>Where a letter is in the texture, and where that rectangle lies around its pen, for letters of size 1.</summary>
    public readonly record struct Place(Vector2 Min, Vector2 Max, Vector2 From, Vector2 To);

    readonly Dictionary<(char, Weight), Place> places = [];
    readonly Place unknown;

    public uint Texture { get; }

    public unsafe GlyphAtlas()
    {
        var glyphs = Enum.GetValues<Weight>()
            .SelectMany(weight => Typeface.Letters.Where(letter => letter > ' ' && Typeface.Of(weight).Has(letter)).Select(letter => (letter, weight)))
            .AsParallel().AsOrdered().Select(one => Draw(one.letter, one.weight)).OrderByDescending(glyph => glyph.Height).ToArray();

        int x = 0, y = 0, line = 0;
        List<(Glyph, int x, int y)> placed = [];
        foreach (var glyph in glyphs)
        {
            if (x + glyph.Width > width)
                (x, y, line) = (0, y + line, 0);
            placed.Add((glyph, x, y));
            x += glyph.Width;
            line = Math.Max(line, glyph.Height);
        }
        var height = y + line;
        var pixels = new byte[width * height];
        foreach (var (glyph, left, top) in placed)
        {
            for (var row = 0; row < glyph.Height; row++)
                glyph.Distances.AsSpan(row * glyph.Width, glyph.Width).CopyTo(pixels.AsSpan((top + row) * width + left));
            var size = new Vector2(width, height);
            places[(glyph.Letter, glyph.Weight)] = new(
                new Vector2(left + 0.5f, top + 0.5f) / size, new Vector2(left + glyph.Width - 0.5f, top + glyph.Height - 0.5f) / size,
                glyph.From, glyph.From + new Vector2(glyph.Width - 1, glyph.Height - 1) / Em);
        }
        unknown = places[('?', Weight.Bold)];
        fixed (byte* data = pixels)
            Texture = Rlgl.LoadTexture(data, width, height, PixelFormat.UncompressedGrayscale, 1);
        Rlgl.TextureParameters(Texture, 0x2801, 0x2601); // both filters linear
        Rlgl.TextureParameters(Texture, 0x2800, 0x2601);
    }

    public Place Of(char letter, Weight weight) => places.TryGetValue((letter, weight), out var place) ? place : unknown;

    readonly record struct Glyph(char Letter, Weight Weight, int Width, int Height, Vector2 From, byte[] Distances);

    static Glyph Draw(char letter, Weight weight)
    {
        // Parts of a letter may overlap, and only the outline of the whole counts.
        PathsD parts = [];
        foreach (var (from, control, to) in Typeface.Of(weight).Outline(letter))
        {
            if (parts.Count == 0 || parts[^1].Count == 0 || Vector2.DistanceSquared(Last(parts[^1]), from * Em) > 1e-4f)
                parts.Add([Point(from)]);
            var steps = Vector2.Distance(from + to, control * 2) < 0.01f ? 1 : 5;
            for (var step = 1; step <= steps; step++)
            {
                var share = step / (float)steps;
                parts[^1].Add(Point(Vector2.Lerp(Vector2.Lerp(from, control, share), Vector2.Lerp(control, to, share), share)));
            }
        }
        var outline = Clipper.Union(parts, new PathsD(), FillRule.NonZero, 4);

        List<(Vector2 from, Vector2 way, float length)> edges = [];
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var path in outline)
            for (var i = 0; i < path.Count; i++)
            {
                var (a, b) = (At(path[i]), At(path[(i + 1) % path.Count]));
                (min, max) = (Vector2.Min(min, a), Vector2.Max(max, a));
                if (a != b)
                    edges.Add((a, b - a, (b - a).LengthSquared()));
            }
        if (edges.Count == 0)
            (min, max) = (Vector2.Zero, Vector2.Zero);
        var corner = new Vector2(MathF.Floor(min.X) - Reach, MathF.Floor(min.Y) - Reach);
        var (wide, high) = ((int)(max.X - corner.X) + Reach + 2, (int)(max.Y - corner.Y) + Reach + 2);
        var distances = new byte[wide * high];
        var all = edges.ToArray();
        for (var y = 0; y < high; y++)
            for (var x = 0; x < wide; x++)
                distances[y * wide + x] = Distance(corner + new Vector2(x, y), all);
        return new(letter, weight, wide, high, corner / Em, distances);

        static PointD Point(Vector2 at) => new(at.X * Em, at.Y * Em);
        static Vector2 At(PointD point) => new((float)point.x, (float)point.y);
        static Vector2 Last(PathD path) => At(path[^1]);
    }

    static byte Distance(Vector2 point, (Vector2 from, Vector2 way, float length)[] edges)
    {
        var nearest = (float)(Reach * Reach);
        var turns = 0;
        foreach (var (from, way, length) in edges)
        {
            var to = point - from;
            var off = to - way * Math.Clamp(Vector2.Dot(to, way) / length, 0, 1);
            nearest = Math.Min(nearest, off.LengthSquared());
            // Counts the outline's crossings of the line to the right.
            var isLeft = way.X * to.Y - way.Y * to.X > 0;
            if (to.Y >= 0 && to.Y < way.Y && isLeft)
                turns++;
            else if (to.Y < 0 && to.Y >= way.Y && !isLeft)
                turns--;
        }
        var distance = MathF.Sqrt(nearest) * (turns != 0 ? 1 : -1);
        return (byte)Math.Clamp(127.5f + distance / Reach * 127.5f + 0.5f, 0, 255);
    }
}
