using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Lets players come and go while the yard is a room.</summary>
sealed class PracticeRoom : Component
{
    protected override void Started()
    {
        if (!Network.IsConnected)
            return;
        GameVars.InvokeOnGameBegin();
        if (!Network.IsServer)
            return;
        Network.Joined += Welcome;
        Network.Left += SeeOff;
        foreach (var player in Network.Players)
            Welcome(player);
    }

    protected override void Destroyed()
    {
        Network.Joined -= Welcome;
        Network.Left -= SeeOff;
    }

    static void Welcome(Player player)
    {
        var side = GameVars.playersList.Count(entry => entry.gameTeam == GameVars.GameTeam.TeamA) > GameVars.playersList.Count(entry => entry.gameTeam == GameVars.GameTeam.TeamB);
        var entry = new PlayerInfo(player)
        {
            playerID = player.Id, heroName = $"Player {player.Id}", gameTeam = side ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA,
            heroType = Rooms.Wishes[player].Hero, lobyAbbility = GameVars.LobbyAbility.shield,
        };
        GameVars.playersList.Add(entry);
        GameManager.Instance!.spawnMyPlayer(entry);
    }

    static void SeeOff(Player player)
    {
        GameVars.playersList.RemoveAll(entry => entry.networkPlayer == player);
        if (GameVars.heroesList.Find(hero => hero.View.Owner == player) is { } hero)
            Network.Destroy(hero.View);
    }

    protected override void Step() => Rooms.TakeHero();
}
