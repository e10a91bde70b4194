using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The mayor and the bomb: the ordinary match with all ten heroes, and somebody who explains what is new in it.</summary>
public static class LevelThree
{
    public const string Name = "TutorialRodeva 3";

    /// <summary>There is the score, and who has fallen.</summary>
    const float belowNews = 146;

    public static void Register()
    {
        Scenes.Register(Name, Build);
        Scenes.Register("level_3", () =>
        {
            Build();
            new SceneObject("pupil").Add<Pupil>();
        });
    }

    static void Build()
    {
        new SceneObject("terms").Add<MatchTerms>().Set(nameof(GameVars.gameMode), GameModeType.training).Set(nameof(GameVars.spectateMode), false);
        LocalMatch.Begin(GameVars.TypeOfHero.grandma);
        LocalMatch.FillWithBots();
        Arena3Lanes.Build();
        World.FindObject("options")!.Get<testArenaVars>()!.wGlider = false;
        var manager = World.FindObject("match")!.Get<GameManager>()!;
        manager.OnGameFinished -= WayToMatch.AfterMatch;
        var bombers = World.FindObject("arena")!.Get<ArenaMap>()!.detonationManager!;
        bombers.FirstAfter = null;
        new SceneObject("way ahead").Add<LookAtArrow>();
        LessonGround.Mayor(new SceneObject("lessons"));
        LessonGround.Overlay().TipsFromEdge = belowNews;

        var place = manager.spawnPositionsA[0].Position;
        var lesson = new SceneObject("welcome");
        lesson.SetActive(false);
        manager.Object.Add(new TutorialTaskManager
        {
            gameManager = manager, tutorialLevel = 3, classicTutorial = false, _tutorialTasks =
            [
                lesson.Add(new TutoriaWelcome4Level3
                {
                    missionLanguageKey = "tip_hall", mayorStands = place + Vector3.Normalize(-place with { Y = 0 }) * 3.4f, detonationManager = bombers,
                    infoPointBomber1 = Info(), infoPointBomber2 = Info(), Celebrate = VictoryShot.Take,
                }),
            ],
        });
    }

    static InfoPoint Info() => new SceneObject("info").Add(new InfoPoint { key = "lesson_moles" });
}
