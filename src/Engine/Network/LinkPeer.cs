using System.Net;

namespace Ruckus.Engine;

/// <summary>One end of a <see cref="Link"/>.</summary>
public sealed class LinkPeer
{
    readonly Link link;

    internal LinkPeer(Link link, Connection connection) => (this.link, Connection) = (link, connection);

    /// <summary>Clients are counted from 1, and no number comes back; the server is 0.</summary>
    public int Id => IsServer ? 0 : Connection.Id;
    public IPEndPoint Address => Connection.EndPoint;

    /// <summary>Milliseconds to the other end and back on average; -1 while nobody knows.</summary>
    public int Ping => Connection.Ping is >= 0 and var seconds ? (int)(seconds * 1000) : -1;

    /// <summary>Seconds since it was last heard. It says something every second or two.</summary>
    public float Silence => link.SilenceOf(this);

    /// <summary>It has ended the connection itself, and hasn't just fallen silent.</summary>
    public bool HasClosed => Connection.Why == Ending.Closed;

    /// <summary>
    /// Set by the server for those who have proved what they are, such as the rooms that it started.
    /// All others are heard five times in a step and with 128 kB at most: what is more waits, and holds up only them.
    /// </summary>
    public bool IsTrusted
    {
        get;
        set
        {
            Connection.IsLimited = !(field = value) && !IsServer;
            if (value)
                Know();
        }
    }

    /// <summary>The server knows who this is: he may stay.</summary>
    public void Know() => link.Know(this);

    /// <summary>How many of its messages have been heard.</summary>
    public int Heard { get; internal set; }

    /// <summary>Whatever the server wants to remember of it.</summary>
    public object? Account { get; set; }

    internal Connection Connection { get; }
    internal bool IsServer { get; init; }

    /// <summary>A message to this end alone.</summary>
    public void Send(string name, params object?[] values) => link.Send(this, name, values);

    /// <summary>Ends its connection as soon as everything sent has arrived, and after so many seconds at the latest.</summary>
    public void Close(float within = 1) => link.Close(this, within);

    public override string ToString() => $"{Address},peer:{Id}";
}
