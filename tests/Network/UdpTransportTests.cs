/*
 * Checks that a UDP server answers from the very address a client has asked, and that a second
 * transport on a port already taken is refused.
 */
using System.Net;
using System.Net.Sockets;
using Ruckus.Engine;

namespace Ruckus.Tests;

public class UdpTransportTests
{
    [Theory]
    [InlineData("127.0.0.1")]
    [InlineData("127.0.0.2")]
    [InlineData("::1")]
    public void Whoever_asks_one_of_a_machines_addresses_is_answered_from_it(string text)
    {
        var address = IPAddress.Parse(text);
        if (OperatingSystem.IsMacOS() && text == "127.0.0.2" || address.AddressFamily == AddressFamily.InterNetworkV6 && !Socket.OSSupportsIPv6)
            return;
        // Port 0 lets the system pick a free one; the socket must be closed again before the
        // server can take that number.
        using var free = new Socket(SocketType.Dgram, ProtocolType.Udp);
        free.Bind(new IPEndPoint(IPAddress.IPv6Any, 0));
        var port = ((IPEndPoint)free.LocalEndPoint!).Port;
        free.Dispose();
        using var server = Network.Transport(port);
        server.Listen((from, datagram) => server.Send(from, datagram));
        using var client = new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp) { ReceiveTimeout = 60_000 };
        client.Connect(address, port); // from then on it hears nobody else
        var answer = new byte[8];
        for (byte i = 1; i <= 3; i++)
        {
            client.Send([i]);
            Assert.Equal((1, i), (client.Receive(answer), answer[0]));
        }
        Assert.Throws<IOException>(() => Network.Transport(port));
    }
}
