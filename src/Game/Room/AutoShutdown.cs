using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Ends a process that serves others when nobody has been connected for a while. Its owner steps it.</summary>
public sealed class AutoShutdown(double shutdownDelay)
{
    bool _shutdownPending;
    double _timeToShutdown;

    public void Step()
    {
        if (Network.Players.Count > 0)
            _shutdownPending = false;
        else if (!_shutdownPending)
            (_shutdownPending, _timeToShutdown) = (true, Clock.Now + shutdownDelay);
        else if (Clock.Now >= _timeToShutdown)
            Application.Quit();
    }
}
