using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class LevelTests : InWorld
{
    static TutorialTaskManager Lessons => TutorialTaskManager.Instance!;

    static void Begin()
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        LevelOne.Register();
        Scenes.Load("level_1");
        World.Run(1);
    }

    [Fact]
    public void Who_does_what_he_is_told_finishes_the_first_level_in_four_minutes()
    {
        Begin();
        var pupil = World.Find<Pupil>()!;
        for (var second = 0; second < 240 && Lessons.Current is not null; second++)
            World.Run(1);
        Assert.True(Lessons.Current is null, $"{Lessons.Current} in {string.Join(", ", pupil.Lasted.Select(one => $"{one.Key.Name} {one.Value:0}"))}");
        Assert.Equal(11, pupil.Lasted.Count);
        Assert.True(UITutorialControl.instance!.Completed.IsActive);
    }
}
