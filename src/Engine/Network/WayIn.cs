using System.Buffers.Binary;
using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Ruckus.Engine;

/// <summary>
/// The client's side of the handshake with a <see cref="Door"/>: it says what is due until it hears a reply.
/// What it hears is answered where it arrives, so that it knows the server before that says the next thing.
/// </summary>
sealed class WayIn
{
    const int MostValues = 1000;

    readonly ITransport transport;
    readonly PublicKey? expected;
    readonly string? secret;
    readonly byte[] values, tag = RandomNumberGenerator.GetBytes(Greeting.TagEnd - 1);
    readonly Task<IPAddress[]> search;
    readonly int port;
    readonly Lock gate = new();
    SocketAddress? server;
    Packet? knock;
    Seal? seal;
    double nextAt, spokeAt, roundTrip;
    int attempts;

    internal WayIn(ITransport transport, string host, int port, PublicKey? expected, Packet values, string? secret)
    {
        if (values.Length > MostValues)
            throw new ArgumentException($"{values.Length} bytes are too many to knock with.");
        this.transport = transport;
        this.port = port;
        this.expected = expected;
        this.values = values.Written.ToArray();
        this.secret = secret;
        search = IPAddress.TryParse(host, out var address) ? Task.FromResult<IPAddress[]>([address])
            : host == "localhost" ? Task.FromResult<IPAddress[]>([IPAddress.Loopback])
            : Dns.GetHostAddressesAsync(host);
    }

    /// <summary>The server, once it has let this client in.</summary>
    internal Connection? Connection { get; private set; }

    /// <summary>Why it has come to nothing.</summary>
    internal string? Failure { get; private set; }

    /// <summary>On whatever thread it arrives.</summary>
    internal void Hear(ReadOnlySpan<byte> greeting)
    {
        if (!greeting[1..Greeting.TagEnd].SequenceEqual(tag))
            return;
        lock (gate)
            if (Failure is not null || Connection is not null)
                return;
            else if (greeting[0] == Greeting.Challenge && greeting.Length == Greeting.ChallengeLength && knock is null)
            {
                roundTrip = transport.Now - spokeAt; // a server answers this at once, and all else in its steps
                Accept(greeting[Greeting.TagEnd..]);
            }
            else if (greeting[0] == Greeting.Reply && greeting.Length > Greeting.TagEnd + Seal.Length)
                ReadReply(greeting);
    }

    /// <summary>Says again what may have got lost.</summary>
    internal void Step(double now)
    {
        lock (gate)
            if (Failure is null && Connection is null && search.IsCompleted && now >= nextAt)
                Speak(now);
    }

    void Speak(double now)
    {
        if (!search.IsCompletedSuccessfully || search.Result.Length == 0 || port is < 1 or > IPEndPoint.MaxPort)
            Failure = "There is no server of that name.";
        else if (attempts++ > NetworkSettings.HandshakeRetriesMaxCount)
            Failure = "The server doesn't answer.";
        else
        {
            server ??= Addresses.Of(new(search.Result[0], port));
            transport.Send(server, knock is null ? Hello() : knock.Written);
        }
        spokeAt = now;
        nextAt = now + NetworkSettings.HandshakeRetryDelay;
    }

    ReadOnlySpan<byte> Hello()
    {
        var hello = new Packet();
        hello.PutByte(Greeting.Hello);
        hello.Put(tag);
        hello.PutUInt(Greeting.Version);
        hello.Put(Greeting.ChallengeLength - hello.Length).Clear();
        return hello.Written;
    }

    /// <summary>Takes up what the server has said, and makes the knock that it wants to hear.</summary>
    void Accept(ReadOnlySpan<byte> challenge)
    {
        var lasting = challenge[^Agreement.PointLength..];
        var fresh = challenge[(1 + Greeting.CookieLength)..^Agreement.PointLength];
        if (expected is { } known && known != new PublicKey(lasting))
        {
            Failure = Link.OtherServer;
            return;
        }
        using var pair = ECDiffieHellman.Create(Agreement.Curve);
        try
        {
            seal = Agreement.ForClient(pair, fresh, lasting);
        }
        catch (CryptographicException)
        {
            return;
        }
        knock = new();
        knock.PutByte(Greeting.Knock);
        knock.Put(tag);
        knock.Put(challenge[..(1 + Greeting.CookieLength)]);
        knock.Put(Agreement.PointOf(pair));
        knock.Put(values);
        if (secret is not null)
            knock.PutText(Agreement.NameFor(lasting, secret));
        seal.Close(knock, Greeting.KnockHead, Seal.Greeting);
        Speak(transport.Now);
    }

    void ReadReply(ReadOnlySpan<byte> reply)
    {
        var open = new byte[reply.Length - Greeting.TagEnd - Seal.Length];
        if (seal is null || !seal.TryOpen(reply, Greeting.TagEnd, Seal.Greeting, open))
            return;
        if (open[0] == Greeting.Accepted && open.Length == 5)
        {
            Connection = new(BinaryPrimitives.ReadInt32LittleEndian(open.AsSpan(1)), server!, seal) { HeardAt = transport.Now };
            Connection.Measure(roundTrip);
        }
        else
            Failure = Encoding.UTF8.GetString(open.AsSpan(1));
    }
}
