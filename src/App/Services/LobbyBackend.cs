using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.App;

/// <summary>
/// What the lobby asks, answered by the accounts of the same process. Their
/// work is done aside: a store that writes must not hold up the lobby.
/// </summary>
sealed class LobbyBackend(Backend backend) : IBackend
{
    public string Version => backend.Version;
    public DateTime Now => backend.Now;
    public string Bundle => backend.Bundle;
    public string Passives => backend.Passives;
    public string Configuration(string host) => backend.Configuration(host);

    public event Action<int, int>? FriendAsked { add => backend.FriendAsked += value; remove => backend.FriendAsked -= value; }
    public event Action<int, int>? FriendRemoved { add => backend.FriendRemoved += value; remove => backend.FriendRemoved -= value; }
    public event Action<int>? Deleted { add => backend.Deleted += value; remove => backend.Deleted -= value; }

    public Task<int> PlayerOf(string token) => Task.Run(() => backend.PlayerOf(token));
    public Task<LobbyAccount?> Account(int player) =>
        Task.Run(async () => await backend.Account(player) is { IsMissing: false } record ? Records.Read<LobbyAccount>(record) : null);
    public Task HasSeenRecord(int player) => Task.Run(() => backend.HasSeenRecord(player));
    public Task Ban(int player, int seconds) => Task.Run(() => backend.Ban(player, seconds));
    public Task UseLeagueEntry(int player) => Task.Run(() => backend.UseLeagueEntry(player));
    public Task<int> Settle(int player, string request, bool accepts) => Task.Run(() => backend.Settle(player, request, accepts));

    public Task<string> KeepMatch(LobbyMatch match)
    {
        var record = Records.Write(match); // as it stands now
        return Task.Run(() => backend.KeepMatch(record));
    }

    public Task<LobbyMatch[]> OpenMatches() => Task.Run(async () => (await backend.OpenMatches()).Select(Records.Read<LobbyMatch>).ToArray());
    public Task CloseMatch(string instance, bool isLost) => Task.Run(() => backend.CloseMatch(instance, isLost));

    public Task<string> ClaimDeck(string players) => Task.Run(() => backend.ClaimDeck(players));
    public Task<bool> AddCards(string playerCards) => Task.Run(() => backend.AddCards(playerCards));
}
