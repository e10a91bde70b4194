using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Counts down how long each hero stays dead.</summary>
public sealed class StatisticPanelRespawnControl : Component
{
    readonly Dictionary<int, Routine> counts = [];

    /// <summary>A new count ends the one before; 0 tells that he is back.</summary>
    public void setTimer(int seconds, int playerID, Action<int> timerUpdate)
    {
        Stop(counts.GetValueOrDefault(playerID));
        counts[playerID] = Run(startTimer(seconds, timerUpdate));
    }

    static IEnumerator<Wait> startTimer(int seconds, Action<int> timerUpdate)
    {
        for (; seconds > 0; seconds--)
        {
            timerUpdate(seconds);
            yield return Wait.Seconds(1);
        }
        timerUpdate(0);
    }
}
