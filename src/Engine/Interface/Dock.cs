using System.Numerics;

namespace Ruckus.Engine;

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
