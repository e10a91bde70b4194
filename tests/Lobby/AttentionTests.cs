using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Accounts cost nothing, so nobody gets more of the lobby by saying more.</summary>
public class AttentionTests : InWorld
{
    static Link link = null!;

    /// <summary>New messages are found by themselves. One that got past the measure would let a few free accounts halt everybody's saving.</summary>
    [Fact]
    public void No_message_asks_the_store_more_often_than_the_measure_allows()
    {
        const int steps = 60, most = 30;
        var town = new Town();
        var eve = town.Stranger(BitStreamCodecHelper.BitStreamCodecInit);
        List<string> loud = [];
        foreach (var (name, number) in LinkLies.Open.Select((name, number) => (name, number)))
        {
            eve.Do(() =>
            {
                link = Link.Join("localhost", Lobby.Port);
                link.Connected += _ => link.Peers[0].SignIn($"token {100 + number}");
            });
            town.Run(0.5);
            var (forClients, forLobby) = town.Services.Ask(() => (CountedBackend.ForClients, CountedBackend.ForLobby));
            for (var step = 0; step < steps; step++)
            {
                eve.Do(() =>
                {
                    for (var times = 0; times < 5 && link.IsConnected; times++)
                        LinkLies.Tell(link.Peers[0], name);
                });
                town.Run(Clock.StepLength);
            }
            var (heard, own) = town.Services.Ask(() => (CountedBackend.ForClients, CountedBackend.ForLobby));
            if (heard - forClients > most || own - forLobby > most)
                loud.Add($"{name}: {heard - forClients}, {own - forLobby}");
            eve.Do(() => link.Close(0));
        }
        Assert.Empty(loud);
        Assert.InRange(town.Services.Ask(() => CountedBackend.ForClients), 200, int.MaxValue); // they were heard
    }
}
