using System.Text;

namespace Ruckus.Engine;

/// <summary>New connections, after the handshake: on a server through its <see cref="Door"/>, on a client by its <see cref="WayIn"/>.</summary>
sealed partial class Exchange
{
    const float GreetingTimeOut = 10;

    /// <summary>Seconds after which somebody whom nobody knows has to acknowledge some of what was sent to him.</summary>
    const float StrangersTimeOut = 10;

    // On a server.
    readonly Door? door;
    readonly int limit;
    readonly Complaints atTheDoor = new();
    readonly Dictionary<int, List<Connection>> strangers = []; // by machine, the oldest first
    int lastId;

    // On a client.
    readonly WayIn? wayIn;
    readonly SharedClock? clock;
    bool hasAsked;

    /// <summary>So many connections one machine may have that nobody knows, and for so many seconds.</summary>
    internal (int Most, double Seconds) ForStrangers { get; set; } = (int.MaxValue, double.PositiveInfinity);

    /// <summary>The user knows who it is. Or it has ended.</summary>
    internal void Know(Connection one)
    {
        if (one.StrangerSince is null)
            return;
        one.StrangerSince = null;
        var machine = Addresses.MachineOf(one.Address);
        var others = strangers[machine];
        others.Remove(one);
        if (others.Count == 0)
            strangers.Remove(machine);
    }

    /// <summary>
    /// When a machine has too many strangers, its oldest goes, and the oldest of all when the server is full:
    /// so those who never say who they are keep nobody out.
    /// </summary>
    void Meet(Connection stranger, double now)
    {
        if (ForStrangers.Most == int.MaxValue)
            return; // nobody ever tells who they are
        var machine = Addresses.MachineOf(stranger.Address);
        if (strangers.TryGetValue(machine, out var others) && others.Count >= ForStrangers.Most)
            PutOut(others[0], now);
        else if (IsFull && strangers.Count > 0)
            PutOut(strangers.Values.MinBy(its => its[0].StrangerSince)![0], now);
        if (!strangers.TryGetValue(machine, out others))
            strangers[machine] = others = [];
        others.Add(stranger);
        stranger.StrangerSince = now;
    }

    bool IsFull => present.Count >= limit && present.Count(one => one.At != Connection.Stage.Over) >= limit;

    void PutOut(Connection stranger, double now)
    {
        Know(stranger);
        Dismiss(stranger, now);
    }

    void Greet(double now)
    {
        door?.Step();
        for (var left = door?.MostAStep ?? 0; left > 0 && door!.TryTake(out var visitor); left--)
            Decide(visitor, now);
        if (wayIn is null || hasAsked)
            return;
        wayIn.Step(now);
        hasAsked = wayIn is not { Connection: null, Failure: null };
        if (wayIn.Connection is { } server)
            present.Add(server);
        else if (wayIn.Failure is { } reason)
            user.Failed(reason);
    }

    void Decide(Visitor visitor, double now)
    {
        // A new greeting from the same socket has forgotten what was before.
        if (connections.TryGetValue(visitor.Address, out var before))
            before.End(Ending.TimedOut);
        var one = new Connection(++lastId, visitor.Address, visitor.Seal!) { HeardAt = now, IsLimited = true, AsksSecond = true };
        Meet(one, now);
        var answer = IsFull ? Answer.Refuse("The server is full.") : Approve(one, visitor.Values);

        outgoing.Clear().PutByte(Greeting.Reply);
        outgoing.PutULong(visitor.Tag);
        outgoing.PutByte(answer.Refusal is null ? Greeting.Accepted : Greeting.Refused);
        if (answer.Refusal is { } reason)
            outgoing.Put(Encoding.UTF8.GetBytes(reason));
        else
            outgoing.PutUInt((uint)one.Id);
        visitor.Seal!.Close(outgoing, Greeting.TagEnd, Seal.Greeting);
        if (answer.Refusal is not null)
        {
            Know(one);
            one.Forget();
        }
        else
        {
            connections[one.Address] = one;
            present.Add(one);
        }
        door!.Answer(visitor, outgoing.Written);
        if (answer.Refusal is null)
            one.Send(outgoing.Clear().Write(true).WriteAll(answer.Values).Written, Time);
    }

    Answer Approve(Connection one, byte[] values)
    {
        try
        {
            return user.Approve(one, incoming.Open(values));
        }
        catch (Exception error)
        {
            if (error is not BadPacketException && atTheDoor.MaySay(Time))
                Log.Failure($"Letting {one.EndPoint} in", error);
            return Answer.Refuse("The request couldn't be understood.");
        }
    }
}
