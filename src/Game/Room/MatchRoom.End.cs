using Ruckus.Engine;

namespace Ruckus.Game;

// A main base has fallen, or nobody is left.
public abstract partial class MatchRoom
{
    /// <summary>Seconds that players may stay after the report.</summary>
    const double toStay = 60;

    /// <summary>Seconds for which the backend is asked, again and again, and between two questions.</summary>
    const double toStore = 3600, pause = 3, longestPause = 20;

    /// <summary>Nobody is told to be the best by these.</summary>
    const int noMvp = -100, noSecondMvp = -101;

    protected bool sendingStatistics { get; private set; }
    bool gameOverInfoSent;
    double reportedAt;

    /// <summary>What everybody gets, once the backend has said it.</summary>
    string? rewarded;

    void Finish(GameVars.GameTeam winner) => Run(shutDownGameRoom());

    /// <summary>The lobby or the administrator ends it: after the report, or at once. Once it is decided it ends by itself, when all have their result.</summary>
    internal virtual void forceShutdownRoom(bool full)
    {
        if (full)
            Run(shutDownGameRoom());
        else if (!sendingStatistics)
            Close("Somebody wants it so.");
    }

    public IEnumerator<Wait> shutDownGameRoom()
    {
        Log.Info($"before, network views count: {NetworkView.All.Count}");
        if (sendingStatistics)
        {
            Log.Info("[~] statistics already sent. wait for time out.");
            yield break;
        }
        reportedAt = Clock.Now;
        Run(sendStatistic());
        var isForsaken = !IsClosed && number_of_players_connected == 0;
        // Some answers of the backend aren't told to anybody: then the time alone counts.
        while (Clock.Now - reportedAt < toStay && (Network.Players.Count > 0 || game_started && !gameOverInfoSent || lobby is { IsHeard: false }))
        {
            yield return Wait.Next;
            if (isForsaken && number_of_players_connected > 0)
                yield break; // somebody was on his way to a seat when the last one left
        }
        Close("The match is over.");
    }

    /// <summary>
    /// The backend stores the match and says what everybody gets. While it is away the room keeps the report, or ten people would lose their rewards.
    /// </summary>
    IEnumerator<Wait> sendStatistic()
    {
        Log.Info("sendStatistic");
        if (!game_started || GameVars.gameState != GameVars.GameState.InGame)
        {
            Log.Info("[~] not in-game => not sending stats.");
            yield break;
        }
        sendingStatistics = true;
        TellTournaments();
        if (Pass is null)
        {
            // Nobody pays for it, but the players want to see what they have done.
            SendRewards(MatchRewards.Judge());
            yield break;
        }
        var report = MatchReport.Write(number_of_players_in_arena);
        var (isDone, status, text) = (false, 0L, "");
        var end = Clock.Now + toStore;
        for (var wait = pause; IsAway(status) && Clock.Now < end; wait = Math.Min(2 * wait, longestPause))
        {
            (isDone, reportedAt) = (false, Clock.Now);
            PHPCommunicator.Send(report,
                answer => (isDone, status, text) = (true, 200, $"{answer}"),
                (answer, code) => (isDone, status, text) = (true, code, answer));
            yield return Wait.Until(() => isDone);
            if (IsAway(status))
                yield return Wait.Seconds((float)wait);
        }
        if (status != 200)
        {
            errorHandler(text);
            yield break;
        }
        try
        {
            SendRewards(text);
        }
        catch (FormatException error)
        {
            errorHandler(error.Message); // stored or not, nobody can say who gets what
        }
    }

    /// <summary>Nobody has looked at the request: no answer, or that of a service which has lost its own.</summary>
    static bool IsAway(long status) => status is 0 or 500 or 502 or 503 or 504;

    /// <summary>The lobby is back, perhaps with another process. It may have missed that nobody is let in or who doesn't come back any more, and how the match has ended.</summary>
    internal void TellAgain()
    {
        if (IsClosed)
            lobby?.Tell(lobby => lobby.AdmissionHasEnded());
        foreach (var player in People.Where(player => sendingStatistics || player.is_leaver))
            if (sendingStatistics)
                lobby?.Tell(lobby => lobby.CheckForPlayerReconnection(player.playerID));
            else
                Tell(player.playerID, SeatChange.left);
        if (sendingStatistics)
            TellTournaments();
        if (rewarded is not null)
            lobby?.Tell(lobby => lobby.SetPlayerCards(rewarded));
    }

    void SendRewards(string reply)
    {
        Log.Info($"Statistic reply:\n{reply}");
        var answer = Json.Parse(reply);
        var (battle, rewards) = (answer["battle_statistic"]["battle_id"].Int, answer["player_rewards"]);
        rewarded = rewards.ToString();
        Log.Info($"Battle ID: {battle}");
        LoggerManager.Instance.ChangePath($"_{battle}");
        var best = rewards.FirstOrDefault(one => one[nameof(MatchReward.is_mvp)].Bool)?["playerID"].Int ?? noMvp;
        var second = rewards.FirstOrDefault(one => one[nameof(MatchReward.is_mvp_second)].Bool)?["playerID"].Int ?? noSecondMvp;
        foreach (var player in People)
        {
            Log.Info($"send Rewards to player ID: {player.playerID}");
            lobby?.Tell(lobby => lobby.SetPlayerCards(rewarded));
            var own = rewards.FirstOrDefault(one => one["playerID"].Int == player.playerID)?.ToString() ?? "";
            View.Call(nameof(ClientRoomCommunicator.receiveGameOverinfo), player.networkPlayer, own, best, second, battle);
        }
        // The room's own figures are on their way when everybody has left.
        if (Pass is not null && StatsGatheringMechanism.Instance is { } figures)
            figures.sendLocalStatsToServer(battle, End);
        else
            End();

        void End()
        {
            gameOverInfoSent = true;
            Log.Info("[~] game over.");
        }
    }

    void errorHandler(string error)
    {
        Log.Error($"ERROR:\n{error}");
        gameOverInfoSent = true;
        Log.Info("[~] game over with error.");
        View.Call(nameof(ClientRoomCommunicator.GameOverWithError), To.Others);
        Close("The match isn't stored.");
    }

    void TellTournaments()
    {
        if (tournament)
        {
            var (winner, loser) = GameVars.winnerTeam == GameVars.GameTeam.TeamA ? (Names.teamA, Names.teamB) : (Names.teamB, Names.teamA);
            lobby?.Tell(lobby => lobby.sendTournamentRoomResults(Names.room, winner, loser));
        }
        if (GameMode != GameModeType.tournament)
            return;
        PlayerInfo[] people = [.. GameVars.playersList.Where(player => !player.isBot)];
        foreach (var player in people)
            lobby?.Tell(lobby => lobby.CheckForPlayerReconnection(player.playerID));
        var room = _casualTournamentRoomID ?? 0;
        if ((people.FirstOrDefault() ?? GameVars.playersList.Find(player => player.teamID > 0)) is { } first) // bots may have played on for people
            lobby?.Tell(lobby => lobby.TournamentRoomResult(room, first.teamID, HasWon(first)));
        else
            lobby?.Tell(lobby => lobby.TournamentRoomResult_OnlyBots(room));
        foreach (var player in people)
            lobby?.Tell(lobby => lobby.SetPlayerTournomentResult(player.playerID, HasWon(player)));

        static bool HasWon(PlayerInfo player) => player.gameTeam == GameVars.winnerTeam;
    }
}
