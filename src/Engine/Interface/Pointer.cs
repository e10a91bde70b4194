using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A mouse or a finger. Ids: 0 and up for touches, and the left mouse button is touch 0; -2 and -3 are the right and middle buttons.</summary>
public sealed class Pointer
{
    public int Id { get; internal init; }

    /// <summary>In pixels, from the window's lower left corner.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 Delta { get; internal set; }
    public Vector2 PressedAt { get; internal set; }
    public Vector2 Wheel { get; internal set; }

    public bool IsDown { get; internal set; }

    /// <summary>The topmost element under the pointer.</summary>
    public Element? Over { get; internal set; }

    /// <summary>What was hit when the pointer went down; null when it is up.</summary>
    public Element? Pressed { get; internal set; }

    /// <summary>The element that gets the drag; null without a drag.</summary>
    public Element? Dragging { get; internal set; }
}

/// <summary>Finds what is under the pointers and tells the elements.</summary>
public static partial class Pointers
{
    /// <summary>How many pixels a pressed pointer may move before it drags.</summary>
    public static int DragThreshold { get; set; } = 8;

    /// <summary>All elements under a point of the window, topmost first.</summary>
    public static void Hits(Vector2 point, List<Element> found) => throw new NotImplementedException();

    public static Element? Top(Vector2 point) => throw new NotImplementedException();

    public static Pointer Of(int id) => throw new NotImplementedException();

    /// <summary>Whether this pointer is over the interface, or was pressed there and is still down.</summary>
    public static bool IsOverInterface(int id = 0) => throw new NotImplementedException();

    /// <summary>Hands a drag that has begun on to another element, which gets its begin, the rest and its end.</summary>
    public static void HandOver(Pointer pointer, Element to) => throw new NotImplementedException();
}
