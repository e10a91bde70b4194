using System.Collections.Concurrent;
using System.Globalization;
using System.Runtime.InteropServices;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>What is typed into the window of a room: nothing but Enter begins the match, "twitchEvent 2" lets happen what an audience may wish.</summary>
sealed partial class RoomConsole
{
    const string wish = "twitchEvent";

    readonly ConcurrentQueue<string> lines = new();

    public RoomConsole() => new Thread(Listen) { IsBackground = true }.Start();

    void Listen()
    {
        try
        {
            while (Next() is { } line)
                lines.Enqueue(line.Trim());
        }
        catch (IOException)
        {
            Console.SetOut(TextWriter.Null); // the terminal has been closed, and the match goes on
        }
    }

    /// <summary>A terminal stops whoever reads from it in the background, and the match with him.</summary>
    static string? Next()
    {
        while (!OperatingSystem.IsWindows() && TerminalGroup(0) is > 0 and var front && front != OwnGroup())
            Thread.Sleep(1000);
        return Console.ReadLine();
    }

    public void Obey(MatchRoom room)
    {
        while (lines.TryDequeue(out var line))
            if (line == "" && !room.IsClosed)
                room.onButtonStartGame();
            else if (line.Split(' ') is [var word, .. var rest] && word.Equals(wish, StringComparison.OrdinalIgnoreCase))
                Fire(int.TryParse(rest.FirstOrDefault(), CultureInfo.InvariantCulture, out var number) ? number : 0);
    }

    static void Fire(int number)
    {
        TwitchControllerManager.instance?.ActivateControllerFromList(number);
        Console.WriteLine($"Twitch event fired {number}");
    }

    [LibraryImport("libc", EntryPoint = "tcgetpgrp")]
    private static partial int TerminalGroup(int file);
    [LibraryImport("libc", EntryPoint = "getpgrp")]
    private static partial int OwnGroup();
}
