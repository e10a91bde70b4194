/*
 * Starts the game at once when connected, then gives each admitted player a hero and removes it
 * when the player leaves.
 */
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Lets players come and go while the yard is a room: nobody waits for others here.</summary>
sealed class PracticeRoom : Component
{
    protected override void Started()
    {
        if (!Network.IsConnected)
            return;
        GameVars.InvokeOnGameBegin();
        if (GameRoom.Instance.OrNull() is not { } room)
            return;
        // Listens first, then welcomes those already in the list, who were admitted before this
        // began.
        room.Admitted += Welcome;
        room.Left += SeeOff;
        foreach (var player in GameVars.playersList)
            Welcome(player);
    }

    static void Welcome(PlayerInfo player)
    {
        GameManager.Instance!.spawnMyPlayer(player);
        GameRoom.Instance!.TellMyHero(player);
    }

    static void SeeOff(PlayerInfo player)
    {
        // A player without a hero in the list is passed over.
        if (GameVars.heroesList.Find(hero => hero.playerID == player.playerID) is { } hero)
            Network.Destroy(hero.View);
    }
}
