using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Movements of elements. One whose element is hidden is at its end at once, without what should have come afterwards.</summary>
public static class Motion
{
    static readonly List<Movement> running = [];
    static readonly List<Control> lively = [];

    /// <summary>Calls <paramref name="apply"/> with 0 at once, then in each drawn frame, and with 1 at the end.</summary>
    public static Movement Animate(this Element element, float seconds, Action<float> apply, Ease ease = Ease.Out, Action? done = null, bool gameTime = false)
    {
        var movement = new Movement { Of = element, Apply = apply, Done = done, Ease = ease, Length = seconds, InGameTime = gameTime };
        running.Add(movement);
        apply(0);
        return movement;
    }

    public static Movement MoveTo(this Element element, Vector2 position, float seconds = 0.25f, Ease ease = Ease.Out, Action? done = null)
    {
        var from = element.Position;
        return element.Animate(seconds, share => element.Position = Vector2.Lerp(from, position, share), ease, done);
    }

    public static Movement ScaleTo(this Element element, float scale, float seconds = 0.15f, Ease ease = Ease.Out, Action? done = null)
    {
        var from = element.Scale;
        return element.Animate(seconds, share => element.Scale = Vector2.Lerp(from, new(scale), share), ease, done);
    }

    /// <summary>Changes the opacity of the element and all below it.</summary>
    public static Movement AlphaTo(this Element element, float alpha, float seconds = 0.2f, Action? done = null)
    {
        var from = element.Alpha;
        return element.Animate(seconds, share => element.Alpha = from + (alpha - from) * share, Ease.Linear, done);
    }

    /// <summary>Changes <see cref="Element.Fade"/>, the second tint.</summary>
    public static Movement FadeTo(this Element element, Colour colour, float seconds, bool gameTime = false, Action? done = null)
    {
        var from = element.Fade;
        return element.Animate(seconds, share => element.Fade = from.Mix(colour, share), Ease.Linear, done, gameTime);
    }

    /// <summary>Comes in as a panel or a reward does: a little too large for a moment.</summary>
    public static Movement PopIn(this Element element, float delay = 0)
    {
        var (length, size) = (Theme.Pop + delay, 1f);
        return element.Animate(length, passed =>
        {
            var share = Math.Clamp((passed * length - delay) / Theme.Pop, 0, 1);
            // Counted from what it is now, so that two at once end well.
            element.Scale /= size;
            element.Scale *= size = 0.7f + 0.3f * Eased(share, Ease.Overshoot);
            element.Alpha = Math.Min(1, share * 3);
        }, Ease.Linear);
    }

    public static float Eased(float share, Ease ease) => ease switch
    {
        Ease.In => share * share,
        Ease.Out => 1 - (1 - share) * (1 - share),
        Ease.InOut => share * share * (3 - 2 * share),
        Ease.Overshoot => 1 + 2.7f * MathF.Pow(share - 1, 3) + 1.7f * MathF.Pow(share - 1, 2),
        Ease.Bounce => Bounce(share),
        _ => share,
    };

    static float Bounce(float share)
    {
        const float rise = 7.5625f, part = 2.75f;
        return share < 1 / part ? rise * share * share
            : share < 2 / part ? rise * (share -= 1.5f / part) * share + 0.75f
            : share < 2.5f / part ? rise * (share -= 2.25f / part) * share + 0.9375f
            : rise * (share -= 2.625f / part) * share + 0.984375f;
    }

    /// <summary>The control is on its way to another look.</summary>
    internal static void Enliven(Control control)
    {
        if (!lively.Contains(control))
            lively.Add(control);
    }

    internal static void Frame()
    {
        for (var i = lively.Count - 1; i >= 0; i--)
            if (!lively[i].Live(Clock.RealDelta))
                lively.RemoveAt(i);

        var count = running.Count;
        for (var i = 0; i < count; i++)
            Run(running[i]);
        running.RemoveAll(movement => movement.IsDone);
    }

    static void Run(Movement movement)
    {
        movement.IsDone |= movement.Of.IsDestroyed;
        if (movement.IsDone)
            return;
        var isSeen = movement.Of.IsActiveInScene;
        movement.Passed += movement.InGameTime ? Clock.Delta : Clock.RealDelta;
        var isOver = !isSeen || movement.Passed >= movement.Length;
        try
        {
            movement.Apply(isOver ? 1 : Eased(movement.Passed / movement.Length, movement.Ease));
            if (!isOver || movement.IsDone)
                return;
            movement.IsDone = true;
            if (isSeen)
                movement.Done?.Invoke();
        }
        catch (Exception error)
        {
            movement.IsDone = true;
            Log.Error($"{movement.Of.Name}, movement: {error}");
        }
    }

    internal static void Reset()
    {
        running.Clear();
        lively.Clear();
    }
}
