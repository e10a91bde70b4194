using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public sealed class LogFileTests : InWorld
{
    readonly string folder = Files.Folder;

    // The logs lie beside the data folder, unless the environment has chosen it.
    public LogFileTests() => Files.Folder = Path.Join(folder, "Data");

    public override void Dispose()
    {
        Files.Folder = folder;
        base.Dispose();
    }

    [Fact]
    public void The_servers_log_goes_on_under_the_name_of_its_battle()
    {
        var log = new LoggerManager();
        log.ChangePath("_too early");
        log.HandleLog("it begins", "nobody asks", LogKind.Info);
        log.ChangePath("_42/../../x");
        log.HandleLog("it breaks", "in line 7", LogKind.Error);

        var file = Assert.Single(Directory.GetFiles(Files.Logs));
        Assert.EndsWith("_42x", file);
        var text = File.ReadAllText(file);
        Assert.Contains("Log: it begins", text);
        Assert.Contains("Error: it breaks\nin line 7", text.ReplaceLineEndings("\n"));
        Assert.DoesNotContain("nobody asks", text);
    }
}
