using Ruckus.Engine;

namespace Ruckus.Game;

// The end of admission, and who plays which hero.
public sealed partial class GameRoom
{
    /// <summary>Seconds after the first player for which the others are awaited: in matches that the lobby makes, in brackets, in leagues.</summary>
    const int WaitToStartGameSeconds = 3, waitForBracket = 10, timeForLeagueGameStart = 600;

    bool game_closed, botsLockingStarted;
    int leagueSecondsLeft = timeForLeagueGameStart;
    double nextLeagueSecond;

    /// <summary>People that the lobby has announced.</summary>
    internal int _realPlayerInRankedGame { get; set; }

    /// <summary>People that the arena waits for.</summary>
    int number_of_players_per_game;

    /// <summary>A match of an older tournament; one that was paid for.</summary>
    public bool tournament { get; set; }
    public bool league { get; set; }

    /// <summary>The heroes that everybody may play at present; null where no document says it.</summary>
    internal PlayerHeroList? playerHeroList { get; set; }

    /// <summary>Friends who have come together, by side.</summary>
    internal int PlayersCountDuoTeamA { get; set; } = 1;
    internal int PlayersCountDuoTeamB { get; set; }

    /// <summary>Every hero is chosen.</summary>
    public bool game_locked { get; private set; }

    /// <summary>Admission is over: whoever has no seat can only watch.</summary>
    public bool IsClosed => game_closed;

    /// <summary>The lobby has put its people into teams.</summary>
    bool IsRanked => GameMode is GameModeType.casual or GameModeType.competitive or GameModeType.tournament;

    // ---- when admission ends

    void CloseAdmissionInTime()
    {
        var connected = number_of_players_connected;
        if (firstCameAt is not { } since || connected == 0)
            return;
        if (league)
            CountDownForLeague(connected);
        else if (IsComplete(connected) || Clock.Now - since >= Patience)
            setMaxNumberOfPlayers(connected);
    }

    bool IsComplete(int connected) => GameMode switch
    {
        GameModeType.casual or GameModeType.competitive => _realPlayerInRankedGame > 0 && connected >= _realPlayerInRankedGame,
        GameModeType.tournament => connected >= GameVars.MAX_NUMBER_OF_PLAYERS,
        _ => false,
    };

    double Patience => GameMode switch
    {
        _ when IsPatient => double.PositiveInfinity,
        GameModeType.casual or GameModeType.competitive => WaitToStartGameSeconds,
        GameModeType.tournament => waitForBracket,
        _ => double.PositiveInfinity,
    };

    void CountDownForLeague(int connected)
    {
        if (connected >= GameVars.MAX_NUMBER_OF_PLAYERS || leagueSecondsLeft == 0 && Clock.Now >= nextLeagueSecond)
        {
            setMaxNumberOfPlayers(connected);
            return;
        }
        if (Clock.Now < nextLeagueSecond)
            return;
        View.Call(nameof(ClientRoomCommunicator.waitLeagueGameStart), To.Others, leagueSecondsLeft--, connected);
        nextLeagueSecond = Clock.Now + 1;
    }

    /// <summary>The administrator begins.</summary>
    [Remote(From.Anyone)]
    public void setMaxNumberOfPlayers(int count, Caller caller)
    {
        if (MayArrange(caller))
            setMaxNumberOfPlayers(count);
    }

    /// <summary>Closes admission.</summary>
    public void setMaxNumberOfPlayers(int count)
    {
        game_closed = true;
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
            BOTHelpers.FillEmptySlotsWithBots();
        }
        foreach (var bot in GameVars.playersList.Where(player => player.isBot))
            bot.currentAccountLevel = CalculateAverageGameArena();
        if (GameVars.playersList.Count >= count)
            BeginSelection();
        else
        {
            Log.Info("not all players connected");
            Log.Info($"[~] number of connected players [{connected}] < number of received players [{count}]");
            number_of_players_per_game = count;
            TellList();
            After(Options.ToLoad, BeginSelection); // somebody has just left; the others needn't wait for ever
        }
    }

    /// <summary>The first player's people are team A.</summary>
    void OrganiseTeams()
    {
        if (People.FirstOrDefault() is not { } first || GameVars.playersList.TrueForAll(player => player.teamID == first.teamID))
            return; // nobody has said who belongs together
        foreach (var player in GameVars.playersList)
            player.gameTeam = player.teamID == first.teamID ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB;
        if (first.teamID == 2)
            (PlayersCountDuoTeamA, PlayersCountDuoTeamB) = (PlayersCountDuoTeamB, PlayersCountDuoTeamA);
        TellList();
    }

    void BeginAlone()
    {
        game_closed = true;
        BOTHelpers.FillEmptySlotsWithBots();
        lockInBots(immediately: true);
        GameVars.gameState = GameVars.GameState.InGame;
        View.Call(nameof(ClientRoomCommunicator.receiveRoomPlayersList), To.OthersKept, (object)GameVars.playersList.ToArray());
        Begin(To.OthersKept);
    }

    /// <summary>The player who has opened the room begins, with those who are there.</summary>
    public void onButtonStartGame()
    {
        if (game_closed || number_of_players_connected == 0)
            return;
        setMaxNumberOfPlayers(GameVars.playersList.Count);
        View.Call(nameof(ClientRoomCommunicator.lockInHeroForced), To.OthersKept);
    }

    // ---- the choice

    void BeginSelection()
    {
        var connected = number_of_players_connected;
        if (HasEnded || connected == 0)
            return;
        Log.Info($"[~] number of connected players [{connected}] >= number of received players [{number_of_players_per_game}]");
        (number_of_players_per_game, GameVars.gameState) = (connected, GameVars.GameState.InGame);
        Log.Info("waitForPlayersToSelect");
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
        do
            yield return Wait.Seconds(1);
        while (!GameVars.playersList.TrueForAll(player => player.isLockedIn));
        Log.Info("All players locked in");
        game_locked = true;
        lobby?.Tell(lobby => lobby.lockSeverInstanceById(Pass!.Instance));
    }

    [Remote(From.Anyone)]
    public void selectHeroRequest(PlayerInfo _, GameVars.TypeOfHero hero, int skin, Caller caller)
    {
        if (SeatOf(caller) is not { isLockedIn: false } seat)
            return;
        Log.Info($"[~] select hero request received from player[{seat}] requesting hero[{hero}]");
        var isTaken = GameVars.playersList.Exists(other => other != seat && other.gameTeam == seat.gameTeam && other.heroType == hero);
        if (isTaken || !MayBring(seat, hero, skin))
        {
            Log.Info($"[~] select hero reply sent to player[{seat}]: unable to select hero[{hero}]");
            View.Call(nameof(ClientRoomCommunicator.heroAlreadySelected), caller.Player);
            return;
        }
        Log.Info($"[~] select hero reply sent to player[{seat}]: selecting hero[{hero}]");
        (seat.heroType, seat.skin) = (hero, skin);
        accounts.GetValueOrDefault(seat.playerID)?.SetMastery(seat);
        View.Call(nameof(ClientRoomCommunicator.heroSelected), caller.Player, hero, skin);
        TellList();
    }

    bool MayBring(PlayerInfo player, GameVars.TypeOfHero hero, int skin) =>
        Prefabs.Instance?.Heroes.Has($"{hero}_skin_{skin}") == true && accounts.GetValueOrDefault(player.playerID)?.Owns(hero, skin) != false;

    /// <summary>A power can still be changed when the hero is locked in, but not in the arena.</summary>
    [Remote(From.Anyone)]
    public void changeLobbyPowerRPC(PlayerInfo _, GameVars.LobbyAbility power, Caller caller)
    {
        if (SeatOf(caller) is not { } seat || !Enum.IsDefined(power) || HeroOf(seat) is not null)
            return;
        Log.Info($"select lobby power: {power}");
        seat.lobyAbbility = power;
        TellList();
    }

    [Remote(From.Anyone)]
    public void changeGliderRPC(PlayerInfo _, int glider, Caller caller)
    {
        if (SeatOf(caller) is not { } seat || Prefabs.Instance?.Gliders.Has($"glider_skin_{glider}") != true
            || accounts.GetValueOrDefault(seat.playerID)?.OwnsGlider(glider) == false)
            return;
        Log.Info($"select glider skin: {glider}");
        seat.gliderSkin = glider;
        TellList();
    }

    [Remote(From.Anyone)]
    public void lockIn(int player, Caller caller)
    {
        Log.Info($"lockIn {player}");
        if (player != caller.Player.Id || SeatOf(caller) is not { } seat)
            return;
        if (seat.heroType == GameVars.TypeOfHero.undefined)
            Log.Info("lock failed. hero not selected");
        else if (seat.lobyAbbility == GameVars.LobbyAbility.none)
            Log.Info("lock failed. lobby-power not selected");
        else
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
        foreach (var bot in GameVars.playersList.Where(player => player.isBot).ToArray())
            if (immediately)
                LockIn(bot);
            else
                After(Chance.Range(1, longest), () =>
                {
                    LockIn(bot);
                    TellList();
                });
        TellList();
    }

    /// <summary>Players who have chosen nothing get something.</summary>
    void LockIn(PlayerInfo player)
    {
        var free = Pass is null ? null : playerHeroList?.rotation.ConvertAll(EnumUtils.ParseEnum<GameVars.TypeOfHero>);
        BOTHelpers.LockInBOTorPlayer(player, free is { Count: > 0 } ? free : null, playerHeroList?.heroes);
        if (!Prefabs.Instance!.Heroes.Has($"{player.heroType}_skin_{player.skin}"))
            player.skin = 0;
        if (!Prefabs.Instance.Gliders.Has($"glider_skin_{player.gliderSkin}"))
            player.gliderSkin = 0;
    }

    /// <summary>The lobby's bots have names and faces like people.</summary>
    internal void ReceiveBOTPlayers(LobbyPlayerInfo[] bots)
    {
        Log.Info($"ReceiveBOTPlayers, {bots.Length}");
        foreach (var bot in bots)
            GameVars.addPlayerToList(new(Network.Me)
            {
                isBot = true, playerID = bot.playerID, facebookID = bot.playerID.ToString(), heroName = bot.heroName,
                teamID = bot.teamID, gameTeam = (GameVars.GameTeam)bot.teamID,
                country = bot.country, avatar_id = bot.avatar_id, clanName = bot.clanName,
            });
        TellList();
    }
}
