namespace Ruckus.Engine;

/// <summary>A component with remote calls (RPC), or with a state that is replicated 30 times a second from the server to all.</summary>
public abstract class NetworkBehaviour : Component
{
    /// <summary>The view of this object, or of the nearest parent that has one.</summary>
    public NetworkView View => own is { IsDestroyed: false } ? own : FindView();

    /// <summary>The view of this object itself, once somebody has asked for it.</summary>
    NetworkView? own;

    NetworkView FindView()
    {
        var found = Object.GetInParents<NetworkView>() ?? throw new InvalidOperationException($"{Object.Name} has no network view.");
        own = ReferenceEquals(found.Object, Object) ? found : null;
        return found;
    }

    /// <inheritdoc cref="NetworkView.Call(string, To, object?[])"/>
    protected void Call(string handler, To to, params object?[] values) => View.Call(handler, to, values);
    protected void Call(string handler, Player to, params object?[] values) => View.Call(handler, to, values);
    protected void Call(string handler, IEnumerable<Player> to, params object?[] values) => View.Call(handler, to, values);

    /// <inheritdoc cref="NetworkView.CallUnreliably(string, To, object?[])"/>
    protected void CallUnreliably(string handler, To to, params object?[] values) => View.CallUnreliably(handler, to, values);

    /// <summary>
    /// On every peer, inside the call that creates the object over the network
    /// and after its creation hooks: the values given with it, in order.
    /// </summary>
    protected internal virtual void CreatedOverNetwork(Packet values) { }

    /// <summary>On the server, 30 a second: what all others should know of this moment. Only what changed is sent.</summary>
    protected internal virtual void WriteState(Packet state) { }

    /// <summary>On the others, as often: the newest state. What isn't read does no harm.</summary>
    protected internal virtual void ReadState(Packet state, double sentAt) { }
}
