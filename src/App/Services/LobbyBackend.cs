using System.Collections.Concurrent;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.App;

/// <summary>
/// What the lobby asks, answered by the accounts of the same process. Their
/// work is done aside: a store that writes must not hold up the lobby.
/// </summary>
public sealed class LobbyBackend : IBackend
{
    readonly Backend backend;
    readonly ConcurrentQueue<BackendHint> hints = [];

    public LobbyBackend(Backend backend)
    {
        this.backend = backend;
        backend.Told += (player, hint) => hints.Enqueue(new(player, Enum.Parse<BackendHint.About>($"{hint}")));
    }

    public bool Hear(out BackendHint hint) => hints.TryDequeue(out hint);

    public string Version => backend.Version;
    public DateTime Now => backend.Now;
    public bool IsOpen => backend.IsOpen;
    public string Bundle => backend.Bundle;
    public string Passives => backend.Passives;
    public string Configuration(string host) => backend.Configuration(host);

    public Task<int> PlayerOf(string token) => Task.Run(() => backend.PlayerOf(token));
    public Task<LobbyAccount?> Account(int player) =>
        Task.Run(async () => await backend.Account(player) is { IsMissing: false } record ? Records.Read<LobbyAccount>(record) : null);
    public Task HasLeft(int player) => Task.Run(() => backend.HasLeft(player));
    public Task Ban(int player, int seconds) => Task.Run(() => backend.Ban(player, seconds));
    public Task UseLeagueEntry(int player) => Task.Run(() => backend.UseLeagueEntry(player));
    public Task<int> Settle(int player, string request, bool accepts) => Task.Run(() => backend.Settle(player, request, accepts));

    public Task AskClan(int player, string clan) => Task.Run(() => backend.AskClan(player, clan));
    public Task LeaveClan(int player, int member) => Task.Run(() => backend.LeaveClan(player, member));
    public Task SayInClan(int player, string line) => Task.Run(() => backend.SayInClan(player, line));

    public bool MayBeCalled(string typed, out string name, out string refusal) => backend.MayBeCalled(typed, out name, out refusal);

    public Task<string> KeepMatch(LobbyMatch match)
    {
        var record = Records.Write(match); // as it stands now
        return Task.Run(() => backend.KeepMatch(record));
    }

    public Task<LobbyMatch[]> OpenMatches() => Task.Run(async () => (await backend.OpenMatches()).Select(Records.Read<LobbyMatch>).ToArray());
    public Task CloseMatch(string instance, bool isLost) => Task.Run(() => backend.CloseMatch(instance, isLost));

    public Task KeepCup(Cup? cup)
    {
        var record = cup is null ? null : Records.Write(cup); // as it stands now
        return Task.Run(() => backend.KeepCup(record));
    }

    public Task<Cup?> OpenCup() =>
        Task.Run(async () => await backend.OpenCup() is { } record ? Records.Read<Cup>(record) : null);
    public Task SettleCup(string id, int result, int[] team) => Task.Run(() => backend.SettleCup(id, result, team));

    public Task<string> ClaimDeck(string players) => Task.Run(() => backend.ClaimDeck(players));
    public Task<bool> AddCards(string playerCards) => Task.Run(() => backend.AddCards(playerCards));
}
