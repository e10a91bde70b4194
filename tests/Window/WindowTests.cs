using System.Diagnostics;
using Ruckus.App;
using Ruckus.Engine;

namespace Ruckus.Tests;

public class WindowTests : InWorld
{
    /// <summary>In a process of its own, as a window belongs to the first thread. Without a display it brings one along.</summary>
    [Theory]
    [InlineData("gallery", "Figures")]
    [InlineData("balance", "")]
    [InlineData("gallery", "Game over_UI,1,share", "Cache/shared img.png")]
    public async Task The_program_opens_a_window_and_draws(string scene, string pressed, string kept = "picture.png")
    {
        var (picture, end) = (Files.PathOf("picture.png"), TestContext.Current.CancellationToken);
        Directory.CreateDirectory(Files.Folder);
        using var program = Start(["--scene", scene, "--do", pressed, "--shot", picture, "--after", "0.2"]);
        var (told, complained) = (program.StandardOutput.ReadToEndAsync(end), program.StandardError.ReadToEndAsync(end));
        await program.WaitForExitAsync(end);
        var said = await told + await complained;
        Assert.True(program.ExitCode == 0, said);
        Assert.DoesNotMatch("(?i)(warning|error|exception):", said);

        // One colour all over fits into much less.
        Assert.True(new FileInfo(Files.PathOf(kept)).Length > 100_000);
    }

    [Fact]
    public async Task Where_no_window_can_open_the_player_reads_why()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems always have a display.");
        var end = TestContext.Current.CancellationToken;
        using var program = Start(["--scene", "gallery"], display: ":199");
        var (_, complained) = (program.StandardOutput.ReadToEndAsync(end), program.StandardError.ReadToEndAsync(end));
        await program.WaitForExitAsync(end);
        Assert.Equal(1, program.ExitCode);
        Assert.Contains("OpenGL 3.3", await complained);
    }

    /// <summary>With the test's data folder: the player's own is none of its business.</summary>
    static Process Start(string[] arguments, string? display = null) => OwnProgram.Start(arguments, start =>
    {
        start.RedirectStandardOutput = start.RedirectStandardError = true;
        start.Environment["RUCKUS_DATA"] = Files.Folder;
        if (display is not null)
            start.Environment["DISPLAY"] = display;
    });
}
