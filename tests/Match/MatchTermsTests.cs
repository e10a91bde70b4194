/*
 * Checks that MatchTerms changes values in GameVars only while its object lives, both across a
 * change of scene and when two of them set the same value.
 */
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public sealed class MatchTermsTests : InWorld
{
    [Fact]
    public void WhatOneMatchNeedsTheNextDoesNotFind()
    {
        // Kept before loading, so the test compares with whatever held before and not with fixed
        // numbers.
        var (places, gold) = (GameVars.MAX_NUMBER_OF_PLAYERS, GameVars.wGold);
        Scenes.Register("crowd", () => new SceneObject("terms").Add<MatchTerms>()
            .Set(nameof(GameVars.MAX_NUMBER_OF_PLAYERS), 128).Set(nameof(GameVars.wGold), false));
        Scenes.Register("next", () => { });

        Scenes.Load("crowd");
        World.Run(0.1);
        Assert.Equal((128, false), (GameVars.MAX_NUMBER_OF_PLAYERS, GameVars.wGold));
        Scenes.Load("next");
        World.Run(0.1);
        Assert.Equal((places, gold), (GameVars.MAX_NUMBER_OF_PLAYERS, GameVars.wGold));
    }

    [Fact]
    public void WhoeverGoesFirstTakesNothingFromTheOther()
    {
        var (room, scene) = (new SceneObject("room"), new SceneObject("scene"));
        room.Add<MatchTerms>().Set(nameof(GameVars.MAX_NUMBER_OF_PLAYERS), 4);
        scene.Add<MatchTerms>().Set(nameof(GameVars.MAX_NUMBER_OF_PLAYERS), 6);
        World.Run(0.1);
        // If each simply put back what it had found, the room, set first, would now write 10 over
        // the 6, and the scene would later leave the room's 4 behind. The 6 must stay until its
        // own object goes, and then the 10 from before both returns.
        room.Destroy();
        World.Run(0.1);
        Assert.Equal(6, GameVars.MAX_NUMBER_OF_PLAYERS);
        scene.Destroy();
        World.Run(0.1);
        Assert.Equal(10, GameVars.MAX_NUMBER_OF_PLAYERS);
    }
}
