using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>A socket without a thread of its own, so that one process can have thousands.</summary>
sealed class CrowdSocket : ITransport
{
    static readonly long start = Stopwatch.GetTimestamp();

    readonly Socket socket = new(Addresses.Of(new(IPAddress.Loopback, 0)).Family, SocketType.Dgram, ProtocolType.Udp);

    internal CrowdSocket()
    {
        var isDual = socket.AddressFamily == AddressFamily.InterNetworkV6;
        if (isDual)
            socket.DualMode = true;
        socket.Bind(new IPEndPoint(isDual ? IPAddress.IPv6Any : IPAddress.Any, 0));
    }

    public double Now => Stopwatch.GetElapsedTime(start).TotalSeconds;
    public int Port => ((IPEndPoint)socket.LocalEndPoint!).Port;

    public void Send(SocketAddress to, ReadOnlySpan<byte> datagram)
    {
        try
        {
            socket.SendTo(datagram, SocketFlags.None, to);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // As good as lost on the way.
        }
    }

    public async void Listen(DatagramHandler handler)
    {
        var datagram = new byte[ITransport.Largest + 1];
        var from = new SocketAddress(socket.AddressFamily);
        while (true)
            try
            {
                var length = await socket.ReceiveFromAsync(datagram, SocketFlags.None, from);
                handler(from, datagram.AsSpan(0, length));
            }
            catch (SocketException)
            {
                // Something sent earlier found nobody.
            }
            catch (ObjectDisposedException)
            {
                return;
            }
    }

    public void Poll() { }

    public void Dispose() => socket.Dispose();
}
