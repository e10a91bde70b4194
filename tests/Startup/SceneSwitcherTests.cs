using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public sealed class SceneSwitcherTests : InWorld
{
    [Fact]
    public void A_wrong_name_is_told_at_once_and_holds_up_nobody()
    {
        Scenes.Register("somewhere", () => { });
        Assert.Throws<ArgumentException>(() => SceneSwitcher.Instance!.SwitchScene("nowhere"));
        SceneSwitcher.Instance!.SwitchScene("somewhere");
        World.Run(0.2);
        Assert.Equal("somewhere", Scenes.Current);
    }

    [Fact]
    public void Who_is_called_home_five_times_arrives_and_stays()
    {
        var arrivals = 0;
        Scenes.Register("home", () => arrivals++);
        for (var calls = 0; calls < 5; calls++)
            SceneSwitcher.Instance!.SwitchScene("home");
        World.Run(1);
        Assert.Equal(2, arrivals); // he was on his way already when the others came
    }
}
