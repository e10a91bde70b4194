using System.Net;

namespace Ruckus.Engine;

/// <summary>
/// The layer below: sends and receives datagrams of up to <see cref="Largest"/> bytes. They may get lost,
/// come twice or in another order: <see cref="Connection"/> sees to that.
/// </summary>
public interface ITransport : IDisposable
{
    const int Largest = 1200;

    /// <summary>Seconds on a clock that never goes back.</summary>
    double Now { get; }

    /// <summary>The port that it listens on.</summary>
    int Port { get; }

    /// <summary>From any thread.</summary>
    void Send(SocketAddress to, ReadOnlySpan<byte> datagram);

    /// <summary>From now on everything that arrives goes here at once: on a thread of the transport's own, or from within <see cref="Poll"/>.</summary>
    void Listen(DatagramHandler handler);

    /// <summary>Comes once in each step, for those without a thread.</summary>
    void Poll();

    /// <summary>Something that takes long and mustn't keep waiting what arrives. Who has no thread does it at once.</summary>
    void DoBeside(Action work) => work();

    /// <summary>Whether the machine there tells that nobody listens at that port any more.</summary>
    bool IsRefusedBy(SocketAddress address) => false;
}

/// <summary>Both are good only until it returns.</summary>
public delegate void DatagramHandler(SocketAddress from, ReadOnlySpan<byte> datagram);
