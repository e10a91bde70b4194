/*
 * Runs a match from gathering players to replacing those who leave. On the server, Gather waits,
 * hands out seats, sends the list to the others through Begin, runs Begin itself and then spawns
 * the heroes. Clients receive Begin and look for their own hero at every Step.
 */
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// A match in a room: whoever comes in time gets a seat, bots take the others, and whoever leaves is followed by one.
/// </summary>
public sealed class MatchRoom : NetworkBehaviour
{
    const int seats = 10;

    public static int WaitFor = 1;

    /// <summary>The seats are taken: nobody can come in any more.</summary>
    internal bool HasBegun { get; private set; }

    protected override void Started()
    {
        if (!Network.IsServer)
            return;
        Network.Left += BotTakesOver;
        Run(Gather());
    }

    /// <summary>
    /// This also runs on clients, where the handler was never added and removing it does nothing.
    /// </summary>
    protected override void Destroyed() => Network.Left -= BotTakesOver;
    protected override void Step() => Rooms.TakeHero();

    IEnumerator<Wait> Gather()
    {
        // A WaitFor of 0 or less still waits for one player.
        yield return Wait.Until(() => Network.Players.Count >= Math.Max(1, WaitFor));

        // From here on Rooms refuses newcomers, so this is set before the seats are dealt.
        HasBegun = true;
        List<PlayerInfo> players = [];
        foreach (var player in Network.Players.Take(seats))
        {
            // Relies on the wish that Rooms.Host stores before it accepts a player.
            var (hero, name) = Rooms.Wishes[player];
            players.Add(Seat(players.Count, player.Id, hero, name == "" ? $"Player {player.Id}" : name, player));
        }
        GameVars.playersList = players;
        BOTHelpers.FillEmptySlotsWithBots();
        BOTHelpers.LockInBots();

        View.Call(nameof(Begin), To.OthersKept, (object)players.ToArray());
        // The seats must be in GameVars before any hero is spawned.
        Begin([.. players]);
        foreach (var player in players)
            if (player.isBot)
                GameManager.Instance!.spawnBOTPlayer(player);
            else
                GameManager.Instance!.spawnMyPlayer(player);
    }

    /// <summary>
    /// Places alternate between the teams: 0, 2 and 4 go to TeamA, 1 and 3 to TeamB.
    /// </summary>
    static PlayerInfo Seat(int place, int id, GameVars.TypeOfHero hero, string name, Player player) => new(player)
    {
        playerID = id, heroType = hero, heroName = name, isLockedIn = true,
        gameTeam = place % 2 == 0 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB, lobyAbbility = GameVars.LobbyAbility.shield,
    };

    [Remote(From.Server)]
    void Begin(PlayerInfo[] players)
    {
        GameVars.playersList = [.. players];
        if (GameVars.playersList.Find(player => player.networkPlayer == Network.Me && !player.isBot) is { } own)
            (GameVars.gameTeam, GameVars.playerID, GameVars.playerInfo) = (own.gameTeam, own.playerID, own);
        GameVars.InvokeOnGameBegin();
    }

    void BotTakesOver(Player player)
    {
        // Somebody who leaves without a hero in play needs no replacement.
        if (GameVars.heroesList.Find(hero => hero.View.Owner == player) is not { } hero)
            return;
        // The server takes the hero over first, then the bot starts with the seat that has the
        // same playerID.
        hero.changeOwner(Player.Server);
        AISession.ActivateBot(enable: true, hero, GameVars.playersList.Find(seat => seat.playerID == hero.playerID));
    }
}
