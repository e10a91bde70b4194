namespace Ruckus.Engine;

/// <summary>Buffered calls for late joiners: on the server all of them, on a client that has just come in those it is being told.</summary>
sealed partial class Room
{
    const int NoName = -1;

    readonly List<(KeptCall call, int name)> kept = [];
    readonly List<KeptCall> arriving = [], held = [];
    uint awaited;

    /// <summary>Keeps what <see cref="message"/> holds.</summary>
    void Keep(int view, int name, bool isCreation) => kept.Add((new(this, view, isCreation, "", message.Written.ToArray()), name));

    internal void ForgetCalls(Func<NetworkView, bool> which, string handler = "") =>
        kept.RemoveAll(one => !one.call.IsCreation && one.name != NoName && NetworkView.Find(one.call.View) is var view && view != null && which(view)
            && (handler == "" || Names.Find(one.name).Text.StartsWith($"{handler}(", StringComparison.Ordinal)));

    void SendKept(Connection to)
    {
        if (kept.Count == 0)
            return;
        message.Clear().PutByte((int)Say.Kept);
        message.PutCount((uint)kept.Count);
        to.Send(message.Written, Time);
        foreach (var (call, name) in kept)
        {
            message.Open(call.Message);
            Send(to, name);
        }
    }

    /// <summary>Waits until all of it is there, so that it can be looked through before any of it runs.</summary>
    void Collect(Connection from, Packet said)
    {
        var bytes = said.Written.ToArray();
        var (what, view) = ((Say)said.TakeByte(), (int)said.TakeCount());
        var text = what == Say.Owner ? "owner" : from.Names.Find(said.TakeCount()).Text;
        arriving.Add(new(this, view, what == Say.Create, $"{text} of {view}", bytes));
        if (--awaited > 0)
            return;
        var all = arriving.ToArray();
        arriving.Clear();
        Network.RaiseKeptCallsArrived(all);
        foreach (var one in all)
            if (one.IsHeld)
                held.Add(one);
            else
                one.Run();
    }

    internal void Run(KeptCall call)
    {
        if (!IsOpen || others.Count == 0 || call.IsOutdated)
            return;
        held.Remove(call);
        var packet = Packet.Rent().Open(call.Message);
        Hear(others[0], packet, isLoose: false);
        Packet.Return(packet);
    }
}
