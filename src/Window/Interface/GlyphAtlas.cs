using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Clipper2Lib;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>
/// The letters of the interface in one texture that holds the distance to their edges, 0.5 on it.
/// So they are sharp at any size, and lines around them cost nothing.
/// </summary>
sealed unsafe class GlyphAtlas
{
    /// <summary>Pixels for letters of size 1, and how far from an edge distances reach.</summary>
    public const int Em = 44, Reach = 8;
    const int side = 2048;

    /// <summary>Letters behind this one are rare.</summary>
    const char last = '\u2713';

    /// <summary>Where a letter is in the texture, and where that rectangle lies around its pen, for letters of size 1.</summary>
    public readonly record struct Place(Vector2 Min, Vector2 Max, Vector2 From, Vector2 To);

    readonly Place[][] places = [new Place[last + 1], new Place[last + 1]];
    readonly Dictionary<char, Place> rare = [];
    int x, y, line;

    public uint Texture { get; }

    /// <summary>How much of the texture is as large as a letter's size.</summary>
    public Vector2 Unit { get; } = new((float)Em / side);

    /// <summary>Draws what every text needs. All other letters follow when they are first written.</summary>
    public GlyphAtlas()
    {
        fixed (byte* blank = new byte[side * side])
            Texture = Rlgl.LoadTexture(blank, side, side, PixelFormat.UncompressedGrayscale, 1);
        Rlgl.TextureParameters(Texture, 0x2801, 0x2601); // both filters linear
        Rlgl.TextureParameters(Texture, 0x2800, 0x2601);

        var common = Enumerable.Range('!', '~' - '!' + 1).SelectMany(letter => Enum.GetValues<Weight>().Select(weight => ((char)letter, weight)));
        foreach (var glyph in common.AsParallel().Select(one => Draw(one.Item1, one.weight)).OrderByDescending(glyph => glyph.Height).ToArray())
            places[(int)glyph.Weight][glyph.Letter] = Put(glyph)!.Value;
    }

    /// <summary>A letter that the typeface lacks, or that finds no room any more, takes the place of the question mark.</summary>
    public ref readonly Place Of(char letter, Weight weight)
    {
        var all = places[(int)weight];
        if (letter > last)
        {
            ref var place = ref CollectionsMarshal.GetValueRefOrAddDefault(rare, letter, out var isKnown);
            if (!isKnown)
                place = (Typeface.Of(weight).Has(letter) ? Put(Draw(letter, weight)) : null) ?? Of('?', weight);
            return ref place;
        }
        if (all[letter].Max == default)
            all[letter] = (Typeface.Of(weight).Has(letter) ? Put(Draw(letter, weight)) : null) ?? all['?'];
        return ref all[letter];
    }

    Place? Put(in Glyph glyph)
    {
        if (x + glyph.Width > side)
            (x, y, line) = (0, y + line, 0);
        if (y + glyph.Height > side)
            return null;
        fixed (byte* data = glyph.Distances)
            Rlgl.UpdateTexture(Texture, x, y, glyph.Width, glyph.Height, PixelFormat.UncompressedGrayscale, data);
        var corner = new Vector2(x, y);
        x += glyph.Width;
        line = Math.Max(line, glyph.Height);
        var size = new Vector2(glyph.Width, glyph.Height);
        return new((corner + new Vector2(0.5f)) / side, (corner + size - new Vector2(0.5f)) / side, glyph.From, glyph.From + (size - Vector2.One) / Em);
    }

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

        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var path in outline)
            foreach (var point in path)
                (min, max) = (Vector2.Min(min, At(point)), Vector2.Max(max, At(point)));
        if (outline.Count == 0)
            (min, max) = (Vector2.Zero, Vector2.Zero);
        var corner = new Vector2(MathF.Floor(min.X) - Reach, MathF.Floor(min.Y) - Reach);
        var field = new Field((int)(max.X - corner.X) + Reach + 2, (int)(max.Y - corner.Y) + Reach + 2);
        foreach (var path in outline)
            for (var i = 0; i < path.Count; i++)
                field.Add(At(path[i]) - corner, At(path[(i + 1) % path.Count]) - corner);
        return new(letter, weight, field.Width, field.Height, corner / Em, field.Read());

        static PointD Point(Vector2 at) => new(at.X * Em, at.Y * Em);
        static Vector2 At(PointD point) => new((float)point.x, (float)point.y);
        static Vector2 Last(PathD path) => At(path[^1]);
    }

    /// <summary>The distance of each pixel to the nearest of some edges, and on which side it lies.</summary>
    sealed class Field(int width, int height)
    {
        readonly float[] nearest = [.. Enumerable.Repeat((float)(Reach * Reach), width * height)];
        readonly sbyte[] turns = new sbyte[width * height];

        public int Width => width;
        public int Height => height;

        // Most of the work of starting up, so it isn't left to be made fast later.
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public void Add(Vector2 from, Vector2 to)
        {
            var way = to - from;
            var length = way.LengthSquared();
            if (length == 0)
                return;
            int left = Math.Max(0, (int)(Math.Min(from.X, to.X) - Reach)), right = Math.Min(width - 1, (int)(Math.Max(from.X, to.X) + Reach) + 1);
            int low = Math.Max(0, (int)(Math.Min(from.Y, to.Y) - Reach)), high = Math.Min(height - 1, (int)(Math.Max(from.Y, to.Y) + Reach) + 1);
            for (var y = low; y <= high; y++)
            {
                for (var x = left; x <= right; x++)
                {
                    float dx = x - from.X, dy = y - from.Y;
                    var along = Math.Clamp((dx * way.X + dy * way.Y) / length, 0, 1);
                    (dx, dy) = (dx - way.X * along, dy - way.Y * along);
                    var distance = dx * dx + dy * dy;
                    if (distance < nearest[y * width + x])
                        nearest[y * width + x] = distance;
                }
                // The outline crosses this line: what lies to the right is on its other side.
                if (from.Y <= y != to.Y <= y)
                    turns[y * width + (int)MathF.Ceiling(from.X + (y - from.Y) / way.Y * way.X)] += (sbyte)(way.Y > 0 ? 1 : -1);
            }
        }

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public byte[] Read()
        {
            var distances = new byte[width * height];
            for (var y = 0; y < height; y++)
                for (int x = 0, inside = 0; x < width; x++)
                {
                    var at = y * width + x;
                    inside += turns[at];
                    distances[at] = (byte)(128 + MathF.Sqrt(nearest[at]) / Reach * (inside != 0 ? 127 : -128));
                }
            return distances;
        }
    }
}
