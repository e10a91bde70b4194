using System.Numerics;

namespace Ruckus.Engine;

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
