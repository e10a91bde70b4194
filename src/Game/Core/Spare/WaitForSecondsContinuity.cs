using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A wait that can be prolonged while it runs.</summary>
public sealed class WaitForSecondsContinuity(float seconds)
{
    double until = Clock.Now + seconds;

    public void Continue(float more) => until += more;

    public static implicit operator Wait(WaitForSecondsContinuity wait) => Wait.Until(() => Clock.Now >= wait.until - 1e-6);
}
