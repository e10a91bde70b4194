using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Things side by side, the chosen one in the middle and larger than the others.
/// It is turned by dragging, by the wheel, by the arrow keys, or by a click on a neighbour.
/// </summary>
public sealed class Carousel : Element
{
    const float smallest = 0.62f, settles = 9;

    readonly IReadOnlyList<Element> items;
    readonly float apart, rises;
    float at, from, passed, length, grabbed, grabbedAt;
    int goal;
    bool isHeld, isMoving;

    /// <param name="rises">Each stands so much higher than the one before.</param>
    public Carousel(IReadOnlyList<Element> items, int chosen, float apart, float rises = 0)
    {
        this.items = items;
        this.apart = apart;
        this.rises = rises;
        goal = chosen;
        at = chosen;
        Children = items;
        CatchesPointer = true;
        foreach (var (number, item) in items.Index())
            item.Clicked = () => Go(number);
        DragBegan = pointer => (isHeld, grabbed, grabbedAt, length) = (true, FromScreen(pointer.PressedAt).X, at, 0);
        Dragged = pointer => at = Math.Clamp(grabbedAt - (FromScreen(pointer.Position).X - grabbed) / apart, -0.3f, items.Count - 0.7f);
        DragEnded = _ => (isHeld, goal) = (false, Math.Clamp((int)MathF.Round(at + Math.Clamp(at - grabbedAt, -0.3f, 0.3f)), 0, items.Count - 1));
        Scrolled = pointer => Go(goal - Math.Sign(pointer.Wheel.Y - pointer.Wheel.X));
        EachFrame(() => Run(Clock.RealDelta));
        Place();
    }

    /// <summary>Where the view is, in items.</summary>
    public float At => at;
    public int Chosen => goal;

    /// <summary>The row begins to move, and rests again.</summary>
    public Action? Started { get; set; }
    public Action<int>? Rested { get; set; }

    /// <param name="seconds">0 goes there as fast as after a click.</param>
    public void Go(int number, float seconds = 0)
    {
        goal = Math.Clamp(number, 0, items.Count - 1);
        from = at;
        passed = 0;
        length = seconds;
    }

    /// <summary>Is there at once.</summary>
    public void Jump(int number)
    {
        Go(number);
        at = goal;
        Place();
    }

    void Run(float seconds)
    {
        if (IsInteractive && (Input.WentDown(Key.Left) || Input.WentDown(Key.Right)))
            Go(goal + (Input.WentDown(Key.Right) ? 1 : -1));
        var before = at;
        if (!isHeld && length > 0)
        {
            passed = Math.Min(length, passed + seconds);
            at = float.Lerp(from, goal, Motion.Eased(passed / length, Ease.InOut));
            length = passed < length ? length : 0;
        }
        else if (!isHeld)
            at = MathF.Abs(goal - at) < 0.004f ? goal : float.Lerp(at, goal, 1 - MathF.Exp(-settles * seconds));
        var moves = isHeld || at != goal || length > 0;
        if (moves && !isMoving)
            Started?.Invoke();
        if (at != before)
            Place();
        if (!moves && isMoving)
            Rested?.Invoke(goal);
        isMoving = moves;
    }

    void Place()
    {
        for (var i = 0; i < items.Count; i++)
        {
            var away = i - at;
            items[i].SetActive(MathF.Abs(away) < 4.2f);
            items[i].Position = new(away * apart, away * rises);
            items[i].Scale = new(1 - (1 - smallest) * Math.Min(1, MathF.Abs(away)));
        }
    }
}
