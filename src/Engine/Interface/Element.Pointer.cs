namespace Ruckus.Engine;

/// <summary>
/// What an element hears of the pointer. Each can be assigned in an initialiser or added to with +=.
/// An event goes to the nearest element, from the one that was hit upward, that listens to it.
/// </summary>
public partial class Element
{
    /// <summary>The pointer came over this element or one below it; also while another one is pressed.</summary>
    public Action<Pointer>? Entered { get; set; }
    public Action<Pointer>? Left { get; set; }

    /// <summary>Pressed and released. The release reaches whoever was pressed, wherever the pointer is by then.</summary>
    public Action<Pointer>? Pressed { get; set; }
    public Action<Pointer>? Released { get; set; }

    /// <summary>Pressed and released on the same element, without a drag; after <see cref="Released"/>.</summary>
    public Action? Clicked { get; set; }

    /// <summary>A drag stays with this element to its end.</summary>
    public Action<Pointer>? DragBegan { get; set; }
    public Action<Pointer>? Dragged { get; set; }

    /// <summary>After <see cref="Dropped"/> on the other side, also when this element was destroyed there.</summary>
    public Action<Pointer>? DragEnded { get; set; }

    /// <summary>Another element was dragged here and let go; <see cref="Pointer.Dragging"/> tells which.</summary>
    public Action<Pointer>? Dropped { get; set; }

    /// <summary>The wheel was turned over this element: <see cref="Pointer.Wheel"/>.</summary>
    public Action<Pointer>? Scrolled { get; set; }

    bool ListensToPointer => (Entered ?? Left ?? Pressed ?? Released ?? DragBegan ?? Dragged ?? Dropped ?? Scrolled) is not null || Clicked is not null;
}
