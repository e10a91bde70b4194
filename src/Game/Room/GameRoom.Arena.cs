using Ruckus.Engine;

namespace Ruckus.Game;

// From the last seat to the first order.
public sealed partial class GameRoom
{
    bool game_started;
    double? firstEnteredAt;
    readonly HashSet<int> entered = [];

    static HeroInfo? HeroOf(PlayerInfo player) => GameVars.heroesList.Find(hero => hero.playerID == player.playerID);

    /// <summary>He stands in the arena and waits for the others.</summary>
    [Remote(From.Anyone)]
    public void playerEnteredArena(PlayerInfo _, Caller caller)
    {
        if (!game_closed || SeatOf(caller) is not { } seat)
            return;
        seat.isInArena = true;
        firstEnteredAt ??= Clock.Now;
        entered.Add(seat.playerID);
    }

    /// <summary>His hero is made once; whoever asks again is told again.</summary>
    [Remote(From.Anyone)]
    public void spawnMyPlayer(PlayerInfo _, Caller caller)
    {
        if (!game_closed || SeatOf(caller) is not { } seat)
            return;
        if (HeroOf(seat) is null)
            GameManager.Instance!.spawnMyPlayer(seat);
        TellMyHero(seat);
    }

    /// <summary>His hero stands: he may take it.</summary>
    public void TellMyHero(PlayerInfo player) => View.Call(nameof(ClientRoomCommunicator.setMyHero), player.networkPlayer);

    /// <summary>Everybody has entered, or those who have don't wait any longer.</summary>
    void BeginWhenEntered()
    {
        if (Connected == 0)
        {
            Close("All have left before the match.");
            return;
        }
        if (firstEnteredAt is not { } since || Clock.Now - since < Options.ToEnter && People.Any(player => player is { connected: true, isInArena: false }))
            return;
        game_started = true;
        lobby?.Tell(lobby => lobby.allPlayersEnteredArenaByID(Pass!.Instance));
        View.Call(nameof(ClientRoomCommunicator.allPlayersEnteredArena), To.OthersKept);
        GameVars.InvokeOnGameBegin();
        foreach (var player in GameVars.playersList)
            if (player.isBot)
                GameManager.Instance!.spawnBOTPlayer(player);
            else if (HeroOf(player) is null)
                GameManager.Instance!.spawnMyPlayer(player);
        GameVars.stat_start_time = Timestamp;
    }
}
