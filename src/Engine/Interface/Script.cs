using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// A hand that clicks, drags, turns the wheel and types as a player would, one small move for each drawn frame.
/// It works with and without a window; <see cref="Finish"/> lets the world run until everything is done.
/// </summary>
public sealed class Script
{
    static readonly List<Script> running = [];

    readonly Queue<Action> moves = new();
    readonly int finger;
    Vector2 at;
    double rests;
    string? awaited;
    bool isAboutToPress;

    /// <param name="finger">Which touch it is; 0 is the mouse as well.</param>
    public Script(int finger = 0)
    {
        this.finger = finger;
        at = Pointers.Of(finger).Position;
        running.Add(this);
    }

    public bool IsDone => moves.Count == 0 && !IsHeld;
    bool IsHeld => Clock.Real < rests || awaited is not null && Find(awaited) is null || isAboutToPress && Pointers.IsSurprised(Pointers.Of(finger));

    public Script Wait(float seconds) => Frames((int)MathF.Ceiling(seconds * Clock.Rate), _ => { });

    /// <summary>Does nothing for so many seconds of the player's clock, however many frames that are.</summary>
    public Script Rest(float seconds) => Then(() => rests = Clock.Real + seconds);

    /// <summary>Goes on as soon as this can be seen.</summary>
    public Script Await(string element) => Then(() => awaited = element);

    public Script Click(string element) => Press(element).Release();

    /// <summary>What has only just come there is looked at first.</summary>
    public Script Press(string element) => MoveTo(element).Then(() => isAboutToPress = true).Then(() => Input.Press(finger, at));

    public Script Release() => Wait(0.1f).Then(() => Input.Release(finger, at));

    public Script MoveTo(string element, float seconds = 0.1f) => MoveTo(() => Middle(element), seconds);

    /// <summary>Moves by so many units of the canvas.</summary>
    public Script Move(float x, float y, float seconds = 0.2f) =>
        MoveTo(() => at + new Vector2(x, y) * World.Roots.OfType<Canvas>().First().ScaleFactor, seconds);

    /// <summary>Takes one element and lets it go over another.</summary>
    public Script Drag(string element, string to) => Press(element).MoveTo(to, 0.3f).Release();

    /// <summary>Turns the wheel over an element; positive is away from the player, which is up.</summary>
    public Script Wheel(string element, int notches)
    {
        MoveTo(element);
        for (var i = 0; i < Math.Abs(notches); i++)
            Then(() => Input.Turn(new(0, Math.Sign(notches))));
        return Wait(0.5f);
    }

    public Script Type(string text)
    {
        foreach (var letter in text.EnumerateRunes())
            Then(() => Typing.Enter(letter.ToString()));
        return this;
    }

    public Script Type(TextKey key) => Then(() => Typing.Enter(key));

    public Script Then(Action move)
    {
        moves.Enqueue(move);
        return this;
    }

    /// <summary>Lets the world run, as it does without a window, until the hand rests.</summary>
    public void Finish()
    {
        const int patience = 600;
        for (var end = Clock.Real + patience; !IsDone; World.Turn())
            if (Clock.Real > end)
                throw new UnseenElementException($"The hand still waits{(awaited is null ? "" : $" for {awaited}")} after {patience} seconds.");
        World.Turn();
    }

    Script MoveTo(Func<Vector2> to, float seconds)
    {
        Vector2 from = default, goal = default;
        return Then(() => (from, goal) = (at, to())).Frames(Math.Max(1, (int)(seconds * Clock.Rate)), share =>
        {
            at = Vector2.Lerp(from, goal, share);
            Input.Move(finger, at);
        });
    }

    Script Frames(int count, Action<float> move)
    {
        for (var i = 1; i <= count; i++)
        {
            var share = i / (float)count;
            Then(() => move(share));
        }
        return this;
    }

    static Vector2 Middle(string name) => Find(name) is { } found ? Reveal(found).ToScreen(found.Area.Centre) : throw new UnseenElementException(
        $"There is no element {name} to be seen, but {string.Join(", ", Seen<Button>().Select(button => button.Name).Where(one => one != "").Distinct())}.");

    static Element? Find(string name) => Below<Element>().FirstOrDefault(element => element.Name == name && element.IsSeen);

    static IEnumerable<T> Seen<T>() where T : Element => Below<T>().Where(element => element.IsSeen);

    static IEnumerable<T> Below<T>() where T : Element => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<T>());

    /// <summary>Scrolls to what is out of sight, as a player has to.</summary>
    static Element Reveal(Element element)
    {
        var view = element.Parent?.Above<Scroll>();
        if (view is not null && !view.Area.Holds(view.FromScreen(element.ToScreen(element.Area.Centre))))
            view.Show(element, atOnce: true);
        return element;
    }

    internal static void Frame()
    {
        for (var i = running.Count - 1; i >= 0; i--)
            if (!running[i].IsHeld && running[i].moves.TryDequeue(out var move))
            {
                (running[i].awaited, running[i].isAboutToPress) = (null, false);
                move();
            }
    }

    internal static void Reset() => running.Clear();
}

/// <summary>A script names something that isn't to be seen at that moment.</summary>
public sealed class UnseenElementException(string message) : InvalidOperationException(message);
