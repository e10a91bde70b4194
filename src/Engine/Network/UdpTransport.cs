using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Ruckus.Engine;

/// <summary>A UDP socket, and a thread that listens to it.</summary>
sealed class UdpTransport : ITransport
{
    static readonly long start = Stopwatch.GetTimestamp();

    readonly Socket socket = new(Addresses.Family, SocketType.Dgram, ProtocolType.Udp) { ReceiveBufferSize = 1 << 22, SendBufferSize = 1 << 20 };
    volatile bool isClosed;
    Socket? probe;
    double askedAt;

    /// <param name="port">0 takes any that is free.</param>
    /// <param name="place">Where it can be reached; everywhere if it isn't said.</param>
    internal UdpTransport(int port, IPAddress? place = null)
    {
        var isDual = Addresses.Family == AddressFamily.InterNetworkV6;
        if (isDual)
            socket.DualMode = true;
        try
        {
            socket.Bind(new IPEndPoint(place is null ? isDual ? IPAddress.IPv6Any : IPAddress.Any : isDual ? place.MapToIPv6() : place, port));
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
    public void DoBeside(Action work) => Task.Run(work);

    /// <summary>Only a socket that speaks to one address alone hears of a refusal, and only after it has sent something.</summary>
    public bool IsRefusedBy(SocketAddress address)
    {
        const double pause = 0.2;
        if (Now - askedAt < pause)
            return false;
        askedAt = Now;
        try
        {
            if (probe is null)
            {
                var place = address.ToEndPoint();
                probe = new(place.AddressFamily, SocketType.Dgram, ProtocolType.Udp) { Blocking = false };
                probe.Connect(place);
            }
            if (probe.Poll(0, SelectMode.SelectRead))
                probe.Receive(new byte[1]);
            probe.Send([0]);
            return false;
        }
        catch (SocketException error)
        {
            return error.SocketErrorCode is SocketError.ConnectionRefused or SocketError.ConnectionReset;
        }
    }

    public void Dispose()
    {
        isClosed = true;
        probe?.Dispose();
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
