using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What a newcomer is told in his first match.</summary>
public class FirstStepsTests : InWorld
{
    static HeroInfo Me => GameManager.Instance!.playerHeroInfo!;

    static void Begin()
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        LocalMatch.Begin(GameVars.TypeOfHero.cop);
        Scenes.Load(Arena3Lanes.Name);
        World.Run(8);
        Fly();
    }

    static void Fly()
    {
        Me.StartFlying();
        World.Run(6);
        Me.ReleaseFromGliderClicked();
        World.Run(2);
        Me.invulnerable = true;
    }

    /// <summary>The key of the words on the screen.</summary>
    static string Said =>
        World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<FirstSteps>()).Single(tip => tip.Parent is not null) is { IsActive: true } tip
            ? tip.Below<Label>().Last().Key! : "";

    static void Expect(string words)
    {
        for (var waited = 0; Said != words; waited++)
        {
            Assert.True(waited < 400, $"never said: {words}");
            World.Run(0.1);
        }
    }

    [Fact]
    public void Each_thing_is_said_once_and_when_it_matters()
    {
        Begin();
        Expect("first_lane");
        Expect("first_minions");
        Expect("");
        var tower = ArenaMap.GetTowers().Find(tower => tower.gameTeam == GameVars.GameTeam.TeamB)!;
        Me.Vkf.Agent!.Warp(tower.Transform.Position * 0.9f);
        Expect("first_tower");
        Expect("");
        Me.health = Me.maxHealth * 0.1f;
        Me.elixirManager!.AddElixir(90);
        for (var second = 0; second < 4; second++)
        {
            Me.hit(1, tower, EffectTypes.Type.shotStrike, 0, DamageType.True);
            World.Run(1);
            Assert.Equal("", Said); // the next blow would end the healing
        }
        Expect("first_shop");
        Me.health = Me.maxHealth;
        World.Run(0.5);
        Assert.Equal("", Said); // nothing to heal any more
        ArenaMap.GetMainBase(GameVars.GameTeam.TeamB)!.invulnerable = false;
        Expect("first_hall");

        Begin();
        for (var second = 0; second < 12; second++)
        {
            World.Run(1);
            Assert.Equal("", Said);
        }

        // In the park nobody is on his way, and a gnome that sleeps there is no minion.
        var camp = ArenaMap.Singleton!.npc_Manager!.GetAllCreatures()[0].Info;
        Me.Vkf.Agent!.Warp(((Vector3[])[new(12, 0, 0), new(-12, 0, 0), new(0, 0, 12), new(0, 0, -12)]).Select(way => camp.meshTransform.Position + way)
            .First(place => AreaDetector.GetArea2(place) == AreaEnums.Park && Walking.Nearest(place, 0.5f, out _)));
        World.Run(1);
        Assert.Null(new MinionAttackTagetFinderByDisntace().FindTarget([camp], Me));
        Expect("first_lane");
        // The arrow leads to their tower, but not into its ring.
        var theirs = ArenaMap.GetTowers().Find(tower => tower.gameTeam == GameVars.GameTeam.TeamB && tower.IsAttackable())!.Transform.Position;
        Me.Vkf.Agent.Warp(theirs * 0.9f);
        World.Run(1);
        Assert.DoesNotContain(World.FindAll<GroundMark>(), mark => mark.Object.Name == "way ahead" && mark.IsOn);
        Expect("");
        // Who raises a flag there hasn't strayed.
        var flag = ArenaMap.GetFlag(GameVars.GameTeam.TeamA)!;
        flag.UnlockFlagByNPC();
        Me.Vkf.Agent.Warp(flag.Transform.Position + new Vector3(2, 0, 0));
        for (var second = 0; second < 25; second++)
        {
            World.Run(1);
            Assert.Equal("", Said);
        }

        var bomb = ArenaMap.GetActivator()!;
        bomb.Initialize(Me.meshTransform);
        Me.Vkf.Agent.Warp(theirs * 0.9f);
        bomb.EnableForDeactivation();
        Expect("first_bomb");
    }

    /// <summary>The tower explains itself with its shots.</summary>
    [Fact]
    public void Who_falls_before_he_has_read_it_is_told_again()
    {
        Begin();
        Expect("first_lane");
        Expect("first_minions");
        Expect("");
        var before = ArenaMap.GetTowers().Find(tower => tower.gameTeam == GameVars.GameTeam.TeamB)!.Transform.Position * 0.9f;
        foreach (var seconds in (double[])[1, 4])
        {
            Me.Vkf.Agent!.Warp(before);
            Expect("first_tower");
            World.Run(seconds);
            Me.invulnerable = false;
            Me.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
            World.Run(1);
            Assert.Equal("", Said);
            Me.OnBuyBack();
            World.Run(3);
            Fly();
        }
        Me.Vkf.Agent!.Warp(before);
        for (var second = 0; second < 5; second++)
        {
            World.Run(1);
            Assert.NotEqual("first_tower", Said);
        }
    }
}
