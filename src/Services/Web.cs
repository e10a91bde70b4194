using System.Data.Common;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;
using System.Text;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core.Features;
using Microsoft.AspNetCore.Server.Kestrel.Https;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Extensions.DependencyInjection;
using Ruckus.Engine;
using HttpProtocols = Microsoft.AspNetCore.Server.Kestrel.Core.HttpProtocols;
using ListenOptions = Microsoft.AspNetCore.Server.Kestrel.Core.ListenOptions;

namespace Ruckus.Services;

/// <summary>The HTTP side: players' requests, those of rooms, and the files of the asset server.</summary>
public sealed class Web : IAsyncDisposable
{
    const string requests = "/api/v1/", rooms = "server/", form = "index2.php", telemetry = SendFluency.Name;

    /// <summary>Bytes of all headers, and of a form: for strangers, for players, for the reports of their local matches, and for rooms.</summary>
    const int headers = 8 * 1024, strangersForm = 16 * 1024, playersForm = 64 * 1024, longForm = 512 * 1024, roomsForm = 4 * 1024 * 1024;

    /// <summary>Bytes of all forms that haven't arrived yet, except those of rooms.</summary>
    const long allForms = 32 * 1024 * 1024;

    /// <summary>Bytes a second for all who share an address, and aren't on this machine.</summary>
    const double mostForAddress = 4_000_000;

    /// <summary>Bytes that are set aside for an answer until its length is known.</summary>
    const long expected = 30_000;

    /// <summary>Bytes that nobody waits for: the list of regions, without which the game begins alone.</summary>
    const int little = 4000;

    /// <summary>Bytes a second that a player gets in any case: whoever shares an address with somebody who asks for very much doesn't wait for him.</summary>
    const double leastForPlayer = 10_000;

    /// <summary>Seconds in which a form has to arrive, whatever it has sent before.</summary>
    const double patience = 30;

    readonly WebApplication server;
    readonly Backend backend;
    readonly Assets assets;

    Web(Backend backend, WebApplication server)
    {
        (this.backend, this.server, assets) = (backend, server, new(backend.Balance, backend.Settings, backend.Regions));
        (failures, faults, refusalsOfOne, refusals) = (InAMinute(1), InAMinute(20), InAMinute(20), InAMinute(300));

        Allowance InAMinute(int times) => new(times, TimeSpan.FromMinutes(1), backend.Settings.Time);
    }

    /// <summary>Where this machine reaches it; ends in a slash.</summary>
    public string Address => backend.AddressAt("127.0.0.1");

    /// <summary>What players on other machines may type: the name that this one was given, those in its certificate, or its numbers in the local network.</summary>
    public string[] AddressesFor(IEnumerable<IPAddress> machine) =>
        [.. (backend.Settings.Address is { Length: > 0 } name ? [name] : backend.Certificate is { } own ? own.Names : machine.Where(Addresses.IsNear).Select(one => $"{one}"))
            .Select(backend.AddressAt)];

    /// <summary>Asks as a player would.</summary>
    /// <returns>Why he wouldn't come here; empty if he does.</returns>
    public async Task<string> Try(string address)
    {
        using var client = new HttpClient(new SocketsHttpHandler { Proxy = new OutwardProxy(), SslOptions = Http.TrustIn(backend.Print, whateverName: false) })
        {
            Timeout = TimeSpan.FromSeconds(15), // a busy machine that has just begun takes its time
        };
        try
        {
            var list = Json.Parse(await client.GetStringAsync($"{address}servers.json"));
            return list["servers"].SelectMany(build => build["regions"]).Any(region => region["key"].Text == backend.Settings.LobbyKey) ? "" : "Somebody else answers.";
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException or FormatException)
        {
            return error is TaskCanceledException ? "Nobody answers."
                : error.InnerException is AuthenticationException ? "The certificate there is another one, or doesn't bear this name."
                : (error.InnerException ?? error).Message;
        }
    }

    public int Port { get; private set; }

    /// <summary>How many requests have come.</summary>
    public int Asked => asked;
    int asked;

    /// <exception cref="IOException">The port can't be had, or the certificate can't be used.</exception>
    public static async Task<Web> Start(Backend backend)
    {
        backend.Certificate = backend.Settings.Certificate is "" ? null : new(backend.Settings);
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            // What nobody has asked for yet waits in the network, not in here.
            kestrel.Limits.MaxRequestHeadersTotalSize = headers;
            kestrel.Limits.RequestHeadersTimeout = TimeSpan.FromSeconds(10);
            kestrel.Limits.MaxRequestBufferSize = strangersForm + headers;
            kestrel.Limits.MaxRequestBodySize = roomsForm;
            if (backend.Settings.IsForThisMachine)
                kestrel.Listen(IPAddress.Loopback, backend.Settings.Port, Answer);
            else
                kestrel.ListenAnyIP(backend.Settings.Port, Answer);
        });
        var web = new Web(backend, builder.Build());
        web.server.Run(web.Serve);
        try
        {
            await web.server.StartAsync();
        }
        catch (Exception error) when (error.GetBaseException() is SocketException reason)
        {
            throw new IOException($"Port {backend.Settings.Port} can't be had: {reason.Message}.", reason);
        }
        var address = web.server.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First();
        web.Port = backend.HttpPort = new Uri(address.Replace("[::]", "127.0.0.1")).Port;
        return web;

        void Answer(ListenOptions port)
        {
            port.Protocols = HttpProtocols.Http1; // one request at a time on each connection, which is what is counted
            port.Use(new OpenLines(backend.Settings.MostConnections, backend.Settings.Proxies, backend.Settings.Time).Watch);
            if (backend.Certificate is { } certificate)
                port.UseHttps(new TlsHandshakeCallbackOptions { OnConnection = _ => new(new SslServerAuthenticationOptions { ServerCertificateContext = certificate.Chain }) });
        }
    }

    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        await turns.DisposeAsync();
    }

    async Task Serve(HttpContext context)
    {
        var path = context.Request.Path.Value ?? "/";
        Interlocked.Increment(ref asked);
        TellOfProxy(context);
        try
        {
            if (backend.Settings.Certificate is "" && !Addresses.IsNear(context.Connection.RemoteIpAddress))
                await Refuse(context, 403, "Only the local network is served without a certificate.");
            else if (path == "/" + form)
                await AnswerForm(context);
            else if (path.StartsWith(requests))
                await Answer(context, path[requests.Length..].TrimStart('/'));
            else if (assets.Find(path) is { } file)
            {
                if (file.Text.Length > little)
                    await Rest(context, file.Text.Length);
                await Write(context, 200, file.Text, file.Type);
            }
            else if (Assets.Picture(path) is { } picture)
            {
                var length = new FileInfo(picture).Length;
                await Rest(context, length);
                Count(context, length);
                await context.Response.SendFileAsync(picture);
            }
            else if (path.StartsWith("/banners/events/"))
                await Write(context, 404, "", "text/plain"); // every player asks, and few operators have pictures of their own for events
            else
                await Refuse(context, 404, "There is no such file.");
        }
        catch (Refusal refusal)
        {
            await Refuse(context, AnswerStatus.Refused, refusal.Message, refusal.Answer.ToString());
        }
        catch (BadHttpRequestException error)
        {
            await Refuse(context, AnswerStatus.Refused, error.Message, new Refusal(Reason.TooLarge, error.Message).Answer.ToString());
        }
        catch (Exception error) when (error is ConnectionResetException || context.RequestAborted.IsCancellationRequested)
        {
            // Its line has broken off, as phones' lines do.
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            // While the database is away, or its disk full, each request fails alike: one of a minute tells it, and where it happened matters little.
            if (error is not DbException && faults.Take(""))
                Log.Failure($"{context.Request.Method} {Shown(path)}", error);
            else if (error is DbException && failures.Take(error.GetType().Name))
                Log.Error($"{context.Request.Method} {Shown(path)}: {error.Message}");
            if (!context.Response.HasStarted)
                await Write(context, 500, "", "text/plain");
        }
        finally
        {
            Count(context, 0); // nothing is set aside for who has gone
        }
    }

    /// <summary>Accounts cost nothing: what all of an address get in any case has an end too.</summary>
    readonly Rations rations = new(mostForAddress), ofPlayers = new(leastForPlayer), shares = new(mostForAddress);
    double Now => backend.Settings.Time.GetElapsedTime(0).TotalSeconds;

    /// <summary>Who has been told very much is heard a little later.</summary>
    /// <param name="bytes">So long is the answer, or may be.</param>
    /// <param name="player">Who asks, or his device, where that is known.</param>
    async Task Rest(HttpContext context, long bytes, int player = 0)
    {
        if (Stranger(context) is not { Length: > 0 } stranger)
            return;
        var who = stranger.GetHashCode();
        var aside = new Aside(bytes, player);
        context.Items[setAside] = aside;
        var (all, his) = (rations.Reserve(who, bytes, Now), player == 0 ? double.PositiveInfinity : ofPlayers.Reserve(player, bytes, Now));
        await Wait(Math.Min(all, his));
        if (his >= all || rations.PauseOf(who, Now) == 0)
            return;
        aside.IsShare = true; // and those who wait for the common turns have theirs as much earlier
        rations.Use(who, -bytes, Now);
        await Wait(shares.Reserve(who, bytes, Now));

        async Task Wait(double seconds)
        {
            for (var end = Now + seconds; Now < end && rations.PauseOf(who, Now) > 0;) // those before him may have gone
                await Task.Delay(TimeSpan.FromSeconds(Math.Clamp(end - Now, 0.01, 1)), backend.Settings.Time, context.RequestAborted);
        }
    }

    sealed record Aside(long Bytes, int Player)
    {
        internal bool IsShare { get; set; }
    }

    static readonly object setAside = new();

    /// <summary>In place of what was set aside.</summary>
    void Count(HttpContext context, long bytes)
    {
        if (Stranger(context) is not { Length: > 0 } who)
            return;
        var aside = context.Items.Remove(setAside, out var known) ? (Aside)known! : new(0, 0);
        bytes -= aside.Bytes;
        (aside.IsShare ? shares : rations).Use(who.GetHashCode(), bytes, Now);
        if (aside.Player != 0)
            ofPlayers.Use(aside.Player, bytes, Now);
    }

    /// <summary>Lines of a minute about a database that is away, of each kind; and about our own mistakes, which somebody may have found and repeat.</summary>
    readonly Allowance failures, faults;

    /// <summary>Refusals that the log tells of in a minute: of each machine, and in all. Nobody may drown what else it says.</summary>
    readonly Allowance refusalsOfOne, refusals;
    readonly Shares forms = new(allForms);

    /// <summary>Each player and each room may have so many requests at a time. Further ones wait, and so do their forms, in the network.</summary>
    readonly PartitionedRateLimiter<string> turns = PartitionedRateLimiter.Create<string, string>(who =>
        RateLimitPartition.GetConcurrencyLimiter(who, _ => new() { PermitLimit = 8, QueueLimit = int.MaxValue }));

    /// <summary>Nothing long is read before it is known who asks.</summary>
    async Task Answer(HttpContext context, string name)
    {
        if (name is telemetry or rooms + telemetry)
        {
            // Anybody may send it, so nothing is kept of it, or read.
            await Write(context, 200, "");
            return;
        }
        if (name.StartsWith(rooms))
        {
            // Never 401: a room can't log in anew.
            var match = await backend.Matches.Find(Token(context.Request))
                ?? throw new Refusal(Reason.OnlyRooms, "Only a room with an open match may ask this.");
            await Rest(context, expected);
            using var turn = await turns.AcquireAsync($"match {match.Id}", 1, context.RequestAborted);
            await Write(context, await backend.Rooms.Answer(match, context.Request.Method, name[rooms.Length..], await Read(context, roomsForm)));
            return;
        }
        if (name == LogIn.Name)
        {
            var fields = await Read(context, strangersForm);
            await Rest(context, expected, fields["id"].GetHashCode());
            if (!backend.Settings.Serves(fields["version"]))
                await Refuse(context, AnswerStatus.Outdated, "This version is no longer served.", backend.Balance.Config.store_url); // perhaps it came with the new one
            else
                await Write(context, new(Records.Write(await backend.Logins.LogIn(fields.Read<LogIn>(), Stranger(context)))));
            return;
        }
        if (backend.Requests.Find(context.Request.Method, name) is not { } request)
            throw new Refusal(Reason.UnknownRequest, "There is no such request.");
        if (await Player(context) is not (not 0 and var player))
            return;
        using var his = await turns.AcquireAsync($"{player}", 1, context.RequestAborted);
        await Work(context, request, player, await Read(context, name == ReportOwnMatch.Name ? longForm : playersForm));
    }

    /// <summary>All but the way of the answer, which takes as long as the player's line.</summary>
    async Task Work(HttpContext context, Func<int, Fields, Task<Reply>> request, int player, Fields fields)
    {
        await backend.InTurn(Stranger(context), async () =>
        {
            context.RequestAborted.ThrowIfCancellationRequested(); // he has gone while he waited
            Put(context, await request(player, fields));
            return true;
        });
        await context.Response.BodyWriter.FlushAsync();
    }

    /// <summary>The older form interface names its request in the first field.</summary>
    async Task AnswerForm(HttpContext context)
    {
        if (await Player(context) is not (not 0 and var player))
            return;
        using var turn = await turns.AcquireAsync($"{player}", 1, context.RequestAborted);
        var fields = await Read(context, playersForm);
        var request = backend.Requests.Find(context.Request.Method, CityRequests.Form + fields["RequestName"])
            ?? throw new Refusal(Reason.UnknownRequest, "There is no such request.");
        await Work(context, request, player, fields);
    }

    /// <summary>Whose token it is; without a good one 0, and that is told.</summary>
    async Task<int> Player(HttpContext context)
    {
        var player = await backend.PlayerOf(Token(context.Request));
        if (player == 0)
            await Refuse(context, AnswerStatus.Unauthorized, "The token is missing, unknown or too old.");
        else
            await Rest(context, expected, player);
        return player;
    }

    async Task<Fields> Read(HttpContext context, int limit)
    {
        if (!HttpMethods.IsPost(context.Request.Method) || !context.Request.HasFormContentType)
            return await Read(context.Request, limit);
        var size = Math.Min(context.Request.ContentLength ?? limit, limit);
        context.Features.Get<IHttpMinRequestBodyDataRateFeature>()!.MinDataRate = new(Math.Max(240, size / patience), TimeSpan.FromSeconds(5));
        if (limit == roomsForm)
            return await Read(context.Request, limit);
        var share = forms.Take(Stranger(context), size, context.Abort);
        try
        {
            return await Read(context.Request, limit);
        }
        finally
        {
            forms.GiveBack(share);
        }
    }

    static async Task<Fields> Read(HttpRequest request, int limit)
    {
        if (!HttpMethods.IsPost(request.Method))
            return new(request.Query.Select(field => KeyValuePair.Create(field.Key, field.Value.ToString())));
        if (!request.HasFormContentType)
            return new([]);
        request.HttpContext.Features.Get<IHttpMaxRequestBodySizeFeature>()!.MaxRequestBodySize = limit;
        // Read whole first: the framework's own way looks at a long field again with each piece that arrives.
        using var body = new StreamReader(request.Body);
        using var form = new FormReader(await body.ReadToEndAsync()) { ValueLengthLimit = limit };
        try
        {
            return new(form.ReadForm().Select(field => KeyValuePair.Create(field.Key, field.Value.ToString())));
        }
        catch (InvalidDataException error)
        {
            throw new Refusal(Reason.TooLarge, error.Message);
        }
    }

    static string Token(HttpRequest request)
    {
        const string bearer = "Bearer ";
        var header = request.Headers.Authorization.ToString();
        return header.StartsWith(bearer) ? header[bearer.Length..] : "";
    }

    /// <summary>
    /// The address of whoever isn't on this machine. One connection has endless addresses of the newer kind: their first
    /// half counts. A proxy on this machine, or one that the operator names, says for whom it asks.
    /// </summary>
    public static string Stranger(IPAddress? from, string forwarded, IReadOnlyCollection<IPAddress> proxies)
    {
        if (from is { IsIPv4MappedToIPv6: true })
            from = from.MapToIPv4();
        if (from != null && (IPAddress.IsLoopback(from) || proxies.Contains(from)) && IPAddress.TryParse(forwarded.Split(',')[^1].Trim(), out var behind))
            from = behind;
        if (from == null || IPAddress.IsLoopback(from))
            return "";
        if (from.IsIPv4MappedToIPv6)
            from = from.MapToIPv4();
        return from.AddressFamily == AddressFamily.InterNetworkV6 ? Addresses.SubscriberOf(from) : from.ToString();
    }

    string Stranger(HttpContext context) =>
        Stranger(context.Connection.RemoteIpAddress, context.Request.Headers["X-Forwarded-For"].ToString(), backend.Settings.Proxies);

    /// <summary>Once, and only of the operator's own network: anybody else may write such a header to be believed from then on.</summary>
    void TellOfProxy(HttpContext context)
    {
        if (hasToldOfProxy || !context.Request.Headers.ContainsKey("X-Forwarded-For") || context.Connection.RemoteIpAddress is not { } from)
            return;
        from = from.IsIPv4MappedToIPv6 ? from.MapToIPv4() : from;
        if (IPAddress.IsLoopback(from) || !Addresses.IsNear(from) || backend.Settings.Proxies.Contains(from))
            return;
        hasToldOfProxy = true;
        Log.Warning($"{from} hands requests on. Until \"proxies\" in services.json has this address, all who come through it share what one may ask.");
    }

    bool hasToldOfProxy;

    /// <summary>With one line in the log. Fields and tokens never stand there.</summary>
    Task Refuse(HttpContext context, int status, string reason, string? answer = null)
    {
        if (refusalsOfOne.Take(Stranger(context)) && refusals.Take(""))
            Log.Info($"{context.Request.Method} {Shown(context.Request.Path)}: {status}, {reason}");
        return Write(context, status, answer ?? reason, status == AnswerStatus.Refused ? "application/json" : "text/plain");
    }

    static string Shown(string? path)
    {
        var text = string.Concat((path ?? "").Where(letter => !char.IsControl(letter)));
        return text.Length > 100 ? text[..100] + "..." : text;
    }

    async Task Write(HttpContext context, Reply reply)
    {
        Put(context, reply);
        await context.Response.BodyWriter.FlushAsync();
    }

    /// <summary>The answer as it will be sent.</summary>
    void Put(HttpContext context, Reply reply)
    {
        context.Response.ContentType = "application/json; charset=utf-8";
        if (reply.Document is { } document)
            document.WriteTo(context.Response.BodyWriter);
        else
            Encoding.UTF8.GetBytes(reply.Text, context.Response.BodyWriter);
        Count(context, context.Response.BodyWriter.UnflushedBytes);
    }

    async Task Write(HttpContext context, int status, string text, string type = "application/json")
    {
        Count(context, text.Length);
        context.Response.StatusCode = status;
        context.Response.ContentType = $"{type}; charset=utf-8";
        await context.Response.WriteAsync(text);
    }
}
