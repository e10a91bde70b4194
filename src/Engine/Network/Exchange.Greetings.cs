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
    readonly Dictionary<int, List<Connection>> machines = []; // their clients, the oldest first
    int lastId;

    // On a client.
    readonly WayIn? wayIn;
    readonly SharedClock? clock;
    bool hasAsked;

    /// <summary>So many connections one machine may have that nobody knows, and for so many seconds.</summary>
    internal (int Most, double Seconds) ForStrangers { get; set; } = (int.MaxValue, double.PositiveInfinity);

    /// <summary>Who keeps his connection also when the server is full.</summary>
    internal Func<Connection, bool> Spares { get; set; } = _ => false;

    /// <summary>The user knows who it is.</summary>
    internal void Know(Connection one)
    {
        one.StrangerSince = null;
        if (!one.IsLimited)
            Forget(one);
    }

    /// <summary>It takes no place from others any more.</summary>
    void Forget(Connection one)
    {
        if (machines.TryGetValue(one.Machine, out var its) && its.Remove(one) && its.Count == 0)
            machines.Remove(one.Machine);
    }

    /// <summary>
    /// When a machine has too many strangers, its oldest goes. When the server is full, somebody of the machine that has most goes, and that may be the
    /// newcomer's: so neither those who never say who they are nor those with many accounts keep others out.
    /// </summary>
    /// <returns>Whether there is a place for him.</returns>
    bool Meet(Connection newcomer, double now)
    {
        if (ForStrangers.Most == int.MaxValue)
            return !IsFull; // nobody ever tells who they are
        if (!machines.TryGetValue(newcomer.Machine, out var others))
            machines[newcomer.Machine] = others = [];
        others.Add(newcomer);
        newcomer.StrangerSince = now;
        if (others.Count(IsStranger) > ForStrangers.Most)
            PutOut(others.Find(IsStranger)!, now);
        if (!IsFull)
            return true;
        var most = machines.Values.MaxBy(its => its.Count)!;
        if (most.Count <= others.Count)
            most = others;
        var leaving = most.Find(IsStranger) ?? most.FindLast(one => !Spares(one));
        if (leaving is null || leaving == newcomer)
            return false;
        PutOut(leaving, now);
        return true;
    }

    static bool IsStranger(Connection one) => one.StrangerSince is not null;

    /// <summary>Who is on his way out takes no place: he may never hear the last word.</summary>
    bool IsFull => present.Count >= limit && present.Count(one => one.At < Connection.Stage.Closing) >= limit;

    void PutOut(Connection client, double now)
    {
        Forget(client);
        Dismiss(client, now);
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
        var answer = Meet(one, now) ? Approve(one, visitor.Values) : Answer.Refuse("The server is full.");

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
            Forget(one);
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
