using System.Collections.Concurrent;
using System.Globalization;
using System.Net.Security;
using System.Security.Authentication;
using System.Security.Cryptography;
using System.Text;

namespace Ruckus.Engine;

/// <summary>A request under way. A routine can wait for it: <c>yield return Http.Get(...)</c>.</summary>
public sealed class HttpCall
{
    internal Action<HttpCall>? Done;
    internal volatile float Received;
    internal int Age;

    /// <summary>What was asked; in the end who has answered, for he may have sent on.</summary>
    public required string Address { get; set; }
    public bool IsDone { get; internal set; }

    /// <summary>The answer's status; 0 when there was none, for whatever reason.</summary>
    public int Status { get; internal set; }

    /// <summary>Nobody has answered, or a proxy that finds nobody behind it.</summary>
    public bool HasNoAnswer => Status is 0 or 502 or 503 or 504;

    /// <summary>Why there was no answer.</summary>
    public string Error { get; internal set; } = "";

    /// <summary>Somebody answers, but can't prove who he is.</summary>
    public bool IsDistrusted { get; internal set; }

    /// <summary>Empty for a download, which lies in its file.</summary>
    public byte[] Body { get; internal set; } = [];
    public string Text => Encoding.UTF8.GetString(Body);

    /// <summary>Bytes, as the server announced them; 0 when it didn't.</summary>
    public long Length { get; internal set; }

    /// <summary>How much has arrived, 0 to 1.</summary>
    public float Progress => Received;

    public static implicit operator Wait(HttpCall call) => Wait.Until(() => call.IsDone);
}

/// <summary>
/// Requests to web addresses. They run aside; their ends come at the start of a world step, in the order in which the answers were complete.
/// </summary>
public static class Http
{
    /// <summary>Seconds without a single byte after which a request is given up.</summary>
    const int patience = 30;

    /// <summary>Bytes of an answer that stays in memory. No document of ours is a tenth as long.</summary>
    const long longest = 32 << 20;

    static HttpClient client = New(new());
    static readonly ConcurrentQueue<HttpCall> finished = [];
    static int age;

    /// <summary>Nothing else happens until a request is answered: for a world that runs ahead of the clock.</summary>
    public static bool IsPrompt { get; set; }

    static HttpClient New(SslClientAuthenticationOptions trust) =>
        new(new SocketsHttpHandler { ConnectTimeout = TimeSpan.FromSeconds(10), Proxy = new OutwardProxy(), SslOptions = trust }) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>From now on a certificate is good too if it is this one, whoever has issued it and for whatever name.</summary>
    /// <param name="print">As somebody tells it who has proved otherwise who he is; empty for none.</param>
    public static void Trust(string print)
    {
        if (trusted != print)
            client = New(TrustIn(trusted = print));
    }

    static string trusted = "";

    /// <inheritdoc cref="Trust"/>
    public static SslClientAuthenticationOptions TrustIn(string print, bool whateverName = true) => new()
    {
        RemoteCertificateValidationCallback = (_, certificate, _, errors) => errors == SslPolicyErrors.None
            || certificate?.GetCertHashString(HashAlgorithmName.SHA256) == print && (whateverName || !errors.HasFlag(SslPolicyErrors.RemoteCertificateNameMismatch)),
    };

    /// <summary>Nobody hears the answers to what was asked before.</summary>
    internal static void Reset() => age++;

    /// <param name="fields">Sent as the address's query, values escaped.</param>
    public static HttpCall Get(string address, IEnumerable<KeyValuePair<string, object?>>? fields = null,
        IEnumerable<KeyValuePair<string, string>>? headers = null, Action<HttpCall>? done = null) =>
        Send(HttpMethod.Get, address + (fields is null ? "" : Query(fields)), null, headers, done);

    /// <param name="fields">Sent as a form.</param>
    public static HttpCall Post(string address, IEnumerable<KeyValuePair<string, object?>> fields,
        IEnumerable<KeyValuePair<string, string>>? headers = null, Action<HttpCall>? done = null) =>
        Send(HttpMethod.Post, address, new FormUrlEncodedContent(fields.Select(field => KeyValuePair.Create(field.Key, TextOf(field.Value)))), headers, done);

    /// <summary>Asks whether something is there, and how long it is.</summary>
    public static HttpCall Head(string address, Action<HttpCall>? done = null) => Send(HttpMethod.Head, address, null, null, done);

    /// <summary>Fetches into a file of the data folder, which appears only when all of it has arrived.</summary>
    public static HttpCall Download(string address, string file, Action<HttpCall>? done = null) =>
        Send(HttpMethod.Get, address, null, null, done, Files.PathOf(file));

    /// <summary>"?" and the fields as name=value, joined by "&amp;".</summary>
    public static string Query(IEnumerable<KeyValuePair<string, object?>> fields) =>
        "?" + string.Join('&', fields.Select(field => $"{field.Key}={Uri.EscapeDataString(TextOf(field.Value))}"));

    static string TextOf(object? value) => System.Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>Ends the calls that are complete, on the thread and at the place of the world step.</summary>
    internal static void Finish()
    {
        while (finished.TryDequeue(out var call))
        {
            call.IsDone = true;
            if (call.Age != age)
                continue;
            try
            {
                call.Done?.Invoke(call);
            }
            catch (Exception error)
            {
                Log.Failure($"Answer from {call.Address.Split('?')[0]}", error);
            }
        }
    }

    static HttpCall Send(HttpMethod method, string address, HttpContent? form, IEnumerable<KeyValuePair<string, string>>? headers,
        Action<HttpCall>? done, string? file = null)
    {
        var call = new HttpCall { Address = address, Done = done, Age = age };
        var request = new HttpRequestMessage { Method = method, Content = form };
        foreach (var (name, value) in headers ?? [])
            request.Headers.TryAddWithoutValidation(name, value);
        if (form is null)
            request.Headers.TransferEncodingChunked = null; // refused for a request that sends nothing
        var work = Task.Run(async () =>
        {
            try
            {
                request.RequestUri = new(address);
                if (request.RequestUri.Scheme is not ("http" or "https"))
                    throw new NotSupportedException("Only http and https are spoken here.");
                await Exchange(call, request, file);
            }
            catch (Exception error)
            {
                call.Status = 0;
                call.Body = [];
                call.Error = error.InnerException is AuthenticationException ? error.InnerException.Message : error.Message;
                call.IsDistrusted = error.InnerException is AuthenticationException;
            }
            finished.Enqueue(call);
        });
        if (IsPrompt)
            work.Wait();
        return call;
    }

    static async Task Exchange(HttpCall call, HttpRequestMessage request, string? file)
    {
        using var silence = new CancellationTokenSource(TimeSpan.FromSeconds(patience));
        using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, silence.Token);
        call.Address = $"{answer.RequestMessage!.RequestUri}";
        call.Length = answer.Content.Headers.ContentLength ?? 0;

        await using var from = await answer.Content.ReadAsStreamAsync(silence.Token);
        var isFile = file != null && answer.IsSuccessStatusCode;
        if (isFile)
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        await using (Stream into = isFile ? File.Create(file + ".new") : new MemoryStream())
        {
            var piece = new byte[64 * 1024];
            long total = 0;
            for (int count; (count = await from.ReadAsync(piece, silence.Token)) > 0;)
            {
                silence.CancelAfter(TimeSpan.FromSeconds(patience));
                await into.WriteAsync(piece.AsMemory(0, count));
                total += count;
                if (!isFile && total > longest)
                    throw new IOException("This answer has no end.");
                if (call.Length > 0)
                    call.Received = (float)total / call.Length;
            }
            if (into is MemoryStream memory)
                call.Body = memory.ToArray();
        }
        if (isFile)
            File.Move(file + ".new", file!, overwrite: true);
        call.Received = 1;
        call.Status = (int)answer.StatusCode;
    }
}
