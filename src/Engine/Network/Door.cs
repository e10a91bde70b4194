using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Net;
using System.Security.Cryptography;

namespace Ruckus.Engine;

/// <summary>
/// The server's side of the handshake. Who has proved his address waits for his turn (<see cref="Knocks"/>), for only then it costs much:
/// a key, which is made on a thread of its own, so that those who are inside notice nothing. The world's step learns of the few who
/// know what they say. Nothing is remembered of all others.
/// </summary>
sealed class Door(ITransport transport, HostKey key, int seats)
{
    /// <summary>Seconds of a key period. Its keys serve once more as long for those who have them already.</summary>
    const double Shift = 60;

    /// <summary>A key period: the short-lived key pair that clients agree on keys with meanwhile, and the secret of their cookies.</summary>
    internal sealed class KeyPeriod(byte number, double began)
    {
        internal readonly byte Number = number;
        internal readonly double Began = began;
        internal readonly byte[] Secret = RandomNumberGenerator.GetBytes(32);
        internal readonly ECDiffieHellman Pair = ECDiffieHellman.Create(Agreement.Curve);
        internal readonly ConcurrentDictionary<ulong, Visitor> Visitors = [];
        internal byte[] Point => field ??= Agreement.PointOf(Pair);
    }

    /// <summary>Seconds whose keys may be made at once.</summary>
    const double Burst = 0.05;

    /// <summary>So many keys are made in a second.</summary>
    readonly int most = Math.Clamp(seats, 30, 1000);

    readonly Knocks knocks = new();
    readonly ConcurrentQueue<Visitor> waiting = [];
    readonly byte[] challenge = new byte[Greeting.ChallengeLength];
    KeyPeriod? period, before;
    int isOpening;
    double usedUpTo;

    /// <summary>For the world's step: who wants to come in. Each is to be answered.</summary>
    internal bool TryTake(out Visitor visitor) => waiting.TryDequeue(out visitor!);

    /// <summary>So many of them are heard in one step.</summary>
    internal int MostAStep => 1 + most / 30;

    internal void Answer(Visitor visitor, ReadOnlySpan<byte> reply)
    {
        visitor.Answer(reply.ToArray());
        transport.Send(visitor.Address, reply);
    }

    internal void Meet(SocketAddress from, ReadOnlySpan<byte> greeting)
    {
        if (greeting[0] == Greeting.Hello && greeting.Length >= Greeting.ChallengeLength
            && BinaryPrimitives.ReadUInt32LittleEndian(greeting[Greeting.TagEnd..]) == Greeting.Version)
            Challenge(from, greeting[1..Greeting.TagEnd]);
        else if (greeting[0] == Greeting.Knock && greeting.Length >= Greeting.KnockHead + Seal.Length)
            Hear(from, greeting);
    }

    void Challenge(SocketAddress to, ReadOnlySpan<byte> tag)
    {
        var now = transport.Now;
        if (period is null || now - period.Began > Shift)
            (before, period) = (period, new((byte)(period?.Number + 1 ?? 0), now));
        challenge[0] = Greeting.Challenge;
        tag.CopyTo(challenge.AsSpan(1));
        var rest = challenge.AsSpan(Greeting.TagEnd);
        rest[0] = period.Number;
        MakeCookie(period, to, tag, rest.Slice(1, Greeting.CookieLength));
        period.Point.CopyTo(rest[(1 + Greeting.CookieLength)..]);
        key.Point.CopyTo(rest[(1 + Greeting.CookieLength + Agreement.PointLength)..]);
        transport.Send(to, challenge);
    }

    void Hear(SocketAddress from, ReadOnlySpan<byte> knock)
    {
        var now = transport.Now;
        var its = knock[Greeting.TagEnd] == period?.Number ? period : knock[Greeting.TagEnd] == before?.Number ? before : null;
        if (its is null || now - its.Began > Shift * 2)
            return;
        Span<byte> cookie = stackalloc byte[Greeting.CookieLength];
        MakeCookie(its, from, knock[1..Greeting.TagEnd], cookie);
        if (!CryptographicOperations.FixedTimeEquals(cookie, knock.Slice(Greeting.TagEnd + 1, Greeting.CookieLength)))
            return;

        if (its.Visitors.TryGetValue(Greeting.TagOf(knock), out var known))
        {
            if (known.Reply is { } reply)
                transport.Send(from, reply);
            return;
        }
        knocks.Add(new(Greeting.TagOf(knock), Addresses.Copy(from)) { KnockedAt = now, Knock = knock.ToArray(), Period = its });
    }

    /// <summary>Comes in each step of the world: some of those who wait get their keys, unless it has enough to hear already.</summary>
    internal void Step()
    {
        if (!knocks.IsEmpty && waiting.Count < MostAStep && Interlocked.Exchange(ref isOpening, 1) == 0)
            transport.DoBeside(Open);
    }

    void Open()
    {
        try
        {
            usedUpTo = Math.Max(usedUpTo, transport.Now - Burst);
            while (usedUpTo < transport.Now && knocks.TryTake(transport.Now, out var visitor))
            {
                usedUpTo += 1.0 / most;
                Open(visitor);
            }
        }
        finally
        {
            Volatile.Write(ref isOpening, 0);
        }
        Network.News.Set();
    }

    void Open(Visitor visitor)
    {
        var (knock, its) = (visitor.Knock, visitor.Period!);
        visitor.Knock = [];
        try
        {
            visitor.Seal = Agreement.ForServer(knock.AsSpan()[(Greeting.KnockHead - Agreement.PointLength)..Greeting.KnockHead], its.Pair, its.Point, key);
        }
        catch (CryptographicException)
        {
            return;
        }
        visitor.Values = new byte[knock.Length - Greeting.KnockHead - Seal.Length];
        // Remembered as long as his keys would be the same: nobody comes in twice by saying this again.
        if (visitor.Seal.TryOpen(knock, Greeting.KnockHead, Seal.Greeting, visitor.Values) && its.Visitors.TryAdd(visitor.Tag, visitor))
            waiting.Enqueue(visitor);
        else
            visitor.Seal.Dispose();
    }

    /// <summary>Only who gets what is sent to this address can know it.</summary>
    static void MakeCookie(KeyPeriod period, SocketAddress of, ReadOnlySpan<byte> tag, Span<byte> cookie)
    {
        Span<byte> about = stackalloc byte[of.Size + tag.Length], whole = stackalloc byte[32];
        of.Buffer.Span[..of.Size].CopyTo(about);
        tag.CopyTo(about[of.Size..]);
        HMACSHA256.HashData(period.Secret, about, whole);
        whole[..cookie.Length].CopyTo(cookie);
    }
}
