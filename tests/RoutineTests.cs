using Ruckus.Engine;

namespace Ruckus.Tests;

public class RoutineTests : InWorld
{
    sealed class Host : Component;

    [Fact]
    public void Chains_of_short_waits_do_not_drift()
    {
        var steps = -1;
        new SceneObject("host").Add<Host>().Run(Chain());
        World.Run(3);
        Assert.Equal(60, steps);

        IEnumerator<Wait> Chain()
        {
            for (var i = 0; i < 40; i++)
                yield return Wait.Seconds(0.05f);
            steps = Clock.Steps;
        }
    }
}
