using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Ruckus.Engine;

/// <summary>
/// A UDP socket, and a thread that listens to it. A machine may have several addresses, and whoever has asked one of them takes an answer
/// from no other: so a server opens a socket more for each at which somebody has come.
/// </summary>
sealed class UdpTransport : ITransport
{
    /// <summary>Sockets besides the first one. On a machine with more addresses the others answer as the system likes.</summary>
    const int mostOwn = 32;

    /// <summary>The byte of a peer's address that tells at which socket he has come. The system has no use for it.</summary>
    static readonly int mark = Addresses.Family == AddressFamily.InterNetworkV6 ? 7 : 15;

    static readonly long start = Stopwatch.GetTimestamp();

    [ThreadStatic] static SocketAddress? unmarked;

    readonly Socket socket;
    readonly Socket[] sockets = new Socket[1 + mostOwn];
    readonly Dictionary<IPAddress, int> own = [];
    readonly Lock hearing = new();
    readonly bool isServer;
    volatile bool isClosed;
    Socket? probe;
    double askedAt;

    /// <param name="port">0 takes any that is free, for those who needn't be found.</param>
    /// <param name="place">Where it can be reached; everywhere if it isn't said.</param>
    internal UdpTransport(int port, IPAddress? place = null)
    {
        isServer = port > 0 && place is null;
        try
        {
            socket = sockets[0] = Open(place ?? IPAddress.IPv6Any, port);
        }
        catch (SocketException error)
        {
            throw new IOException($"Port {port} can't be had: {error.Message}.", error);
        }
        Port = ((IPEndPoint)socket.LocalEndPoint!).Port;
        if (isServer)
            Share(socket); // from now on, and not before: nobody else gets the port
    }

    public double Now => Stopwatch.GetElapsedTime(start).TotalSeconds;
    public int Port { get; }

    public void Send(SocketAddress to, ReadOnlySpan<byte> datagram)
    {
        try
        {
            if (to[mark] is not 0 and var number)
            {
                unmarked ??= new(to.Family, to.Size);
                to.Buffer.Span[..to.Size].CopyTo(unmarked.Buffer.Span);
                unmarked[mark] = 0;
                sockets[number].SendTo(datagram, SocketFlags.None, unmarked);
            }
            else
                socket.SendTo(datagram, SocketFlags.None, to);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // As good as lost on the way: it comes again.
        }
    }

    public void Listen(DatagramHandler handler) => Listen(isServer ? () => HearAll(handler) : () => Hear(0, handler));

    void Listen(ThreadStart hear) => new Thread(hear) { IsBackground = true, Name = $"port {Port}" }.Start();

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
        lock (hearing)
            foreach (var one in sockets)
                one?.Dispose();
    }

    /// <exception cref="SocketException">The port is taken.</exception>
    static Socket Open(IPAddress place, int port, bool isShared = false)
    {
        var isDual = Addresses.Family == AddressFamily.InterNetworkV6;
        var socket = new Socket(Addresses.Family, SocketType.Dgram, ProtocolType.Udp) { ReceiveBufferSize = 1 << 22, SendBufferSize = 1 << 20 };
        try
        {
            if (isDual)
                socket.DualMode = true;
            if (isShared)
                Share(socket);
            socket.Bind(new IPEndPoint(isDual ? place.MapToIPv6() : place.Equals(IPAddress.IPv6Any) ? IPAddress.Any : place, port));
            return socket;
        }
        catch (SocketException)
        {
            socket.Dispose();
            throw;
        }
    }

    /// <summary>Lets one address of a port have a socket of its own. Windows always does.</summary>
    static void Share(Socket socket)
    {
        if (!OperatingSystem.IsWindows())
            socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.ReuseAddress, true);
    }

    void Hear(int number, DatagramHandler handler)
    {
        var datagram = new byte[ITransport.Largest + 1]; // what is too long is seen to be
        var from = new SocketAddress(socket.AddressFamily);
        while (!isClosed)
            try
            {
                var length = sockets[number].ReceiveFrom(datagram, SocketFlags.None, from);
                from[mark] = (byte)number;
                lock (hearing)
                    handler(from, datagram.AsSpan(0, length));
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                // Closed, or the system tells that something sent earlier found nobody.
            }
    }

    /// <summary>What comes at an address that has no socket of its own yet.</summary>
    void HearAll(DatagramHandler handler)
    {
        var datagram = new byte[ITransport.Largest + 1];
        EndPoint any = new IPEndPoint(Addresses.Family == AddressFamily.InterNetworkV6 ? IPAddress.IPv6Any : IPAddress.Any, 0);
        while (!isClosed)
            try
            {
                var (flags, sender) = (SocketFlags.None, any);
                var length = socket.ReceiveMessageFrom(datagram, ref flags, ref sender, out var how);
                var from = Addresses.Of((IPEndPoint)sender);
                lock (hearing)
                {
                    from[mark] = (byte)SocketAt(how.Address, handler);
                    handler(from, datagram.AsSpan(0, length));
                }
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
            }
    }

    int SocketAt(IPAddress place, DatagramHandler handler)
    {
        if (own.TryGetValue(place, out var number) || isClosed || own.Count == mostOwn || place.Equals(IPAddress.Any) || place.Equals(IPAddress.IPv6Any))
            return number;
        try
        {
            sockets[own.Count + 1] = Open(place, Port, isShared: true);
            number = own.Count + 1;
            Listen(() => Hear(number, handler));
        }
        catch (SocketException)
        {
            // Nothing can be sent from there.
        }
        return own[place] = number;
    }
}
