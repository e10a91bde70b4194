using System.Net;
using System.Net.Sockets;

namespace Ruckus.Engine;

/// <summary>IP addresses in the form that the system's sockets use: they cost nothing to send to, hear from and compare.</summary>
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

    /// <summary>A copy of an address that stays as it is.</summary>
    internal static SocketAddress Copy(SocketAddress address)
    {
        var copy = new SocketAddress(address.Family, address.Size);
        address.Buffer.Span[..address.Size].CopyTo(copy.Buffer.Span);
        return copy;
    }

    /// <summary>The same for all ports of a machine, and for all the addresses of one connection to the network.</summary>
    internal static int MachineOf(SocketAddress address)
    {
        var hash = new HashCode();
        hash.AddBytes(address.Family == AddressFamily.InterNetworkV6 ? SubscriberOf(address.Buffer.Span.Slice(8, 16)) : address.Buffer.Span.Slice(4, 4));
        return hash.ToHashCode();
    }

    /// <summary>On this machine or in the local network.</summary>
    public static bool IsNear(IPAddress? address)
    {
        if (address == null || IPAddress.IsLoopback(address))
            return true;
        if (address.IsIPv4MappedToIPv6)
            address = address.MapToIPv4();
        if (address.AddressFamily == AddressFamily.InterNetworkV6)
            return address.IsIPv6LinkLocal || address.IsIPv6UniqueLocal;
        var bytes = address.GetAddressBytes();
        return bytes[0] == 10 || (bytes[0], bytes[1]) is (192, 168) or (169, 254) || bytes[0] == 172 && bytes[1] is >= 16 and < 32;
    }

    /// <summary>One of this machine's: only these can be listened at.</summary>
    public static bool IsOwn(IPAddress address)
    {
        using var socket = new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        try
        {
            socket.Bind(new IPEndPoint(address, 0));
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    /// <summary>Whoever has an IPv6 address has all that begin with the same 56 bits.</summary>
    public static string SubscriberOf(IPAddress address)
    {
        Span<byte> bytes = stackalloc byte[16];
        address.MapToIPv6().TryWriteBytes(bytes, out _);
        return Convert.ToHexString(SubscriberOf(bytes));
    }

    static ReadOnlySpan<byte> SubscriberOf(ReadOnlySpan<byte> bytes)
    {
        ReadOnlySpan<byte> oldOnes = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 255, 255];
        return bytes.StartsWith(oldOnes) ? bytes[12..] : bytes[..7];
    }
}
