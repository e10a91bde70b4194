using System.Numerics;

namespace Ruckus.Engine;

public enum FillWay { Right, Left, Up, Down, Clockwise, CounterClockwise }

/// <summary>Shows a sprite.</summary>
public class Image : Element
{
    Sprite? sprite, over;
    float fill = 1;

    public Image() { }
    public Image(Sprite? sprite) => this.sprite = sprite;

    public Sprite? Sprite { get => sprite; set { sprite = value; Relayout(); } }

    /// <summary>Shown in place of <see cref="Sprite"/> while it is set.</summary>
    public Sprite? Override { get => over; set { over = value; Relayout(); } }

    /// <summary>How much is shown, cut to 0..1.</summary>
    public float Fill { get => fill; set => fill = Math.Clamp(value, 0, 1); }
    public FillWay FillWay { get; set; }

    /// <summary>Keeps the sprite's proportions inside the rectangle.</summary>
    public bool KeepsShape { get; set; } = true;

    /// <summary>The part of the sprite that is shown, from (0, 0) at its lower left to (1, 1); more than that repeats it.</summary>
    public Area Region { get; set; } = Area.Whole;

    /// <summary>Radius of the picture's corners; half the size makes it round.</summary>
    public float Corner { get; set; }

    /// <summary>From 0, sharp, to 1, a few patches of colour.</summary>
    public float Blur { get; set; }

    Sprite? Shown => over != null ? over : sprite;

    private protected override bool IsSolid => Shown != null;
    private protected override Vector2 Measure(float room) => Shown is { } shown && shown != null ? shown.Size : Vector2.Zero;

    protected internal override void Paint(Brush brush)
    {
        base.Paint(brush);
        if (Shown is not { } shown || shown == null || fill == 0)
            return;
        var area = Inside;
        if (KeepsShape && shown.Size is { X: > 0, Y: > 0 } natural)
        {
            var size = natural * Math.Min(area.Width / natural.X, area.Height / natural.Y);
            area = new(area.Centre.X - size.X / 2, area.Centre.Y - size.Y / 2, size.X, size.Y);
        }
        if (fill == 1)
            Draw(brush, shown, area);
        else if (FillWay < FillWay.Clockwise)
            DrawCut(brush, shown, area, Straight(area));
        else
            for (var from = 0f; from < fill; from += 0.5f)
                DrawCut(brush, shown, area, Wedge(area, from, Math.Min(fill, from + 0.5f)));
    }

    void DrawCut(Brush brush, Sprite shown, Area area, ReadOnlySpan<Vector2> corners)
    {
        var cut = brush.Cut(corners);
        Draw(brush, shown, area);
        brush.Release(cut);
    }

    Vector2[] Straight(Area area)
    {
        var (min, max) = (area.Min, area.Max);
        switch (FillWay)
        {
            case FillWay.Right: max.X = min.X + area.Width * fill; break;
            case FillWay.Left: min.X = max.X - area.Width * fill; break;
            case FillWay.Up: max.Y = min.Y + area.Height * fill; break;
            default: min.Y = max.Y - area.Height * fill; break;
        }
        return [min, new(min.X, max.Y), max, new(max.X, min.Y)];
    }

    Vector2[] Wedge(Area area, float from, float to)
    {
        var reach = area.Width + area.Height;
        Vector2 Edge(float share)
        {
            var (sin, cos) = MathF.SinCos((FillWay == FillWay.Clockwise ? 1 : -1) * share * MathF.Tau);
            return area.Centre + new Vector2(sin, cos) * reach;
        }
        return [area.Centre, Edge(from), Edge((from + to) / 2), Edge(to)];
    }

    void Draw(Brush brush, Sprite shown, Area area) => brush.Sprite(area, shown, Shade, Region, Corner, Blur);
}
