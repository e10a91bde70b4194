using Ruckus.Engine;

namespace Ruckus.Game;

// What players ask for: a hero and what belongs to him, how others do, a way out.
public abstract partial class MatchRoom
{
    /// <summary>Any connection has ended, a spectator's too.</summary>
    public event Action<Player>? PlayerDisconnectedEvent;

    // ---- the hero

    protected virtual bool MayChoose(PlayerInfo player) => !player.isLockedIn;

    [Remote(From.Anyone)]
    public void selectHeroRequest(PlayerInfo _, GameVars.TypeOfHero hero, int skin, Caller caller)
    {
        if (SeatOf(caller) is not { } seat || !MayChoose(seat))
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
        TellListSoon();
    }

    /// <summary>What there is shows when the arena stands.</summary>
    protected bool MayBring(PlayerInfo player, GameVars.TypeOfHero hero, int skin) => GameVars.AllHeroes.Contains(hero)
        && (!IsReady || Prefabs.Instance!.Heroes.Has($"{hero}_skin_{skin}")) && accounts.GetValueOrDefault(player.playerID)?.Owns(hero, skin) != false;

    /// <summary>A power can still be changed when the hero is locked in, but not in the arena.</summary>
    [Remote(From.Anyone)]
    public void changeLobbyPowerRPC(PlayerInfo _, GameVars.LobbyAbility power, Caller caller)
    {
        if (SeatOf(caller) is not { } seat || !Enum.IsDefined(power) || HeroOf(seat) is not null)
            return;
        Log.Info($"select lobby power: {power}");
        seat.lobyAbbility = power;
        TellListSoon();
    }

    [Remote(From.Anyone)]
    public void changeGliderRPC(PlayerInfo _, int glider, Caller caller)
    {
        if (SeatOf(caller) is not { } seat || IsReady && !Prefabs.Instance!.Gliders.Has($"glider_skin_{glider}")
            || accounts.GetValueOrDefault(seat.playerID)?.OwnsGlider(glider) == false)
            return;
        Log.Info($"select glider skin: {glider}");
        seat.gliderSkin = glider;
        TellListSoon();
    }

    /// <summary>The player's hero is chosen for good.</summary>
    [Remote(From.Anyone)]
    public abstract void lockIn(int player, Caller caller);

    /// <summary>Players who have chosen nothing get something.</summary>
    protected void LockIn(PlayerInfo player)
    {
        var free = Pass is null ? null : playerHeroList?.rotation.ConvertAll(EnumUtils.ParseEnum<GameVars.TypeOfHero>);
        BOTHelpers.LockInBOTorPlayer(player, free is { Count: > 0 } ? free : null, playerHeroList?.heroes);
        if (!Prefabs.Instance!.Heroes.Has($"{player.heroType}_skin_{player.skin}"))
            player.skin = 0;
        if (!Prefabs.Instance.Gliders.Has($"glider_skin_{player.gliderSkin}"))
            player.gliderSkin = 0;
    }

    /// <summary>The first player's people are team A.</summary>
    protected void OrganiseTeams()
    {
        if (People.FirstOrDefault() is not { } first || GameVars.playersList.TrueForAll(player => player.teamID == first.teamID))
            return; // nobody has said who belongs together
        foreach (var player in GameVars.playersList)
            player.gameTeam = player.teamID == first.teamID ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB;
        if (first.teamID == 2)
            (PlayersCountDuoTeamA, PlayersCountDuoTeamB) = (PlayersCountDuoTeamB, PlayersCountDuoTeamA);
        TellList();
    }

    /// <summary>The lobby's bots have names and faces like people. They come anew when it has called others.</summary>
    internal virtual void ReceiveBOTPlayers(LobbyPlayerInfo[] bots)
    {
        Log.Info($"ReceiveBOTPlayers, {bots.Length}");
        if (IsClosed)
            return;
        GameVars.playersList.RemoveAll(player => player.isBot && player.teamID > 0);
        foreach (var bot in bots)
            GameVars.addPlayerToList(new(Network.Me)
            {
                isBot = true, playerID = bot.playerID, facebookID = bot.playerID.ToString(), heroName = bot.heroName,
                teamID = bot.teamID, gameTeam = (GameVars.GameTeam)bot.teamID,
                country = bot.country, avatar_id = bot.avatar_id, clanName = bot.clanName,
            });
        TellList();
    }

    /// <summary>The administrator begins.</summary>
    [Remote(From.Anyone)]
    public void setMaxNumberOfPlayers(int count, Caller caller)
    {
        if (MayArrange(caller))
            setMaxNumberOfPlayers(count);
    }

    /// <summary>Closes admission.</summary>
    public abstract void setMaxNumberOfPlayers(int count);

    /// <summary>Whoever has opened the room begins, with those who are there.</summary>
    public void onButtonStartGame()
    {
        if (IsClosed || number_of_players_connected == 0)
            return;
        setMaxNumberOfPlayers(GameVars.playersList.Count);
        View.Call(nameof(ClientRoomCommunicator.lockInHeroForced), To.OthersKept);
    }

    // ---- away and back

    void Drop(Player player)
    {
        Log.Info($"[~] player [{player}] disconnected");
        keeper.Forget(player);
        administrators.RemoveAll(one => one.networkPlayer == player);
        if (GameVars.playersList.Find(one => IsPerson(one) && one.networkPlayer == player) is { connected: true } seat)
        {
            Log.Info($"[~] player from list [{seat}]");
            Lose(seat);
        }
        PlayerDisconnectedEvent?.Invoke(player);
    }

    /// <summary>Somebody who has a seat is away.</summary>
    protected abstract void Lose(PlayerInfo player);

    /// <summary>A player goes by choice, and doesn't come back. If his line was lost before, he says it over a new one.</summary>
    [Remote(From.Anyone)]
    public void PlayerLeavesRoom(PlayerInfo _, Caller caller)
    {
        if (SeatOf(caller) is { } seat)
            GiveUp(seat);
        else if (keeper.Of(caller.Player) is { Watches: false } guest && SeatOf(guest.Id) is var lost)
        {
            if (lost is null)
            {
                keeper.Forget(caller.Player); // he turns back on his way to a seat, or doesn't come back to one that nobody has kept
                Tell(guest.Id, SeatChange.left);
            }
            else if (!sendingStatistics && lost.reconnectFlag)
            {
                GiveUp(lost);
                Lose(lost);
                Network.Close(lost.networkPlayer, atOnce: true);
            }
        }
        Network.Close(caller.Player);
    }

    static void GiveUp(PlayerInfo seat)
    {
        Log.Info($"[~] player <{seat}> left the room, can not reconnect.");
        (seat.reconnectFlag, seat.is_leaver) = (false, true);
    }

    /// <summary>The lobby has given the player another seat elsewhere, or he wants none. If he was away from this one, he has left it.</summary>
    internal void TakeBack(int player, int number)
    {
        keeper.TakeBack(player, number);
        if (!sendingStatistics && SeatOf(player) is { connected: false, reconnectFlag: true } lost)
            GiveUp(lost);
    }

    /// <summary>A player is back, from a new start of his program. What is left of his old connection isn't he any more.</summary>
    [Remote(From.Anyone)]
    public void reconnectPlayer(PlayerInfo _, Caller caller)
    {
        if (keeper.Of(caller.Player) is not { Watches: false } guest)
            return;
        var isFull = IsFullFor(guest.Id);
        var seat = isFull || sendingStatistics ? null : SeatOf(guest.Id); // nothing more happens in a match that is decided
        if (seat is not { reconnectFlag: true })
        {
            Log.Info($"[~] player <{guest.Id}> wants to reconnect. reconnection rejected{(isFull ? ", game room full" : ".")}");
            Tell(guest.Id, SeatChange.refused);
            if (!sendingStatistics)
                View.Call(nameof(ClientRoomCommunicator.youHaveBeenRefused), caller.Player); // it isn't over, as he would read otherwise
            Answer(false);
            return;
        }
        if (seat.networkPlayer != caller.Player)
        {
            var old = seat.networkPlayer;
            seat.networkPlayer = caller.Player;
            seat.connected = true;
            seat.isInArena = false;
            seat.battleEndTime = "";
            seat.isBot = false;
            keeper.Forget(old);
            Network.Close(old, atOnce: true);
            Tell(seat.playerID, SeatChange.taken);
            TellListSoon();
        }
        Log.Info($"[~] player <{seat}> wants to reconnect. reconnection successful, {caller.Player}");
        Answer(true);

        void Answer(bool isAccepted) =>
            View.Call(nameof(ClientRoomCommunicator.reconnectResponse), caller.Player, isAccepted, GameVars.playersList.ToArray());
    }

    /// <summary>Others play for him already.</summary>
    protected abstract bool IsFullFor(int player);

    /// <summary>For somebody who has come back, or watches: how a hero does.</summary>
    [Remote(From.Anyone)]
    public void GetHeroState(int player, Caller caller)
    {
        if (GameVars.heroesList.Find(hero => hero.playerID == player) is not { } hero)
            return;
        var (isOwn, state) = (SeatOf(caller)?.playerID == player, hero.GetState());
        if (isOwn)
            hero.TellCards(caller.Player);
        else if (!MayWatch(caller.Player))
            state.HidePurse();
        View.Call(nameof(ClientRoomCommunicator.SetHeroState), caller.Player, player, state);
        hero.TellAttributes(caller.Player);
        hero.TellMarks(caller.Player);
    }

    /// <summary>The streamer's audience has had its fun.</summary>
    [Remote(From.Anyone)]
    public void EndAudience(Caller caller)
    {
        if (TwitchChannelInfo.TwitchInitialized && SeatOf(caller)?.playerID == TwitchChannelInfo.TwitchRoomID)
            GameManager.Instance.OrNull()?.EndAudience();
    }

    // ---- spectators

    [Remote(From.Anyone)]
    public void spectateRoomRequest(Caller caller)
    {
        Network.AllowSilence(caller.Player, null);
        if (sendingStatistics)
        {
            View.Call(nameof(ClientRoomCommunicator.reconnectResponse), caller.Player, false, Array.Empty<PlayerInfo>()); // nobody moves any more
            return;
        }
        View.Call(nameof(ClientRoomCommunicator.spectateRoomResponse), caller.Player, (object)GameVars.playersList.ToArray());
        if (game_started)
            View.Call(nameof(ClientRoomCommunicator.allPlayersEnteredArena), caller.Player);
        Log.Info("[~] new spectator.");
    }

    [Remote(From.Anyone)]
    public void forceSendPlayerListToAll(Caller caller) =>
        View.Call(nameof(ClientRoomCommunicator.receiveForcedRoomPlayersList), caller.Player, (object)GameVars.playersList.ToArray());

    /// <summary>Spectators see both sides, so who has a ticket for a seat isn't one, whether he has taken it or not.</summary>
    internal bool MayWatch(Player player) => !HasSeat(player)
        && (Pass is null || keeper.Of(player) is { Watches: true } || administrators.Exists(one => one.networkPlayer == player));

    internal bool HasSeat(Player player) => GameVars.playersList.Exists(one => IsPerson(one) && one.networkPlayer == player);

    // ---- questions in the match

    [Remote(From.Anyone)]
    public void sendCurrentGameTime(Caller caller) => View.Call(nameof(ClientRoomCommunicator.receiveGameTime), caller.Player, (float)GameVars.zero_time);

    [Remote(From.Anyone)]
    public void getPong(Caller caller) => View.Call(nameof(ClientRoomCommunicator.getPong), caller.Player);

    [Remote(From.Anyone)]
    public void sendAllDataStats(Caller caller) =>
        View.Call(nameof(ClientRoomCommunicator.receiveAllDataStats), caller.Player, (object)Statistics.Instance.getAllDataStats());

    [Remote(From.Anyone)]
    public void gatherStatistics(int _, int lastFPS, int averageFPS, int lastPing, int averagePing, string quality, Caller caller)
    {
        if (SeatOf(caller) is { } seat)
            BattleStatisticsEntry.addPlayerBattleStats(seat.playerID, lastFPS, averageFPS, lastPing, averagePing, Short(quality));
    }

    [Remote(From.Anyone)]
    public void gatherSystemInfo(string text, Caller caller)
    {
        if (SeatOf(caller) is { } seat)
            BattleStatisticsEntry.addPlayerSystemInfo(seat.playerID, text);
    }
}
