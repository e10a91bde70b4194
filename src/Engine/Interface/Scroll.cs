using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A view on content that is larger than itself; moved by dragging, by the wheel and by code.</summary>
public class Scroll : Element
{
    /// <summary>Code may place and size it; its y grows while scrolling down.</summary>
    public Element Content { get; set; } = new();
    public bool IsVertical { get; set; } = true;
    public bool IsHorizontal { get; set; }

    /// <summary>False takes it from the player; code can still move the content.</summary>
    public bool IsUsable { get; set; } = true;

    /// <summary>From (0, 0) at the left and bottom to (1, 1) at the right and top.</summary>
    public Vector2 Place { get; set; }

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get; set; }
    public bool HasInertia { get; set; } = true;
    public bool HasBar { get; set; } = true;

    /// <summary>The content moved, by whomever; with <see cref="Place"/>.</summary>
    public Action<Vector2>? Changed { get; set; }

    /// <summary>Moves as little as needed to show an element of the content.</summary>
    public void Show(Element element) => throw new NotImplementedException();
}
