using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Who gets a remote call.</summary>
public enum To { Server, Owner, Others, OthersKept }

/// <summary>Who may call a handler. The layer drops what comes from anyone else, with one log line.</summary>
public enum From { Server, Owner, OwnerOrServer, Anyone }

/// <summary>
/// Marks a method that other peers may call by its name. Its last parameter may be a <see cref="Caller"/>, which isn't sent.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RemoteAttribute(From from) : Attribute
{
    public From From => from;
}

/// <summary>A peer of the room. Equal by id; ids are never used again in one room.</summary>
public readonly record struct Player(int Id)
{
    public static readonly Player None = new(-1);
    public static readonly Player Server = new(0);
}

/// <summary>Who really sent the call, and when by the room's clock.</summary>
public readonly record struct Caller(Player Player, double SentAt);

/// <summary>Gives an object the same identity on every peer.</summary>
public sealed class NetworkView : Component
{
    public int Id { get; internal set; }
    public Player Owner { get; internal set; } = Player.None;
    public bool IsMine => throw new NotImplementedException();

    public void Call(string handler, To to, params object?[] values) => throw new NotImplementedException();
    public void Call(string handler, Player to, params object?[] values) => throw new NotImplementedException();

    /// <summary>The same, but a lost one isn't repeated: for what is out of date a moment later.</summary>
    public void CallUnreliably(string handler, To to, params object?[] values) => throw new NotImplementedException();
    public void CallUnreliably(string handler, Player to, params object?[] values) => throw new NotImplementedException();

    public static NetworkView? Find(int id) => throw new NotImplementedException();
}

/// <summary>A component with remote calls, or with a state that streams 30 times a second.</summary>
public abstract class NetworkBehaviour : Component
{
    public NetworkView View => throw new NotImplementedException();

    /// <summary>On every peer, inside the call that creates the object over the network: the values given with it, in order.</summary>
    protected internal virtual void CreatedOverNetwork(Packet values) { }
    protected internal virtual void WriteState(Packet state) { }
    protected internal virtual void ReadState(Packet state, double sentAt) { }
}

/// <summary>Bytes on their way, written and read in the same order. Reading past the end or a length too large throws a <see cref="BadPacketException"/>.</summary>
public sealed class Packet;

public sealed class BadPacketException(string message) : Exception(message);
