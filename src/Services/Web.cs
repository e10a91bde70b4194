using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Extensions.DependencyInjection;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>The HTTP side: players' requests, those of rooms, and the files of the asset server.</summary>
public sealed class Web : IAsyncDisposable
{
    const string requests = "/api/v1/", rooms = "server/", form = "index2.php", telemetry = "fpsstats";
    const int largestBody = 4 * 1024 * 1024, oldVersion = 309, refused = 505;

    readonly WebApplication server;
    readonly Backend backend;
    readonly Assets assets;

    Web(Backend backend, WebApplication server) => (this.backend, this.server, assets) = (backend, server, new(backend.Balance, backend.Settings));

    /// <summary>Where this machine reaches it; ends in a slash.</summary>
    public string Address => $"{(backend.Settings.Certificate is "" ? "http" : "https")}://127.0.0.1:{Port}/";

    public int Port { get; private set; }

    /// <summary>How many requests have come.</summary>
    public int Asked => asked;
    int asked;

    /// <exception cref="IOException">The port is taken.</exception>
    public static async Task<Web> Start(Backend backend)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = largestBody;
            kestrel.ListenAnyIP(backend.Settings.Port, port =>
            {
                if (backend.Settings.Certificate is not "" and var file)
                    port.UseHttps(file);
            });
        });
        var web = new Web(backend, builder.Build());
        web.server.Run(web.Serve);
        await web.server.StartAsync();
        var address = web.server.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First();
        web.Port = backend.HttpPort = new Uri(address.Replace("[::]", "127.0.0.1")).Port;
        return web;
    }

    public async ValueTask DisposeAsync() => await server.DisposeAsync();

    async Task Serve(HttpContext context)
    {
        var path = context.Request.Path.Value ?? "/";
        Interlocked.Increment(ref asked);
        try
        {
            if (backend.Settings.Certificate is "" && !IsNear(context.Connection.RemoteIpAddress))
                await Refuse(context, 403, "Only the local network is served without a certificate.");
            else if (path == "/" + form)
                await AnswerForm(context);
            else if (path.StartsWith(requests))
                await Answer(context, path[requests.Length..].TrimStart('/'));
            else if (assets.Find(path, context.Request) is { } file)
                await Write(context, 200, file.Text, file.Type);
            else if (Assets.Picture(path) is { } picture)
                await context.Response.Body.WriteAsync(picture);
            else
                await Refuse(context, 404, "There is no such file.");
        }
        catch (Refusal refusal)
        {
            await Refuse(context, refused, refusal.Message, refusal.Answer.ToString());
        }
        catch (BadHttpRequestException error)
        {
            await Refuse(context, refused, error.Message, new Refusal(Reason.TooLarge, error.Message).Answer.ToString());
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Failure($"{context.Request.Method} {Shown(path)}", error);
            if (!context.Response.HasStarted)
                await Write(context, 500, "", "text/plain");
        }
    }

    async Task Answer(HttpContext context, string name)
    {
        var fields = await Read(context.Request);
        if (name is telemetry or rooms + telemetry)
        {
            // Anybody may send it, so nothing is kept of it.
            await Write(context, 200, "");
            return;
        }
        if (name.StartsWith(rooms))
        {
            // Never 401: a room can't log in anew.
            var match = await backend.Matches.Find(Token(context.Request))
                ?? throw new Refusal(Reason.OnlyRooms, "Only a room with an open match may ask this.");
            await Write(context, await backend.Rooms.Answer(match, context.Request.Method, name[rooms.Length..], fields));
            return;
        }
        if (name == "loginzqk")
        {
            if (!backend.Settings.Serves(fields["version"]))
                await Refuse(context, oldVersion, "This version is no longer served.");
            else
                await Write(context, new(await backend.Logins.LogIn(fields, Stranger(context))));
            return;
        }
        await Answer(context, name, fields);
    }

    /// <summary>The older form interface names its request in the first field.</summary>
    async Task AnswerForm(HttpContext context)
    {
        var fields = await Read(context.Request);
        await Answer(context, CityRequests.Form + fields["RequestName"], fields);
    }

    async Task Answer(HttpContext context, string name, Fields fields)
    {
        var request = backend.Requests.Find(context.Request.Method, name) ?? throw new Refusal(Reason.UnknownRequest, "There is no such request.");
        if (await backend.PlayerOf(Token(context.Request)) is not 0 and var player)
            await Write(context, await request(player, fields));
        else
            await Refuse(context, 401, "The token is missing, unknown or too old.");
    }

    static async Task<Fields> Read(HttpRequest request)
    {
        if (!HttpMethods.IsPost(request.Method))
            return new(request.Query.Select(field => KeyValuePair.Create(field.Key, field.Value.ToString())));
        if (!request.HasFormContentType)
            return new([]);
        // Read whole first: the framework's own way looks at a long field again with each piece that arrives.
        using var body = new StreamReader(request.Body);
        using var form = new FormReader(await body.ReadToEndAsync()) { ValueLengthLimit = largestBody };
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

    /// <summary>The address of whoever isn't on this machine.</summary>
    static string Stranger(HttpContext context) => context.Connection.RemoteIpAddress is { } from && !IPAddress.IsLoopback(from) ? from.ToString() : "";

    /// <summary>On this machine or in the local network.</summary>
    public static bool IsNear(IPAddress? address)
    {
        if (address == null || IPAddress.IsLoopback(address))
            return true;
        if (address.IsIPv4MappedToIPv6)
            address = address.MapToIPv4();
        if (address.AddressFamily == AddressFamily.InterNetworkV6)
            return address.IsIPv6LinkLocal || address.IsIPv6UniqueLocal;
        var bytes = address.GetAddressBytes();
        return bytes[0] == 10 || (bytes[0], bytes[1]) is (192, 168) or (169, 254) || bytes[0] == 172 && bytes[1] is >= 16 and < 32;
    }

    /// <summary>With one line in the log. Fields and tokens never stand there.</summary>
    static Task Refuse(HttpContext context, int status, string reason, string? answer = null)
    {
        Log.Info($"{context.Request.Method} {Shown(context.Request.Path)}: {status}, {reason}");
        return Write(context, status, answer ?? reason, answer == null ? "text/plain" : "application/json");
    }

    static string Shown(string? path)
    {
        var text = string.Concat((path ?? "").Where(letter => !char.IsControl(letter)));
        return text.Length > 100 ? text[..100] + "..." : text;
    }

    static async Task Write(HttpContext context, Reply reply)
    {
        if (reply.Document is not { } document)
        {
            await Write(context, 200, reply.Text);
            return;
        }
        context.Response.ContentType = "application/json; charset=utf-8";
        document.WriteTo(context.Response.BodyWriter);
        await context.Response.BodyWriter.FlushAsync();
    }

    static async Task Write(HttpContext context, int status, string text, string type = "application/json")
    {
        context.Response.StatusCode = status;
        context.Response.ContentType = $"{type}; charset=utf-8";
        await context.Response.WriteAsync(text);
    }
}
