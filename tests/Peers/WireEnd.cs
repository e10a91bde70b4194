using System.Net;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>A socket on a <see cref="Wire"/>. The wire is on the test's side and the socket on the peer's, so only plain values pass between them.</summary>
sealed class WireEnd(int port, Action<int> unplug, Action<int, int, byte[]> send, Func<int, (int from, byte[] datagram)?> receive, Func<double> now) : ITransport
{
    public double Now => now();
    public int Port => port;

    public void Send(IPEndPoint to, ReadOnlySpan<byte> datagram) => send(port, to.Port, datagram.ToArray());

    public void Receive(DatagramHandler handler)
    {
        while (receive(port) is var (from, datagram))
            handler(new(IPAddress.Loopback, from), datagram);
    }

    public void Dispose() => unplug(port);
}
