using System.Numerics;
using System.Runtime.InteropServices;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Turns what elements paint into triangles with soft edges, one pixel wide whatever the size of the window.</summary>
public sealed partial class Painter : Brush
{
    /// <summary>What plain ink shows everywhere.</summary>
    static readonly Vector2 everywhere = new(1, -1);

    readonly Batches batches = new();
    readonly GlyphAtlas glyphs = new();
    readonly Textures textures = new();

    // One shape at a time is collected here.
    readonly List<Vertex> corners = [];
    readonly List<ushort> triangles = [];
    Vector2 min, max;

    /// <summary>Pixels for a unit of the painting element.</summary>
    float zoom;

    /// <summary>Draw calls and triangles of the last picture.</summary>
    public int Calls => batches.Calls;
    public int Triangles => batches.Triangles;

    /// <summary>Draws the canvases over what is in the window: all of them, or those with an order from one number to below another.</summary>
    public void Show(int from = int.MinValue, int below = int.MaxValue)
    {
        batches.Begin(Canvas.Window);
        Draw(from, below);
        batches.Draw();
    }

    // ---- collecting

    void Start()
    {
        corners.Clear();
        triangles.Clear();
        (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        zoom = Math.Max(0.001f, MathF.Sqrt(MathF.Max(
            Place.M11 * Place.M11 + Place.M12 * Place.M12 + Place.M13 * Place.M13,
            Place.M21 * Place.M21 + Place.M22 * Place.M22 + Place.M23 * Place.M23)));
    }

    int Corner(Vector2 at, uint colour) => Corner(at, colour, default, everywhere);

    int Corner(Vector2 at, uint colour, Vector2 inside, Vector2 extra)
    {
        corners.Add(new(Seen(at), inside, extra, colour));
        return corners.Count - 1;
    }

    void Triangle(int a, int b, int c)
    {
        triangles.Add((ushort)a);
        triangles.Add((ushort)b);
        triangles.Add((ushort)c);
    }

    void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>A colour as it shows through everything above the painting element.</summary>
    uint Shown(Colour colour)
    {
        if (Grey > 0)
        {
            var light = colour.R * 0.3f + colour.G * 0.59f + colour.B * 0.11f;
            colour = colour.Mix(new(light, light, light, colour.A), Grey);
        }
        if (IsFaint)
            colour = colour.Mix(new(0.5f, 0.48f, 0.55f, colour.A), 0.45f);
        return colour.With(colour.A * Alpha).Packed;
    }

    /// <summary>A point of the element's plane as the eye sees it: pixels times depth, and depth.</summary>
    Vector3 Seen(Vector2 at)
    {
        var flat = new Vector2(at.X * Place.M11 + at.Y * Place.M21 + Place.M41, at.X * Place.M12 + at.Y * Place.M22 + Place.M42);
        var depth = 1f;
        if (EyeDistance > 0)
        {
            depth = Math.Max(0.01f, 1 + (at.X * Place.M13 + at.Y * Place.M23 + Place.M43) / EyeDistance);
            var middle = Canvas.Window / 2;
            flat = middle + (flat - middle) / depth;
        }
        (min, max) = (Vector2.Min(min, flat), Vector2.Max(max, flat));
        return new(flat * depth, depth);
    }

    // ---- handing on

    /// <summary>Hands the shape on, without what lies outside of the window and of what clips.</summary>
    void Finish(Ink ink = Ink.Plain, uint texture = 0)
    {
        if (triangles.Count == 0 || max.X < 0 || max.Y < 0 || min.X > Canvas.Window.X || min.Y > Canvas.Window.Y)
            return;
        var isCut = false;
        for (var i = 0; i < Clip.Count; i++)
        {
            // Of the rectangle's corners, the one furthest in and the one furthest out.
            var line = Clip[i];
            var most = line.X * (line.X > 0 ? max.X : min.X) + line.Y * (line.Y > 0 ? max.Y : min.Y) + line.Z;
            var least = line.X * (line.X > 0 ? min.X : max.X) + line.Y * (line.Y > 0 ? min.Y : max.Y) + line.Z;
            if (most <= 0)
                return;
            isCut |= least < 0;
        }
        var shape = CollectionsMarshal.AsSpan(corners);
        var order = CollectionsMarshal.AsSpan(triangles);
        if (isCut)
        {
            Cut(ink, texture, shape, order);
            return;
        }
        shape.CopyTo(batches.Take(shape.Length, out var first));
        batches.Add(ink, texture, first, order, min, max);
    }

    void Cut(Ink ink, uint texture, ReadOnlySpan<Vertex> from, ReadOnlySpan<ushort> order)
    {
        Span<Vertex> shape = stackalloc Vertex[24], next = stackalloc Vertex[24];
        Span<ushort> fan = stackalloc ushort[66];
        for (var i = 0; i < order.Length; i += 3)
        {
            (shape[0], shape[1], shape[2]) = (from[order[i]], from[order[i + 1]], from[order[i + 2]]);
            var count = 3;
            for (var k = 0; k < Clip.Count && count >= 3; k++)
            {
                count = Cut(shape[..count], next, Clip[k]);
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
            ref readonly var a = ref from[i];
            ref readonly var b = ref from[i + 1 == from.Length ? 0 : i + 1];
            float inA = Vector3.Dot(line, a.At), inB = Vector3.Dot(line, b.At);
            if (inA >= 0)
                to[count++] = a;
            if (inA >= 0 != inB >= 0)
                to[count++] = Between(a, b, inA / (inA - inB));
        }
        return count;
    }

    static Vertex Between(in Vertex a, in Vertex b, float share)
    {
        uint colour = 0;
        for (var shift = 0; shift < 32; shift += 8)
        {
            var (from, to) = (a.Colour >> shift & 255, b.Colour >> shift & 255);
            colour |= (uint)(from + (to - (float)from) * share + 0.5f) << shift;
        }
        return new(Vector3.Lerp(a.At, b.At, share), Vector2.Lerp(a.In, b.In, share), Vector2.Lerp(a.Extra, b.Extra, share), colour);
    }
}
