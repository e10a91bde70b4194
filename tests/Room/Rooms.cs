using Ruckus.Content;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Opens rooms and goes there, as <c>./play host</c> and <c>./play --join</c> do.</summary>
static class Rooms
{
    /// <param name="players">It begins when so many have come. In the practice yard everybody plays at once.</param>
    public static void Host(string scene, int port, int players = 1)
    {
        Templates.RegisterForRooms();
        GameRoom.Open(new() { Options = new() { Players = scene == Practice.Name ? 0 : players }, Scene = scene, IsPatient = true }, port);
    }

    public static void Join(string host, int port, GameVars.TypeOfHero hero, string name = "", bool watches = false)
    {
        Templates.RegisterForRooms();
        ClientRoomCommunicator.Join(host, port, new() { heroType = hero, heroName = name, lobyAbbility = GameVars.LobbyAbility.shield }, watches: watches);
    }
}
