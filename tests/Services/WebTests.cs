using System.Collections;
using System.Net;
using System.Net.Sockets;
using System.Reflection;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Ruckus.App;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.Tests.Services;

public sealed class WebTests : IClassFixture<LocalServices>, IDisposable
{
    readonly List<string> logged = [];
    readonly LocalServices services;

    public WebTests(LocalServices services)
    {
        this.services = services;
        Log.Written += Note;
    }

    public void Dispose() => Log.Written -= Note;

    void Note(string line, string stack, LogKind kind)
    {
        lock (logged)
            logged.Add(kind == LogKind.Info ? line : "failed " + line);
    }

    [Fact]
    public async Task What_cant_be_answered_is_refused_clearly_with_one_line_in_the_log()
    {
        var player = await services.NewPlayer();
        var secret = new string('a', 32);
        foreach (var (path, token, status, fields) in new (string, string, int, (string, object)[])[]
        {
            ("GET nothing/here.png", "", 404, []),
            ("GET api/v1/nothing", player.Token, 505, []),
            ("GET api/v1/players/info", "", 401, []),
            ("GET api/v1/players/info", "f00", 401, []),
            ("POST api/v1/server/match", player.Token, 505, []),
            ("POST api/v1/loginzqk", "", 309, [("id", secret), ("type", "device"), ("version", "old")]),
            ("POST api/v1/loginzqk", "", 505, [("id", "ABTest1"), ("type", "device"), ("version", "new")]),
            ("POST api/v1/loginzqk", "", 505, [("id", secret), ("type", "facebook"), ("version", "new")]),
            ("POST api/v1/cards/equip", player.Token, 505, [("heroID", "cop"), ("itemIDs", "[[[{")]),
            ("POST api/v1/players/set-avatar", player.Token, 505, [("avatarID", new string('x', 400_000))]),
        })
        {
            logged.Clear();
            Assert.Equal((path, status), (path, (await services.Send(path, token, fields)).Status));
            Assert.Single(logged);
            Assert.DoesNotContain(logged, line => line.Length > 300 || token.Length > 8 && line.Contains(token) || line.Contains(secret));
        }
    }

    /// <summary>When the database is slow, all requests are, and what else the log says has to be found.</summary>
    [Fact]
    public async Task However_long_requests_take_the_log_has_no_line_for_each()
    {
        const int often = 100;
        var player = await services.NewPlayer();
        await using var backend = await Backend.Open(new() { Store = services.Place, Port = 0, Version = "new", Time = new SlowDay(services) });
        await using var web = await Web.Start(backend);
        foreach (var (path, status) in new[] { ("GET api/v1/players/info", 200), ("POST api/v1/players/set-avatar", AnswerStatus.Refused), ("GET nothing/here.png", 404) })
        {
            logged.Clear();
            for (var i = 0; i < often; i++)
                Assert.Equal(status, (await services.Send(web.Address, path, player.Token, [])).Status);
            Assert.True(logged.Count < often / 2, $"{path}, asked {often} times in a minute, makes the log say {logged.Count} lines, such as \"{logged.FirstOrDefault()}\". They drown what else it says: ask an Allowance first, as others in Web do");
        }
    }

    /// <summary>The operator looks for what keeps everybody, and finds whoever stood behind it.</summary>
    [Fact]
    public async Task Who_had_to_wait_for_his_turn_was_not_slow()
    {
        const BindingFlags hidden = BindingFlags.Instance | BindingFlags.NonPublic;
        var player = await services.NewPlayer();
        var waiting = (ICollection)typeof(FairQueue).GetField("waiting", hidden)!.GetValue(typeof(Backend).GetField("work", hidden)!.GetValue(services.Backend))!;
        var (end, others) = (new TaskCompletionSource<bool>(), new List<Task>());
        while (waiting.Count == 0)
            others.Add(services.Backend.InTurn("others", () => end.Task));
        var answer = services.Send("GET api/v1/players/info", player.Token);
        while (waiting.Count == 1)
            await Task.Delay(10);
        logged.Clear();
        services.Pass(TimeSpan.FromSeconds(30));
        end.SetResult(true);
        Assert.Equal(200, (await answer).Status);
        await Task.WhenAll(others);
        var told = logged.Find(line => line.Contains("players/info"));
        Assert.True(told is null, $"A request had to wait for others, and was answered at once when its turn came. The log says \"{told}\": measure what is done within InTurn");
    }

    /// <summary>Between two looks at this clock there are mostly eight seconds or more, and it is the same minute all the time.</summary>
    sealed class SlowDay(TimeProvider day) : TimeProvider
    {
        int looks;
        public override long GetTimestamp() => Interlocked.Increment(ref looks) % 7 * 8 * TimestampFrequency;
        public override DateTimeOffset GetUtcNow() => day.GetUtcNow();
    }

    [Fact]
    public async Task Who_asks_for_very_much_gets_it_later_and_others_at_once()
    {
        Task<(int Status, string Text)> Ask(string from) => services.Send(services.Address, "GET league_decks.json", "", [], from);
        var size = (await Ask("203.0.113.1")).Text.Length;
        var neighbour = await services.NewPlayer("203.0.113.2");
        const int saved = 20_000_000, aSecond = 4_000_000;
        Task<(int Status, string Text)>[] asked = [.. Enumerable.Range(0, 32_000_000 / size).Select(_ => Ask("203.0.113.2"))];
        int Answered() => asked.Count(one => one.IsCompleted);
        while (Answered() < saved / size - 1)
            await Task.Delay(10);
        Assert.Equal(200, (await services.Send(services.Address, "GET api/v1/players/info", neighbour.Token, [], "203.0.113.2")).Status);
        Assert.Equal(200, (await services.Send(services.Address, "GET servers.json", "", [], "203.0.113.2")).Status);
        await services.NewPlayer("203.0.113.2");
        await Ask("203.0.113.3");
        for (var seconds = 0; Answered() < asked.Length; seconds++, services.Pass(TimeSpan.FromSeconds(1)), await Task.Delay(10))
            Assert.InRange(Answered(), 0, (saved + seconds * aSecond) / size + 1);
        Assert.All(await Task.WhenAll(asked), answer => Assert.Equal((200, size), (answer.Status, answer.Text.Length)));
    }

    /// <summary>They keep their log-in over a restart, but not over an update: the new log-in tells them of it.</summary>
    [Theory]
    [InlineData("new", true)]
    [InlineData("newer", false)]
    [InlineData("newer", true, "new")]
    public async Task Players_who_are_in_while_the_services_change_are_known_if_their_version_is_served(string version, bool isKnown, params string[] others)
    {
        var player = await services.NewPlayer();
        await using var next = await Backend.Open(new() { Store = services.Place, Port = 0, Version = version, Versions = others, Time = services });
        Assert.Equal(isKnown ? player.Id : 0, await next.PlayerOf(player.Token));
    }

    [Fact]
    public async Task Files_need_no_token()
    {
        Assert.Equal(200, (await services.Send("GET healthcheck.json")).Status);
        var region = Json.Parse((await services.Send("GET servers.json")).Text)["servers"][0]["regions"][0];
        Assert.Equal((":14285", "active"), (region["ip"].Text, region["status_android"].Text));
        Assert.True(Json.Parse((await services.Send("POST heroes.json")).Text)["heroes"].Count == GameVars.AllHeroes.Count);
        Assert.Contains("Passive", (await services.Send("GET Passives.xml")).Text);
        Assert.True(Json.Parse((await services.Send("GET cup.json")).Text)["brackets"].Count > 0);
        Assert.Equal(404, (await services.Send("GET economy.json")).Status);
    }

    /// <summary>His program has read the list of regions before the update, which may have brought the address.</summary>
    [Fact]
    public async Task Whose_version_is_no_longer_served_reads_where_the_new_one_is()
    {
        await using var backend = await Backend.Open(new ServiceSettings { Store = services.Place, Port = 0, Version = "newer", Documents = Ruckus.Content.Documents.BuiltIn }
            .With(Json.Parse("""{"config": {"store_url": "https://play.example/"}}""")));
        await using var web = await Web.Start(backend);
        Assert.Equal((AnswerStatus.Outdated, "https://play.example/"),
            await services.Send(web.Address, "POST api/v1/loginzqk", "", [("id", Guid.NewGuid().ToString("N")), ("type", "device"), ("version", "new")]));
    }

    /// <summary>The line may be closed before all of it is sent.</summary>
    [Fact]
    public async Task A_log_in_isnt_read_when_it_is_long()
    {
        try
        {
            Assert.NotEqual(200, (await services.Send("POST api/v1/loginzqk", "", ("id", Guid.NewGuid().ToString("N")), ("type", "device"),
                ("version", "new"), ("info", new string('a', 100_000)))).Status);
        }
        catch (HttpRequestException)
        {
            // Closed.
        }
    }

    /// <summary>Limits are for whoever is behind an address, not for each of the endless ones that he has.</summary>
    [Theory]
    [InlineData("127.0.0.1", "", "")]
    [InlineData("::ffff:8.8.8.8", "", "8.8.8.8")]
    [InlineData("8.8.8.8", "9.9.9.9", "8.8.8.8")]
    [InlineData("127.0.0.1", "1.1.1.1, 9.9.9.9", "9.9.9.9")]
    [InlineData("::ffff:10.0.0.2", "9.9.9.9", "9.9.9.9")]
    [InlineData("2001:db8:1:2:3::4", "", "20010DB8000100")]
    public void Strangers_are_told_apart_by_their_connection(string address, string forwarded, string who) =>
        Assert.Equal(who, Web.Stranger(IPAddress.Parse(address), forwarded, [IPAddress.Parse("10.0.0.2")]));

    /// <summary>A school, a hostel or a mobile network.</summary>
    [Fact]
    public async Task Many_play_behind_one_address_while_one_of_them_guesses_log_ins()
    {
        Task<int> LogIn(string secret) => LogInFrom("203.0.113.7", secret);
        var home = Device();
        Assert.Equal(200, await LogIn(home));
        for (var i = 0; i < 100; i++)
            Assert.Equal(505, await LogIn("guess"));
        for (var i = 0; i < 30; i++)
            Assert.Equal(200, await LogIn(Device()));
        Assert.Equal(200, await LogIn(home));
        Assert.Equal(20, logged.Count); // and they fill no log
    }

    /// <summary>Somebody makes accounts without end. Whoever else is new at his address is refused once, and comes in when he tries again a second later.</summary>
    [Fact]
    public async Task Newcomers_get_in_beside_one_who_takes_all_their_turns()
    {
        const string from = "203.0.113.8";
        Assert.All(await Task.WhenAll(Enumerable.Range(0, 300).Select(_ => LogInFrom(from, Device()))), status => Assert.Equal(200, status));
        List<Task<int>> waiting = [];
        var home = Device();
        while (waiting.Count < 50 && !waiting.Exists(one => one.IsCompleted))
        {
            waiting.Add(LogInFrom(from, home = Device()));
            await Task.WhenAny(waiting[^1], Task.Delay(100));
        }
        Assert.Equal(505, await waiting[^1]);
        Assert.Equal(505, await LogInFrom(from, home)); // as who doesn't stop asking would
        services.Pass(TimeSpan.FromSeconds(1));
        Assert.Equal(200, await LogInFrom(from, home));
        services.Pass(TimeSpan.FromSeconds(20));
        Assert.Equal(200, await waiting[0]);
    }

    static string Device() => Guid.NewGuid().ToString("N");

    async Task<int> LogInFrom(string address, string secret) =>
        (await services.Send(services.Address, "POST api/v1/loginzqk", "", [("id", secret), ("type", "device"), ("version", "new")], address)).Status;

    [Fact]
    public async Task A_store_that_was_away_for_a_moment_costs_nobody_his_log_in()
    {
        var player = await services.NewPlayer();
        await services.LoseConnections();
        await player.LogIn();
        await services.LoseConnections();
        await player.Ask("POST players/set-avatar", ("avatarID", "avatar_2"));
    }

    /// <summary>Phones lose their line all the time.</summary>
    [Fact]
    public async Task A_line_that_breaks_off_is_no_failure()
    {
        await using var backend = await Backend.Open(new() { Store = services.Place, Port = 0 });
        var web = await Web.Start(backend);
        for (var i = 0; i < 20; i++)
        {
            using var line = new TcpClient("127.0.0.1", web.Port) { LingerState = new(true, 0) };
            await line.GetStream().WriteAsync("POST /api/v1/loginzqk HTTP/1.1\r\nHost: x\r\nContent-Type: application/x-www-form-urlencoded\r\nContent-Length: 5000\r\n\r\nid=1"u8.ToArray());
            while (web.Asked <= i)
                await Task.Delay(10);
        }
        await web.DisposeAsync(); // which waits for all that it has begun
        Assert.DoesNotContain(logged, line => line.StartsWith("failed "));
    }

    [Fact]
    public async Task Connections_that_ask_nothing_keep_nobody_out()
    {
        await using var backend = await Backend.Open(new() { Store = services.Place, Port = 0, MostConnections = 10 });
        await using var web = await Web.Start(backend);
        var idle = Enumerable.Range(0, 30).Select(_ => new TcpClient("127.0.0.1", web.Port)).ToArray();
        var ends = idle.Select(line => line.GetStream().ReadAsync(new byte[1]).AsTask().ContinueWith(end => end.Exception)).ToList();
        while (ends.Count > 10) // until then some may still be on their way in, and would come after the client
            ends.Remove(await Task.WhenAny(ends).WaitAsync(TimeSpan.FromMinutes(3)));
        using var client = new HttpClient();
        Assert.True((await client.GetAsync(web.Address + "healthcheck.json")).IsSuccessStatusCode);
        Array.ForEach(idle, line => line.Dispose());
    }

    /// <summary>Without a certificate tokens cross in the clear.</summary>
    [Theory]
    [InlineData("127.0.0.1", true)]
    [InlineData("::ffff:192.168.1.5", true)]
    [InlineData("172.31.0.1", true)]
    [InlineData("fe80::1", true)]
    [InlineData("172.32.0.1", false)]
    [InlineData("8.8.8.8", false)]
    [InlineData("2001:db8::1", false)]
    public void Only_the_local_network_is_near(string address, bool isNear) => Assert.Equal(isNear, Addresses.IsNear(IPAddress.Parse(address)));

    [Fact]
    public void A_number_with_colons_stands_in_brackets_before_its_port() =>
        Assert.StartsWith("http://[2001:db8::1]:", Json.Parse(services.Backend.Configuration("2001:db8::1"))["internal_url"].Text);

    /// <summary>A room goes by the machine's number, which no certificate bears, and may trust nobody who issues them.</summary>
    [Fact]
    public async Task Rooms_know_the_services_by_their_certificate_whatever_names_it_bears()
    {
        var file = Certificate(days: 1);
        await using var backend = await Backend.Open(new() { Store = services.Place, Port = 0, Certificate = file, Documents = Ruckus.Content.Documents.BuiltIn });
        await using var web = await Web.Start(backend);
        var configuration = Json.Parse(backend.Configuration("127.0.0.1"));
        Assert.Equal("", configuration["base_url"].Text); // players stay with what they have typed
        async Task<int> Ask()
        {
            var call = Http.Get($"{configuration["internal_url"].Text}healthcheck.json");
            for (; !call.IsDone; World.Turn())
                await Task.Delay(10, TestContext.Current.CancellationToken);
            return call.Status;
        }
        Assert.Equal(0, await Ask());
        Http.Trust(configuration["internal_certificate"].Text);
        Assert.Equal(200, await Ask());

        // Another one may take its place meanwhile; half of it changes nothing.
        var (next, before) = (Certificate(days: 2), backend.Print);
        var text = await File.ReadAllTextAsync(next, TestContext.Current.CancellationToken);
        foreach (var (written, isNew) in new[] { (text[..(text.Length / 2)], false), (text, true) })
        {
            await File.WriteAllTextAsync(file, written, TestContext.Current.CancellationToken);
            backend.Look();
            Assert.Equal(isNew, backend.Print != before);
            Http.Trust(""); // without the connection that stands
            Http.Trust(backend.Print);
            Assert.Equal(200, await Ask());
        }
        File.Delete(next);
        Http.Trust("");
        Assert.Equal(0, await Ask());

        string[] told = [$"https://play.example:{web.Port}/", $"https://localhost:{web.Port}/"];
        Assert.Equal(told, web.AddressesFor([IPAddress.Parse("192.168.77.5")]));
        Assert.Equal((false, true), (await web.Try(told[0]) is "", await web.Try(told[1]) is "")); // nobody knows the first name
        Assert.NotEqual("", await web.Try(web.Address)); // the certificate bears no number
        Assert.Equal(told[1], $"{await TypedAddress.Find($"localhost:{web.Port}")}"); // nobody has typed how it begins
        Assert.Equal(services.Address, $"{await TypedAddress.Find(services.Address["http://".Length..])}");
        File.Delete(file);
    }

    /// <summary>Whoever starts the services reads it, and not first his players, who would each play alone.</summary>
    [Fact]
    public async Task An_old_certificate_and_a_taken_port_are_told_at_the_start()
    {
        var file = Certificate(days: -1);
        await using var old = await Backend.Open(new() { Store = services.Place, Port = 0, Certificate = file });
        Assert.Contains("has run out on", (await Assert.ThrowsAsync<IOException>(() => Web.Start(old))).Message);
        File.Delete(file);
        await using var second = await Backend.Open(new() { Store = services.Place, Port = new Uri(services.Address).Port });
        Assert.StartsWith($"Port {second.Settings.Port} can't be had: ", (await Assert.ThrowsAsync<IOException>(() => Web.Start(second))).Message);
    }

    /// <returns>Its file, with the key in it.</returns>
    static string Certificate(int days)
    {
        using var key = RSA.Create(2048);
        var names = new SubjectAlternativeNameBuilder();
        Array.ForEach(["play.example", "*.example", "localhost"], names.AddDnsName);
        var request = new CertificateRequest("CN=example", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        request.CertificateExtensions.Add(names.Build());
        using var certificate = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-2), DateTimeOffset.UtcNow.AddDays(days));
        var file = Path.GetTempFileName();
        File.WriteAllText(file, $"{certificate.ExportCertificatePem()}\n{key.ExportPkcs8PrivateKeyPem()}");
        return file;
    }
}
