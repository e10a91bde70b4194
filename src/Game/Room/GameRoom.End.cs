using Ruckus.Engine;

namespace Ruckus.Game;

// A main base has fallen.
public sealed partial class GameRoom
{
    /// <summary>Seconds: how long players may stay after the report, and how long the backend is asked, again and again.</summary>
    const double toStay = 60, toAnswer = 30, pause = 3;

    bool sendingStatistics;

    void Finish(GameVars.GameTeam winner) => Run(shutDownGameRoom());

    /// <summary>The lobby ends it: after the report, or at once.</summary>
    internal void forceShutdownRoom(bool full)
    {
        if (full && game_started)
            Run(shutDownGameRoom());
        else
            Close("The lobby wants it so.");
    }

    IEnumerator<Wait> shutDownGameRoom()
    {
        if (sendingStatistics)
            yield break;
        sendingStatistics = true;
        if (Pass is not null)
            yield return Wait.Until(Run(sendStatistic()));
        for (var end = Clock.Now + toStay; Clock.Now < end && Connected > 0;)
            yield return Wait.Next;
        Close("The match is over.");
    }

    /// <summary>The backend stores the match and says what everybody gets. While it is away it is asked again, or ten people would lose their rewards.</summary>
    IEnumerator<Wait> sendStatistic()
    {
        var report = MatchReport.Write(entered.Count);
        var (isDone, status, text) = (false, 0L, "");
        for (var end = Clock.Now + toAnswer; status == 0 && Clock.Now < end;)
        {
            isDone = false;
            PHPCommunicator.SendRequest("match", report, answer => (isDone, status, text) = (true, 200, answer), (answer, code) => (isDone, status, text) = (true, code, answer));
            yield return Wait.Until(() => isDone);
            if (status == 0)
                yield return Wait.Seconds((float)pause);
        }
        if (status == 200)
        {
            SendRewards(Json.Parse(text));
            yield break;
        }
        Log.Error($"ERROR:\n{text}");
        View.Call(nameof(ClientRoomCommunicator.GameOverWithError), To.Others);
        Close("The match isn't stored.");
    }

    void SendRewards(Json answer)
    {
        const int nobody = -100, nobodyElse = -101;
        var (battle, rewards) = (answer["battle_statistic"]["battle_id"].Int, answer["player_rewards"]);
        Log.Info($"Battle ID: {battle}");
        LoggerManager.Instance.ChangePath($"_{battle}");
        var best = rewards.FirstOrDefault(one => one["is_mvp"].Bool)?["playerID"].Int ?? nobody;
        var second = rewards.FirstOrDefault(one => one["is_mvp_second"].Bool)?["playerID"].Int ?? nobodyElse;
        foreach (var player in People)
        {
            lobby?.Tell(lobby => lobby.SetPlayerCards(rewards.ToString()));
            var own = rewards.FirstOrDefault(one => one["playerID"].Int == player.playerID)?.ToString() ?? "";
            View.Call(nameof(ClientRoomCommunicator.receiveGameOverinfo), player.networkPlayer, own, best, second, battle);
        }
    }
}
