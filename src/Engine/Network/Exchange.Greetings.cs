using System.Net;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Ruckus.Engine;

/// <summary>
/// How peers come in. The client knocks until it hears a welcome or a refusal. Both sides have made up a key by then,
/// and only those who know the server's are heard from there on.
/// </summary>
sealed partial class Exchange
{
    /// <summary>The key before both sides have one in common. Programs that don't speak alike have different ones.</summary>
    const ulong Version = 0x5255434B_00000001;

    const float GreetingTimeOut = 10;
    const int MostValues = 1000;

    // A server's door.
    readonly int limit;
    readonly List<(IPEndPoint from, ulong key, byte[] values)> knocking = [];
    readonly Dictionary<ulong, (string reason, double until)> refused = [];
    int lastId;

    // A client's way in.
    readonly SharedClock? clock;
    readonly byte[] hello = [];
    readonly Task<IPAddress[]>? search;
    readonly int port;
    readonly ulong ownKey;
    double nextKnock;
    int knocks;
    string? refusal;

    void Knock(double now)
    {
        if (!search!.IsCompleted || now < nextKnock)
            return;
        var isKnown = search.IsCompletedSuccessfully && search.Result.Length > 0;
        if (!isKnown || knocks > NetworkSettings.HandshakeRetriesMaxCount)
        {
            knocks = -1;
            user.Failed(isKnown ? "The server doesn't answer." : "There is no server of that name.");
            return;
        }
        knocks++;
        nextKnock = now + NetworkSettings.HandshakeRetryDelay;
        outgoing.Clear().PutByte(Hello);
        outgoing.PutULong(ownKey);
        outgoing.Put(hello);
        Seal(new(search.Result[0], port), Version);
    }

    void Greet(IPEndPoint from, ulong key, byte[] values, double now)
    {
        if (connections.TryGetValue(from, out var known))
        {
            // Our welcome got lost. Anyone else at this address has to wait until the one before is gone.
            if (known.TheirKey == key && known.At == Connection.Stage.Greeted)
                SendWelcome(known);
            if (known.At != Connection.Stage.Over || known.TheirKey == key)
                return;
            gone.RemoveAll(one => one.who == known);
        }
        if (!refused.TryGetValue(key, out var earlier))
        {
            var one = new Connection(++lastId, from, NewKey()) { TheirKey = key, HeardAt = now };
            var answer = present.Count >= limit ? Answer.Refuse("The server is full.") : Approve(one, values);
            if (answer.Refusal is null)
            {
                connections[from] = one;
                present.Add(one);
                outgoing.Clear().PutByte(Welcome);
                outgoing.WriteAll(answer.Values);
                one.Send(outgoing.Written, Time);
                SendWelcome(one);
                return;
            }
            refused[key] = earlier = (answer.Refusal, now + Memory);
        }
        outgoing.Clear().PutByte(Refusal);
        outgoing.PutULong(key);
        outgoing.Write(earlier.reason);
        Seal(from, Version);
        foreach (var (old, (_, until)) in refused)
            if (until < now)
                refused.Remove(old);
    }

    Answer Approve(Connection one, byte[] values)
    {
        try
        {
            return user.Approve(one, incoming.Open(values));
        }
        catch (Exception error)
        {
            Log.Failure($"Letting {one.Address} in", error);
            return Answer.Refuse("The request couldn't be understood.");
        }
    }

    void SendWelcome(Connection to)
    {
        outgoing.Clear().PutByte(Welcome);
        outgoing.PutULong(to.TheirKey);
        outgoing.PutULong(to.Key);
        outgoing.PutCount((uint)to.Id);
        Seal(to.Address, Version);
    }

    void ReadGreeting(IPEndPoint from, Packet greeting)
    {
        var kind = greeting.TakeByte();
        var key = greeting.TakeULong();
        if (kind == Hello && clock is null)
            knocking.Add((from, key, greeting.Rest.ToArray()));
        else if (clock is null || key != ownKey || knocks < 0)
            return;
        else if (kind == Refusal)
        {
            refusal = greeting.Read<string>();
            knocks = -1;
        }
        else if (kind == Welcome)
        {
            var serverKey = greeting.TakeULong();
            var server = new Connection((int)greeting.TakeCount(), from, serverKey) { HeardAt = transport.Now };
            knocks = -1;
            connections[from] = server;
            present.Add(server);
        }
    }

    static ulong NewKey()
    {
        Span<byte> key = stackalloc byte[8];
        RandomNumberGenerator.Fill(key);
        return MemoryMarshal.Read<ulong>(key);
    }
}
