using System.Collections.Concurrent;
using System.Globalization;
using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>What is typed into the window of a room: nothing but Enter begins the match, "twitchEvent 2" lets happen what an audience may wish.</summary>
sealed partial class RoomConsole
{
    const string wish = "twitchEvent";

    readonly ConcurrentQueue<string> lines = new();

    /// <summary>The system's own reader would write once more what a terminal has shown already.</summary>
    readonly TextReader typed = OperatingSystem.IsWindows() ? Console.In : new StreamReader(new FileStream(new SafeFileHandle(0, ownsHandle: false), FileAccess.Read, 0));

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

    /// <summary>A terminal stops whoever waits for its lines in the background, and the match with him. So each is read when it is there.</summary>
    string? Next()
    {
        var asked = new Asked { Events = 1 };
        while (!OperatingSystem.IsWindows() && TerminalGroup(0) is > 0 and var front && (front != OwnGroup() || Poll(ref asked, 1, 0) < 1))
            Thread.Sleep(200);
        return typed.ReadLine();
    }

    public void Obey(MatchRoom room)
    {
        while (lines.TryDequeue(out var line))
            if (line == "" && !room.IsClosed && MatchRoom.number_of_players_connected == 0)
                Console.WriteLine("Nobody has come yet.");
            else if (line == "" && !room.IsClosed)
                room.onButtonStartGame();
            else if (line.Split(' ') is [var word, .. var rest] && word.Equals(wish, StringComparison.OrdinalIgnoreCase))
                Fire(int.TryParse(rest.FirstOrDefault(), CultureInfo.InvariantCulture, out var number) ? number : 0);
    }

    static void Fire(int number)
    {
        TwitchControllerManager.instance?.ActivateControllerFromList(number);
        Console.WriteLine($"Twitch event fired {number}");
    }

    struct Asked
    {
        internal int File;
        internal short Events, Answer;
    }

    [LibraryImport("libc", EntryPoint = "poll")]
    private static partial int Poll(ref Asked files, nuint count, int milliseconds);
    [LibraryImport("libc", EntryPoint = "tcgetpgrp")]
    private static partial int TerminalGroup(int file);
    [LibraryImport("libc", EntryPoint = "getpgrp")]
    private static partial int OwnGroup();
}
