using System.Net;
using System.Net.Sockets;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>This machine's address as each reader can reach it.</summary>
/// <param name="given">What the operator has set; null finds it out.</param>
public sealed class HostAddress(IPAddress? given)
{
    /// <summary>Seconds after which it may be another one: a router gives addresses out for a while.</summary>
    const double good = 10;

    readonly Dictionary<IPAddress, IPAddress> known = [];
    double since;

    public IPAddress For(IPAddress reader)
    {
        if (IPAddress.IsLoopback(reader))
            return IPAddress.Loopback;
        if (given is not null)
            return given;
        if (Clock.Now - since > good)
        {
            known.Clear();
            since = Clock.Now;
        }
        if (known.TryGetValue(reader, out var address))
            return address;
        // Sends nothing: the system only says by which of its addresses it would speak to him.
        using var socket = new Socket(reader.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        try
        {
            socket.Connect(reader, 1);
            return known[reader] = ((IPEndPoint)socket.LocalEndPoint!).Address;
        }
        catch (SocketException)
        {
            return IPAddress.Loopback;
        }
    }

    /// <summary>Where a client connects to a room: one on this machine has for each the address that he can reach.</summary>
    public IPEndPoint For(IPAddress reader, IPEndPoint room) => IPAddress.IsLoopback(room.Address) ? new(For(reader), room.Port) : room;
}
