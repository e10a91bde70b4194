namespace Ruckus.Engine;

sealed partial class Room
{
    // ---- calling

    internal void Call(NetworkView view, string handler, To to, object?[] values, bool isLoose = false)
    {
        if (!IsOpen)
            return;
        if (to is To.Server or To.Owner)
        {
            Call(view, handler, to == To.Server ? Player.Server : view.Owner, values, isLoose);
            return;
        }
        if (!IsServer)
        {
            Log.Error($"{handler} isn't sent: a client calls the server, and the server calls others.");
            return;
        }
        if (!TryWrite(view, handler, values, out var name))
            return;
        foreach (var other in others)
            Send(other, name, isLoose);
        if (to == To.OthersKept)
            Keep(view.Id, name, isCreation: false);
    }

    internal void Call(NetworkView view, string handler, Player to, object?[] values, bool isLoose = false)
    {
        if (!IsOpen || !TryWrite(view, handler, values, out var name))
            return;
        if (to == Me)
            RunHere(view, name);
        else if (Find(to) is { } other)
            Send(other, name, isLoose);
        else if (!IsServer)
            Log.Error($"{handler} isn't sent to {to}: a client calls only the server.");
    }

    bool TryWrite(NetworkView view, string handler, object?[] values, out int name)
    {
        values = Signature.Single(values);
        var signature = Signature.Of(handler, values);
        name = signature.Name;
        if (!view.IsKnownToOthers(handler))
            return false;
        message.Clear().PutByte((int)Say.Call);
        message.PutCount((uint)view.Id);
        message.PutCount((uint)name);
        signature.Write(message, values);
        return true;
    }

    /// <summary>Sends what <see cref="message"/> holds, after the name that it uses.</summary>
    void Send(Connection to, int name, bool isLoose = false)
    {
        if (name != NoName)
            to.Names.Tell(name, to, Time);
        if (!isLoose || !to.TrySendLoosely(message.Written))
            to.Send(message.Written, Time);
    }

    // ---- being called

    /// <summary>A call to this very peer goes the same way as any other, only not over the network.</summary>
    void RunHere(NetworkView view, int name)
    {
        message.TakeByte();
        message.TakeCount();
        message.TakeCount();
        if (FindHandler(view.Object, Names.Find(name), out var target) is { } handler)
            try
            {
                handler.Run(target, message, new Caller(Me, Time));
            }
            catch (Exception error)
            {
                Log.Failure($"{target.Object}, {target.GetType().Name}", error);
            }
    }

    void HearCall(Connection from, Packet call, bool isLoose)
    {
        var (view, number) = (NetworkView.Find((int)call.TakeCount()), call.TakeCount());
        if (view == null || isLoose && !from.Names.Knows(number))
            return; // destroyed here while the call was on its way, or the call overtook its name
        var name = from.Names.Find(number);
        if (FindHandler(view.Object, name, out var target) is not { } handler)
            throw new BadPacketException($"{view.Object} has no handler for {name.Text}");
        var player = PlayerOf(from);
        var isAllowed = handler.Mark.From switch
        {
            From.Server => player == Player.Server,
            From.Owner => player == view.Owner,
            From.OwnerOrServer => player == view.Owner || player == Player.Server,
            _ => true,
        };
        if (!isAllowed)
            throw new BadPacketException($"{name.Text} on {view.Object} is only for {handler.Mark.From}");
        try
        {
            from.Run(handler, target, call, new Caller(player, Math.Min(from.SentAt, Time)), Time);
        }
        catch (Exception error) when (error is not BadPacketException)
        {
            from.Report($"{target.Object}, {target.GetType().Name}", error, Time);
        }
    }

    /// <summary>The first component that takes this call: of the object itself, then of its children that have no view of their own.</summary>
    static Handler<RemoteAttribute>? FindHandler(SceneObject item, HeardName name, out NetworkBehaviour target)
    {
        for (var i = 0; i < item.Components.Count; i++)
        {
            target = (item.Components[i] as NetworkBehaviour)!;
            if (target != null && name.In<RemoteAttribute>(target.GetType()) is { } handler)
                return handler;
        }
        for (var i = 0; i < item.Transform.Children.Count; i++)
        {
            var child = item.Transform.Children[i].Object;
            if (child.Get<NetworkView>() == null && FindHandler(child, name, out target) is { } handler)
                return handler;
        }
        target = null!;
        return null;
    }
}
