using Ruckus.App;
using Ruckus.Engine;

namespace Ruckus.Tests;

public class PlayerFolderTests : InWorld
{
    [Fact]
    public void A_second_window_on_a_machine_is_a_second_player()
    {
        var first = Files.Folder;
        PlayerFolder.Take();
        Assert.Equal(first, Files.Folder);
        PlayerFolder.Take();
        Assert.Equal($"{first} 2", Files.Folder);
    }
}
