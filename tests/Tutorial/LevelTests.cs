using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class LevelTests : InWorld
{
    static TutorialTaskManager Lessons => TutorialTaskManager.Instance!;

    /// <summary>A pupil who does what he is told, and the seconds that each lesson has taken him.</summary>
    static IReadOnlyDictionary<Type, double> Play(string level, int seconds)
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        LevelOne.Register();
        LevelTwo.Register();
        Scenes.Load(level);
        World.Run(1);
        var pupil = World.Find<Pupil>()!;
        for (var second = 0; second < seconds && Lessons.Current is not null; second++)
            World.Run(1);
        Assert.True(Lessons.Current is null, $"{Lessons.Current} in {string.Join(", ", pupil.Lasted.Select(one => $"{one.Key.Name} {one.Value:0}"))}");
        Assert.True(UITutorialControl.instance!.Completed.IsActive);
        return pupil.Lasted;
    }

    [Fact]
    public void The_first_level_takes_less_than_four_minutes() => Assert.Equal(11, Play("level_1", 240).Count);

    [Fact]
    public void The_second_level_can_be_finished() => Assert.Equal(16, Play("level_2", 600).Count);
}
