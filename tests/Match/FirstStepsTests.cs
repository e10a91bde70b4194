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
        Expect("first_shop");
        Expect("");
        ArenaMap.GetMainBase(GameVars.GameTeam.TeamB)!.invulnerable = false;
        Expect("first_hall");

        Begin();
        for (var second = 0; second < 12; second++)
        {
            World.Run(1);
            Assert.Equal("", Said);
        }
    }
}
