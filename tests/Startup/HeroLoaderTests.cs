using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public sealed class HeroLoaderTests : InWorld
{
    static readonly HeroSkinPair ninja = new(GameVars.TypeOfHero.ninja, 0), stranger = new(GameVars.TypeOfHero.cop, 9);

    readonly List<string> opened = [];

    HeroLoader Make() => new SceneObject("loader").Add(new HeroLoader
    {
        Open = name =>
        {
            opened.Add(name);
            return name == $"{stranger}" ? null : new(name, () => new(name));
        },
    });

    [Fact]
    public void Each_dress_is_built_once_what_is_missing_stays_so_and_what_was_taken_stays_good()
    {
        var loader = Make();
        Make(); // leaves
        World.Run(0.1);
        Assert.Equal((loader, 1), (HeroLoader.instance, World.FindAll<HeroLoader>().Count()));
        var times = 0;
        loader.LoadHeroPrefabs([ninja, stranger, ninja], () => times++);
        World.Run(1);
        var template = loader.GetHeroPrefab(ninja)!;
        loader.LoadHeroPrefabs([ninja], () => times++);
        World.Run(1);
        Assert.Equal(2, times);
        Assert.Equal(["ninja_skin_0", "cop_skin_9"], opened);
        Assert.Null(loader.GetHeroPrefab(stranger));
        loader.UnloadAll();
        Assert.Null(loader.GetHeroPrefab(ninja));
        Assert.Equal("ninja_skin_0", template.Make().Name);
    }

    [Fact]
    public void Who_asks_while_others_are_being_built_hears_of_his_own()
    {
        var (loader, told) = (Make(), new List<string>());
        HeroSkinPair thief = new(GameVars.TypeOfHero.thief, 0);
        loader.LoadHeroPrefabs([ninja], () => told.Add("ninja"));
        loader.LoadHeroPrefabs([stranger, thief], () => told.Add($"{loader.GetHeroPrefab(thief)?.Name}"));
        World.Run(1);
        Assert.Equal(["ninja", $"{thief}"], told);
    }
}
