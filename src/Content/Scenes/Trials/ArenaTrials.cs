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

    public static void Lessons()
    {
        LoadVars.loadVars();
        LevelOne.Build();
        var panel = new TrialPanel("lesson-steps");
        panel.With("next lesson", panel.Add<testNextIngameTutoTask>().Execute).Telling(() =>
            TutorialTaskManager.Instance.OrNull()?.Current?.GetType().Name ?? "");
    }
}
