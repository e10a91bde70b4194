using System.Collections.Concurrent;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.App;

/// <summary>
/// What the lobby asks, answered by the accounts of the same process. Their work is done aside, for a store that writes must not
/// hold up the lobby, and in turn: nobody makes others wait by asking it much.
/// </summary>
public sealed class LobbyBackend : IBackend
{
    readonly Backend backend;
    readonly ConcurrentQueue<BackendHint> hints = [];

    public LobbyBackend(Backend backend)
    {
        this.backend = backend;
        backend.Told += (player, hint, from) => hints.Enqueue(new(player, hint, from));
    }

    public Func<string> Asker { private get; set; } = () => "";

    Task<T> Work<T>(Func<Task<T>> work)
    {
        var who = Asker();
        return Task.Run(() => backend.InTurn($"lobby {who}", work));
    }

    Task Work(Func<Task> work) => Work(async () =>
    {
        await work();
        return true;
    });

    public bool Hear(out BackendHint hint) => hints.TryDequeue(out hint);

    public string Version => backend.Version;
    public DateTime Now => backend.Now;
    public bool IsOpen => backend.IsOpen;
    public string Bundle => backend.Bundle;
    public string Passives => backend.Passives;
    public string Configuration(string host) => backend.Configuration(host);

    public Task<int> PlayerOf(string token) => Work(() => backend.PlayerOf(token));
    public Task<LobbyAccount?> Account(int player) =>
        Work(() => backend.Account(player));
    public Task HasLeft(int player) => Work(() => backend.HasLeft(player));
    public Task Ban(int player, int seconds) => Work(() => backend.Ban(player, seconds));
    public Task UseLeagueEntry(int player) => Work(() => backend.UseLeagueEntry(player));
    public Task<int> Settle(int player, string request, bool accepts) => Work(() => backend.Settle(player, request, accepts));

    public Task AskClan(int player, string clan) => Work(() => backend.AskClan(player, clan));
    public Task LeaveClan(int player, int member) => Work(() => backend.LeaveClan(player, member));
    public Task SayInClan(int player, string line) => Work(() => backend.SayInClan(player, line));

    public bool MayBeCalled(string typed, out string name, out string refusal) => backend.MayBeCalled(typed, out name, out refusal);

    public Task<string> KeepMatch(LobbyMatch match)
    {
        var record = Records.Write(match); // as it stands now
        return Work(() => backend.KeepMatch(record));
    }

    public Task<LobbyMatch[]> OpenMatches() => Work(async () => (await backend.OpenMatches()).Select(Records.Read<LobbyMatch>).ToArray());
    public Task CloseMatch(string instance, bool isLost) => Work(() => backend.CloseMatch(instance, isLost));

    public Task KeepCup(Cup? cup)
    {
        var record = cup is null ? null : Records.Write(cup); // as it stands now
        return Work(() => backend.KeepCup(record));
    }

    public Task<Cup?> OpenCup() =>
        Work(async () => await backend.OpenCup() is { } record ? Records.Read<Cup>(record) : null);
    public Task SettleCup(string id, int result, int[] team) => Work(() => backend.SettleCup(id, result, team));

    public Task<string> ClaimDeck(string players) => Work(() => backend.ClaimDeck(players));
    public Task<bool> AddCards(string playerCards) => Work(() => backend.AddCards(playerCards));
}
