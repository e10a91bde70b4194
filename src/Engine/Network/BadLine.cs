using System.Net;

namespace Ruckus.Engine;

/// <summary>A simulated bad connection with packet loss, duplicates, latency and jitter, as <see cref="NetworkSettings"/> says.</summary>
sealed class BadLine(ITransport line) : ITransport
{
    /// <summary>Seconds of sending that wait before a narrow line. The rest is lost.</summary>
    const double MostHeldUp = 1;

    readonly PriorityQueue<(SocketAddress to, byte[] datagram), (double due, int order)> onTheirWay = new();
    readonly Random random = new(NetworkSettings.Seed);
    double freeAt;
    int order;

    internal static bool IsBad => NetworkSettings.ChanceOfLoss + NetworkSettings.ChanceOfDuplicates + NetworkSettings.MaxLatency + NetworkSettings.MaxBandwidth > 0;

    public double Now => line.Now;
    public int Port => line.Port;

    public void Send(SocketAddress to, ReadOnlySpan<byte> datagram)
    {
        if (!IsBad)
        {
            line.Send(to, datagram);
            return;
        }
        lock (onTheirWay)
            SendBadly(to, datagram);
    }

    public void Listen(DatagramHandler handler) => line.Listen(handler);

    public void Poll()
    {
        lock (onTheirWay)
            while (onTheirWay.TryPeek(out var next, out var when) && when.due <= Now + 1e-6)
            {
                onTheirWay.Dequeue();
                line.Send(next.to, next.datagram);
            }
        line.Poll();
    }

    public void DoBeside(Action work) => line.DoBeside(work);
    public bool IsRefusedBy(SocketAddress address) => line.IsRefusedBy(address);
    public void Dispose() => line.Dispose();

    void SendBadly(SocketAddress to, ReadOnlySpan<byte> datagram)
    {
        if (random.NextSingle() < NetworkSettings.ChanceOfLoss)
            return;
        var copies = random.NextSingle() < NetworkSettings.ChanceOfDuplicates ? 2 : 1;
        var isDelayed = NetworkSettings.MaxLatency > 0 || NetworkSettings.MaxBandwidth > 0;
        for (; copies > 0; copies--)
            if (isDelayed && freeAt - Now < MostHeldUp)
                onTheirWay.Enqueue((Addresses.Copy(to), datagram.ToArray()), (Due(datagram.Length), order++));
            else if (!isDelayed)
                line.Send(to, datagram);
    }

    double Due(int length)
    {
        freeAt = Math.Max(freeAt, Now) + (NetworkSettings.MaxBandwidth > 0 ? length / NetworkSettings.MaxBandwidth : 0);
        var (least, most) = (NetworkSettings.MinLatency, Math.Max(NetworkSettings.MinLatency, NetworkSettings.MaxLatency));
        return freeAt + (least + (most - least) * random.NextDouble()) / 1000;
    }
}
