using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What an audience may wish for.</summary>
public class AudienceTests : InWorld
{
    /// <summary>Also if there was ice before, and he was walking when it melted.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void On_ice_a_hero_slips_back_at_first_and_slides_on_when_he_stops(bool again)
    {
        TestMatch.InYard(GameVars.TypeOfHero.cop);
        World.Run(6);
        var (hero, start) = (GameManager.Instance!.playerHeroInfo!, new Vector3(0, 0, -10));
        if (again)
        {
            hero.ActivateIceHall(true);
            hero.moveToPosition(start);
            World.Run(0.1);
            hero.ActivateIceHall(false);
            World.Run(2);
        }
        hero.ActivateIceHall(true);
        hero.Vkf.Agent!.Warp(start);
        hero.SetTargetPosition(start);
        World.Run(0.5);
        hero.moveToPosition(start + new Vector3(0, 0, 3));
        World.Run(0.3);
        Assert.True(hero.meshTransform.Position.Z < start.Z - 0.5f);
        World.Run(4);
        Assert.InRange(hero.meshTransform.Position.Z - start.Z, 5, 7.5f);
    }

    /// <summary>As whoever clicks at the edge of the screen.</summary>
    [Fact]
    public void On_ice_a_hero_gets_on_to_a_far_place_too()
    {
        TestMatch.InYard(GameVars.TypeOfHero.cop);
        World.Run(6);
        var (hero, start) = (GameManager.Instance!.playerHeroInfo!, new Vector3(0, 0, -8));
        hero.ActivateIceHall(true);
        hero.Vkf.Agent!.Warp(start);
        hero.moveToPosition(start + new Vector3(0, 0, 15));
        World.Run(2);
        Assert.True(hero.meshTransform.Position.Z > start.Z + 1);
    }

    [Fact]
    public void On_ice_who_holds_the_stick_gets_on()
    {
        TestMatch.InYard(GameVars.TypeOfHero.cop);
        World.Run(6);
        var (hero, start) = (GameManager.Instance!.playerHeroInfo!, new Vector3(0, 0, -8));
        hero.ActivateIceHall(true);
        hero.Vkf.Agent!.Warp(start);
        for (var step = 0; step < 3 * Clock.Rate; step++)
        {
            hero.moveToPosition(hero.meshTransform.Position + new Vector3(0, 0, 4));
            World.Run(1.0 / Clock.Rate);
        }
        Assert.True(hero.meshTransform.Position.Z > start.Z + 3);
    }

    /// <summary>They push him to different places, and he has to end somewhere.</summary>
    [Fact]
    public void Who_stands_between_two_herds_is_free_when_they_have_passed()
    {
        TestMatch.InYard(GameVars.TypeOfHero.cop);
        World.Run(6);
        var (hero, bulls) = (GameManager.Instance!.playerHeroInfo!, World.Find<TP_BullsController>()!._bulls);
        var (middle, way) = (hero.meshTransform.Position, new Vector3(6, 0, 0));
        TP_BullsController.Send(bulls, middle - way, middle + way);
        TP_BullsController.Send(bulls, middle + way, middle - way);
        World.Run(1);
        Assert.True(hero.health < hero.maxHealth);
        World.Run(5);
        Assert.Equal((0, 0), (hero.Owed.Count, World.FindAll<BullsTwitchPlayWeapon>().Count));
    }

    /// <summary>In a room the wishes come from a service that may start anew in the middle of a match.</summary>
    [Fact]
    public void The_audience_is_heard_again_when_its_service_is_back()
    {
        TestMatch.InYard(GameVars.TypeOfHero.cop);
        World.Run(1); // what is asked before the yard stands is forgotten with what stood there before
        Http.IsPrompt = true;
        using var service = LocalListener.Begin(out var address);
        TwitchVars.Service = address["http://".Length..]; // as an operator may type it
        var asked = 0;
        _ = Answer();
        new TwitchPlayEventManager().StartTwitchPlay();
        World.Run(12);
        Assert.True(asked > 4);
        Assert.NotEmpty(World.FindAll<CometTwitchPlayWeapon>());

        async Task Answer()
        {
            while (service.IsListening)
            {
                using var answer = (await service.GetContextAsync()).Response;
                if (++asked <= 4)
                    answer.StatusCode = 503;
                else
                    answer.OutputStream.Write("""{"status": 1, "events": [{"ID": 0}]}"""u8);
            }
        }
    }
}
