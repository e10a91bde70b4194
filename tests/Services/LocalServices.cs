using System.Net.Http.Headers;
using Microsoft.Extensions.Time.Testing;
using Npgsql;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Services;

namespace Ruckus.Tests.Services;

/// <summary>
/// The services on a free port, with a store of their own: a file, or a corner of the PostgreSQL server that the
/// environment variable RUCKUS_STORE names. Their clock begins on a Monday at noon, and only <see cref="Pass"/> moves it.
/// </summary>
public class LocalServices() : FakeTimeProvider(new(2026, 1, 5, 12, 0, 0, TimeSpan.Zero)), IAsyncLifetime
{
    static readonly string? server = Environment.GetEnvironmentVariable("RUCKUS_STORE");

    readonly string corner = "test_" + Guid.NewGuid().ToString("N")[..12];
    readonly HttpClient client = new();
    readonly List<IAsyncDisposable> running = [];

    Store? store;

    protected static bool IsFile => server is null;

    /// <summary>A file or a connection string.</summary>
    public string Place => server is null ? Path.Join(Path.GetTempPath(), corner, "store.db") : $"{server};Search Path={corner};Application Name={corner}";
    public Backend Backend { get; private set; } = null!;
    public string Address { get; private set; } = "";

    public async ValueTask InitializeAsync()
    {
        if (server != null)
            await OnServer($"create schema {corner}");
        (Backend, Address) = await StartAnother();
    }

    /// <summary>One enemy, of two waves that take ten seconds, and one video.</summary>
    protected virtual string Read(string file) => file switch
    {
        "wave_formations.json" => """
            {"formations": [{"id": 1, "name": "Back yard", "delay": 3, "units": [{"time": 0, "wave": 0, "quantity": 3}, {"time": 5.6, "wave": 1, "quantity": 1}]}]}
            """,
        "video_tutorials.json" => """{"videos": [{"url": "lanes", "videoID": "1", "available": true}]}""",
        _ => Documents.BuiltIn(file),
    };

    /// <summary>A further process' worth of services on the same store.</summary>
    public async Task<(Backend, string)> StartAnother(string payments = "", bool takesBots = false, string regions = "")
    {
        var backend = await Backend.Open(new()
        {
            Store = Place, Port = 0, Version = "new", Time = this, Documents = Read, IsDecent = Ruckus.Game.RestrictParameters.IsDecent,
            Masked = Ruckus.Game.RestrictParameters.Spoken, Payments = payments, TakesBots = takesBots, ServerList = regions,
        });
        var web = await Web.Start(backend);
        running.AddRange([web, backend]);
        return (backend, web.Address);
    }

    /// <param name="time">Below 0 somebody sets the clock back, as machines do.</param>
    public void Pass(TimeSpan time)
    {
        if (time > TimeSpan.Zero)
            Advance(time);
        else
            AdjustTime(GetUtcNow() + time);
    }

    /// <summary>Puts an account into a state that would take weeks of play.</summary>
    public async Task Set(Player player, Action<Account> set)
    {
        store ??= await Store.Open(Place);
        await store.Change(player.Id, account =>
        {
            set(account);
            return true;
        });
    }

    internal async Task Change(Func<Transaction, Task> change) => await (store ??= await Store.Open(Place)).Change(async one =>
    {
        await change(one);
        return true;
    });

    internal async Task<T> Read<T>(Func<Transaction, Task<T>> read) => await (store ??= await Store.Open(Place)).Read(read);

    public Task Enrich(Player player, int soft = 0, int hard = 0) => Set(player, account =>
    {
        account.Gain(Currency.Soft, soft);
        account.Gain(Currency.Hard, hard);
    });

    /// <summary>The gold that economy.json pays for it. What a rule adds to that on purpose is added here, for all tests.</summary>
    /// <param name="kind">A "match" or a "battle".</param>
    internal static int Gold(string kind, string status = "win") =>
        Json.Parse(Documents.BuiltIn("economy.json"))["match"]["soft"][kind][status switch { "win" => 0, "lose" => 1, _ => 2 }].Int;

    /// <summary>What economy.json says, so that it can be tuned: "start/hardCurrency", or "match/xp/match/0".</summary>
    internal int Figure(string way) => way.Split('/').Aggregate(Json.Parse(Read("economy.json")), (at, name) => int.TryParse(name, out var place) ? at[place] : at[name]).Int;

    internal static string Told(Json reward) =>
        $"{reward["playerID"].Int}{(reward["is_mvp"].Bool ? " with the crown" : "")}: {reward["soft_sum"].Int} gold, {reward["league_points"].Int} trophies";

    /// <param name="from">His address, if it isn't this machine.</param>
    public async Task<Player> NewPlayer(string from = "")
    {
        var player = new Player(this, Guid.NewGuid().ToString("N"), from);
        await player.LogIn();
        return player;
    }

    /// <summary>New but for his day: he has won a match today, so he gets the usual, whatever the first victory of a day may bring.</summary>
    public async Task<Player> NewWinner()
    {
        var (player, record) = (await NewPlayer(), "");
        await Set(player, account => record = account.Write());
        var token = await Backend.KeepMatch(new()
        {
            ["instance"] = Guid.NewGuid().ToString("N"), ["key"] = "key", ["mode"] = (int)GameModeType.competitive, ["seats"] = Json.Array(new Json { ["player"] = player.Id }),
        });
        await Send("POST api/v1/server/match", token, ("battleHistories", Json.Array(new Json { ["playerID"] = player.Id, ["team"] = "TeamA", ["status"] = "win", ["kills"] = 1 })));
        await Set(player, account =>
        {
            var today = account.Today;
            Assert.Equal(1, today.Wins);
            AtOnceTests.Become(account, record);
            account.Today = today;
        });
        return player;
    }

    public Task<(int Status, string Text)> Send(string path, string token = "", params (string Name, object Value)[] fields) =>
        Send(Address, path, token, fields);

    /// <param name="path">After "GET " or "POST ".</param>
    public async Task<(int Status, string Text)> Send(string address, string path, string token, (string Name, object Value)[] fields, string from = "")
    {
        var form = fields.Select(field => KeyValuePair.Create(field.Name, $"{field.Value}"));
        var isGet = path.StartsWith("GET ");
        path = path[(path.IndexOf(' ') + 1)..];
        using var request = isGet
            ? new HttpRequestMessage(HttpMethod.Get, address + path + "?" + string.Join('&',
                form.Select(field => $"{field.Key}={Uri.EscapeDataString(field.Value)}")))
            : new HttpRequestMessage(HttpMethod.Post, address + path) { Content = new FormUrlEncodedContent(form) };
        if (token != "")
            request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", token);
        if (from != "")
            request.Headers.Add("X-Forwarded-For", from);
        using var answer = await client.SendAsync(request);
        return ((int)answer.StatusCode, await answer.Content.ReadAsStringAsync());
    }

    /// <summary>What is kept in two places and differs there, in the whole store.</summary>
    internal Task<List<string>> Disagreements() => Read(KeptTwice.Faults);

    public async ValueTask DisposeAsync()
    {
        var faults = running.Count > 0 ? await Disagreements() : [];
        foreach (var one in running)
            await one.DisposeAsync();
        client.Dispose();
        if (store != null)
            await store.DisposeAsync();
        if (server != null)
            await OnServer($"drop schema {corner} cascade");
        else
            Directory.Delete(Path.GetDirectoryName(Place)!, recursive: true);
        Found.Nothing(faults.Select(fault => $"{fault}. {nameof(AtOnceTests)} say which request it is"));
    }

    /// <summary>What all who are connected notice when the server begins anew. A file does so never.</summary>
    public async Task LoseConnections()
    {
        Assert.SkipUnless(server != null, "Only a PostgreSQL server can be away.");
        await OnServer($"select pg_terminate_backend(pid) from pg_stat_activity where pid <> pg_backend_pid() and application_name = '{corner}'");
    }

    async Task OnServer(string statement)
    {
        await using var connection = new NpgsqlConnection(server);
        await connection.OpenAsync();
        await using var command = new NpgsqlCommand(statement, connection);
        await command.ExecuteNonQueryAsync();
    }
}

/// <summary>A player's program, as far as the services see it.</summary>
public sealed class Player(LocalServices services, string secret, string from = "")
{
    public string Token { get; private set; } = "";
    public int Id { get; private set; }

    public async Task<Json> LogIn()
    {
        var (status, text) = await services.Send(services.Address, "POST api/v1/loginzqk", "",
            [("id", secret), ("deviceID", secret), ("type", "device"), ("version", "new")], from);
        Assert.Equal(200, status);
        var record = Json.Parse(text)["player_data"];
        (Token, Id) = (record["token"].Text, record["userID"].Int);
        return record;
    }

    public Task<(int Status, string Text)> Send(string request, params (string Name, object Value)[] fields) =>
        services.Send(request.Insert(request.IndexOf(' ') + 1, "api/v1/"), Token, fields);

    /// <summary>A request by the name that the services have for it, with fields such as "heroID=cop&amp;skinID=1".</summary>
    /// <param name="address">Of another process with the same store.</param>
    public Task<(int Status, string Text)> SendAny(string request, string fields, string? address = null)
    {
        var given = fields.Replace("{me}", $"{Id}").Split('&', StringSplitOptions.RemoveEmptyEntries).Select(field => (field[..field.IndexOf('=')], (object)field[(field.IndexOf('=') + 1)..]));
        return request.Split(' ') is [_, _, var form] ? services.Send(address ?? services.Address, "POST index2.php", Token, [("RequestName", form), .. given])
            : services.Send(address ?? services.Address, request.Insert(request.IndexOf(' ') + 1, "api/v1/"), Token, [.. given]);
    }

    /// <summary>What must be granted.</summary>
    public async Task<Json> Ask(string request, params (string Name, object Value)[] fields)
    {
        var (status, text) = await Send(request, fields);
        Assert.True(status == 200, $"{request}: {status} {text}");
        return Json.Parse(text);
    }

    /// <summary>What must be refused: the reason's type.</summary>
    public async Task<string> Refused(string request, params (string Name, object Value)[] fields)
    {
        var (status, text) = await Send(request, fields);
        Assert.True(status == 505, $"{request}: {status} {text}");
        return Json.Parse(text)["error"]["type"].Text;
    }

    /// <summary>The page about it has been open.</summary>
    public Task See(News news) => Ask($"POST {new SeeNews().Request}", (nameof(SeeNews.news), (int)news));

    /// <summary>The record, as another screen than the hub reads it.</summary>
    public Task<Json> Record() => Ask("GET players/info", ("userID", Id));
}
