using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Where an element stands. Everything read here is up to date at once, also right after a change.</summary>
public partial class Element : ILayout
{
    /// <summary>For <see cref="Width"/> and <see cref="Height"/>: as large as the content, or as its parent stretches it.</summary>
    public const float Auto = float.NaN;

    /// <summary>Anchor and pivot in one.</summary>
    public Dock Dock { get => new(Anchor, Pivot); set => (Anchor, Pivot) = (value.Anchor, value.Pivot); }
    public Anchor Anchor { get; set; } = Anchor.Centre;

    /// <summary>The point that <see cref="Position"/> places, and about which the element turns and grows. Changing it shifts the picture, not the position.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>The pivot's distance from the anchor, or from where a row, column or grid puts it.</summary>
    public Vector2 Position { get; set; }

    public Vector2 Size { get; set; }
    public float Width { get; set; } = Auto;
    public float Height { get; set; } = Auto;
    public Vector2 MinSize { get; set; }
    public Vector2 MaxSize { get; set; } = new(float.PositiveInfinity);

    /// <summary>Kept free around the element.</summary>
    public Sides Margin { get; set; }
    /// <summary>Kept free inside, around the children.</summary>
    public Sides Padding { get; set; }

    /// <summary>Width divided by height, held as <see cref="AspectRule"/> says.</summary>
    public float Aspect { get; set; }
    public AspectRule AspectRule { get; set; }

    /// <summary>Share of the room that a row or column has left over.</summary>
    public float Grow { get; set; }

    /// <summary>Where it stands across its row or column, if not where the others do.</summary>
    public Align? OwnAlign { get; set; }

    /// <summary>Placed by its anchors, also inside of a row, column or grid.</summary>
    public bool IsFree { get; set; }

    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Angle { get; set; }

    /// <summary>Where the pivot is on the screen, in pixels from the lower left corner.</summary>
    public Vector2 ScreenPosition { get; set; }

    /// <summary>The size the content asks for.</summary>
    public Vector2 PreferredSize => throw new NotImplementedException();

    /// <summary>The rectangle in the element's own units, around its pivot.</summary>
    public Area Area => throw new NotImplementedException();

    /// <summary>Lower left, upper left, upper right, lower right, in pixels.</summary>
    public void Corners(Span<Vector2> corners) => throw new NotImplementedException();

    /// <summary>From a point of the window to this element's units, from its pivot.</summary>
    public Vector2 FromScreen(Vector2 pixels) => throw new NotImplementedException();
    public Vector2 ToScreen(Vector2 local) => throw new NotImplementedException();
    public bool Holds(Vector2 pixels) => throw new NotImplementedException();

    void ILayout.Settle() { }
    void ILayout.Moved(Vector3 by) { }
    void ILayout.ChildrenChanged() => children = null;
}

/// <summary>How <see cref="Element.Aspect"/> is held.</summary>
public enum AspectRule { None, HeightFollowsWidth, WidthFollowsHeight, FitInside, FillAround }

/// <summary>What a transform tells and asks when a layout decides its place.</summary>
interface ILayout
{
    /// <summary>Brings places and sizes up to date before one is read.</summary>
    void Settle();

    /// <summary>Someone has set the transform's place.</summary>
    void Moved(Vector3 by);

    /// <summary>A child came, went, or changed its order.</summary>
    void ChildrenChanged();
}
