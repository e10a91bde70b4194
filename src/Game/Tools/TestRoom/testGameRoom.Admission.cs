using Ruckus.Engine;

namespace Ruckus.Game;

// Players who come in, and for how long the others are awaited.
public sealed partial class testGameRoom
{
    /// <summary>Seconds after the first player for which those are awaited whom the lobby has sent: one who never comes holds nobody up.</summary>
    const int toMeet = 10;

    /// <summary>People who have ever got a place. It stays theirs while they are away, and coming back takes nobody else's.</summary>
    static int admitted => People.Count();

    protected override bool MayObserve(PlayerInfo record) => record.IsAdmin;

    /// <summary>As long as the heroes aren't chosen, also if too few were there when it was closed.</summary>
    protected override bool MayArrange(Caller caller) => IsAdministrator(caller) && !game_locked;

    protected override void Seat(PlayerInfo record)
    {
        record.isAdmin = firstCameAt is null && HasAdministrator;
        firstCameAt ??= Clock.Now;
        View.Call(record.isAdmin ? nameof(ClientRoomCommunicator.clientIsGameAdmin) : nameof(ClientRoomCommunicator.clientIsGamePlayer), record.networkPlayer);
        Log.Info($"[~] player [{record}] connected. total number of players: {admitted + 1}. "
            + (record.isAdmin ? "player game admin" : "player is a player"));
        record.gameTeam = PlayersInTeamA <= PlayersInTeamB ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB;
        if (!Free(record.gameTeam).Contains(record.heroType))
            (record.heroType, record.skin) = (GameVars.TypeOfHero.undefined, 0); // somebody of his side has this one
        GameVars.playersList.Add(record);
        Tell(record.playerID, SeatChange.taken);
        TellList();
    }

    // ---- the end of admission

    void CloseAdmissionInTime()
    {
        if (firstCameAt is not { } since)
            return;
        if (league)
            CountDownForLeague(admitted);
        else if (AreAllThere || IsRanked && Clock.Now - since >= toMeet)
            setMaxNumberOfPlayers(admitted);
    }

    /// <summary>In a custom room of a lobby nobody is announced: its administrator begins.</summary>
    bool AreAllThere => (IsRanked || Pass is null) && admitted >= (GameMode == GameModeType.tournament ? GameVars.MAX_NUMBER_OF_PLAYERS : _realPlayerInRankedGame);

    /// <summary>Nobody is let in any more, also when too few are there: then it waits for another call.</summary>
    public override void setMaxNumberOfPlayers(int n)
    {
        if (selecting is not null)
            return;
        IsClosed = true;
        lobby?.Tell(lobby => lobby.AdmissionHasEnded());
        Log.Info($"[~] number of players received: {n}");
        Log.Info($"[~] number of connected players: {admitted}");
        if (GameMode is GameModeType.tournament or GameModeType.competitive)
        {
            OrganiseTeams();
            foreach (var player in People.Reverse().ToArray())
                GiveWay(player); // who came first keeps his hero
        }
        var isComplete = GameVars.playersList.Count >= n;
        if (!isComplete)
            Log.Info("not all players connected");
        Log.Info($"[~] number of connected players [{admitted}] {(isComplete ? ">=" : "<")} number of received players [{n}]");
        number_of_players_per_game = isComplete ? admitted : n;
        if (!isComplete)
            return;
        GameVars.gameState = GameVars.GameState.SelectHero;
        TellList();
        selecting = Run(waitForPlayersToSelect());
    }

    // ---- away and back

    /// <summary>The player's place stays his, and his hero stands where he stood.</summary>
    protected override void Lose(PlayerInfo player)
    {
        Log.Info("[~] player disconnected called");
        player.connected = false;
        // Whom it doesn't take back the lobby needn't ask, and he pays for nothing.
        Tell(player.playerID, player.is_leaver ? SeatChange.left : IsFullFor(player.playerID) && !sendingStatistics ? SeatChange.kicked : SeatChange.dropped);
        if (player.isAdmin && !game_locked)
            ReplaceAdministrator(player);
        TellList();
    }

    /// <summary>Nobody comes back once it has had all of its people.</summary>
    protected override bool IsFullFor(int player) => admitted >= number_of_players_per_game;
}
