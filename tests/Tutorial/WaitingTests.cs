using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>A lesson is the player's: as long as he stands there, nobody else finishes it for him.</summary>
public class WaitingTests : InWorld
{
    const int lessonsOfOne = 11, lessonsOfTwo = 18;

    static readonly Type[] films =
        [typeof(TutorialFightWithSPWellDone), typeof(TutorialWelcome4Level2), typeof(MidLinePresentation), typeof(IntroduceEnemyWave), typeof(PowerUpUsedSuccesfully)];

    static TutorialTaskManager Lessons => TutorialTaskManager.Instance!;

    static Pupil Begin(string level)
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        LevelOne.Register();
        LevelTwo.Register();
        LevelThree.Register();
        Scenes.Load(level);
        World.Run(1);
        return World.Find<Pupil>()!;
    }

    public static TheoryData<string, int> All
    {
        get
        {
            TheoryData<string, int> all = [];
            foreach (var (level, lessons) in new[] { ("level_1", lessonsOfOne), ("level_2", lessonsOfTwo) })
                for (var lesson = 0; lesson < lessons; lesson++)
                    all.Add(level, lesson);
            return all;
        }
    }

    [Theory, MemberData(nameof(All))]
    public void Nobody_finishes_it_for_him(string level, int number)
    {
        const int idle = 150;
        var pupil = Begin(level);
        var lesson = Lessons._tutorialTasks[number];
        for (var step = 0; step < 45000 && Lessons.Current != lesson; step++)
            World.Run(0.02f);
        Assert.Equal(lesson, Lessons.Current);
        pupil.IsOn = false;
        var hero = GameManager.Instance!.playerHeroInfo!;
        hero.ResetAllTargetSetup();
        hero.moveToPosition(hero.meshTransform.Position);
        for (var second = 0; second < idle && Lessons.Current == lesson; second++)
        {
            if (UITutorialControl.instance!.IsReading)
                UITutorialControl.instance.PressAnywhere();
            World.Run(1);
        }
        Assert.Equal(films.Contains(lesson.GetType()), Lessons.Current != lesson);
    }

    [Fact]
    public void Whoever_has_missed_gets_another_box_and_aims_anew()
    {
        var pupil = Begin("level_1");
        var hero = GameManager.Instance!.playerHeroInfo!;
        Until(() => Lessons.Current is UsePowerUpFromFight && HasPowerUp());
        pupil.IsOn = false;
        for (var box = 1; box <= 2; box++)
        {
            World.Run(1);
            GameManager.Instance.weaponActivate(ObjectActor.PowerUpSlot);
            World.Run(1);
            Assert.True(HasPowerUp()); // it waits for a place
            hero.AttackActorOnGround(hero.meshTransform.Position + new Vector3(-6, 0, -6));
            Until(() => !HasPowerUp());
            Until(() =>
            {
                if (LookAtArrow.Instance!.transformTarget is { } way)
                    hero.moveToPosition(way.Position);
                return HasPowerUp();
            });
        }

        bool HasPowerUp() => hero.weapons[ObjectActor.PowerUpSlot].OrNull() is not null;

        static void Until(Func<bool> holds)
        {
            for (var step = 0; step < 600 && !holds(); step++)
                World.Run(0.1f);
            Assert.True(holds());
        }
    }

    /// <summary>The bomb comes in a player's very first match too, and he is the first to have one, however long he waits.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_first_bomb_is_his(bool plays)
    {
        AccountUserLoginData.Instance.Record.totalGames = 0;
        var pupil = Begin("level_3");
        World.Run(12);
        pupil.IsOn = plays;
        var hero = GameManager.Instance!.playerHeroInfo!;
        hero.moveToPosition(hero.meshTransform.Position);
        var (mine, other) = ArenaMap.Singleton!.detonationManager!.GetBombers();
        var carried = false;
        for (var second = 0; second < 120 && (second < 5 || !mine.Activator.IsActivated); second++)
        {
            World.Run(1);
            carried |= mine.Activator.IsPickedUp;
            Assert.True(mine.Activator.Info is null || mine.Activator.Info == hero);
        }
        Assert.Equal((plays, plays), (carried, mine.Activator.IsActivated));
        Assert.True(plays || !mine.Info.dead && !other.Info.dead);
    }
}
