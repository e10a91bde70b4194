using System.Net;

namespace Ruckus.Engine;

/// <summary>Carries datagrams of up to <see cref="Largest"/> bytes. They may get lost, come twice or in another order: <see cref="Connection"/> sees to that.</summary>
public interface ITransport : IDisposable
{
    const int Largest = 1200;

    /// <summary>Seconds on a clock that never goes back.</summary>
    double Now { get; }

    /// <summary>The port that it listens on.</summary>
    int Port { get; }
    void Send(IPEndPoint to, ReadOnlySpan<byte> datagram);

    /// <summary>Hands over everything that has arrived since.</summary>
    void Receive(DatagramHandler handler);
}

public delegate void DatagramHandler(IPEndPoint from, ReadOnlySpan<byte> datagram);
