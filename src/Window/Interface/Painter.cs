using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Turns what elements paint into triangles with soft edges, one pixel wide whatever the size of the window.</summary>
public sealed partial class Painter : Brush
{
    readonly Batches batches = new();
    readonly GlyphAtlas glyphs = new();
    readonly Textures textures = new();

    // One shape at a time is collected here: its corners in the element's plane, then its triangles.
    readonly List<(Vector2 At, Colour Colour)> corners = [];
    readonly List<ushort> triangles = [];

    /// <summary>Half a pixel in the units of the painting element.</summary>
    float half;

    public int Calls => batches.Calls;
    public int Triangles => batches.Triangles;

    /// <summary>Draws all canvases over what is in the window.</summary>
    public void Show()
    {
        batches.Begin(Canvas.Window);
        Draw();
        batches.Draw();
    }

    // ---- shapes of one colour

    void Start()
    {
        corners.Clear();
        triangles.Clear();
        half = 0.5f / Math.Max(0.001f, Zoom);
    }

    /// <summary>Pixels for a unit of the painting element.</summary>
    float Zoom => MathF.Sqrt(MathF.Max(
        Place.M11 * Place.M11 + Place.M12 * Place.M12 + Place.M13 * Place.M13,
        Place.M21 * Place.M21 + Place.M22 * Place.M22 + Place.M23 * Place.M23));

    int Corner(Vector2 at, Colour colour)
    {
        corners.Add((at, colour));
        return corners.Count - 1;
    }

    void Triangle(int a, int b, int c)
    {
        triangles.Add((ushort)a);
        triangles.Add((ushort)b);
        triangles.Add((ushort)c);
    }

    void Finish()
    {
        Span<Vertex> room = batches.Take(corners.Count, out var first);
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var i = 0; i < corners.Count; i++)
        {
            room[i] = new(Seen(corners[i].At, ref min, ref max), default, default, Shown(corners[i].Colour));
        }
        Send(Ink.Plain, 0, room, first, min, max);
    }

    /// <summary>A colour as it shows through everything above the painting element.</summary>
    uint Shown(Colour colour)
    {
        if (Grey > 0)
        {
            var light = colour.R * 0.3f + colour.G * 0.59f + colour.B * 0.11f;
            colour = colour.Mix(new(light, light, light, colour.A), Grey);
        }
        return colour.With(colour.A * Alpha).Packed;
    }

    /// <summary>A point of the element's plane as the eye sees it: pixels times depth, and depth.</summary>
    Vector3 Seen(Vector2 at, ref Vector2 min, ref Vector2 max)
    {
        var x = at.X * Place.M11 + at.Y * Place.M21 + Place.M41;
        var y = at.X * Place.M12 + at.Y * Place.M22 + Place.M42;
        if (EyeDistance <= 0)
        {
            var flat = new Vector2(x, y);
            (min, max) = (Vector2.Min(min, flat), Vector2.Max(max, flat));
            return new(flat, 1);
        }
        var depth = Math.Max(0.01f, 1 + (at.X * Place.M13 + at.Y * Place.M23 + Place.M43) / EyeDistance);
        var middle = Canvas.Window / 2;
        var seen = middle + (new Vector2(x, y) - middle) / depth;
        (min, max) = (Vector2.Min(min, seen), Vector2.Max(max, seen));
        return new(seen * depth, depth);
    }

    // ---- cutting

    /// <summary>Hands the triangles on, without what lies outside of the window and of what clips.</summary>
    void Send(Ink ink, uint texture, Span<Vertex> room, int first, Vector2 min, Vector2 max)
    {
        if (triangles.Count == 0 || max.X < 0 || max.Y < 0 || min.X > Canvas.Window.X || min.Y > Canvas.Window.Y)
            return;
        var order = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(triangles);
        var isCut = false;
        foreach (var line in Clip)
        {
            // Of the rectangle's corners, the one furthest in and the one furthest out.
            var most = line.X * (line.X > 0 ? max.X : min.X) + line.Y * (line.Y > 0 ? max.Y : min.Y) + line.Z;
            var least = line.X * (line.X > 0 ? min.X : max.X) + line.Y * (line.Y > 0 ? min.Y : max.Y) + line.Z;
            if (most <= 0)
                return;
            isCut |= least < 0;
        }
        if (isCut)
            Cut(ink, texture, room, order, min, max);
        else
            batches.Add(ink, texture, first, order, min, max);
    }

    void Cut(Ink ink, uint texture, ReadOnlySpan<Vertex> from, ReadOnlySpan<ushort> order, Vector2 min, Vector2 max)
    {
        Span<Vertex> shape = stackalloc Vertex[24], next = stackalloc Vertex[24];
        Span<ushort> fan = stackalloc ushort[66];
        var copy = from.ToArray();
        for (var i = 0; i < order.Length; i += 3)
        {
            (shape[0], shape[1], shape[2]) = (copy[order[i]], copy[order[i + 1]], copy[order[i + 2]]);
            var count = 3;
            foreach (var line in Clip)
            {
                count = Cut(shape[..count], next, line);
                if (count < 3)
                    break;
                var kept = shape;
                shape = next;
                next = kept;
            }
            if (count < 3)
                continue;
            shape[..count].CopyTo(batches.Take(count, out var first));
            for (var corner = 2; corner < count; corner++)
                (fan[corner * 3 - 6], fan[corner * 3 - 5], fan[corner * 3 - 4]) = (0, (ushort)(corner - 1), (ushort)corner);
            batches.Add(ink, texture, first, fan[..(count * 3 - 6)], min, max);
        }
    }

    static int Cut(ReadOnlySpan<Vertex> from, Span<Vertex> to, Vector3 line)
    {
        var count = 0;
        for (var i = 0; i < from.Length && count < to.Length - 1; i++)
        {
            var (a, b) = (from[i], from[(i + 1) % from.Length]);
            float inA = Vector3.Dot(line, a.At), inB = Vector3.Dot(line, b.At);
            if (inA >= 0)
                to[count++] = a;
            if (inA >= 0 != inB >= 0)
                to[count++] = Between(a, b, inA / (inA - inB));
        }
        return count;
    }

    static Vertex Between(Vertex a, Vertex b, float share)
    {
        uint colour = 0;
        for (var shift = 0; shift < 32; shift += 8)
        {
            var (from, to) = (a.Colour >> shift & 255, b.Colour >> shift & 255);
            colour |= (uint)(from + (to - (float)from) * share + 0.5f) << shift;
        }
        return new(Vector3.Lerp(a.At, b.At, share), Vector2.Lerp(a.In, b.In, share), Vector2.Lerp(a.Extra, b.Extra, share), colour);
    }

    // ---- letters

    public override void Text(Lettering text, Vector2 corner, TextStyle style, Colour colour)
    {
        if (Alpha * colour.A <= 0)
            return;
        half = 0.5f / Math.Max(0.001f, Zoom);
        if (style.Drop > 0)
            Letters(text, corner - new Vector2(0, style.Drop * style.Size), style, style.OutlineColour.With(style.OutlineColour.A * colour.A), style.Outline, keepsColour: false);
        if (style.Outline > 0)
            Letters(text, corner, style, style.OutlineColour.With(style.OutlineColour.A * colour.A), style.Outline, keepsColour: false);
        Letters(text, corner, style, colour, 0, keepsColour: true);
        foreach (var line in text.Underlines)
        {
            var at = corner + line.At - new Vector2(0, line.Size * 0.14f);
            Line(at, at + new Vector2(line.Length, 0), line.Size * 0.07f, line.Colour is { } own ? own.With(own.A * colour.A) : colour);
        }
    }

    /// <param name="grown">How much the letters are thickened, as a share of their size.</param>
    void Letters(Lettering text, Vector2 corner, TextStyle style, Colour colour, float grown, bool keepsColour)
    {
        const float reach = (float)GlyphAtlas.Reach / GlyphAtlas.Em;
        var zoom = Zoom;
        triangles.Clear();
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        var letters = text.Letters;
        // Room for 4 corners each, in portions that fit one draw call's numbers.
        for (var from = 0; from < letters.Count; from += 4096)
        {
            var count = Math.Min(4096, letters.Count - from);
            var room = batches.Take(count * 4, out var first);
            triangles.Clear();
            for (var i = 0; i < count; i++)
            {
                var letter = letters[from + i];
                var place = glyphs.Of(letter.Code, letter.Weight);
                var pen = corner + letter.At;
                Vector2 low = pen + place.From * letter.Size, high = pen + place.To * letter.Size;
                // The texture's whole range of distances spans so many pixels here.
                var soft = 2 * reach * letter.Size * zoom;
                var extra = new Vector2(0.5f - grown / (2 * reach), soft);
                var shown = Shown(keepsColour && letter.Colour is { } own ? own.With(own.A * colour.A) : colour);
                var at = i * 4;
                room[at] = new(Seen(low, ref min, ref max), place.Min, extra, shown);
                room[at + 1] = new(Seen(new(low.X, high.Y), ref min, ref max), new(place.Min.X, place.Max.Y), extra, shown);
                room[at + 2] = new(Seen(high, ref min, ref max), place.Max, extra, shown);
                room[at + 3] = new(Seen(new(high.X, low.Y), ref min, ref max), new(place.Max.X, place.Min.Y), extra, shown);
                Triangle(at, at + 1, at + 2);
                Triangle(at, at + 2, at + 3);
            }
            Send(Ink.Letters, glyphs.Texture, room, first, min, max);
        }
    }
}
