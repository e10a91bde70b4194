using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The mayor and the lane: to walk, to strike, two abilities, a box, coins, minions, and all that stands up to the town hall.</summary>
public static class LevelOne
{
    public const string Name = "TutorialRodevaQuick";

    public static void Register()
    {
        Scenes.Register(Name, Build);
        Scenes.Register("level_1", () =>
        {
            Build();
            new SceneObject("pupil").Add<Pupil>();
        });
    }

    internal static void Build()
    {
        var ground = new LessonGround(Name, start: new(-16, 0, -16), ourWaves: new(-8, 0, -8), theirWaves: new(9, 0, 9));
        var (pupil, line) = (MinionTemplates.Pupil, ground.Line);

        ground.Lesson(new TutorialWelcomeTask { _movementColliderDetecion = ground.Ring(new(-9.5f, -9.5f)) }, new(-9.5f, -9.5f),
            "lesson_welcome", "tip_welcome", mayor: new(-13.5f, -8));
        ground.Lesson(new TutorialLetsFight { minionForTutorial = pupil }, new(-4.4f, -4.4f), "lesson_strike", "tip_strike", new(-10, -3.6f));
        ground.Lesson(new TutorialFightWithSP { minionForTutorial = pupil }, new(-1.4f, -1.4f), "lesson_cake", "tip_cake", new(-7.5f, -1.3f));
        ground.Lesson(new TutorialFightGroundableSP { minionForTutorial = pupil }, default, "lesson_dentures", "tip_dentures", new(-6.5f, 0.4f));
        ground.Lesson(new TutorialFightWithSPWellDone { languageKeys = ["lesson_well_done"] }, default);
        ground.Lesson(new UsePowerUpFromFight { minionForTutorial = pupil, box = PowerUps.Box, victims = ground.Ring(new(2.4f, 2.4f)).Transform },
            new(4.5f, -4.5f), "lesson_box", "tip_box", new(-4, 2));
        ground.Lesson(new CollectAllGolds(), new(2.4f, 2.4f), "lesson_coins", "tip_coins", new(-3, 4));
        ground.Lesson(new MinionOrganizedFight { _minionCreationEnemyTeam = ground.Theirs, _minionCreationMyTeam = ground.Ours, enemyTowers = line[0] },
            default, "lesson_minions", "tip_minions", new(-5, 3));
        ground.Lesson(new DestroyFirstTower { tower = (TowerV2)line[0] }, new(15.6f, 9.4f), "lesson_tower", "tip_tower", new(6, 10));
        ground.Lesson(new PushToTheEnd { restOfMidLine = [.. line[1..]] }, default, "lesson_next_towers", "tip_next_towers", new(16, 20));
        ground.Lesson(new TutorialBaseDestroy { _minionCreation = ground.Ours, opponentBase = ground.Map.BaseB!, Celebrate = VictoryShot.Take }, default,
            "lesson_hall", "tip_hall", new(45, 51));
        ground.Begin(level: 1);
    }
}
