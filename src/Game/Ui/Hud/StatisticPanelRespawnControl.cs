using Ruckus.Engine;

namespace Ruckus.Game;

public sealed class StatisticPanelRespawnControl : Component
{
    public void setTimer(int seconds, int playerID, Action<int> timerUpdate) => throw new NotImplementedException();
}
