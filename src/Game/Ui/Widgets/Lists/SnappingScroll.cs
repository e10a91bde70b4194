using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Turns a row of equal cells into a carousel: wherever it is let go, it comes to rest with one of them in the middle.</summary>
public class SnappingScroll : ElementComponent
{
    const float snapTriggerInches = 2.5f, triggerSnapToNext = 500, snapToClosestTrigger = 800;
    const float snapTime = 0.4f, glideTime = 0.5f;

    readonly Row scrollContentRect = new();
    Vector2 centerPosition, pointerStartDrag;
    Routine? snapToPositionCorutine, decelarateCorutine;

    // ---- set with the carousel
    public float cellWidth = 200, spacing = 20;

    public event Action? OnDragBegin, OnDragEnd, OnIndexSelected, OnScrollStopped;

    /// <summary>Made when the first one is added.</summary>
    public List<Element>? elements { get; private set; }

    /// <summary>The cell that was last chosen.</summary>
    public int elementInFocusIndex { get; private set; }

    Scroll scrollRect => (Scroll)Element;

    float At { get => scrollContentRect.Position.X; set => scrollContentRect.Position = new(value, 0); }

    protected override void Created()
    {
        base.Created();
        scrollRect.IsVertical = false;
        scrollRect.IsHorizontal = true;
        scrollRect.Content = scrollContentRect;
        scrollRect.DragBegan += OnBeginDrag;
        scrollRect.DragEnded += OnEndDrag;
        Initialise();
    }

    /// <summary>In another window the view is wider or narrower, and the chosen cell stays in its middle.</summary>
    protected override void Frame()
    {
        base.Frame();
        if (scrollRect.Width / 2 != centerPosition.X)
            SetFocusedIndex(elementInFocusIndex);
    }

    void Initialise()
    {
        centerPosition = scrollRect.Size / 2;
        // The first and the last cell can stand in the middle, too.
        var padding = (int)(centerPosition.X - cellWidth / 2);
        (scrollContentRect.Gap, scrollContentRect.Padding) = (spacing, (padding, 0));
    }

    public void AddElement(Element cell) => (elements ??= []).Add(scrollContentRect.Put(cell));

    public void ClearList()
    {
        scrollContentRect.Clear();
        elements?.Clear();
    }

    public void SetFocusedIndex(int index)
    {
        Initialise();
        At = getPositonOfIndex(index);
    }

    /// <summary>After a second, so that players see where it was.</summary>
    public void SnapToIndex(int index) => Snap(getPositonOfIndex(index), 1);

    float Middle(int index) => (cellWidth + spacing) * index + cellWidth / 2 + scrollContentRect.Padding.Left;

    float getPositonOfIndex(int index)
    {
        elementInFocusIndex = Math.Clamp(index, 0, Math.Max(0, (elements?.Count ?? 0) - 1));
        return centerPosition.X - Middle(elementInFocusIndex);
    }

    int GetNearestID() => Enumerable.Range(0, Math.Max(1, elements?.Count ?? 0)).MinBy(index => MathF.Abs(Middle(index) + At - centerPosition.X));

    /// <summary>The nearest cell, or the one after it if that lies behind.</summary>
    float Onward(float way)
    {
        var nearest = GetNearestID();
        var place = getPositonOfIndex(nearest);
        return way < 0 && place > At ? getPositonOfIndex(nearest + 1) : way >= 0 && place < At ? getPositonOfIndex(nearest - 1) : place;
    }

    public virtual void OnBeginDrag(Pointer pointer)
    {
        Stop(snapToPositionCorutine);
        Stop(decelarateCorutine);
        pointerStartDrag = pointer.Position;
        OnDragBegin?.Invoke();
    }

    public virtual void OnEndDrag(Pointer pointer)
    {
        Stop(snapToPositionCorutine);
        var speed = scrollRect.Velocity.X;
        var inches = MathF.Abs(pointer.Position.X - pointerStartDrag.X) / AdjustDragTreshold.ScreenDPI;
        if (MathF.Abs(speed) > triggerSnapToNext && inches < snapTriggerInches)
        {
            var place = Onward(speed);
            OnIndexSelected?.Invoke();
            Snap(place, 0);
        }
        else if (MathF.Abs(speed) < snapToClosestTrigger)
        {
            Snap(getPositonOfIndex(GetNearestID()), 0);
            OnIndexSelected?.Invoke();
        }
        else
            decelarateCorutine = Run(slowDown());
        OnDragEnd?.Invoke();
    }

    void Snap(float to, float delay)
    {
        Stop(snapToPositionCorutine);
        snapToPositionCorutine = Run(SnapToPosition(to, delay));
    }

    IEnumerator<Wait> SnapToPosition(float to, float delay)
    {
        yield return Wait.Seconds(delay);
        var (started, from) = (Clock.Now, At);
        scrollRect.Velocity = Vector2.Zero;
        for (var share = 0f; share < 1; share = (float)(Clock.Now - started) / snapTime)
        {
            At = from + (to - from) * share;
            yield return Wait.Next;
        }
        Rest(to);
    }

    /// <summary>As fast again as the list is now, evenly, and then it stands still.</summary>
    public void SlowDownToPosition(float to)
    {
        Stop(decelarateCorutine);
        decelarateCorutine = Run(Glide(to));
    }

    IEnumerator<Wait> Glide(float to)
    {
        var (started, from) = (Clock.Now, At);
        var seconds = scrollRect.Velocity.X == 0 ? 0 : MathF.Abs(to - from) / (2 * MathF.Abs(scrollRect.Velocity.X));
        for (var share = 0f; share < 1; share = seconds > 0 ? (float)(Clock.Now - started) / seconds : 1)
        {
            At = from + (to - from) * share;
            yield return Wait.Next;
        }
        (scrollRect.Velocity, At) = (Vector2.Zero, to);
    }

    void Rest(float at)
    {
        (scrollRect.Velocity, At) = (Vector2.Zero, at);
        OnScrollStopped?.Invoke();
    }

    void Settle()
    {
        var place = getPositonOfIndex(GetNearestID());
        OnIndexSelected?.Invoke();
        Rest(place);
    }

    /// <summary>After a long swipe it glides on, slower and slower, until a cell is near enough to stop at.</summary>
    IEnumerator<Wait> slowDown()
    {
        var (before, way) = (At, scrollRect.Velocity.X < 0 ? -1 : 1);
        yield return Wait.Next;
        var speed = MathF.Abs((At - before) / Clock.Delta);
        if (!(speed > 0))
        {
            Settle();
            yield break;
        }
        var slowing = speed / glideTime;
        float? goal = null;
        while (true)
        {
            var tolerance = speed * Clock.Delta;
            scrollRect.Velocity = new(way * speed, 0);
            if (way > 0 ? scrollRect.Place.X < 0.01f : scrollRect.Place.X > 0.99f)
            {
                Settle();
                yield break;
            }
            if (goal is null && speed < snapToClosestTrigger)
            {
                (goal, slowing) = (Onward(way), speed / glideTime);
                OnIndexSelected?.Invoke();
            }
            if (speed > triggerSnapToNext)
                speed -= slowing * Clock.Delta;
            if (goal is { } place && (place - At) * way <= tolerance)
            {
                Rest(place);
                yield break;
            }
            yield return Wait.Next;
        }
    }
}
