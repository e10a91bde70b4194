namespace Ruckus.Engine;

public enum Ease { Linear, In, Out, InOut, Overshoot, Bounce }

/// <summary>Movements of elements that end by themselves.</summary>
public static class Motion
{
    /// <summary>Calls <paramref name="apply"/> with 0 to 1 over some seconds of real time.</summary>
    public static Routine Animate(this Element element, float seconds, Action<float> apply, Ease ease = Ease.Out, Action? done = null) => throw new NotImplementedException();

    /// <summary>Comes in with a little overshoot, as a panel or a reward does.</summary>
    public static void PopIn(this Element element) => throw new NotImplementedException();

    /// <summary>Changes <see cref="Element.Fade"/>.</summary>
    public static void FadeTo(this Element element, Colour colour, float seconds, bool gameTime = false) => throw new NotImplementedException();
}
