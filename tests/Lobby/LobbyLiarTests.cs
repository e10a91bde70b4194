using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>One end of the lobby's link lies. The other one goes on.</summary>
public class LobbyLiarTests : InWorld
{
    [Fact]
    public void Whatever_a_client_tells_the_lobby_harms_nobody()
    {
        var town = new Town();
        var (eve, ann) = (town.Client(1), town.Client(2));
        town.Run(1);
        eve.Do(() => ClientEnd.Goes = false);
        for (var step = 0; step < 200; step++)
        {
            eve.Do(() => LinkLies.Tell(ClientEnd.Lobby, Sender.Anyone, times: 5));
            town.Run(Clock.StepLength);
        }
        Assert.All(town.Services.Logged, line => Assert.Matches("^(Info|Warning: Dropped)", line));
        Assert.InRange(town.Services.Logged.Count, 10, 200); // she was heard, but can't fill a disk
        ann.Do(() => ClientEnd.Search());
        town.RunUntil(() => Town.Told(ann).EndsWith("in the room"));
    }
}
