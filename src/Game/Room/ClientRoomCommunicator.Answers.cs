using Ruckus.Engine;

namespace Ruckus.Game;

// What the room says: the way in, the list, the match, the way back, the end.
public sealed partial class ClientRoomCommunicator
{
    bool hasLineUp;

    /// <summary>The lobby has found this match, and it hasn't begun yet.</summary>
    internal bool MayTurnBack => stage < Stage.Fights && GameVars.gameMode is GameModeType.casual or GameModeType.competitive;

    /// <summary>The room knows that he wants a seat.</summary>
    public event Action? OnIntroduced;

    /// <summary>The room has its people. The choice of heroes is all that is left.</summary>
    public event Action? OnAllPlayersConnected;

    /// <summary>The name and the words; the team's own lines come without a name.</summary>
    public event Action<string, string>? OnChat
    {
        add
        {
            chat += value;
            foreach (var (name, line) in unheard)
                value?.Invoke(name, line);
            unheard.Clear();
        }
        remove => chat -= value;
    }

    /// <summary>What was said before there was a panel to show it.</summary>
    readonly List<(string Name, string Line)> unheard = [];
    Action<string, string>? chat;

    void Hear(string name, string line)
    {
        if (chat is null)
            unheard.Add((name, line));
        else
            chat(name, line);
    }

    /// <summary>Somebody has to be asked first: he calls <see cref="EnterArena"/> when the player has chosen.</summary>
    public bool HasChoice { get; set; }

    // ---- the way in

    [Remote(From.Server)]
    public void receiveGameRoomInfo(Player room)
    {
        Log.Info($"[~] received server info <{gameServerEndPoint}>");
        hasLineUp = GameVars.playersList.Count > 0; // kept for those who come when the sides stand
        if (GameVars.spectateMode)
        {
            Tell(nameof(GameRoom.spectateRoomRequest));
            Log.Info("[~] spectate request sent.");
            return;
        }
        if (GameVars.customServer)
            Tell(nameof(GameRoom.SetGameModeFromClient), GameVars.gameMode);
        // If he has a seat there from before, the room knows it.
        Tell(nameof(GameRoom.receivePlayerInfo), wish);
        Tell(nameof(GameRoom.playerLoadedArena), wish);
        OnIntroduced?.Invoke();
    }

    /// <summary>The match has begun.</summary>
    [Remote(From.Server)]
    public void youHaveBeenRefused()
    {
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.REFUSEDFROMGAME);
        TurnAway("You have been refused from the game.", MatchRoom.HasBegun);
    }

    [Remote(From.Server)] public void roomIsFull() => TurnAway("the game is full.", "room full");

    [Remote(From.Server)]
    public void youHaveBeenKicked() => TurnAway("you have been kicked out of the game.", "kicked_message");

    /// <summary>He reads the first reason that he is given.</summary>
    void TurnAway(string logged, string told)
    {
        if (stage == Stage.Out)
            return;
        Log.Info($"[~] {logged} game state = {GameVars.gameState}");
        stage = Stage.Out;
        Forget(); // the lobby may offer the way back before it has heard of this
        Network.Stop();
        Leave(told);
    }

    [Remote(From.Server)] public void clientIsGameAdmin() => GameVars.playerIsAdminInRoom = true;

    [Remote(From.Server)]
    public void clientIsGamePlayer()
    {
        GameVars.playerIsAdminInRoom = false;
        Log.Info("[~] this player is a player");
    }

    [Remote(From.Server)]
    public void receiveRoomPlayersList(PlayerInfo[] players)
    {
        if (stage >= Stage.Fights)
            TellOfOthers(players);
        else if (players.Length > 0)
            stage = Stage.Sits;
        GameVars.playersList = [.. players];
        if (GameVars.playersList.Find(player => player.playerID > 0 && player.networkPlayer == Network.Me) is { } own)
        {
            GameVars.playerInfo = own;
            GameVars.gameTeam = own.gameTeam;
            GameVars.playerID = own.playerID;
            GameVars.heroName = own.heroName;
            GameVars.lobbyAbility = own.lobyAbbility;
            (GameVars.gameHero, GameVars.playerIsAdminInRoom) = (own.heroType, own.isAdmin);
            playerLockedIn &= own.heroType != GameVars.TypeOfHero.undefined; // moved beside somebody who has his hero, he chooses anew
        }
        foreach (var row in Statistics.Instance.playerStats)
            if (GameVars.playersList.Find(player => player.playerID == row.playerID) is { } player)
                row.playerInfo.connected = player.connected;
        ShowRoom();
    }

    void ShowRoom()
    {
        if (stage < Stage.Fights && !isUnderWay && !GameVars.spectateMode)
            RoomPanels.Show(this);
    }

    [Remote(From.Server)]
    public void receiveForcedRoomPlayersList(PlayerInfo[] players)
    {
        Log.Info($"{GameVars.gameState}, [~] received a forced list of players. number of players: {players.Length}");
        receiveRoomPlayersList(players);
    }

    [Remote(From.Server)]
    public void waitLeagueGameStart(int seconds, int players)
    {
        hasPaid = true;
        WaitForPlayersUI.Shown?.SetPlayersAreComing(GameVars.MAX_NUMBER_OF_PLAYERS, players);
        WaitForPlayersUI.Shown?.SetTime(seconds);
    }

    // ---- hero, power and glider

    [Remote(From.Server)]
    public void heroSelected(GameVars.TypeOfHero hero, int skin)
    {
        (playerSelectingHero, GameVars.gameHero) = (false, hero);
        PrefManager.SetSelectedSkin(hero, skin);
    }

    [Remote(From.Server)] public void heroAlreadySelected() => playerSelectingHero = false;

    [Remote(From.Server)] public void lockInHeroForced() => lockInHero();

    // Others than our rooms may choose for the player.
    [Remote(From.Server)] public void heroSelectedForced(GameVars.TypeOfHero hero, int skin) => sendSelecHeroRequest(hero, skin);
    [Remote(From.Server)] public void lobbyPowerSelectedForced(GameVars.LobbyAbility power) => changeLobbyPower(power);
    /// <summary>Seconds until everybody must have chosen.</summary>
    public event Action<int>? OnSecondsLeft;

    /// <summary>Heroes are chosen in the room itself, against its clock.</summary>
    internal bool HasClock { get; private set; }

    [Remote(From.Server)]
    public void syncWaitForPlayersTime(int seconds)
    {
        Log.Info($"syncWaitForPlayersTime\n{seconds}");
        if (!HasClock)
        {
            HasClock = true;
            ShowRoom();
        }
        OnSecondsLeft?.Invoke(seconds);
    }

    // ---- into the match

    /// <summary>All have a seat: into the arena, as soon as the heroes are chosen.</summary>
    [Remote(From.Server)]
    public void allPlayersConnected()
    {
        Log.Info("[~] all players are connected - the game begins");
        OnAllPlayersConnected?.Invoke();
        if (!HasChoice)
            EnterArena();
    }

    public void EnterArena()
    {
        lockInHero();
        Tell(nameof(GameRoom.playerEnteredArena), Me);
        Tell(nameof(GameRoom.spawnMyPlayer), Me);
    }

    [Remote(From.Server)] public void allPlayersLoadedArena() => Log.Info("[~] all players have loaded the arena");

    /// <summary>All players have entered the arena. The call may come twice to whoever is late.</summary>
    [Remote(From.Server)]
    public void allPlayersEnteredArena()
    {
        if (stage >= Stage.Fights)
            return;
        stage = Stage.Fights;
        Log.Info("[~] all players have entered the arena");
        GameVars.InvokeOnGameBegin();
    }

    [Remote(From.Server)] public void receiveGameTime(float zeroTime) => GameVars.zero_time = zeroTime;

    [Remote(From.Server)]
    public void getPong()
    {
        const float settles = 0.2f;
        Log.Info("getPong");
        isAwaitingPong = false;
        After(settles, () => World.IsCatchingUp &= isAwaitingPong); // the answer comes behind all that was told before
    }

    /// <summary>A streamer who has come back with an empty program doesn't know it any more.</summary>
    [Remote(From.Server)] public void HasAudience(string channel) => TwitchPlayUser.BeginGame(channel);

    /// <summary>What the room's owner has switched off in its configuration; the one here doesn't say so.</summary>
    [Remote(From.Server)]
    public void LearnTerms(bool hasGliders, bool hasLevels) => GameManager.Instance.OrNull()?.Add<MatchTerms>()
        .Set(nameof(GameVars.wGlider), hasGliders).Set(nameof(GameVars.hero_levels), hasLevels);

    [Remote(From.Server)]
    public void setMyHero()
    {
        RoomPanels.Hide();
        GameVars.playersReadyToPlay |= isUnderWay;
        if (GameVars.playerInfo is { } own)
            GameManager.Instance.OrNull()?.TakeHero(own);
        if (!isUnderWay)
            return;
        // Nobody waits, and all heroes are further than at their start.
        HeroControls.WasHelped = true;
        WaitForPlayersUI.Shown?.Hide();
        CatchUp();
    }

    // ---- the way back, and the spectators' way in

    [Remote(From.Server)]
    public void reconnectResponse(bool isAccepted, PlayerInfo[] players)
    {
        Log.Info($"reconnectResponse: {isAccepted}");
        if (!isAccepted)
        {
            Log.Info("[~] reconnect rejected");
            TurnAway("the way back is closed.", "return_late");
            return;
        }
        receiveRoomPlayersList(players);
        isUnderWay |= stage >= Stage.Fights; // perhaps while the arena was loading here
        if (GameVars.heroesList.Exists(hero => hero.playerID == GameVars.playerID))
        {
            Tell(nameof(GameRoom.playerEnteredArena), Me);
            Tell(nameof(GameRoom.reconnectMyPlayer), Me, Network.Me);
        }
        else if (players.Length > 0 && hasLineUp)
            EnterArena();
    }

    [Remote(From.Server)]
    public void spectateRoomResponse(PlayerInfo[] players)
    {
        Log.Info("[~] spectate successful");
        Log.Info($"players list count: {players.Length}");
        receiveRoomPlayersList(players);
        Tell(nameof(GameRoom.forceSendPlayerListToAll));
        isUnderWay |= stage >= Stage.Fights;
        GameManager.Instance.OrNull()?.Watch(isUnderWay);
        CatchUp();
        GameVars.playersReadyToPlay = isUnderWay;
    }

    /// <summary>What has happened so far.</summary>
    void CatchUp()
    {
        foreach (var hero in GameVars.heroesList)
            Tell(nameof(GameRoom.GetHeroState), hero.playerID);
        Tell(nameof(GameRoom.sendAllDataStats));
        Tell(nameof(GameRoom.sendCurrentGameTime));
        AskForPong();
    }

    [Remote(From.Server)]
    public void SetHeroState(int playerID, ObjectActorMemento state)
    {
        Log.Info($"SetHeroState for: {playerID}");
        GameVars.heroesList.Find(hero => hero.playerID == playerID)?.RestoreState(state);
    }

    [Remote(From.Server)] public void receiveAllDataStats(int[] data) => Statistics.Instance.receivedAllDataStats(data);

    // ---- chat

    [Remote(From.Server)] public void roomChat(int _, string nickname, string message) => Hear(nickname, message);

    /// <param name="message">Begins with the name of who says it. No name has a colon.</param>
    [Remote(From.Server)]
    public void chooseHeroMessage(string message, GameVars.GameTeam team)
    {
        if (team == GameVars.gameTeam && message.Split(": ", 2) is [var name, var line])
            Hear(name, line);
    }

    // ---- the end

    /// <param name="own">What this player gets, as text; empty for nothing.</param>
    [Remote(From.Server)]
    public void receiveGameOverinfo(string own, int best, int second, int battle)
    {
        Log.Info($"Battle ID: {battle}");
        Log.Info($"receiveMVPinfo {own} mvp {best} 2Mvp {second}");
        ReconnectManager.DisableReconnect();
        CallOnGameOver?.Invoke(new(own, best, second));
        StatsGatheringMechanism.Instance?.sendLocalStatsToServer(battle);
    }

    [Remote(From.Server)]
    public void GameOverWithError()
    {
        Log.Error("GameOverWithError");
        ReconnectManager.DisableReconnect();
        CallOnGameOver?.Invoke(null);
    }
}
