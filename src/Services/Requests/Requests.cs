using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>What a request is answered with: a document, or a text as it stands.</summary>
readonly record struct Reply(Json? Document, string Text = "");

/// <summary>A player's requests by method and name. What isn't here is refused.</summary>
sealed class Requests(Store store, GameClock clock)
{
    /// <summary>
    /// So many deals are remembered of each player, and for so many minutes, in case their answers get lost on their way. That is
    /// more than he can press while his program still asks for the first one. The answers lie in his account, so all together have only
    /// so many letters, beside the last one.
    /// </summary>
    const int kept = 40, minutesKept = 10, letters = 32_000;

    readonly Dictionary<string, Func<int, Fields, Task<Reply>>> known = [];

    public IEnumerable<string> Names => known.Keys;

    public Func<int, Fields, Task<Reply>>? Find(string method, string name) => known.GetValueOrDefault($"{method} {name}");

    /// <summary>Changes the player's own account in one piece, and answers.</summary>
    public void Post<TAsk, TAnswer>(Func<Account, TAsk, TAnswer> decide) where TAsk : IChange<TAnswer> =>
        Change($"POST {NameOf<TAsk>()}", (account, fields) => Made(account, fields) ?? Tell(account, fields, decide(account, fields.Read<TAsk>())));

    /// <summary>The same, when it touches more than the account.</summary>
    public void Post<TAsk, TAnswer>(Func<Transaction, Account, TAsk, Task<TAnswer>> decide) where TAsk : IChange<TAnswer> =>
        Change($"POST {NameOf<TAsk>()}", async (change, account, fields) =>
            Made(account, fields) ?? Tell(account, fields, await decide(change, account, fields.Read<TAsk>())));

    /// <summary>When there is nothing to tell but the purse.</summary>
    public void Post<TAsk>(Action<Account, TAsk> decide) where TAsk : IChange<Nothing> => Post((Account account, TAsk ask) =>
    {
        decide(account, ask);
        return new Nothing();
    });

    public void Post<TAsk>(Func<Transaction, Account, TAsk, Task> decide) where TAsk : IChange<Nothing> => Post(async (Transaction change, Account account, TAsk ask) =>
    {
        await decide(change, account, ask);
        return new Nothing();
    });

    /// <summary>Reads, and keeps no writer waiting.</summary>
    public void Get<TAsk, TAnswer>(Func<Account, TAsk, TAnswer> read) where TAsk : IRead<TAnswer> =>
        Get((Transaction _, Account account, TAsk ask) => Task.FromResult(read(account, ask)));

    public void Get<TAsk, TAnswer>(Func<Transaction, Account, TAsk, Task<TAnswer>> read) where TAsk : IRead<TAnswer> =>
        Read($"GET {NameOf<TAsk>()}", async (store, account, fields) =>
            new(await read(store, account, fields.Read<TAsk>()) is { } answer ? Records.Write(answer) : Json.Parse("")));

    /// <summary>A question whose answer is remembered.</summary>
    public void GetAndKeep<TAsk, TAnswer>(Func<Account, TAsk, TAnswer> decide) where TAsk : IRead<TAnswer> =>
        Change($"GET {NameOf<TAsk>()}", (account, fields) => new(Records.Write(decide(account, fields.Read<TAsk>()))));

    /// <summary>The same, when it touches more than the account. The purse comes along.</summary>
    public void GetAndKeep<TAsk, TAnswer>(Func<Transaction, Account, TAsk, Task<TAnswer>> decide) where TAsk : IRead<TAnswer> =>
        Change($"GET {NameOf<TAsk>()}", async (change, account, fields) => WithPurse(account, Records.Write(await decide(change, account, fields.Read<TAsk>()))));

    /// <summary>The same, with something that doesn't lie in the account.</summary>
    public void GetAndKeep<TAsk, TAnswer>(Func<Account, TAsk, TAnswer> decide, Func<TAnswer, Task> complete) where TAsk : IRead<Json> =>
        known[$"GET {NameOf<TAsk>()}"] = async (player, fields) =>
        {
            var answer = await store.Change(player, account => decide(Begin(account, fields), fields.Read<TAsk>()));
            await complete(answer);
            return new(Records.Write(answer));
        };

    /// <summary>Older programs have another name for it.</summary>
    public void Also(string older, string request) => known[older] = known[request];

    static string NameOf<TAsk>() where TAsk : IRequest => Activator.CreateInstance<TAsk>().Request.TrimStart('/');

    Reply Tell(Account account, Fields fields, object? answer) => answer switch
    {
        string text => Keep(account, fields, new(null, text)),
        ICutApart when fields["deal"] is "" => new(Records.Write(answer)),
        _ => Keep(account, fields, WithPurse(account, answer is null ? null : Records.Write(answer))),
    };

    /// <summary>The answer to a deal that was made already: whoever asks again hasn't heard it, and doesn't want to pay twice.</summary>
    static Reply? Made(Account account, Fields fields) =>
        fields["deal"] is not "" and var deal && account.Answered.Find(one => one.Deal == deal) is { } made
            ? new(null, made.Text ?? throw new Refusal(Reason.NotNow, "This was done already.")) : null;

    Reply Keep(Account account, Fields fields, Reply reply)
    {
        if (fields.Text("deal", 40) is var deal && deal is "")
            return reply;
        var left = letters;
        foreach (var one in account.Answered.AsEnumerable().Reverse())
            if ((left -= one.Text?.Length ?? 0) < 0)
                one.Text = null;
        account.Answered = [.. account.Answered.Where(one => one.At > clock.Now.AddMinutes(-minutesKept)).TakeLast(kept - 1),
            new() { Deal = deal, Text = reply.Document?.ToString() ?? reply.Text, At = clock.Now }];
        return reply;
    }

    /// <summary>What is left in the purse, and how far today's quests are: in the document, or in a list's first entry.</summary>
    static Reply WithPurse(Account account, Json? answer)
    {
        answer ??= new();
        var quests = new Json();
        foreach (var quest in account.Today.Quests)
            quests[$"{quest.Id}"] = Math.Min(quest.Progress, quest.Max);
        var purse = new Json { ["purse_count"] = account.PurseCount, ["quests"] = quests };
        foreach (var currency in Currencies.All)
            purse[currency.InRecord()] = account[currency];
        if ((answer.IsArray ? answer[0] : answer) is { IsObject: true } document)
            document["purse"] = purse;
        return new(answer);
    }

    /// <summary>A change whose answer is a plain text.</summary>
    public void Say(string name, Func<Account, Fields, string> decide) => Change($"POST {name}", (account, fields) =>
        Made(account, fields) ?? Keep(account, fields, new(null, decide(account, fields))));

    public void Say(string name, Func<Transaction, Account, Fields, Task<string>> decide) => Change($"POST {name}", async (change, account, fields) =>
        Made(account, fields) ?? Keep(account, fields, new(null, await decide(change, account, fields))));

    /// <summary>A question of the older forms: it changes nothing, so it keeps no writer waiting, and its answer needn't be kept.</summary>
    public void Ask(string name, Func<Transaction, Account, Fields, Task<string>> read) =>
        Read($"POST {name}", async (store, account, fields) => new(null, await read(store, account, fields)));

    // ---- older forms that the game itself still sends

    public void Say<TForm>(Func<Transaction, Account, TForm, Task<string>> decide) where TForm : IForm =>
        Say(CityRequests.Form + NameOf<TForm>(), (change, account, fields) => decide(change, account, fields.Read<TForm>()));

    public void Say<TForm>(Func<Account, TForm, string> decide) where TForm : IForm =>
        Say(CityRequests.Form + NameOf<TForm>(), (account, fields) => decide(account, fields.Read<TForm>()));

    public void Ask<TForm>(Func<Transaction, Account, TForm, Task<string>> read) where TForm : IForm =>
        Ask(CityRequests.Form + NameOf<TForm>(), (store, account, fields) => read(store, account, fields.Read<TForm>()));

    void Read(string request, Func<Transaction, Account, Fields, Task<Reply>> answer) => known[request] = (player, fields) => store.Read(async read =>
        await answer(read, await read.Account(player), fields));

    void Change(string request, Func<Transaction, Account, Fields, Task<Reply>> decide) => known[request] = (player, fields) => store.Change(async change =>
        await decide(change, Begin(await change.Account(player), fields), fields));

    void Change(string request, Func<Account, Fields, Reply> decide) => known[request] = (player, fields) => store.Change(player, account =>
        decide(Begin(account, fields), fields));

    static Account Begin(Account account, Fields fields)
    {
        account.Shown = fields.Price;
        return account;
    }
}
