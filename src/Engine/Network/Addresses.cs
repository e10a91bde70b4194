using System.Net;
using System.Net.Sockets;

namespace Ruckus.Engine;

/// <summary>Addresses as the system's sockets know them: they cost nothing to send to, hear from and compare.</summary>
public static class Addresses
{
    /// <summary>One socket serves both kinds of addresses, where the machine knows both.</summary>
    internal static AddressFamily Family => Socket.OSSupportsIPv6 ? AddressFamily.InterNetworkV6 : AddressFamily.InterNetwork;

    public static SocketAddress Of(IPEndPoint place) =>
        Family == AddressFamily.InterNetworkV6 ? new IPEndPoint(place.Address.MapToIPv6(), place.Port).Serialize() : place.Serialize();

    public static IPEndPoint ToEndPoint(this SocketAddress address)
    {
        var place = (IPEndPoint)new IPEndPoint(address.Family == AddressFamily.InterNetworkV6 ? IPAddress.IPv6Any : IPAddress.Any, 0).Create(address);
        return place.Address.IsIPv4MappedToIPv6 ? new(place.Address.MapToIPv4(), place.Port) : place;
    }

    /// <summary>One that stays as it is.</summary>
    internal static SocketAddress Copy(SocketAddress address)
    {
        var copy = new SocketAddress(address.Family, address.Size);
        address.Buffer.Span[..address.Size].CopyTo(copy.Buffer.Span);
        return copy;
    }

    /// <summary>The same for all ports of a machine.</summary>
    internal static int MachineOf(SocketAddress address)
    {
        var hash = new HashCode();
        hash.AddBytes(address.Buffer.Span[4..address.Size]);
        return hash.ToHashCode();
    }
}
