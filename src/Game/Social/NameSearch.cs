using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Looks for a name while it is being written: soon after the last letter, but never so often that the services refuse.</summary>
public sealed class NameSearch(Element page, Action find)
{
    /// <summary>The services answer thirty searches a minute.</summary>
    const double pause = 2.1;

    double last = double.NegativeInfinity;
    Routine? typing;

    /// <param name="after">Seconds in which another letter may come.</param>
    public void Begin(double after = 0.4)
    {
        Stop();
        typing = page.Transform.Run(Find((float)Math.Max(after, last + pause - Clock.Real)));
    }

    public void Stop() => typing?.Stop();

    IEnumerator<Wait> Find(float seconds)
    {
        if (seconds > 0)
            yield return Wait.RealSeconds(seconds);
        last = Clock.Real;
        find();
    }
}
