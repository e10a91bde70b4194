using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Keeps those from competitive matches who leave them, or don't come, and lets others go before who spoils what the queue finds.</summary>
public sealed class LobbyBans : LobbyPart
{
    const int longest = 3600;
    const double memory = 3600;

    /// <summary>Seconds for which somebody is chosen last after the first match that he has let go.</summary>
    const int toBeLast = 30;

    readonly RateLimits<int> misses = new(1, memory);
    readonly Dictionary<int, (int Times, double Until)> spoilers = [];

    [Message(Sender.Anyone)]
    void GetRemainigBanTime(int id, LinkPeer from) => Lobby.For(from, player =>
        Lobby.Ask(Lobby.Backend.Account(player.Id), account => from.SetRemainigBanTime(account?.banSeconds ?? 0)));

    /// <summary>Each further time within a day is as much longer.</summary>
    internal static int For(int first, int earlier) => Math.Min(longest, first * (earlier + 1));

    public void Ban(int player) => Lobby.Ask(Lobby.Backend.Account(player), account =>
    {
        if (account is null)
            return;
        var seconds = For(Lobby.Rules.ban_time, account.bansToday);
        Lobby.Tell(Lobby.Backend.Ban(player, seconds));
        Lobby.Find(player)?.Peer?.SetRemainigBanTime(seconds);
    });

    /// <summary>The player hasn't answered when a match was found. The second time within an hour he is banned.</summary>
    public void Miss(int player)
    {
        if (misses.Allows(player))
            return;
        misses.Forget(player);
        Ban(player);
    }

    /// <summary>The queue has found him a match, and he has said no, or hasn't come. Others might have met each other there.</summary>
    public void Spoil(int player)
    {
        foreach (var (old, last) in spoilers)
            if (Clock.Now - last.Until > memory)
                spoilers.Remove(old);
        var times = spoilers.GetValueOrDefault(player).Times;
        spoilers[player] = (times + 1, Clock.Now + For(toBeLast, times));
    }

    /// <summary>Until then he is chosen last.</summary>
    public double LastUntil(LobbyPlayer player) => spoilers.GetValueOrDefault(player.Id).Until;
}
