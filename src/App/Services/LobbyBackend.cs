using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.App;

/// <summary>What the lobby asks, answered by the accounts of the same process.</summary>
sealed class LobbyBackend(Backend backend) : IBackend
{
    public string Version => backend.Version;
    public DateTime Now => backend.Now;
    public string Bundle => backend.Bundle;
    public string Passives => backend.Passives;
    public string Configuration(string host) => backend.Configuration(host);

    public Task<int> PlayerOf(string token) => backend.PlayerOf(token);
    public async Task<LobbyAccount?> Account(int player) => await backend.Account(player) is { IsMissing: false } record ? Records.Read<LobbyAccount>(record) : null;
    public Task HasSeenRecord(int player) => backend.HasSeenRecord(player);
    public Task Ban(int player, int seconds) => backend.Ban(player, seconds);
    public Task<int> Settle(int player, string request, bool accepts) => backend.Settle(player, request, accepts);

    public Task<string> KeepMatch(LobbyMatch match) => backend.KeepMatch(Records.Write(match));
    public async Task<LobbyMatch[]> OpenMatches() => [.. (await backend.OpenMatches()).Select(Records.Read<LobbyMatch>)];
    public Task CloseMatch(string instance, bool isLost) => backend.CloseMatch(instance, isLost);

    public Task<string> ClaimDeck(string players) => backend.ClaimDeck(players);
    public Task<bool> AddCards(string playerCards) => backend.AddCards(playerCards);
}
