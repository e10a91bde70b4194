using System.Net;

namespace Ruckus.Engine;

/// <summary>
/// Named messages between a server and its clients, without a room or objects: as between the lobby, the clients and the rooms.
/// A process may have several.
/// </summary>
public sealed class Link
{
    Link() { }

    public static Link Host(int port, int limit = 1000) => throw new NotImplementedException();
    public static Link Join(string host, int port, params object?[] values) => throw new NotImplementedException();

    /// <summary>This end, as the server counts it.</summary>
    public LinkPeer Me => throw new NotImplementedException();
    public bool IsConnected => false;
    public IReadOnlyList<LinkPeer> Peers => [];

    /// <summary>Messages call the <see cref="MessageAttribute"/> methods of this object by their names; several may listen.</summary>
    public void Listen(object listener) { }
    public void Ignore(object listener) { }

    /// <summary>From a client to the server; from the server to all clients.</summary>
    public void Send(string message, params object?[] values) { }

    public Func<LinkPeer, Packet, Answer>? Approve { get; set; }
    public event Action<LinkPeer>? Joined { add { } remove { } }
    public event Action<LinkPeer>? Left { add { } remove { } }
    public event Action<Packet>? Connected { add { } remove { } }
    public event Action<string>? Failed { add { } remove { } }
    public event Action<Ending>? Ended { add { } remove { } }

    /// <summary>Ends it once everything sent has arrived, or after so many seconds.</summary>
    public void Close(float within = 0.2f) { }
}

/// <summary>One end of a <see cref="Link"/>.</summary>
public sealed class LinkPeer
{
    LinkPeer() { }

    /// <summary>Counted from 1; the server is 0.</summary>
    public int Id { get; }
    public IPEndPoint Address { get; } = null!;

    /// <summary>Marked by the server for those who have proved what they are, such as the rooms that it started.</summary>
    public bool IsTrusted { get; set; }

    /// <summary>Whatever the server wants to remember of it.</summary>
    public object? Account { get; set; }

    public void Send(string message, params object?[] values) { }
    public void Close(float within = 0.2f) { }

    public override string ToString() => $"{Address},peer:{Id}";
}

/// <summary>Who may send a message.</summary>
public enum Sender { Server, Trusted, Anyone }

/// <summary>Marks a method that the other end of a <see cref="Link"/> may call by its name. Its last parameter may be the sending <see cref="LinkPeer"/>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class MessageAttribute(Sender from) : Attribute
{
    public Sender From => from;
}
