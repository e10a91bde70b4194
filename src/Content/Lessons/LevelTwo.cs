using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The cop, Amy, and whom one meets: the park and its guardian, coins, a plant, an ambush, the fountain, and a wave.</summary>
public static class LevelTwo
{
    public const string Name = "TutorialRodeva 2";

    static readonly Vector2 fountain = new(-8.1f, 4.1f), wave = new(1.7f, 3.9f), toLane = new(-8, -4), shop = new(-2.2f, -2.2f), jack = new(2.5f, 2.5f),
        secondTower = new(20.5f, 22.5f);

    public static void Register()
    {
        Scenes.Register(Name, Build);
        Scenes.Register("level_2", () =>
        {
            Build();
            new SceneObject("pupil").Add<Pupil>();
        });
    }

    static void Build()
    {
        var ground = new LessonGround(Name, start: new(-21, 0, -21), ourWaves: new(-8, 0, -8), theirWaves: new(9, 0, 9));
        ground.Fountain(fountain);
        var guardian = ground.Guardian(Site.NearGift);
        var teacher = ground.Actor<TutorialHeroInfoTeacher>("cop_skin_0", new(-19.5f, -17.3f));
        var amy = ground.Actor<TutorialHeroInfoFollower>("amy_skin_0", new(-22.5f, -16));

        ground.Lesson(new TutorialWelcome4Level2 { heroTeacher = teacher, _movementColliderDetecion = ground.Ring(new(-19.5f, -17.3f)) }, default);
        ground.Lesson(new GoWithHero
        {
            heroTeacher = teacher, amy = amy, NPCInfo = guardian, _amyMeetingPoint = ground.Point(-22.5f, -16),
            collisionDetector = ground.Ring(new(-26, -14), reach: 3), secondPoint = ground.Point(-27, -11.5f),
            enemyhero = ground.Actor<TutorialHeroInfoTeacher>("fisherman_skin_0", new(-28, -13), GameVars.GameTeam.TeamB),
            _amy = ground.Actor<TutorialHeroInfoTeacher>("amy_skin_1", new(-27, -21)),
        }, new(-26, -14), tip: "tip_follow");
        ground.Lesson(new KillFirstNPC { heroTeacher = teacher, amy = amy, npcToKill = guardian }, new(-28, -9), tip: "tip_creature");
        ground.Lesson(new CollectGolds { heroTeacher = teacher, amy = amy }, new(-27.6f, -14.6f), tip: "tip_coin");
        ground.Lesson(new TutorialHeroMeeting
        {
            heroTeacher = teacher, amy = amy, heroOne = ground.Actor<TutorialHeroInfo>("butcher_skin_0", new(-39, -15.5f)),
            heroTwo = ground.Actor<TutorialHeroInfo>("chimney_skin_0", new(-41, -14)), heroThree = ground.Actor<TutorialHeroInfo>("hipster_skin_0", Site.Heart),
            meetingPointOne = ground.Point(-31.8f, -14.4f), meetingPointTwo = ground.Point(-33.6f, -12.8f), endHeroPositionTwo = ground.Point(-10, -8),
            collisionDetector = ground.Ring(toLane, reach: 2.5f),
        }, toLane, tip: "tip_follow");
        ground.Lesson(new ByPlantFromShop { heroTeacher = teacher, amy = amy, collisionDetector = ground.Ring(shop) }, shop, tip: "tip_welcome");
        ground.Lesson(new KillEnemyHero
        {
            heroTeacher = teacher, amy = amy, enemyHero = ground.Actor<TutorialHeroInfoTeacher>("invalidos_skin_0", jack, GameVars.GameTeam.TeamB),
            colliderDetection = ground.Ring(jack, reach: 6), powerUp = PowerUps.Box, minionForTutorial = MinionTemplates.All.First(),
        }, jack, tip: "tip_ambush");
        ground.Lesson(new GetPowerUp { heroTeacher = teacher, amy = amy }, default, tip: "tip_box");
        ground.Lesson(new UseFountainTask
        {
            heroTeacher = teacher, amy = amy, collisionDetector = ground.Ring(fountain, reach: 4)
        }, fountain, tip: "tip_fountain");
        ground.Lesson(new MidLinePresentation
        {
            heroTeacher = teacher, amy = amy, enemyBuildings = [ground.Line[0], ground.Line[2], ground.Map.BaseB!]
        }, new(-3.8f, 0.4f));
        ground.Lesson(new IntroduceEnemyWave
        {
            heroTeacher = teacher, amy = amy, _minionCreationEnemyTeam = ground.Theirs, baseEnemy = ground.Map.BaseB!, enemyTowers = [.. ground.Line]
        }, wave);
        ground.Lesson(new UsePowerUp { _minionCreationEnemyTeam = ground.Theirs, teacher = teacher, amy = amy }, wave, tip: "tip_middle");
        ground.Lesson(new PowerUpUsedSuccesfully { languageKeys = ["lesson_allowed"], speaker = "toy_cop_skin_0" }, default);
        ground.Lesson(new FightOnMidWithBothMinions
        {
            heroTeacher = teacher, amy = amy, pointForTeacherToGo = ground.Point(-26, -26), _minionCreationEnemyTeam = ground.Theirs,
            _minionCreationMyTeam = ground.Ours, enemyTowers = ground.Line[0]
        }, default, tip: "tip_minions");
        ground.Lesson(new DestroyFirstTowerWithMinions
        {
            firstTower = (TowerV2)ground.Line[0], _minionCreationMyTeam = ground.Ours
        }, new(15.6f, 9.4f), tip: "tip_tower");
        ground.Lesson(new DestoyNextTowerWithPlant
        {
            firstTower = (TowerV2)ground.Line[1], collisionDetector = ground.Ring(secondTower), wantedPlant = PlantFactory.PlantType.CatapultRange
        }, secondTower, tip: "tip_welcome");
        ground.Lesson(new PushToTheEnd { restOfMidLine = [.. ground.Line[2..]] }, default, tip: "tip_next_towers");
        ground.Lesson(new TutorialBaseDestroy { _minionCreation = ground.Ours, opponentBase = ground.Map.BaseB!, Celebrate = VictoryShot.Take }, default,
            tip: "tip_hall");
        ground.Begin(level: 2);
    }
}
