namespace Ruckus.Engine;

/// <summary>The peers that get a remote call.</summary>
public enum To { Server, Owner, Others, OthersKept }

/// <summary>The peers that may call a handler. What comes from anyone else is dropped, with one log line.</summary>
public enum From { Server, Owner, OwnerOrServer, Anyone }

/// <summary>
/// Marks a remote call (RPC): a method of a <see cref="NetworkBehaviour"/>, private ones too, that other peers may call by its name.
/// Its last parameter may be a <see cref="Caller"/>, which isn't sent. Two of one name need different numbers of arguments.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RemoteAttribute(From from) : Attribute
{
    public From From => from;
}
