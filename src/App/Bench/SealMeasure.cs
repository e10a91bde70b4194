using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>What a datagram costs from the call at one end to the handler at the other, sealed and opened on the way.</summary>
sealed class SealMeasure : IMeasure
{
    const int Port = 7199, Times = 20_000;

    readonly Dictionary<int, Queue<(int from, byte[] datagram)>> ports = [];
    double now;
    int heard, sent;

    [Message(Sender.Anyone)] void Hear(int number) => heard++;

    public IEnumerable<Reading> Take()
    {
        World.Reset();
        var before = Network.Transport;
        Network.Transport = port =>
        {
            port = port == 0 ? Port + 1 : port;
            ports[port] = [];
            return new NetworkMeasure.Cable(port, () => now, Send, from => ports[from].TryDequeue(out var next) ? next : null);
        };
        var server = Link.Host(Port);
        server.Listen(this);
        var client = Link.Join("127.0.0.1", Port);
        while (!client.IsConnected)
            Step();
        sent = heard = 0;
        var (median, _, bytes) = Bench.Time(Times, () =>
        {
            client.Send(nameof(Hear), 7);
            Step();
        });
        var datagrams = sent / (double)heard;
        yield return new("a datagram, written, sealed, opened and read", "", median * 1000 / datagrams, "us");
        yield return new("  allocated, the wire's own copies included", "", bytes / datagrams, "B");
        World.Reset();
        Network.Transport = before;
    }

    void Step()
    {
        now += Clock.StepLength;
        Network.Step();
    }

    void Send(int from, int to, byte[] datagram)
    {
        sent++;
        ports[to].Enqueue((from, datagram));
    }
}
