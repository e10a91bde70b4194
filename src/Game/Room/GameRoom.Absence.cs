using Ruckus.Engine;

namespace Ruckus.Game;

// Who is away, who is back.
public sealed partial class GameRoom
{
    /// <summary>Seconds without a sign of life after which a bot plays on. The player keeps his seat.</summary>
    const float silence = 1;

    /// <summary>A seat was given up by choice, or its player's line has been dead too long.</summary>
    public event Action<PlayerInfo>? Left;

    void Drop(Player player)
    {
        keeper.Forget(player);
        if (GameVars.playersList.Find(one => !one.isBot && one.networkPlayer == player) is not { connected: true } seat)
            return;
        Log.Info($"[~] player [{seat}] disconnected");
        (seat.connected, seat.isInArena, seat.battleEndTime) = (false, false, Timestamp);
        if (!game_closed)
            GameVars.playersList.Remove(seat);
        Tell(seat.playerID, seat.is_leaver ? SeatChange.left : SeatChange.dropped);
        TellList();
        Left?.Invoke(seat);
        if (Connected == 0 && game_started && !sendingStatistics)
            Close("Nobody is left.");
    }

    /// <summary>A player goes by choice, and doesn't come back.</summary>
    [Remote(From.Anyone)]
    public void PlayerLeavesRoom(PlayerInfo _, Caller caller)
    {
        if (SeatOf(caller) is { } seat)
            (seat.reconnectFlag, seat.is_leaver) = (false, true);
        Network.Close(caller.Player);
    }

    /// <summary>A player is back, from a new start of his program. What is left of his old connection isn't he any more.</summary>
    void Return(PlayerInfo seat, Player player)
    {
        if (seat.networkPlayer == player)
            return;
        var old = seat.networkPlayer;
        (seat.networkPlayer, seat.connected, seat.isInArena, seat.battleEndTime) = (player, true, false, "");
        Network.Close(old, atOnce: true);
        Log.Info($"[~] player <{seat}> wants to reconnect. reconnection successful, {player}");
        Tell(seat.playerID, SeatChange.taken);
        TellList();
        if (game_closed)
            View.Call(nameof(ClientRoomCommunicator.allPlayersConnected), player);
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
            if (isHere && (hero.isBot || hero.View.Owner != player.networkPlayer))
            {
                if (hero.isBot)
                    AISession.DeactivateBot(hero, null);
                hero.changeOwner(player.networkPlayer);
                if (!hero.IsHeroOnGlider)
                {
                    // Where the bot was going is of no interest any more.
                    hero.SetTargetPosition(hero.meshTransform.Position);
                    hero.ForceRepositionFromServer(hero.meshTransform.Position);
                }
            }
            else if (!isHere && !hero.isBot)
            {
                hero.changeOwner(Player.Server);
                AISession.ActivateBot(enable: true, hero, null);
            }
        }
    }

    /// <summary>For somebody who has come back: how a hero does.</summary>
    [Remote(From.Anyone)]
    public void GetHeroState(int player, Caller caller)
    {
        if (GameVars.heroesList.Find(hero => hero.playerID == player) is not { } hero)
            return;
        if (SeatOf(caller)?.playerID == player)
            hero.TellCards(caller.Player);
        View.Call(nameof(ClientRoomCommunicator.SetHeroState), caller.Player, player, hero.GetState());
    }

    [Remote(From.Anyone)]
    public void sendAllDataStats(Caller caller) =>
        View.Call(nameof(ClientRoomCommunicator.receiveAllDataStats), caller.Player, (object)Statistics.Instance.getAllDataStats());
}
