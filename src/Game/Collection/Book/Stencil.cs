using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shows its children only within a convex shape, which may lie at any angle. Without one all of them are seen.</summary>
public sealed class Stencil : Element
{
    public Stencil() => PassesPointer = true;

    /// <summary>Corners in order, from the element's pivot.</summary>
    public Vector2[] Shape { get; set; } = [];

    /// <summary>The brush forgets the cut when it is through with the children.</summary>
    protected override void Paint(Brush brush) => brush.Cut(Shape);
}
