using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Every lesson by itself, also those that no level uses: <c>./play --scene lessons</c> lists them.</summary>
public static class LessonBook
{
    public const string Menu = "lessons";
    const string prefix = "lesson ";

    static readonly Vector2 ahead = new(-9.5f, -9.5f), outOfRange = new(-4.4f, -4.4f), middle = new(2.5f, 2.5f), wave = new(1.7f, 3.9f),
        alongLane = new(-13, -13);
    static readonly Template pupil = MinionTemplates.Pupil, ordinary = MinionTemplates.All.First();

    /// <summary>What each one needs on the stage.</summary>
    static readonly Dictionary<string, Action<LessonGround>> all = new()
    {
        [nameof(TutorialWelcomeTask)] = ground =>
            ground.Lesson(new TutorialWelcomeTask { _movementColliderDetecion = ground.Ring(ahead) }, ahead, tip: "tip_welcome"),
        [nameof(TutorialWelcomeWithGliderTask)] = ground =>
            ground.Lesson(new TutorialWelcomeWithGliderTask
            {
                _movementColliderDetecion = ground.Ring(default, reach: 4), midLineArrows = ground.LaneSign(45, from: alongLane)
            }, default, tip: "tip_fly"),
        [nameof(TutorialWelcome4Level2)] = ground => ground.Lesson(new TutorialWelcome4Level2
        {
            _movementColliderDetecion = ground.Ring(ahead), heroTeacher = Cop(ground)
        }, ahead, tip: "tip_welcome"),
        [nameof(TutorialLearnToMove)] = ground => ground.Lesson(new TutorialLearnToMove(), default, tip: "help_move"),
        [nameof(MeetPeppers)] = ground => ground.Lesson(new MeetPeppers { languageKeys = ["lesson_you"] }, default),
        [nameof(GameIntroduce)] = ground => ground.Lesson(new GameIntroduce
        {
            languageKeys = ["lesson_town"], myBase = ground.Map.BaseA!.Transform,
            arrows = [ground.LaneSign(45), ground.LaneSign(0, from: new(Lanes.Middle, -46)), ground.LaneSign(90, from: new(-46, Lanes.Middle))]
        }, default),
        [nameof(TutorialGlobalGoal)] = ground =>
            ground.Lesson(new TutorialGlobalGoal { languageKeys = ["lesson_hall"], _enemyBase = ground.Map.BaseB!.Transform }, default),
        [nameof(TutorialGoToCenterTask)] = ground => ground.Lesson(new TutorialGoToCenterTask
        {
            _movementColliderDetecion = ground.Ring(default), towers = [(TowerV2)ground.Line[0]], midLineArrows = ground.LaneSign(45, from: alongLane)
        }, default, tip: "tip_welcome"),
        [nameof(TutorialLetsFight)] = ground =>
            ground.Lesson(new TutorialLetsFight { minionForTutorial = pupil }, outOfRange, "lesson_strike", "tip_strike", new(-13, -8)),
        [nameof(TutorialFightWithSP)] = ground =>
            ground.Lesson(new TutorialFightWithSP { minionForTutorial = pupil }, outOfRange, "lesson_cake", "tip_cake", new(-13, -8)),
        [nameof(TutorialFightGroundableSP)] = ground =>
            ground.Lesson(new TutorialFightGroundableSP { minionForTutorial = pupil }, default, "lesson_dentures", "tip_dentures", new(-6.5f, 0.4f)),
        [nameof(TutorialFightGroundableSPMovementTargets)] = ground => ground.Lesson(new TutorialFightGroundableSPMovementTargets
        {
            minionForTutorial = pupil, positions = [(ground.Point(-5, -1), ground.Point(-1, -5)), (ground.Point(-2, 2), ground.Point(2, -2))]
        }, ahead, tip: "tip_dentures"),
        [nameof(TutorialFightWithSPWellDone)] = ground =>
            ground.Lesson(new TutorialFightWithSPWellDone { languageKeys = ["lesson_well_done"] }, default),
        [nameof(TutorialMayorKillMinion)] = ground =>
            ground.Lesson(new TutorialMayorKillMinion
            {
                languageKeys = ["lesson_piano"], minionForTutorial = pupil, piano = ground.Piano(outOfRange)
            }, outOfRange),
        [nameof(TutorialUnlockSPTask)] = ground => ground.Lesson(new TutorialUnlockSPTask(), default, tip: "tip_raise"),
        [nameof(UnlockSecondSP)] = ground => ground.Lesson(new UnlockSecondSP { languageKeys = ["lesson_second"] }, default, tip: "tip_raise"),
        [nameof(UsePowerUpFromFight)] = ground => ground.Lesson(new UsePowerUpFromFight
        {
            minionForTutorial = pupil, box = PowerUps.Box, victims = ground.Point(-1, -1)
        }, new(-11, -14), "lesson_box", "tip_box", new(-13, -8)),
        [nameof(GetPowerUp)] = ground =>
        {
            ground.DropBox(ahead);
            ground.Lesson(new GetPowerUp { heroTeacher = Cop(ground), amy = Amy(ground) }, default, tip: "tip_box");
        },
        [nameof(UsePowerUp)] = ground =>
        {
            var (cop, amy) = (Cop(ground), Amy(ground));
            ground.Lesson(Wave(ground, cop, amy), wave); // or there would be nobody to use it on
            ground.Lesson(new UsePowerUp { _minionCreationEnemyTeam = ground.Theirs, teacher = cop, amy = amy }, wave, tip: "tip_middle");
        },
        [nameof(PowerUpUsedSuccesfully)] = ground =>
            ground.Lesson(new PowerUpUsedSuccesfully { languageKeys = ["lesson_allowed"] }, default),
        [nameof(CollectAllGolds)] = ground =>
        {
            ground.DropCoins(ahead);
            ground.Lesson(new CollectAllGolds(), default, "lesson_coins", "tip_coins", new(-13, -8));
        },
        [nameof(CollectGolds)] = ground =>
        {
            ground.DropCoins(ahead);
            ground.Lesson(new CollectGolds { heroTeacher = Cop(ground), amy = Amy(ground) }, new(-14, -14), tip: "tip_coin");
        },
        [nameof(GoWithHero)] = ground => ground.Lesson(new GoWithHero
        {
            heroTeacher = Cop(ground), amy = Amy(ground), NPCInfo = ground.Guardian(Site.NearGift), _amyMeetingPoint = ground.Point(-20, -13),
            collisionDetector = ground.Ring(new(-26, -14), reach: 3), secondPoint = ground.Point(-27, -11.5f),
            enemyhero = ground.Actor<TutorialHeroInfoTeacher>("fisherman_skin_0", new(-28, -13), GameVars.GameTeam.TeamB),
            _amy = ground.Actor<TutorialHeroInfoTeacher>("amy_skin_1", new(-25, -18)),
        }, new(-26, -14), tip: "tip_follow"),
        [nameof(KillFirstNPC)] = ground => ground.Lesson(new KillFirstNPC
        {
            heroTeacher = Cop(ground), amy = Amy(ground), npcToKill = ground.Guardian(Site.NearGift)
        }, Site.NearGift, tip: "tip_creature"),
        [nameof(TutorialHeroMeeting)] = ground => ground.Lesson(new TutorialHeroMeeting
        {
            heroTeacher = Cop(ground), amy = Amy(ground), heroOne = ground.Actor<TutorialHeroInfo>("butcher_skin_0", new(-8, -20)),
            heroTwo = ground.Actor<TutorialHeroInfo>("chimney_skin_0", new(-6, -18)),
            heroThree = ground.Actor<TutorialHeroInfo>("hipster_skin_0", new(-9, -5)), meetingPointOne = ground.Point(-13, -15),
            meetingPointTwo = ground.Point(-12, -13), endHeroPositionTwo = ground.Point(-2, -14),
            collisionDetector = ground.Ring(new(-4, -4))
        }, default, tip: "tip_follow"),
        [nameof(UseFountainTask)] = ground =>
        {
            ground.Fountain(new(-8.1f, 4.1f));
            ground.Lesson(new UseFountainTask
            {
                heroTeacher = Cop(ground), amy = Amy(ground), collisionDetector = ground.Ring(new(-8.1f, 4.1f), reach: 4)
            }, default, tip: "tip_fountain");
        },
        [nameof(MidLinePresentation)] = ground => ground.Lesson(new MidLinePresentation
        {
            heroTeacher = Cop(ground), amy = Amy(ground), enemyBuildings = [.. ground.Line, ground.Map.BaseB!]
        }, new(-3.8f, 0.4f)),
        [nameof(ByPlantFromShop)] = ground => ground.Lesson(new ByPlantFromShop
        {
            heroTeacher = Cop(ground), amy = Amy(ground), collisionDetector = ground.Ring(ahead)
        }, ahead, tip: "tip_welcome"),
        [nameof(HealingPlantTask)] = ground =>
            ground.Lesson(new HealingPlantTask { heroTeacher = Cop(ground), wantedPlant = PlantFactory.PlantType.Heal }, default, tip: "tip_plant"),
        [nameof(CrewPlant)] = ground =>
            ground.Lesson(new CrewPlant { languageKeys = ["BuyThePlant"], wantedPlant = PlantFactory.PlantType.Catapult, groundArrowPlant = ground.Ring(ahead) }, default, tip: "tip_plant"),
        [nameof(DestoyNextTowerWithPlant)] = ground => ground.Lesson(new DestoyNextTowerWithPlant
        {
            firstTower = (TowerV2)ground.Line[0], collisionDetector = ground.Ring(new(9, 7)), wantedPlant = PlantFactory.PlantType.CatapultRange
        }, default, tip: "tip_welcome"),
        [nameof(KillEnemyHero)] = ground => ground.Lesson(Ambush(ground, new KillEnemyHero()), middle, tip: "tip_ambush"),
        [nameof(GoKillHeroWithMInions)] = ground => ground.Lesson(Ambush(ground, new GoKillHeroWithMInions()), middle, tip: "tip_ambush"),
        [nameof(TrapActivationOnEnemy)] = ground => ground.Lesson(new TrapActivationOnEnemy
        {
            heroTeacher = Cop(ground), amy = Amy(ground), enemyHero = Jack(ground, new(-4, -4)), trap = ground.Point(-12, -12)
        }, default),
        [nameof(EnemyHeroIntroduction)] = ground =>
            ground.Lesson(new EnemyHeroIntroduction { heroTeacher = Cop(ground), amy = Amy(ground), _enemyHero = Jack(ground, middle), minion = ordinary }, default),
        [nameof(FirstHeroFight)] = ground =>
            ground.Lesson(new FirstHeroFight { enemyHero = Jack(ground, new(-6, -6)), powerUp = PowerUps.Box }, default, tip: "tip_ambush"),
        [nameof(MinionRevangePhaseFirst)] = ground => ground.Lesson(new MinionRevangePhaseFirst
        {
            heroTeacher = Cop(ground), amy = Amy(ground), _enemyHero = Jack(ground, new(-6, -6)), minion = ordinary
        }, default, tip: "tip_ambush"),
        [nameof(MinionRevangePhaseSecond)] = ground => ground.Lesson(new MinionRevangePhaseSecond
        {
            languageKeys = ["lesson_cake"], _enemyHero = Jack(ground, new(-6, -6))
        }, default, tip: "tip_cake"),
        [nameof(BotsInAction)] = ground => { ground.Guests(); ground.Lesson(new BotsInAction { languageKeys = ["lesson_friends"] }, default); },
        [nameof(OpenFight)] = ground => ground.Lesson(new OpenFight
        {
            languageKeys = ["lesson_alone"], _minionCreationEnemyTeam = ground.Theirs, _minionCreationMyTeam = ground.Ours, mainBase = ground.Map.BaseB!,
            Celebrate = VictoryShot.Take
        }, default),
        [nameof(MinionOrganizedFight)] = ground => ground.Lesson(new MinionOrganizedFight
        {
            _minionCreationEnemyTeam = ground.Theirs, _minionCreationMyTeam = ground.Ours, enemyTowers = ground.Line[0]
        }, default, tip: "tip_minions"),
        [nameof(IntroduceEnemyWave)] = ground => ground.Lesson(Wave(ground, Cop(ground), Amy(ground)), wave),
        [nameof(FightOnMidWithBothMinions)] = ground => ground.Lesson(new FightOnMidWithBothMinions
        {
            heroTeacher = Cop(ground), amy = Amy(ground), pointForTeacherToGo = ground.Point(-26, -26), _minionCreationEnemyTeam = ground.Theirs,
            _minionCreationMyTeam = ground.Ours, enemyTowers = ground.Line[0]
        }, default, tip: "tip_minions"),
        [nameof(GoAndFight)] = ground => ground.Lesson(new GoAndFight
        {
            heroTeacher = Cop(ground), amy = Amy(ground), pointForTeacherToGo = ground.Point(-26, -26), _minionCreationEnemyTeam = ground.Theirs,
            _minionCreationMyTeam = ground.Ours, mainBase = ground.Map.BaseB!, Celebrate = VictoryShot.Take
        }, default, tip: "tip_hall"),
        [nameof(TutorialTowerIntroduction)] = ground => ground.Lesson(new TutorialTowerIntroduction
        {
            languageKeys = ["lesson_tower"], _enemyTower = (TowerV2)ground.Line[0]
        }, default, tip: "tip_to_tower"),
        [nameof(TutorialFirstDeath)] = ground => ground.Lesson(new TutorialFirstDeath { languageKeys = ["lesson_fallen"] }, default),
        [nameof(DestroyFirstTower)] = ground =>
            ground.Lesson(new DestroyFirstTower { tower = (TowerV2)ground.Line[0] }, new(15.6f, 9.4f), "lesson_tower", "tip_tower", new(-12, -10)),
        [nameof(DestroyFirstTowerWithMinions)] = ground => ground.Lesson(new DestroyFirstTowerWithMinions
        {
            firstTower = (TowerV2)ground.Line[0], _minionCreationMyTeam = ground.Ours
        }, default, tip: "tip_tower"),
        [nameof(ContinuePushToNExtTower)] = ground => ground.Lesson(new ContinuePushToNExtTower(), default),
        [nameof(TutorialSpawnMidMinion)] = ground =>
        {
            ground.Ours.Transform.Position = new(-22, 0, -22); // the wave comes from behind the player, who may run ahead of it
            ground.Lesson(Push(ground, new TutorialSpawnMidMinion(), 0), default, tip: "tip_tower");
        },
        [nameof(TutorialPushTowerBase)] = ground =>
        {
            var sign = ground.LaneSign(45, from: alongLane);
            ground.Lesson(Push(ground, new TutorialPushTowerBase
            {
                _obstaclesDisable = [sign], obstacleActivation = TutorialTask.ObstacleActivation.OnEvent
            }, 0), default, tip: "tip_tower");
            sign.SetActive(true); // until he is there
        },
        [nameof(TutorialPushToInhibitor)] = ground =>
            ground.Lesson(Push(ground, new TutorialPushToInhibitor { languageKeys = ["lesson_next_towers"] }, 1), default, tip: "tip_tower"),
        [nameof(TutorialContinuePushing)] = ground => ground.Lesson(Push(ground, new TutorialContinuePushing(), 1), default),
        [nameof(TutorialInhibitor)] = ground =>
            ground.Lesson(Push(ground, new TutorialInhibitor { languageKeys = ["lesson_book"] }, 2), default, tip: "tip_book"),
        [nameof(TutorialDestroyInhibitorWithMinions)] = ground =>
            ground.Lesson(Push(ground, new TutorialDestroyInhibitorWithMinions(), 2), default, tip: "tip_book"),
        [nameof(LanePushAgainstEnemyMinions)] = ground => ground.Lesson(new LanePushAgainstEnemyMinions
        {
            languageKeys = ["lesson_minions"], _minionCreationMyTeam = ground.Ours, baseMy = ground.Map.BaseA!, enemyTowers = [.. ground.Line]
        }, default),
        [nameof(TutorialBaseIntroduction)] = ground => ground.Lesson(new TutorialBaseIntroduction
        {
            languageKeys = ["lesson_hall"], opponentBase = ground.Map.BaseB!, towers = [ground.Line[0], ground.Line[1]]
        }, default),
        [nameof(PushToTheEnd)] = ground => ground.Lesson(new PushToTheEnd { restOfMidLine = [.. ground.Line] }, default, tip: "tip_next_towers"),
        [nameof(TutorialBaseDestroy)] = ground => ground.Lesson(new TutorialBaseDestroy
        {
            _minionCreation = ground.Ours, opponentBase = ground.Map.BaseB!, Celebrate = VictoryShot.Take
        }, default, tip: "tip_hall"),
    };

    /// <summary>Lessons of the town, each for the account of this machine.</summary>
    static readonly Dictionary<string, Func<TutorialTask>> town = new()
    {
        [nameof(TutorialCardsWelcome)] = () => new TutorialCardsWelcome(),
        [nameof(TutorialAnimationShowCards)] = () => new TutorialAnimationShowCards(),
        [nameof(FirstItemEquip)] = () => new FirstItemEquip(),
        [nameof(FirstItemUpgrade)] = () => new FirstItemUpgrade(),
        [nameof(SecondItemEquip)] = () => new SecondItemEquip(),
        [nameof(BuildingUpgradeTask)] = () => new BuildingUpgradeTask(),
        [nameof(TimeSaverBuildingUpgrade)] = () => new TimeSaverBuildingUpgrade(),
        [nameof(ClaimAchievement)] = () => new ClaimAchievement(),
        [nameof(StartFirstGame)] = () => new StartFirstGame(),
        [nameof(TrainingFirstGame)] = () => new TrainingFirstGame(),
        [nameof(TrainingLevelOne)] = () => new TrainingLevelOne(),
        [nameof(TrainingLevelTwo)] = () => new TrainingLevelTwo(),
        [nameof(TrainingLevelThree)] = () => new TrainingLevelThree(),
        [nameof(FirstPlayModeTask)] = () => new FirstPlayModeTask(),
    };

    public static IEnumerable<string> Names => all.Keys;
    public static IEnumerable<string> TownNames => town.Keys;

    public static string SceneOf(string lesson) => prefix + lesson;

    public static void Register()
    {
        Scenes.Register(Menu, () => new Canvas("lessons").Put(new LessonMenu()));
        foreach (var (name, stage) in all)
            Scenes.Register(SceneOf(name), () =>
            {
                var ground = new LessonGround(name, start: new(-16, 0, -16), ourWaves: new(-8, 0, -8), theirWaves: new(9, 0, 9),
                    byAir: name == nameof(TutorialWelcomeWithGliderTask));
                stage(ground);
                ground.Begin(level: 0, next: Menu);
            });
    }

    /// <summary>The town asks who the player is, gives this lesson alone, and comes back here.</summary>
    public static void GiveInTown(string name)
    {
        TutorialMainController.Alone = (town[name](), () => Scenes.Load(Menu));
        Scenes.Load(AccountUserLoginData.IfAny is { inicalized: true } ? WayToMatch.Square : Start.Name);
    }

    static TutorialHeroInfoTeacher Cop(LessonGround ground) => ground.Actor<TutorialHeroInfoTeacher>("cop_skin_0", new(-14, -12.5f));
    static TutorialHeroInfoFollower Amy(LessonGround ground) => ground.Actor<TutorialHeroInfoFollower>("amy_skin_0", new(-17.5f, -11.5f));
    static TutorialHeroInfoTeacher Jack(LessonGround ground, Vector2 place) =>
        ground.Actor<TutorialHeroInfoTeacher>("invalidos_skin_0", place, GameVars.GameTeam.TeamB);

    static T Ambush<T>(LessonGround ground, T lesson) where T : KillEnemyHero
    {
        lesson.heroTeacher = Cop(ground);
        lesson.amy = Amy(ground);
        lesson.enemyHero = Jack(ground, middle);
        (lesson.colliderDetection, lesson.powerUp, lesson.minionForTutorial) = (ground.Ring(middle, reach: 6), PowerUps.Box, ordinary);
        return lesson;
    }

    static IntroduceEnemyWave Wave(LessonGround ground, TutorialHeroInfoTeacher cop, TutorialHeroInfoTeacher amy) => new()
    {
        heroTeacher = cop, amy = amy, _minionCreationEnemyTeam = ground.Theirs, baseEnemy = ground.Map.BaseB!, enemyTowers = [.. ground.Line]
    };

    static T Push<T>(LessonGround ground, T lesson, int building) where T : PushTask
    {
        ground.Fell(building);
        (lesson._minionCreation, lesson.towerForAttack) = (ground.Ours, ground.Line[building]);
        return lesson;
    }
}
