using System.Net;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>A socket on a <see cref="Wire"/>. The wire is on the test's side and the socket on the peer's, so only plain values pass between them.</summary>
sealed class WireEnd(int port, Action<int> unplug, Action<int, int, byte[]> send,
    Func<int, (int from, byte[] datagram)?> receive, Func<double> now) : ITransport
{
    public double Now => now();
    public int Port => port;

    /// <summary>Ports from here on belong to peers with another address.</summary>
    internal const int FirstElsewhere = 60000;
    static readonly IPAddress elsewhere = IPAddress.Parse("127.0.0.2");

    DatagramHandler? handler;

    public void Send(SocketAddress to, ReadOnlySpan<byte> datagram) => send(port, to.ToEndPoint().Port, datagram.ToArray());
    public void Listen(DatagramHandler handler) => this.handler = handler;

    public void Poll()
    {
        while (receive(port) is var (from, datagram))
            handler!(Addresses.Of(new(from < FirstElsewhere ? IPAddress.Loopback : elsewhere, from)), datagram);
    }

    public void Dispose() => unplug(port);
}
