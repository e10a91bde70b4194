using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Distances to the four sides. Written as one number, (across, up and down) or (left, top, right, bottom).</summary>
public readonly record struct Sides(float Left, float Top, float Right, float Bottom)
{
    public static implicit operator Sides(float all) => new(all, all, all, all);
    public static implicit operator Sides((float Across, float Along) pair) => new(pair.Across, pair.Along, pair.Across, pair.Along);
    public static implicit operator Sides((float Left, float Top, float Right, float Bottom) all) => new(all.Left, all.Top, all.Right, all.Bottom);

    public float Width => Left + Right;
    public float Height => Top + Bottom;
    public Vector2 Total => new(Width, Height);
}

/// <summary>The part of the parent that an element holds on to, from (0, 0) at its lower left to (1, 1) at its upper right.</summary>
public readonly record struct Anchor(Vector2 Min, Vector2 Max)
{
    public static readonly Anchor Centre = At(0.5f, 0.5f), Fill = Between(0, 0, 1, 1);

    public static Anchor At(float x, float y) => new(new Vector2(x, y), new Vector2(x, y));
    public static Anchor Between(float left, float bottom, float right, float top) => new(new Vector2(left, bottom), new Vector2(right, top));
}

/// <summary>Anchor and pivot together: where in its parent an element lies. The strips and <see cref="Fill"/> stretch with the parent.</summary>
public readonly record struct Dock(Anchor Anchor, Vector2 Pivot)
{
    public static readonly Dock
        TopLeft = At(0, 1), TopCentre = At(0.5f, 1), TopRight = At(1, 1),
        Left = At(0, 0.5f), Centre = At(0.5f, 0.5f), Right = At(1, 0.5f),
        BottomLeft = At(0, 0), BottomCentre = At(0.5f, 0), BottomRight = At(1, 0),
        Fill = new(Anchor.Fill, new(0.5f, 0.5f)),
        TopStrip = new(Anchor.Between(0, 1, 1, 1), new(0.5f, 1)),
        MiddleStrip = new(Anchor.Between(0, 0.5f, 1, 0.5f), new(0.5f, 0.5f)),
        BottomStrip = new(Anchor.Between(0, 0, 1, 0), new(0.5f, 0)),
        LeftStrip = new(Anchor.Between(0, 0, 0, 1), new(0, 0.5f)),
        RightStrip = new(Anchor.Between(1, 0, 1, 1), new(1, 0.5f));

    public static Dock At(float x, float y) => new(Anchor.At(x, y), new(x, y));
}

/// <summary>A rectangle, from its lower left corner.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public static readonly Area Whole = new(0, 0, 1, 1);

    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(X + Width, Y + Height);
    public Vector2 Size => new(Width, Height);
    public Vector2 Centre => new(X + Width / 2, Y + Height / 2);
    public bool Holds(Vector2 point) => point.X >= X && point.Y >= Y && point.X < X + Width && point.Y < Y + Height;
}

/// <summary>Where things stand in the room that is left over.</summary>
public enum Align { Start, Centre, End, Stretch, Between }
