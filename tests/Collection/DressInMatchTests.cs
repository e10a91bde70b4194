using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public sealed class DressInMatchTests : InWorld
{
    /// <summary>Everybody sees the dress that a hero wears.</summary>
    [Fact]
    public void All_see_the_same_dress()
    {
        var wire = new Wire { MinLatency = 20, MaxLatency = 20 };
        wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Rooms.Host(Practice.Name, 7300);
        });
        Peer Come(string name, GameVars.TypeOfHero hero, int skin) => wire.Add(name, () =>
        {
            TestMatch.Prepare();
            Templates.RegisterForRooms();
            ClientRoomCommunicator.Join("localhost", 7300, new()
            {
                heroType = hero, skin = skin, heroName = name, lobyAbbility = GameVars.LobbyAbility.shield
            });
        });
        var (ann, bob) = (Come("ann", GameVars.TypeOfHero.cop, 2), Come("bob", GameVars.TypeOfHero.grandma, 0));
        wire.Run(6);
        foreach (var peer in (Peer[])[ann, bob])
            Assert.Contains("cop_skin_2", peer.Ask(() => string.Join(" ", GameVars.heroesList.Select(hero => hero.Object.Name))));
    }
}
