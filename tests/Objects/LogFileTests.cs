/*
 * Checks that LoggerManager keeps one file through a change of name, and that logging goes on when
 * neither the terminal nor the log folder can be written to.
 */
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public sealed class LogFileTests : InWorld
{
    [Fact]
    public void The_servers_log_goes_on_under_the_name_of_its_battle()
    {
        var log = new LoggerManager();
        log.ChangePath("_too early");
        log.HandleLog("it begins", "nobody asks", LogKind.Info);
        log.ChangePath("_42/../../x");
        log.HandleLog("it breaks", "in line 7", LogKind.Error);

        var file = Assert.Single(Directory.GetFiles(Files.Logs));
        // Slashes and dots are dropped from the name, so "_42/../../x" becomes "_42x" and can't
        // lead out of the folder. Only one file exists, so the earlier line has moved along with
        // it.
        Assert.EndsWith("_42x", file);
        var text = File.ReadAllText(file);
        Assert.Contains("Log: it begins", text);
        // The stack is written for an error but not for plain information.
        Assert.Contains("Error: it breaks\nin line 7", text.ReplaceLineEndings("\n"));
        Assert.DoesNotContain("nobody asks", text);
    }

    /// <summary>Rooms and services outlive the terminal that has started them.</summary>
    [Fact]
    public void Neither_a_closed_terminal_nor_a_folder_that_takes_no_log_ends_a_match()
    {
        Log.Output = new ClosedTerminal();
        List<string> heard = [];
        Log.Written += (message, _, _) => heard.Add(message);
        Directory.CreateDirectory(Files.Folder);
        // A file now stands where the folder should be, so no log can be created inside it.
        File.WriteAllText(Files.Logs, "no folder");
        new LoggerManager().RegisterLogCallback();
        Log.Info("it goes on");
        Assert.Equal("it goes on", heard[^1]);
    }

    sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException();
    }
}
