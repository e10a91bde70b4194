using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Things that move for the eye alone.</summary>
public class DecorTests : InWorld
{
    readonly SceneObject item;

    public DecorTests() => item = new("item");

    [Fact]
    public void What_runs_down_loses_a_thirtysecond_of_its_speed_in_each_step()
    {
        var spin = item.Add(new RotateAround { angleSpeed = 32, fadeRotation = true });
        World.Turn();
        Assert.Equal(32, item.Transform.LocalEuler.Y, 0.01f);
        World.Turn();
        Assert.Equal(63, item.Transform.LocalEuler.Y, 0.01f);
        Assert.True(spin.angleSpeed < 31);
    }

    [Fact]
    public void Fog_that_has_passed_comes_again_from_the_other_side()
    {
        item.Add(new FogAnimation { startPosition = new(5, 0), endPosition = new(1, 0), speed = 2, direction = FogAnimation.Direction.Right });
        World.Run(0.45);
        Assert.InRange(item.Transform.LocalPosition.X, 0.7f, 1);
        World.Run(0.15);
        Assert.InRange(item.Transform.LocalPosition.X, -5, -4.5f);
    }

    [Fact]
    public void A_meatball_reaches_the_pot_in_its_time_and_is_gone()
    {
        var pot = new SceneObject("pot");
        pot.Transform.Position = new(4, 0, 0);
        item.Add(new MeatBallBehaviour { target = pot.Transform, lerpRate = 2 });
        World.Run(1);
        Assert.Equal(2, item.Transform.Position.X, 0.1f);
        World.Run(1.1);
        Assert.Equal((false, 0), (item.IsActive, item.Transform.Position.X));
    }

    [Fact]
    public void Of_a_row_of_arrows_one_is_lit_and_then_the_next()
    {
        GroundMark[] arrows = [item.Add(new GroundMark()), item.Add(new GroundMark())];
        item.Add(new LineArrowsAnimations { arrows = arrows });
        Assert.Equal((0.6f, 0.3f), (arrows[0].Opacity, arrows[1].Opacity));
        World.Run(0.2);
        Assert.Equal((0.3f, 0.6f), (arrows[0].Opacity, arrows[1].Opacity));
    }

    [Fact]
    public void An_effect_lives_anew_each_time_it_is_switched_on()
    {
        List<string> told = [];
        var effect = item.Add(new VisualEffect { lifetime = 1, deactivateOnly = true, OnFinished = _ => told.Add("first") });
        World.Run(1.1);
        Assert.False(item.IsActive);
        effect.OnFinished = _ => told.Add("second");
        item.SetActive(true);
        World.Run(0.9);
        Assert.True(item.IsActive);
        World.Run(0.2);
        Assert.Equal(["first", "second"], told);
        Assert.False(item.IsActive);
    }

    [Fact]
    public void Lent_to_the_scene_it_stays_behind_and_comes_home()
    {
        var walker = new SceneObject("walker");
        item.Transform.SetParent(walker.Transform);
        item.SetActive(false);
        item.Add(new VisualEffect { reparent = true, lifetime = 0.5f });
        item.SetActive(true);
        walker.Transform.Position = new(3, 0, 0);
        World.Run(0.3);
        Assert.Equal(0, item.Transform.Position.X);
        World.Run(0.4);
        Assert.Equal((walker.Transform, 3), (item.Transform.Parent, item.Transform.Position.X));
    }
}
