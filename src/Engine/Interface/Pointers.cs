using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Finds what lies under the pointers and tells the elements what they do.</summary>
public static class Pointers
{
    /// <summary>
    /// Seconds until a player has seen what is there now. A press is meant for what was there so long ago, and presses that follow each other in less are one wish.
    /// </summary>
    internal const double Glance = 0.5;

    /// <summary>Seconds after which a hand that goes on pressing in vain has seen what is there, and means it.</summary>
    internal const double Insists = 1.5;

    /// <summary>While a page is made, one picture may take longer than a glance, and presses of that time are only told after it.</summary>
    internal const int Pictures = 4;

    /// <summary>Seconds after which a click is over, and the hand has seen what is there now.</summary>
    internal const double Rest = 3;

    static readonly List<Pointer> pointers = [];
    static readonly List<Element> way = [];

    /// <summary>How many pixels a pressed pointer may move before it drags.</summary>
    public static int DragThreshold { get; set; } = 8;

    /// <summary>How far two presses may lie apart that are meant for the same place: a hand in a hurry trembles, and so does a finger.</summary>
    internal static int Trembling => 6 * DragThreshold;

    public static Pointer Of(int id)
    {
        id = id == -1 ? 0 : id;
        foreach (var known in pointers)
            if (known.Id == id)
                return known;
        var pointer = new Pointer(id);
        pointers.Add(pointer);
        return pointer;
    }

    /// <summary>The topmost element under a point of the window.</summary>
    public static Element? Top(Vector2 point)
    {
        var panes = Stage.Panes();
        for (var i = panes.Count - 1; i >= 0; i--)
            if (!IsPassed(panes[i].Parent) && Find(panes[i], point, panes[i].Canvas) is { } found)
                return found;
        return null;

        static bool IsPassed(Element? element)
        {
            for (; element is not null; element = element.Parent)
                if (element.PassesPointer)
                    return true;
            return false;
        }
    }

    static Element? Find(Element element, Vector2 point, Canvas? canvas)
    {
        if (element.PassesPointer)
            return null;
        var children = element.Elements;
        if (children.Length > 0 && (!element.Clips || element.Holds(point, canvas)))
            for (var i = children.Length - 1; i >= 0; i--)
                if (children[i].IsInPlace && Find(children[i], point, canvas) is { } found)
                    return found;
        return element.IsDrawn && element.CatchesPointer && element.Holds(point, canvas) ? element : null;
    }

    /// <summary>A finger rests on what it could drag.</summary>
    internal static bool Hold(Element element)
    {
        foreach (var pointer in pointers)
            if (ReferenceEquals(pointer.ToDrag, element))
                return true;
        return false;
    }

    // ---- what pointers do

    internal static void Move(int id, Vector2 to)
    {
        var pointer = Of(id);
        pointer.Delta = to - pointer.Position;
        if (pointer.Delta != Vector2.Zero)
            (pointer.Meant, pointer.CameAt) = (null, double.NegativeInfinity);
        pointer.Position = to;
        pointer.HasMoved |= Vector2.Distance(to, pointer.ClickedAt) > DragThreshold;
        Look(pointer);
        if (!pointer.IsDown || pointer.Delta == Vector2.Zero)
            return;
        if (pointer.Dragging is null && Vector2.Distance(to, pointer.PressedAt) > DragThreshold && pointer.ToDrag.OrNull() is { } dragged)
            HandOver(pointer, dragged);
        pointer.Dragging.OrNull()?.Hear(Heard.Drag, pointer);
    }

    internal static void Press(int id, Vector2 at)
    {
        Move(id, at);
        var pointer = Of(id);
        pointer.IsDown = true;
        pointer.Dragging = null;
        Look(pointer);
        pointer.Pressed = pointer.Over;
        Typing.Pressed(pointer.Pressed);
        pointer.Held = Nearest(pointer.Over, Heard.Press);
        pointer.ToClick = id >= 0 && Nearest(pointer.Over, Heard.Click) is { } pressed ? new(pressed, at) : null;
        pointer.ToDrag = Nearest(pointer.Over, Heard.BeginDrag);
        var begins = !pointer.GoesOn;
        if (begins)
            pointer.Begun = pointer.ToClick;
        var isInVain = pointer.ToClick is not null && IsSurprised(pointer);
        if (isInVain)
            (pointer.ToClick, pointer.Held) = (null, null);
        if (begins || !isInVain)
            pointer.MeantLast = Clock.Real;
        (pointer.PressedLast, pointer.PressedIn) = (Clock.Real, Clock.Frames);
        pointer.PressedAt = at;
        pointer.Held?.Hear(Heard.Press, pointer);
    }

    internal static void Release(int id, Vector2 at)
    {
        Move(id, at);
        var pointer = Of(id);
        if (!pointer.IsDown)
            return;
        pointer.IsDown = false;
        pointer.Held.OrNull()?.Hear(Heard.Release, pointer);
        if (pointer.Dragging != null)
        {
            var dragged = pointer.Dragging;
            if (!pointer.IsBrokenOff)
                Nearest(pointer.Over, Heard.Drop)?.Hear(Heard.Drop, pointer);
            dragged.Hear(Heard.EndDrag, pointer);
        }
        else if (pointer.Dragging is null && pointer.ToClick?.Find() is { IsFresh: false } meant && (IsOn(meant, at) || IsOn(meant, pointer.ToClick.Follow(meant, at))))
        {
            (pointer.Next, pointer.NextSince, pointer.ClickedAt, pointer.Clicked, pointer.HasMoved) = (meant, double.NegativeInfinity, at, Clock.Real, false);
            meant.Hear(Heard.Click, pointer);
        }
        pointer.Pressed = null;
        pointer.Held = null;
        pointer.ToClick = null;
        pointer.ToDrag = null;
        pointer.Dragging = null;
        pointer.IsBrokenOff = false;
        Look(pointer);
    }

    internal static void Turn(int id, Vector2 wheel)
    {
        var pointer = Of(id);
        (pointer.Wheel, pointer.Turned) = (wheel, Clock.Real);
        Look(pointer);
        Nearest(pointer.Over, Heard.Wheel)?.Hear(Heard.Wheel, pointer);
    }

    /// <summary>Gives a drag to another element, which hears its begin, the rest and its end. Whoever had it hears no more.</summary>
    public static void HandOver(Pointer pointer, Element to)
    {
        pointer.Dragging = to;
        to.Hear(Heard.BeginDrag, pointer);
    }

    /// <summary>Elements move under resting pointers, too.</summary>
    internal static void Frame()
    {
        for (var i = 0; i < pointers.Count; i++)
        {
            if (pointers[i].Hovers || pointers[i].IsDown || pointers[i].Within.Count > 0)
                Look(pointers[i]);
            Follow(pointers[i]);
            Watch(pointers[i]);
        }
    }

    /// <summary>The hand can't have meant what is there now: it has only just come, means something new, or has heard this wish already.</summary>
    internal static bool IsSurprised(Pointer pointer)
    {
        Follow(pointer);
        Watch(pointer);
        var now = Nearest(pointer.Over, Heard.Click);
        return (pointer.RestsAfterClick || now is not null && ReferenceEquals(now, pointer.Next)) && Clock.Real - pointer.NextSince < Glance
            || Clock.Real - pointer.CameAt < Glance
            || now is { IsFresh: true } || now is { Costs: true } && pointer.IsInAHurry
            || now is not null && pointer.GoesOn && (now.IsWeighty || !ReferenceEquals(pointer.Begun?.Find(), now));
    }

    /// <summary>Lists are made anew under the mouse: a row more, and it points at somebody else.</summary>
    static void Watch(Pointer pointer)
    {
        const double rollsOut = 0.6;
        if (!pointer.Hovers)
            return;
        var now = Nearest(pointer.Over, Heard.Click);
        if (pointer.Meant?.Pressed is { } old && ReferenceEquals(old, now))
            return;
        if (pointer.Meant is { } meant && !ReferenceEquals(meant.Find(), now) && Clock.Real - pointer.Turned > rollsOut)
            pointer.CameAt = Clock.Real;
        pointer.Meant = now is null ? null : new(now, pointer.Position);
    }

    static void Follow(Pointer pointer)
    {
        var next = Clock.Real - pointer.Clicked < Rest ? Nearest(Top(pointer.ClickedAt), Heard.Click) : null;
        if (!ReferenceEquals(next, pointer.Next))
            (pointer.Next, pointer.NextSince) = (next, Clock.Real);
    }

    internal static void Reset()
    {
        pointers.Clear();
        DragThreshold = 8;
    }

    /// <summary>Finds out what is under the pointer, and tells those it has left and come over.</summary>
    static void Look(Pointer pointer)
    {
        pointer.Over = pointer.Hovers || pointer.IsDown ? Top(pointer.Position) : null;
        if (pointer.Id < 0)
            return; // the mouse is there already, as the left button
        way.Clear();
        for (var at = pointer.Over; at is not null; at = at.Parent)
            way.Add(at);
        var within = pointer.Within;
        for (var i = 0; i < within.Count; i++)
            if (!way.Contains(within[i]))
            {
                var left = within[i];
                within.RemoveAt(i--);
                left.OrNull()?.Hear(Heard.Leave, pointer);
            }
        var known = within.Count;
        for (var i = way.Count - 1; i >= 0; i--)
            if (!within.Contains(way[i]))
                within.Insert(0, way[i]);
        for (var i = within.Count - known - 1; i >= 0 && i < within.Count; i--)
            within[i].Hear(Heard.Enter, pointer);
    }

    static bool IsOn(Element element, Vector2 point) => ReferenceEquals(Nearest(Top(point), Heard.Click), element);

    /// <summary>The nearest element from here upward that listens. One that has been hidden or destroyed listens no more.</summary>
    static Element? Nearest(Element? from, Heard what)
    {
        for (var at = from; at is not null; at = at.Parent)
            if (at.IsActiveInScene && at.Hears(what))
                return at;
        return null;
    }
}
