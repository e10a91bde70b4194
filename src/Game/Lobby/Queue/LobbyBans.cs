using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Keeps those from competitive matches who leave them, or don't come, and lets others go before who has let a match go lately.</summary>
public sealed class LobbyBans : LobbyPart
{
    const int longest = 3600;
    const double memory = 3600;

    readonly RateLimits<int> misses = new(1, memory), spoilers = new(1, memory);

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

    /// <summary>The player hasn't come when a match was found. The second time within an hour he is banned.</summary>
    public void Miss(int player)
    {
        if (misses.Allows(player))
            return;
        misses.Forget(player);
        Ban(player);
    }

    /// <summary>The queue has found him a match, and he has turned back, or hasn't come.</summary>
    public void Spoil(int player)
    {
        spoilers.Forget(player); // the hour begins anew
        spoilers.Allows(player);
    }

    public bool HasSpoiled(LobbyPlayer player) => !spoilers.WouldAllow(player.Id);
}
