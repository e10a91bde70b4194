using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>From the search to the cards, as ten clients live it.</summary>
public class QueueTests : InWorld
{
    [Fact]
    public void Ten_who_search_play_and_come_back_with_cards()
    {
        var town = new Town();
        Peer[] clients = [.. Enumerable.Range(1, 10).Select(player => town.Client(player))];
        town.Run(1);
        foreach (var client in clients)
            client.Do(() => ClientEnd.Search());
        town.RunUntil(() => clients.All(client => Town.Told(client).Contains("in the room")), within: 5);

        var room = Assert.Single(town.Rooms);
        Assert.Contains("casual for 10\nfriends 0 0\nbots 0 0", Town.Heard(room));
        Assert.Equal(5, clients.Count(client => Town.Told(client).Contains("MatchStartedRanked(1)")));

        room.Do(RoomEnd.Begin);
        town.Run(1);
        room.Do(RoomEnd.Report);
        foreach (var client in clients)
            client.Do(() => ClientEnd.Lobby.RequestStatus(0));
        town.Run(1);
        foreach (var client in clients)
            Assert.Contains("getPlayerStatus(recievedCards", Town.Told(client));

        room.Do(RoomEnd.Close);
        town.Run(1);
        Assert.Equal(0, town.Services.Ask(() => Town.Backend.Matches.Count));
        clients[0].Do(() => ClientEnd.Search());
        town.Run(1);
        Assert.EndsWith("ReceiveSearchTime(0)", Town.Told(clients[0]));
    }
}
