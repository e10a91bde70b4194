using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// What elements draw with, and the walk that has them draw, back to front. A window turns the shapes into triangles;
/// tests can note what would be seen. Coordinates are those of the element that paints, from its pivot.
/// </summary>
public abstract class Brush
{
    readonly List<Vector3> clip = [];

    /// <summary>Whose turn it is.</summary>
    protected Element? Painting { get; private set; }

    /// <summary>From the painting element to pixels.</summary>
    protected Matrix4x4 Place { get; private set; }

    /// <summary>Distance of the eye from the canvas in pixels; 0 for a flat picture.</summary>
    protected float EyeDistance { get; private set; }

    /// <summary>Opacity of everything above the painting element, and its own.</summary>
    protected float Alpha { get; private set; }

    /// <summary>From 0, all colour, to 1, all grey.</summary>
    protected float Grey { get; private set; }

    /// <summary>What a control holds that can't be used has less contrast.</summary>
    protected bool IsFaint { get; private set; }

    /// <summary>Lines (a, b, c) with a x + b y + c at least 0 for pixels that show.</summary>
    protected IReadOnlyList<Vector3> Clip => clip;

    // ---- shapes

    /// <param name="sunk">How far a pressed key's face has gone down its lip, from 0 to 1.</param>
    public abstract void Surface(Area area, Surface surface, Colour tint, float sunk = 0);
    public abstract void Text(Lettering text, Vector2 corner, TextStyle style, Colour colour);

    /// <summary>A sprite, or a part of it that repeats when it is larger than 1.</summary>
    /// <param name="blur">From 0, sharp, to 1, a few patches of colour. Icons stay sharp.</param>
    public abstract void Sprite(Area area, Sprite sprite, Colour tint, Area part, float corner = 0, float blur = 0);

    /// <summary>A convex shape, its corners in order.</summary>
    public abstract void Polygon(ReadOnlySpan<Vector2> corners, Colour colour);
    public abstract void Line(Vector2 from, Vector2 to, float width, Colour colour);

    /// <summary>Part of a ring with round ends; degrees run clockwise from the top.</summary>
    public abstract void Arc(Vector2 centre, float radius, float width, float from, float to, Colour colour);

    // ---- cutting

    /// <summary>Keeps what follows within a convex shape, until <see cref="Release"/>.</summary>
    /// <returns>What to give to <see cref="Release"/>.</returns>
    public int Cut(ReadOnlySpan<Vector2> corners)
    {
        var before = clip.Count;
        Span<Vector2> pixels = stackalloc Vector2[corners.Length];
        var (middle, turns) = (Vector2.Zero, 0f);
        for (var i = 0; i < corners.Length; i++)
            middle += (pixels[i] = Pixel(corners[i])) / corners.Length;
        for (var i = 0; i < corners.Length; i++)
        {
            var (a, b) = (pixels[i], pixels[(i + 1) % corners.Length]);
            turns += (a.X - middle.X) * (b.Y - middle.Y) - (a.Y - middle.Y) * (b.X - middle.X);
        }
        for (var i = 0; i < corners.Length; i++)
        {
            var (a, b) = (pixels[i], pixels[(i + 1) % corners.Length]);
            var across = new Vector2(a.Y - b.Y, b.X - a.X) * (turns < 0 ? -1 : 1);
            if (across.LengthSquared() < 1e-8f)
                continue;
            across = Vector2.Normalize(across);
            clip.Add(new(across, -Vector2.Dot(across, a)));
        }
        return before;
    }

    public void Release(int cut) => clip.RemoveRange(cut, clip.Count - cut);

    protected Vector2 Pixel(Vector2 local)
    {
        var point = Vector3.Transform(new Vector3(local, 0), Place);
        if (EyeDistance <= 0)
            return new(point.X, point.Y);
        var middle = Canvas.Window / 2;
        return middle + (new Vector2(point.X, point.Y) - middle) * (EyeDistance / Math.Max(1, EyeDistance + point.Z));
    }

    // ---- the walk

    /// <summary>Draws the canvases and panes with an order from one number to below another, so that a scene can be drawn between them.</summary>
    protected void Draw(int from, int below)
    {
        foreach (var pane in Stage.Panes())
        {
            if (pane.Order < from || pane.Order >= below)
                continue;
            Alpha = 1;
            Grey = 0;
            IsFaint = false;
            for (var at = pane.Parent; at is not null; at = at.Parent)
                Alpha *= at.Alpha;
            EyeDistance = pane.Canvas!.EyeDistance;
            Draw(pane, Matrix4x4.Identity, isRow: false);
        }
    }

    void Draw(Element element, Matrix4x4 bend, bool isRow)
    {
        if (element.Alpha <= 0)
            return;
        var (alpha, grey, isFaint, cut) = (Alpha, Grey, IsFaint, clip.Count);
        var world = element.Transform.World;
        if (element.Bend is { } own)
            bend = Bent(own, world) * bend;
        Place = world * bend;
        if (isRow && IsCutAway(element.Area))
            return;
        Alpha *= element.Alpha;
        Grey = Math.Max(grey, element.Dullness);
        if (element.IsDrawn)
        {
            var shades = Grey;
            if (element.IsGrey)
                Grey = 1;
            Painting = element;
            element.Paint(this);
            Grey = shades;
        }

        var children = element.Elements;
        if (children.Length > 0)
        {
            IsFaint |= element.Dullness > 0;
            if (element.Clips)
                CutTo(element.Area);
            if (element.Sink != default)
                bend = Bent(Matrix3x2.CreateTranslation(element.Sink), world) * bend;
            var inRow = clip.Count > 0 && element is Engine.Line or Grid;
            foreach (var child in children)
                if (child.IsInPlace)
                    Draw(child, bend, inRow);
            Release(cut);
            (Place, Painting) = (world * bend, element);
            element.PaintOver(this);
        }
        (Alpha, Grey, IsFaint) = (alpha, grey, isFaint);
    }

    void CutTo(Area area) => Cut([area.Min, new(area.X, area.Y + area.Height), area.Max, new(area.X + area.Width, area.Y)]);

    /// <summary>Rows of a long list that are scrolled out of sight need no look at what they hold.</summary>
    bool IsCutAway(Area area)
    {
        Span<Vector2> corners = [Pixel(area.Min), Pixel(new(area.X, area.Y + area.Height)), Pixel(area.Max), Pixel(new(area.X + area.Width, area.Y))];
        foreach (var line in clip)
        {
            var isOut = true;
            foreach (var corner in corners)
                isOut &= line.X * corner.X + line.Y * corner.Y + line.Z < -16;
            if (isOut)
                return true;
        }
        return false;
    }

    /// <summary>A change within an element's own plane, as pixels see it.</summary>
    static Matrix4x4 Bent(Matrix3x2 own, Matrix4x4 world) =>
        Matrix4x4.Invert(world, out var back) ? back * new Matrix4x4(own) * world : Matrix4x4.Identity;
}
