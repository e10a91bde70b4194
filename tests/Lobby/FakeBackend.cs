using System.Text.Json;
using Ruckus.Content;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>A backend in memory. Player 7 has the token "token 7", and everybody has finished three matches unless told otherwise.</summary>
sealed class FakeBackend : IBackend
{
    static readonly JsonSerializerOptions fields = new() { IncludeFields = true };

    public readonly Dictionary<int, LobbyAccount> Accounts = [];
    public readonly Dictionary<string, LobbyMatch> Matches = [];

    /// <summary>What was done, in short.</summary>
    public readonly List<string> Diary = [];

    /// <summary>Cards that the backend doesn't let anybody pay.</summary>
    public bool IsEverybodyPoor { get; set; }

    public Func<string> Asker { get; set; } = () => "";
    public bool IsOpen { get; set; } = true;
    public string Version => "1.2";
    public DateTime Now => new(2026, 5, 1, 18, 30, 0);
    public string Bundle => $$"""{"vars":{"a":1},"vars_test":{"a":2},"heroes":{},"items":{{Documents.BuiltIn("items.json")}},"elixir":{{Documents.BuiltIn("elixir.json")}}}""";
    public string Passives => "<PassivesDocument><Passives/></PassivesDocument>";

    public bool MayBeCalled(string typed, out string name, out string refusal)
    {
        (name, refusal) = (typed.Trim(), typed.Trim().Length > 3 ? "" : "A name has 4 to 30 letters, without brackets and signs.");
        return refusal == "";
    }

    public string Configuration(string host) =>
        $$"""{"base_url":"http://{{host}}:14280/","region":"eu","fake_casual_treshold":3,"duo_treshold":3,"ranked_start_first":15,"ranked_start_second":30,"ranked_start_accept":10,"ban_time":300,"ranked_league_tolerance":15,"ranked_trophys_tolerance":1400}""";

    public LobbyAccount this[int player]
    {
        get
        {
            if (!Accounts.TryGetValue(player, out var account))
                Accounts[player] = account = new() { userID = player, nickName = $"Player{player}", arena_games = 3, country = "GB" };
            return account;
        }
        set => Accounts[player] = value;
    }

    public Task<int> PlayerOf(string token) => Task.FromResult(token.StartsWith("token ") ? int.Parse(token[6..]) : 0);
    public async Task<LobbyAccount?> Account(int player)
    {
        await Reading.Task;
        return this[player];
    }

    /// <summary>A store that takes its time, until this is done.</summary>
    public TaskCompletionSource Reading { get; set; } = Done();
    public TaskCompletionSource Writing { get; set; } = Done();

    static TaskCompletionSource Done()
    {
        var done = new TaskCompletionSource();
        done.SetResult();
        return done;
    }

    public Task HasLeft(int player) => Write($"{player} has left");

    public Task Ban(int player, int seconds)
    {
        (this[player].banSeconds, this[player].bansToday) = (seconds, this[player].bansToday + 1);
        return Task.CompletedTask;
    }

    public Task UseLeagueEntry(int player)
    {
        this[player].hasLeagueEntry = false;
        return Task.CompletedTask;
    }

    readonly HashSet<(int Player, int Asker)> settled = [];

    /// <summary>A request's id is who has asked. Answered, it is gone.</summary>
    public Task<int> Settle(int player, string request, bool accepts)
    {
        Diary.Add($"{player} {(accepts ? "befriends" : "refuses")} {request}");
        return Task.FromResult(int.TryParse(request, out var asker) && settled.Add((player, asker)) ? asker : 0);
    }

    /// <summary>What the lobby is going to hear.</summary>
    public readonly Queue<BackendHint> Hints = [];

    public bool Hear(out BackendHint hint) => Hints.TryDequeue(out hint);

    public Task AskClan(int player, string clan) => Write($"{player} asks {clan}");
    public Task LeaveClan(int player, int member) => Write($"{player} takes {member} out of his clan");
    public Task SayInClan(int player, string line) => Write($"{player} says {line}");

    Task Write(string deed)
    {
        Diary.Add(deed);
        return Task.CompletedTask;
    }

    public async Task<string> KeepMatch(LobbyMatch match)
    {
        Matches[match.instance] = JsonSerializer.Deserialize<LobbyMatch>(JsonSerializer.Serialize(match, fields), fields)!;
        await Writing.Task;
        return $"token of {match.instance}";
    }

    public Task<LobbyMatch[]> OpenMatches() => Task.FromResult(Matches.Values.ToArray());

    public Task CloseMatch(string instance, bool isLost)
    {
        Matches.Remove(instance);
        Diary.Add(isLost ? "lost" : "closed");
        return Task.CompletedTask;
    }

    public string Cup = "";

    public Task KeepCup(Cup? cup)
    {
        Cup = cup is null ? "" : Ruckus.Engine.Records.Write(cup).ToString();
        return Task.CompletedTask;
    }

    public Task<Cup?> OpenCup() => Task.FromResult(Cup == "" ? null : Ruckus.Engine.Records.Read<Cup>(Cup));
    public Task SettleCup(string id, int result, int[] team) => Write($"{string.Join(' ', team)} came to {result}");

    public Task<string> ClaimDeck(string players)
    {
        var cards = Enumerable.Range(1, 6).Select(i => $$"""{"itemType":"currency","itemID":"softCurrency","quantity":{{i}}}""");
        return Task.FromResult($$"""[{"cards":[{{string.Join(',', cards)}}],"adventure":[{"level":1,"cards":2,"requiredCards":5}]}]""");
    }

    public Task<bool> AddCards(string playerCards)
    {
        var isExtra = playerCards.Contains("\"bought\":\"1\"");
        Diary.Add(isExtra ? "extra card" : "free cards");
        return Task.FromResult(!isExtra || !IsEverybodyPoor);
    }

    /// <summary>What a store would hold after the process is gone.</summary>
    public string Save() => JsonSerializer.Serialize((Matches, Cup), fields);

    public void Load(string saved)
    {
        (var matches, Cup) = JsonSerializer.Deserialize<(Dictionary<string, LobbyMatch>, string)>(saved, fields)!;
        foreach (var (instance, match) in matches)
            Matches[instance] = match;
    }
}
