/*
 * Tests that objects from a stock made ahead serve like newly created ones, for heroes in a
 * prepared room and for crates in a bare one. Both tests follow the count of free copies: creating
 * takes one, creating beyond the stock still works, and destroying through the network puts one
 * back. Simulated time has to run after the room is opened and after a destruction before the
 * counts are read.
 */
using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What a room creates may have been made ahead, and nobody sees a difference.</summary>
public class ReadyCopyTests : InWorld
{
    const string butcher = "butcher_skin_0";

    static TidalHeroPool Pool => World.FindAll<TidalHeroPool>().Single();

    static HeroInfo Create() => Network.Create(butcher, default, Quaternion.Identity, Player.Server,
        "Bo", GameVars.GameTeam.TeamA, 1, 0f, 0f, true, 1, GameVars.LobbyAbility.shield).Get<HeroInfo>()!;

    [Fact]
    public void Two_seats_with_the_same_hero_have_a_copy_each_and_a_third_gets_his_all_the_same()
    {
        var wire = new Wire();
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Templates.RegisterForRooms();
            GameVars.DEBUG = false;
            Network.Host(7199, 1);
            for (var seat = 0; seat < 2; seat++)
                GameVars.playersList.Add(new() { heroType = GameVars.TypeOfHero.butcher });
            Scenes.Load(Arena3Lanes.Name);
        });
        wire.Run(0.5);
        // One free copy for each of the two seats in playersList.
        Assert.Equal(2, room.Ask(() => Pool.Free));
        room.Do(() =>
        {
            for (var hero = 0; hero < 3; hero++)
                Create().Object.Name = $"hero {hero}";
        });
        wire.Run(0.5);
        // Two copies served two heroes and the third hero was made on demand, so none is free and
        // three live.
        Assert.Equal((0, 3), room.Ask(() => (Pool.Free, World.FindAll<HeroInfo>().Count(hero => hero.Object.Name.StartsWith("hero") && hero.health > 0))));

        // Who takes the place of one that has risen begins at the beginning.
        room.Do(() =>
        {
            var old = World.FindAll<HeroInfo>().Find(hero => hero.Object.Name == "hero 0")!;
            old.updateExpirience(3000);
            Network.Destroy(old.View);
        });
        wire.Run(0.5);
        Assert.Equal(1, room.Ask(() => Pool.Free));
        // The tuple is evaluated from left to right: Create takes the returned copy first, and
        // Pool.Free then counts 0. Level 1 shows that the 3000 experience of the former hero is
        // gone.
        Assert.Equal((1, 0), room.Ask(() => (Create().level, Pool.Free)));
    }

    [Fact]
    public void A_pool_serves_what_it_has_and_then_makes_more()
    {
        var wire = new Wire();
        var room = wire.Add("room", () =>
        {
            Network.Host(7199, 1);
            Network.Register(Crate.Template);
            var place = new SceneObject("crates");
            place.Add(new NetworkView());
            place.Add(new TidalInstantiatePool { prefab = Crate.Template, minSize = 3 });
        });
        wire.Run(1);
        room.Do(() =>
        {
            for (var number = 0; number < 4; number++)
                Crate.Make(Player.Server, number);
        });
        // The stock of 3 is used up by three crates, and the fourth is made besides.
        Assert.Equal((0, 4), room.Ask(() => (World.FindAll<TidalInstantiatePool>().Single().Count, World.FindAll<Crate>().Count())));
        room.Do(() => Network.Destroy(World.FindAll<Crate>().First().View));
        wire.Run(0.2);
        Assert.Equal((1, 3), room.Ask(() => (World.FindAll<TidalInstantiatePool>().Single().Count, World.FindAll<Crate>().Count())));
    }
}
