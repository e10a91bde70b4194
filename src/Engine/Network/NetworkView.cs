namespace Ruckus.Engine;

/// <summary>
/// Gives an object the same identity on every peer, and carries its remote calls.
/// A call without a connection does nothing: local play calls its handlers itself.
/// </summary>
public sealed class NetworkView : Component
{
    /// <summary>The same on every peer, 0 without one. Objects that lie in a scene give theirs themselves, from 1 to <see cref="Fixed"/>.</summary>
    public int Id { get; init; }

    /// <summary>Ids up to this are free for objects that lie in a scene.</summary>
    public const int Fixed = 999;

    /// <summary>Who steers it. Set by the server it is announced to all, late joiners too.</summary>
    public Player Owner { get; set; } = Player.Server;

    public bool IsMine => Owner == Network.Me;

    /// <summary>Calls the handler of that name on other peers. What the server sends to the server runs there, before this returns.</summary>
    public void Call(string handler, To to, params object?[] values) { }
    public void Call(string handler, Player to, params object?[] values) { }
    public void Call(string handler, IEnumerable<Player> to, params object?[] values) { }

    /// <summary>The same, but a lost one isn't repeated: for what is out of date a moment later.</summary>
    public void CallUnreliably(string handler, To to, params object?[] values) { }
    public void CallUnreliably(string handler, Player to, params object?[] values) { }

    public static NetworkView? Find(int id) => null;
}
