using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Where automatic battles are fought: a small yard in one of the adventure's five quarters.</summary>
public static class BattleScene
{
    public static string Name => GameVars.SCENE_AUTOBATTLER;

    public static void Register() => Scenes.Register(Name, Build);

    internal static void Build()
    {
        Approach.End(); // for a first fight before the town
        // The battle switches them off for the match. Whoever has done so in the console means the arena: nobody could place anybody here.
        var hasPanels = GameVars.wUI || testArenaVars.Without.Contains(nameof(GameVars.wUI));
        var map = Battle.Begin("battle", HeroTemplates.As<AutoBattlerInfo>(), PowerUps.OfBattles);
        var yard = BattleYard.Build(map, Chapter.All[GameManager4AutoBattler.LocationOf(Chapter.All.Length)]);
        map.Object.Add(new AIManager
        {
            scheduler = map.Add<TS_Scheduler>(),
            forEverybody = new() { Accuracy = 1, ReactionTime = 0.3f, SuperWeaponsUsageProbability = 0.9f },
        });
        Battle.Services(map, reach: BattleYard.Reach);

        var match = new SceneObject("match");
        var middle = Lanes.Pass(map.Object, default);
        var battle = match.Add(new GameManager4AutoBattler
        {
            battleLocation = yard.Location, formationScheduler = match.Add<FormationScheduler>(), actorSpawnManager = match.Add<ActorSpawnManager>(),
            actorsDistribution = match.Add(new ActorsDistribution
            {
                globalPowers = [PowerupBox.PowerupType.airStrike, PowerupBox.PowerupType.healtRegeneration, PowerupBox.PowerupType.slowEnemy],
                minionPrefabs = [.. MinionTemplates.All, CampTemplates.Boss], staticTargets = [middle],
            }),
        });
        if (!hasPanels)
            return;
        var camera = new SceneObject("camera").Add(new Camera());
        match.Add(new BattleShow(battle, yard, camera.Object.Add<BattleCamera>()));
        if (Sound.IsOn)
            Soundscape.MatchMusic();
    }
}
