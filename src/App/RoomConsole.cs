using System.Collections.Concurrent;
using System.Globalization;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>What is typed into the window of a room: nothing but Enter begins the match, "twitchEvent 2" lets happen what an audience may wish.</summary>
sealed class RoomConsole
{
    const string wish = "twitchEvent";

    readonly ConcurrentQueue<string> lines = new();

    public RoomConsole() => new Thread(() =>
    {
        while (Console.ReadLine() is { } line)
            lines.Enqueue(line.Trim());
    }) { IsBackground = true }.Start();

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
}
