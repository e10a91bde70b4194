using System.Numerics;

namespace Ruckus.Engine;

/// <summary>What elements draw with. A window turns it into triangles; rooms and tests have none.</summary>
public abstract class Brush
{
    public abstract void Surface(Area area, Surface surface, Colour tint);
    public abstract void Sprite(Area area, Sprite sprite, Colour tint);
    public abstract void Line(Vector2 from, Vector2 to, float width, Colour colour);

    /// <summary>A convex shape, its corners in order.</summary>
    public abstract void Polygon(ReadOnlySpan<Vector2> corners, Colour colour);

    /// <summary>Part of a ring; degrees run clockwise from the top.</summary>
    public abstract void Arc(Vector2 centre, float radius, float width, float from, float to, Colour colour);
}
