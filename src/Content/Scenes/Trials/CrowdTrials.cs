using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Units without waves and lanes.</summary>
static class CrowdTrials
{
    static readonly Template[] minions = [.. MinionTemplates.All.Select(Counted)];

    static Template Counted(Template minion) => new(minion.Name, () =>
    {
        var made = minion.Make();
        made.Add<testMinionCount>();
        return made;
    });

    /// <summary>Of the controls in an automatic battle.</summary>
    static int arrangement = 1;

    /// <summary>The enemy comes when the player sends somebody in himself.</summary>
    public static void AutoBattle()
    {
        LoadVars.loadVars();
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        new SceneObject("terms").Add<MatchTerms>().Set(nameof(GameVars.InGameUIvariant), arrangement);
        BattleScene.Build();
        static GameManager4AutoBattler Fight() => GameManager4AutoBattler.Instance!;
        static ActorsDistribution Roster() => Fight().actorsDistribution;
        static HeroInfo? First() =>
            Roster().GetAllActors.OfType<HeroInfo>().FirstOrDefault(one => one.IsHero() && one.gameTeam == GameVars.gameTeam);

        new TrialPanel("battle", isLeft: true).With("more elixir", () => Roster().elixirUpdate(100))
            .With("the whole team at once", () => Roster().Run(Roster().CreateMyTeam(GameVars.gameTeam)))
            .With("gold for the first", () =>
            {
                if (First() is { } hero)
                    Roster().Run(Roster().AddGold(hero, 0.5f));
            }).With("his next level", () =>
            {
                if (First() is { } hero)
                    Roster().OnHeroLevelControlClicked(hero);
            }).With("home in a moment", () => Fight().Run(Fight().OnGameFinishDelay()))
            .With("other controls", () =>
            {
                arrangement = (arrangement + 1) % 3;
                Scenes.Load("battle");
            });
    }

    public static void Crowd()
    {
        var ground = HeroTrials.Ground("crowd").Object;
        var panel = new TrialPanel("crowd");
        var many = ground.Add(new testMinions { minions = minions, buildings = [PlantTemplates.MimiTower] });
        var one = ground.Add(new testAddActor { actor = minions[0], gameTeam = GameVars.GameTeam.TeamA });
        var rain = ground.Add(new FakePowerUps { powerUp = AudienceTemplates.All.First(one => one.Name == "audience box"), height = 0 });
        var piano = ground.Child("piano", new(0, 0, 4)).Add(new FakePianoDrop { piano = AudienceTemplates.All.First(one => one.Name == "audience piano") });
        panel.WithKeys("1: the piano", "2: power-ups").With("a hundred minions", many.OnAddMinions).With("a tower", many.OnAddBuildings)
            .With("one more", one.AddActor).With("clear", () =>
            {
                one.ClearAll();
                World.FindAll<testMinionCount>().ForEach(minion => Utils.NetworkDestroy(minion.Object));
            })
            .With("one after the other", () => ground.Child("hole", new(-6, 0, 0)).Add(new testMinionCreation { minions = minions, gameTeam = GameVars.GameTeam.TeamA }))
            .With("a hundred at one place", () => ground.Child("heap", new(6, 0, 0)).Add(new testGUIHPbars { actor = minions[1] }))
            .With("rain power-ups", rain.StartRain).With("drop the piano", piano.EnabelPianoDrop)
            .Telling(() => $"{testMinionCount.count} units now, {testMinionCount.maxCount} at most");
        one.numberText = panel.Put(new Label { Name = "actors", Dock = Dock.TopCentre, Position = new(0, -20), Style = Theme.Heading });
    }
}
