using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What only the whole arena and the lessons have.</summary>
static class ArenaTrials
{
    static HeroInfo? Mine => GameManager.Instance.OrNull()?.playerHeroInfo;

    public static void Places()
    {
        LoadVars.loadVars();
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Arena3Lanes.Build();
        var panel = new TrialPanel("places");
        var (fountain, carry) = (panel.Add<testFountainLowHealth>(), panel.Add<testPickUpBomb>());
        panel.With("empty the next fountain", () =>
        {
            fountain.fountain = Mine is { } hero
                ? World.FindAll<HealthFountain>().MinBy(one => System.Numerics.Vector3.Distance(one.Transform.Position, hero.meshTransform.Position)) : null;
            fountain.Execute();
        }).With("take the bomb", () =>
        {
            (carry.bomb, carry.heroInfo) = (Bring(ArenaMap.GetActivator()), Mine);
            carry.bomb?.EnableForDeactivation();
            carry.Execute();
        }).With("to their tower", () => Mine?.meshTransform.Jump(ArenaMap.Singleton!.lamMidB.buildings[0].Transform.Position * 0.8f))
        .With("bombers are announced", KillNotifications.ShowBombers).With("a bomb ticks", () => ArenaMap.GetActivator2()?.StartTimer(45, 45))
        .With("lie there while our town hall falls", () =>
        {
            Mine?.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
            var hall = ArenaMap.GetMainBase(GameVars.gameTeam)!;
            (hall.invulnerable, hall.health) = (false, hall.maxHealth * 0.15f);
        }).With("a bomb flies ahead", () =>
        {
            if (Bring(ArenaMap.GetActivator2()) is not { } bomb)
                return;
            var drop = bomb.Get<testBombDropToTarget>() ?? bomb.Add<testBombDropToTarget>();
            drop._bombProjectileMotion = bomb._bombProjectileMotion;
            drop.heroMesh = Mine!.meshTransform;
            drop.distance = 7;
            drop.Execute();
        }).With("hit the first tower", panel.Add<testKillTower>().Execute).Telling(() => fountain.fountain is { } emptied ? $"the fountain has {emptied.currentEnergy:0}" : "");
    }

    /// <summary>As if its bomber had fallen here.</summary>
    static BombActivator? Bring(BombActivator? bomb)
    {
        if (Mine is not { } hero || bomb is null || bomb.IsPickedUp)
            return null;
        bomb.Initialize(hero.meshTransform);
        return bomb;
    }

    public static void Objectives()
    {
        LoadVars.loadVars();
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Arena3Lanes.Build();
        var (place, panel) = (Fair.Quarters(Site.Plinth).First().Place, new TrialPanel("objectives"));
        var ground = new SceneObject("plateau");
        ground.Transform.Position = place;
        ground.Add(new SphereCollider { IsSensor = true, Radius = 6, Notices = Layers.Mask("TeamA", "TeamB") });
        var plateau = ground.Add(new FlagPlato
        {
            team = GameVars.GameTeam.TeamB, effect = ground.Add(new GroundMark { Form = MarkForm.Disc, Reach = 6, Colour = 0x9A5CFF, Fill = 0.3f, IsOn = false }),
        });
        var flag = ground.Add(new FlagUpDownAnim { myFlag = ground.Acting("flag", new(8, 0, 0)) });
        var carried = 0;
        BigBossDamageController? contest = null;
        var meter = new BigBossDamagemeterUI();
        panel.Put(meter);
        meter.SetActive(false);
        panel.With("to the flag", () => Mine?.meshTransform.Jump(place + new System.Numerics.Vector3(3, 0, 3)))
            .With("the ground hurts", () => plateau.SetActive(true)).With("it is harmless", () => plateau.SetActive(false))
            .With("count heroes at the flags", () => ArenaMap.GetFlags().ForEach(one => one!.DebugNumbers()))
            .With("flag up", flag.FlagUp).With("flag down", flag.FlagDown)
            .With("zones of the next plant", () =>
            {
                Mine?.plantActivator.AddPlantToActivator(Prefabs.Instance!.Plants.ElementAt(carried++ % Prefabs.Instance.Plants.Count));
                PlantTerrainRangeSystem.instance?.ShowRangesAroundActiveObjects();
            })
            .With("no zones", () => PlantTerrainRangeSystem.instance?.HideRangesAroundActiveObjects())
            .With("contest for a boss", () => contest ??= new SceneObject("contest").Add(new BigBossDamageController { FullClockTime = 20 }))
            .With("strike their tower", () => ArenaMap.Singleton!.lamMidB.buildings[0].hit(150, Mine, EffectTypes.Type.shotStrike, 0, DamageType.Pure))
            .Telling(() =>
            {
                meter.SetActive(contest is not null && !ArenaMap.GetBigBossManager()!.IsBossSpawned);
                if (contest is not null)
                    meter.Show(contest);
                return $"{flag.myFlagState}";
            });
    }

    public static void Lessons()
    {
        LoadVars.loadVars();
        LevelOne.Build();
        var panel = new TrialPanel("lesson-steps");
        panel.With("somebody speaks by himself", () =>
        {
            if (Mine is not { } hero || UITutorialControl.instance is not { } overlay)
                return;
            var speaker = new SceneObject("speaker");
            speaker.Transform.Position = hero.meshTransform.Position + new System.Numerics.Vector3(0, 2.7f, 0);
            speaker.Add(new TutorialConversationSelfInitializer { _grid = overlay, messages = [Localization.Localize("lesson_alone")] });
        }).With("a video in the browser", () => panel.Put(new TutorialvideoController()).PlayVideo(new("https://example.org/"), null));
        panel.With("next lesson", panel.Add<testNextIngameTutoTask>().Execute).Telling(() =>
            TutorialTaskManager.Instance.OrNull()?.Current?.GetType().Name ?? "");
    }
}
