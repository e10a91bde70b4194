using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Ruckus.Engine;

/// <summary>The real network: a socket, and a thread that listens to it.</summary>
sealed class UdpTransport : ITransport
{
    static readonly long start = Stopwatch.GetTimestamp();

    readonly Socket socket = new(Addresses.Family, SocketType.Dgram, ProtocolType.Udp) { ReceiveBufferSize = 1 << 22, SendBufferSize = 1 << 20 };
    volatile bool isClosed;

    /// <param name="port">0 takes any that is free.</param>
    internal UdpTransport(int port)
    {
        var isDual = Addresses.Family == AddressFamily.InterNetworkV6;
        if (isDual)
            socket.DualMode = true;
        try
        {
            socket.Bind(new IPEndPoint(isDual ? IPAddress.IPv6Any : IPAddress.Any, port));
        }
        catch (SocketException error)
        {
            socket.Dispose();
            throw new IOException($"Port {port} is taken.", error);
        }
        Port = ((IPEndPoint)socket.LocalEndPoint!).Port;
    }

    public double Now => Stopwatch.GetElapsedTime(start).TotalSeconds;
    public int Port { get; }

    public void Send(SocketAddress to, ReadOnlySpan<byte> datagram)
    {
        try
        {
            socket.SendTo(datagram, SocketFlags.None, to);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // As good as lost on the way: it comes again.
        }
    }

    public void Listen(DatagramHandler handler) =>
        new Thread(() => Hear(handler)) { IsBackground = true, Name = $"port {Port}" }.Start();

    public void Poll() { }

    public void Dispose()
    {
        isClosed = true;
        socket.Dispose();
    }

    void Hear(DatagramHandler handler)
    {
        var datagram = new byte[ITransport.Largest + 1]; // what is too long is seen to be
        var from = new SocketAddress(socket.AddressFamily);
        while (!isClosed)
            try
            {
                var length = socket.ReceiveFrom(datagram, SocketFlags.None, from);
                handler(from, datagram.AsSpan(0, length));
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                // Closed, or the system tells that something sent earlier found nobody.
            }
    }
}
