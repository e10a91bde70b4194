using Ruckus.Engine;

namespace Ruckus.Game;

// Players who are away or back, and those who only watch.
public sealed partial class GameRoom
{
    /// <summary>
    /// Seconds without a sign of life after which a bot plays on. The player keeps his seat, but loses what he has ordered:
    /// a slow machine that thinks for a moment isn't away.
    /// </summary>
    const float silence = 2;

    /// <summary>So long the teams of an older tournament have to come back.</summary>
    const float checkForConnectionsInterval = 3;

    /// <summary>A seat was given up by choice, or its player's line has been dead too long.</summary>
    public event Action<PlayerInfo>? Left;

    /// <summary>Everybody can give orders.</summary>
    bool IsFighting => game_started && !GameVars.GameBlocked;

    protected override void Lose(PlayerInfo player) => PlayerDisconnected(player, replace_admin: player.isAdmin);

    void PlayerDisconnected(PlayerInfo player, bool replace_admin)
    {
        (player.connected, player.isInArena) = (false, false);
        var left = number_of_players_connected;
        Log.Info($"[~] total number of connected players: {left}");
        Tell(player.playerID, player.is_leaver ? SeatChange.left : kicked.Contains(player.playerID) ? SeatChange.kicked : SeatChange.dropped);
        Left?.Invoke(player);
        if (!IsClosed)
            GiveUpSeat(player, replace_admin);
        else if (!game_started && kicked.Contains(player.playerID) && HeroOf(player) is null)
            Replace(player);
        else if (game_started)
        {
            player.battleEndTime = Timestamp;
            if (HeroOf(player) is null)
                ConvertToBot(player);
            if (GameMode == GameModeType.tournament && !sendingStatistics)
                LeaveBracket(player, left);
            if (left == 0 && !sendingStatistics && EndsWithItsLast && !IsAwaited)
            {
                Close("Nobody is left.");
                return;
            }
        }
        TellList();
        if (left == 0 && IsAwaited && !game_started)
            Begin(To.OthersKept); // the arena has nobody else to wait for
        else if (left == 0 && !IsClosed && Pass is not null && GameMode is (GameModeType.casual or GameModeType.competitive))
            AwaitFirst(); // others may be on their way; if not, the lobby ends it
        else if (left == 0 && !(IsPatient && !IsClosed) && !IsAwaited)
        {
            if (tournament)
                After(checkForConnectionsInterval, CloseIfAllHaveLeft);
            else
                CloseIfAllHaveLeft();
        }
    }

    void CloseIfAllHaveLeft()
    {
        if (HasEnded || number_of_players_connected > 0)
            return;
        Log.Info("[~] All players are disconnected. Shuting down the room...");
        Run(shutDownGameRoom());
    }

    /// <summary>
    /// The match goes on for a player whose line was lost since the choice of heroes: he may come back as long as it lasts. In a bracket he can't,
    /// but his team plays on for him.
    /// </summary>
    bool IsAwaited => IsClosed && GameVars.gameState == GameVars.GameState.InGame && !sendingStatistics && People.Any(player => player.reconnectFlag);

    bool EndsWithItsLast => GameMode is GameModeType.casual or GameModeType.competitive or GameModeType.custom or GameModeType.tournament;

    void GiveUpSeat(PlayerInfo player, bool replace_admin)
    {
        GameVars.playersList.Remove(player);
        Network.DestroyAllOf(player.networkPlayer);
        if (replace_admin)
            ReplaceAdministrator(player);
    }

    /// <summary>Who was sent out while heroes are chosen has no part in the match. A bot of its own name takes his place, so that both sides are as many as before.</summary>
    void Replace(PlayerInfo player)
    {
        var bot = NewBot(GameVars.TypeOfHero.undefined, player.gameTeam, GameVars.LobbyAbility.none);
        GameVars.playersList[GameVars.playersList.IndexOf(player)] = bot;
        LockIn(bot);
    }

    /// <summary>The player has never had a hero. If he still comes, he gets that of the bot.</summary>
    void ConvertToBot(PlayerInfo player)
    {
        Log.Info($"Convert to BOT: {player}");
        (player.isBot, player.facebookID) = (true, player.playerID.ToString());
        LockIn(player);
        GameManager.Instance!.spawnBOTPlayer(player, Lane.Mid);
    }

    /// <summary>In a bracket nobody comes back.</summary>
    void LeaveBracket(PlayerInfo player, int left)
    {
        lobby?.Tell(lobby => lobby.PlayerLeftTournamentRoom(player.playerID));
        if (left == 0 && !IsAwaited)
            lobby?.Tell(lobby => lobby.TournamentRoomResult_OnlyBots(_casualTournamentRoomID ?? 0));
        else
            number_of_players_per_game--;
    }

    // ---- back again

    protected override bool IsFullFor(int player) =>
        IsClosed && People.Count(other => other.connected && other.playerID != player) >= number_of_players_per_game;

    /// <summary>The player stands in the arena again and wants his hero.</summary>
    [Remote(From.Anyone)]
    public void reconnectMyPlayer(PlayerInfo _, Player __, Caller caller)
    {
        if (SeatOf(caller) is not { } seat)
            return;
        if (HeroOf(seat) is not { } hero)
        {
            Log.Warning("No heroInfo found to be owner!");
            return;
        }
        seat.isInArena = true;
        Log.Info($"Set new owner to: {seat}");
        GiveBack(hero, seat);
        TellMyHero(seat);
        ChatGate.instance.OrNull()?.TellAgain(seat);
    }

    /// <summary>Bots play for those who aren't heard, and step back as soon as they are.</summary>
    void MindAbsent()
    {
        if (GameVars.GameBlocked)
            return;
        foreach (var player in GameVars.playersList)
        {
            if (player.isBot || HeroOf(player) is not { } hero)
                continue;
            var isHere = player is { connected: true, isInArena: true } && Network.SilenceOf(player.networkPlayer) < silence;
            if (isHere)
                GiveBack(hero, player);
            else if (!hero.isBot)
            {
                Log.Info($"Player is now BOT: {player}");
                hero.changeOwner(Player.Server);
                AISession.ActivateBot(enable: true, hero, null);
            }
        }
    }

    /// <summary>The player may have an order already: it shall find him in charge of his hero.</summary>
    void Welcome(Player player)
    {
        if (IsFighting && GameVars.playersList.Find(one => IsPerson(one) && one.networkPlayer == player) is { isBot: false,
            isInArena: true } seat && HeroOf(seat) is { } hero)
            GiveBack(hero, seat);
    }

    void GiveBack(HeroInfo hero, PlayerInfo player)
    {
        if (!hero.isBot && hero.View.Owner == player.networkPlayer)
            return;
        if (hero.isBot)
            AISession.DeactivateBot(hero, null);
        hero.changeOwner(player.networkPlayer);
        // What concerned him alone was told to the bot meanwhile.
        hero.TellCards(player.networkPlayer);
        View.Call(nameof(ClientRoomCommunicator.SetHeroState), player.networkPlayer, player.playerID, hero.GetState());
        hero.TellAttributes(player.networkPlayer);
        // Whatever either of them was about to use, his next click is a plain one.
        hero.ForceDeselectBomb();
        hero.weaponActivateWSmartcast(0, false, hero.View.Owner, hero.meshTransform.Position, hero.meshTransform.Rotation);
        if (hero.IsHeroOnGlider)
            return;
        // Where the bot was going is of no interest any more.
        hero.SetTargetPosition(hero.meshTransform.Position);
        hero.ForceRepositionFromServer(hero.meshTransform.Position);
    }

    /// <summary>The player finds his hero in the fight: a bot begins for him.</summary>
    protected override void BeginWithout(PlayerInfo player)
    {
        if (HeroOf(player) is null)
            Spawn(player);
    }
}
