namespace Ruckus.Engine;

enum Heard { Enter, Leave, Press, Release, Click, BeginDrag, Drag, EndDrag, Drop, Wheel }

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

    /// <summary>Pressed and released on the same element, by a finger or the left button, without a drag; after <see cref="Released"/>.</summary>
    public Action? Clicked { get; set; }

    /// <summary>A drag stays with this element to its end, also while it is hidden.</summary>
    public Action<Pointer>? DragBegan { get; set; }
    public Action<Pointer>? Dragged { get; set; }

    /// <summary>After <see cref="Dropped"/> on the other side, also when this element was destroyed there.</summary>
    public Action<Pointer>? DragEnded { get; set; }

    /// <summary>Another element was dragged here and let go; <see cref="Pointer.Dragging"/> tells which.</summary>
    public Action<Pointer>? Dropped { get; set; }

    /// <summary>The wheel was turned over this element: <see cref="Pointer.Wheel"/>.</summary>
    public Action<Pointer>? Scrolled { get; set; }

    /// <summary>
    /// A press can't be taken back, or turns this itself round: of presses in a hurry it hears only the first.
    /// </summary>
    public bool IsWeighty { get; init; }

    /// <summary>A press takes money: however long a hurry lasts, it is heard once.</summary>
    public bool Costs { get; init; }

    /// <summary>This stays, but a press does something else from now on. Until that can be seen it takes none.</summary>
    public void MeansSomethingNew() => newSince = Clock.Real;

    /// <summary>Nobody can have seen yet what this means, or what it is a part of. The pointer knows by itself; who hears keys has to ask.</summary>
    public bool IsFresh => Clock.Real - newSince < Pointers.Glance || Parent is { IsFresh: true };

    double newSince = double.NegativeInfinity;

    /// <summary>An element that is no <see cref="Control"/> was clicked, and is about to do what it is for.</summary>
    public static event Action<Element>? Clicking;

    bool ListensToPointer => Entered is not null || Left is not null || Pressed is not null || Released is not null || Clicked is not null
        || DragBegan is not null || Dragged is not null || DragEnded is not null || Dropped is not null || Scrolled is not null;

    internal virtual bool Hears(Heard what) => what switch
    {
        Heard.Press or Heard.Release => Pressed is not null || Released is not null,
        Heard.Click => Clicked is not null,
        Heard.BeginDrag or Heard.Drag or Heard.EndDrag => DragBegan is not null || Dragged is not null || DragEnded is not null,
        Heard.Drop => Dropped is not null,
        Heard.Wheel => Scrolled is not null,
        _ => true,
    };

    internal virtual void Hear(Heard what, Pointer pointer)
    {
        if (what == Heard.Click)
        {
            if (this is not Control && Clicked is not null)
                Clicking?.Invoke(this);
            Tell(Clicked);
            return;
        }
        Tell(what switch
        {
            Heard.Enter => Entered,
            Heard.Leave => Left,
            Heard.Press => Pressed,
            Heard.Release => Released,
            Heard.BeginDrag => DragBegan,
            Heard.Drag => Dragged,
            Heard.EndDrag => DragEnded,
            Heard.Drop => Dropped,
            _ => Scrolled,
        }, pointer);
    }

    /// <summary>An error in one handler is logged with its element and harms nobody else.</summary>
    private protected void Tell(Action? calls)
    {
        foreach (var call in Delegate.EnumerateInvocationList(calls))
            try
            {
                call();
            }
            catch (Exception error)
            {
                Log.Failure($"{Name}, {GetType().Name}", error);
            }
    }

    private protected void Tell<T>(Action<T>? calls, T value)
    {
        foreach (var call in Delegate.EnumerateInvocationList(calls))
            try
            {
                call(value);
            }
            catch (Exception error)
            {
                Log.Failure($"{Name}, {GetType().Name}", error);
            }
    }
}
