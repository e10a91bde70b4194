using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Who speaks next to everybody. No more is said than can be read: when many want to speak at once, they take turns, first those from where
/// least has been said of late, and of these who has spoken least, and played most. So however many shout, others are heard.
/// </summary>
sealed class Speakers
{
    /// <summary>Seconds between two lines, for which somebody waits, and for which it counts that he has spoken.</summary>
    const double pause = 0.5, patience = 8, memory = 60;

    internal readonly record struct Speaker(LobbyPlayer Player, string Line, double At);

    readonly List<Speaker> waiting = [];
    readonly Queue<Speaker> heard = [];
    double nextAt;

    /// <returns>False while an earlier line of his still waits.</returns>
    internal bool Add(LobbyPlayer player, string line)
    {
        if (waiting.Exists(one => one.Player == player))
            return false;
        waiting.Add(new(player, line, Clock.Now));
        return true;
    }

    internal bool TryTake(out Speaker next)
    {
        while (heard.TryPeek(out var first) && Clock.Now - first.At > memory)
            heard.Dequeue();
        next = default;
        if (waiting.Count == 0 || Clock.Now < nextAt)
            return false;
        var (places, people) = (heard.CountBy(one => one.Player.Place).ToDictionary(), heard.CountBy(one => one.Player).ToDictionary());
        next = waiting.MinBy(one => (places.GetValueOrDefault(one.Player.Place), people.GetValueOrDefault(one.Player), -one.Player.Account.arena_games, one.At));
        waiting.Remove(next);
        heard.Enqueue(next);
        nextAt = Clock.Now + pause;
        return true;
    }

    /// <summary>Those who have waited in vain.</summary>
    internal IEnumerable<LobbyPlayer> TakeUnheard()
    {
        var unheard = waiting.FindAll(one => Clock.Now - one.At > patience);
        waiting.RemoveAll(unheard.Contains);
        return unheard.Select(one => one.Player);
    }
}
