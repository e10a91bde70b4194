using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Net;
using System.Security.Cryptography;

namespace Ruckus.Engine;

/// <summary>
/// The server's side of the handshake. It takes place where datagrams arrive and not in the world's step, which learns only of
/// the few clients who have proved their address. Nothing is remembered of all others.
/// </summary>
sealed class Door(ITransport transport, HostKey key, int seats)
{
    /// <summary>Seconds of a key period. Its keys serve once more as long for those who have them already.</summary>
    const double Shift = 60;

    /// <summary>A key period: the short-lived key pair that clients agree on keys with meanwhile, and the secret of their cookies.</summary>
    sealed class KeyPeriod(byte number, double began)
    {
        internal readonly byte Number = number;
        internal readonly double Began = began;
        internal readonly byte[] Secret = RandomNumberGenerator.GetBytes(32);
        internal readonly ECDiffieHellman Pair = ECDiffieHellman.Create(Agreement.Curve);
        internal readonly Dictionary<ulong, Visitor> Visitors = [];
        internal byte[] Point => field ??= Agreement.PointOf(Pair);
    }

    /// <summary>So many a second are let up to the door, because each costs a key; a third of them may come from one machine.</summary>
    readonly int most = Math.Clamp(seats, 30, 1000);

    readonly ConcurrentQueue<Visitor> waiting = [];
    readonly int[] comers = new int[1024]; // by machine
    readonly byte[] challenge = new byte[Greeting.ChallengeLength];
    KeyPeriod? period, before;
    double countedSince;
    int allComers;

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

        // Remembered as long as his keys would be the same: nobody comes in twice by saying this again.
        var tag = Greeting.TagOf(knock);
        if (its.Visitors.TryGetValue(tag, out var known))
        {
            if (known.Reply is { } reply)
                transport.Send(from, reply);
            return;
        }
        if (!MayCome(from, now))
            return;
        var visitor = its.Visitors[tag] = new(tag, Addresses.Copy(from));
        try
        {
            visitor.Seal = Agreement.ForServer(knock[(Greeting.KnockHead - Agreement.PointLength)..Greeting.KnockHead], its.Pair, its.Point, key);
        }
        catch (CryptographicException)
        {
            return;
        }
        visitor.Values = new byte[knock.Length - Greeting.KnockHead - Seal.Length];
        if (visitor.Seal.TryOpen(knock, Greeting.KnockHead, Seal.Greeting, visitor.Values))
            waiting.Enqueue(visitor);
    }

    bool MayCome(SocketAddress from, double now)
    {
        if (now - countedSince >= 1)
        {
            Array.Clear(comers);
            (countedSince, allComers) = (now, 0);
        }
        ref var ofThisMachine = ref comers[Addresses.MachineOf(from) & comers.Length - 1];
        if (allComers >= most || ofThisMachine >= most / 3)
            return false;
        (allComers, ofThisMachine) = (allComers + 1, ofThisMachine + 1);
        return true;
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
