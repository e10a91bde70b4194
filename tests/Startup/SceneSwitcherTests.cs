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
}
