/*
 * Ends admission and takes the room through the choice of heroes until all are locked in.
 * CloseAdmissionInTime weighs the connected players against the time since the first seat was
 * taken and calls setMaxNumberOfPlayers, which closes the room and prepares the bots. From there
 * BeginSelection runs at once, or after a wait in BeginWithoutTheRest. It locks the bots, sends
 * the list and starts waitForAllPlayersToLockIn, which sets game_locked once lockIn has marked the
 * people too. BeginAlone goes round this wait and begins directly.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

// The end of admission, and who plays which hero.
public sealed partial class GameRoom
{
    /// <summary>
    /// Seconds after the first player for which the others are awaited: in matches that the lobby makes, long enough for a line or a machine that
    /// hesitates just then, and in brackets.
    /// </summary>
    const int WaitToStartGameSeconds = 7, waitForBracket = 10;

    /// <summary>
    /// Keeps a second lockInBots from locking or scheduling again, until BeginSelection clears it.
    /// </summary>
    bool botsLockingStarted;

    /// <summary>Every hero is chosen.</summary>
    public bool game_locked { get; private set; }

    // ---- when admission ends

    void CloseAdmissionInTime()
    {
        var connected = number_of_players_connected;
        // The first arrival's time stays when he leaves, so the count is checked too: an empty
        // room isn't closed because its time has run out.
        if (firstCameAt is not { } since || connected == 0)
            return;
        if (league)
            CountDownForLeague(connected);
        else if (IsComplete(connected) || Clock.Now - since >= Patience)
            setMaxNumberOfPlayers(connected);
    }

    /// <summary>
    /// With 6 people expected, the sixth connection completes a casual match. An expected number of
    /// 0 never does; without that test any count would pass.
    /// </summary>
    bool IsComplete(int connected) => GameMode switch
    {
        GameModeType.casual or GameModeType.competitive => _realPlayerInRankedGame > 0 && connected >= _realPlayerInRankedGame,
        GameModeType.tournament => connected >= GameVars.MAX_NUMBER_OF_PLAYERS,
        _ => false,
    };

    /// <summary>
    /// The first arm comes before the mode, so a patient room never closes by time. If the first
    /// player came at 100, a casual match closes from 107 and a tournament from 110.
    /// </summary>
    double Patience => GameMode switch
    {
        _ when IsPatient => double.PositiveInfinity,
        GameModeType.casual or GameModeType.competitive => WaitToStartGameSeconds,
        GameModeType.tournament => waitForBracket,
        _ => double.PositiveInfinity,
    };

    /// <summary>Closes admission.</summary>
    public override void setMaxNumberOfPlayers(int count)
    {
        IsClosed = true;
        lobby?.Tell(lobby => lobby.AdmissionHasEnded());
        var connected = number_of_players_connected;
        Log.Info($"[~] number of players received: {count}");
        Log.Info($"[~] number of connected players: {connected}");
        if (count <= 0 || connected == 0)
        {
            Log.Info("No Players, shuting down!");
            Close("Nobody plays.");
            return;
        }
        if (IsRanked)
        {
            OrganiseTeams();
            if (GameVars.wBots)
                BOTHelpers.FillEmptySlotsWithBots();
        }
        // Comes after the filling, so that bots added there get their level as well.
        foreach (var bot in GameVars.playersList.Where(player => player.isBot))
            bot.currentAccountLevel = CalculateAverageGameArena();
        // The list holds bots as well as people: 3 people and 1 bot satisfy a count of 4. Called
        // with the connected number, this goes straight on.
        if (GameVars.playersList.Count >= count)
            BeginSelection();
        else
        {
            Log.Info("not all players connected");
            Log.Info($"[~] number of connected players [{connected}] < number of received players [{count}]");
            number_of_players_per_game = count;
            TellList();
            Run(BeginWithoutTheRest());
        }
    }

    /// <summary>Somebody has just left; the others needn't wait for ever.</summary>
    IEnumerator<Wait> BeginWithoutTheRest()
    {
        yield return Wait.Until(Run(waitForPlayersToLoadArena()));
        BeginSelection();
    }

    void BeginAlone()
    {
        IsClosed = true;
        // Filling comes first, because lockInBots only sees bots that are already in the list.
        BOTHelpers.FillEmptySlotsWithBots();
        lockInBots(immediately: true);
        GameVars.gameState = GameVars.GameState.InGame;
        View.Call(nameof(ClientRoomCommunicator.receiveRoomPlayersList), To.OthersKept, (object)GameVars.playersList.ToArray());
        Begin(To.OthersKept);
    }

    // ---- the choice

    /// <summary>Into a match that the lobby has made everybody brings his hero: whoever chose there would know the others' already.</summary>
    protected override bool MayChoose(PlayerInfo player) => base.MayChoose(player) && (Pass is null || !IsRanked);

    void BeginSelection()
    {
        var connected = number_of_players_connected;
        // Checked again because the room may have ended or emptied during BeginWithoutTheRest.
        if (HasEnded || connected == 0)
            return;
        Log.Info($"[~] number of connected players [{connected}] >= number of received players [{number_of_players_per_game}]");
        (number_of_players_per_game, GameVars.gameState) = (connected, GameVars.GameState.InGame);
        Log.Info("waitForPlayersToSelect");
        // An earlier lockInBots may have set this. Bots added since would then stay unlocked, and
        // the wait below would not end.
        botsLockingStarted = false;
        lockInBots(immediately: true);

        // Late and returning players have to know the others before their heroes appear.
        View.Call(nameof(ClientRoomCommunicator.receiveRoomPlayersList), To.OthersKept, (object)GameVars.playersList.ToArray());
        View.Call(nameof(ClientRoomCommunicator.allPlayersConnected), To.Others);
        lobby?.Tell(lobby => lobby.setNumberOfPlayersByID(Pass!.Instance, connected));
        Run(waitForAllPlayersToLockIn());
        TellIfAllHaveLoaded();
    }

    IEnumerator<Wait> waitForAllPlayersToLockIn()
    {
        // The first look comes after a second, even if all are locked already. Bots count like
        // people.
        do
            yield return Wait.Seconds(1);
        while (!GameVars.playersList.TrueForAll(player => player.isLockedIn));
        Log.Info("All players locked in");
        game_locked = true;
        lobby?.Tell(lobby => lobby.lockSeverInstanceById(Pass!.Instance));
    }

    public override void lockIn(int player, Caller caller)
    {
        Log.Info($"lockIn {player}");
        // The number must be that of the caller's own connection, not his playerID; the seat is
        // then found by that connection.
        if (player != caller.Player.Id || SeatOf(caller) is not { } seat)
            return;
        if (seat.heroType == GameVars.TypeOfHero.undefined)
            Log.Info("lock failed. hero not selected");
        else if (seat.lobyAbbility == GameVars.LobbyAbility.none)
            Log.Info("lock failed. lobby-power not selected");
        else if (!seat.isLockedIn)
        {
            seat.isLockedIn = true;
            TellList();
        }
    }

    // ---- bots

    /// <param name="immediately">Else each takes his time, as a person would.</param>
    internal void lockInBots(bool immediately)
    {
        if (botsLockingStarted)
            return;
        botsLockingStarted = true;
        var longest = (int)(GameVars.SELECTHEROTIMEOUT / 2);
        // The copy fixes which bots are meant before any is locked or scheduled.
        foreach (var bot in GameVars.playersList.Where(player => player.isBot).ToArray())
            if (immediately)
                LockIn(bot);
            else
                After(Chance.Range(1, longest), () =>
                {
                    LockIn(bot);
                    // A delayed bot locks after the call below has sent the list, so it has to
                    // send it again.
                    TellList();
                });
        TellList();
    }
}
