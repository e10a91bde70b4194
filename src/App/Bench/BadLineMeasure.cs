using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>A server and a client with a bad line between them, and then with noise on it.</summary>
sealed class BadLineMeasure : IMeasure
{
    const int Messages = 10_000, Packets = 100_000, Port = 7199, Kept = 200;

    readonly Dictionary<int, Queue<(int from, byte[] datagram)>> ports = [];
    readonly List<(int from, int to, byte[] datagram)> seen = [];
    double now;
    int inOrder;

    [Message(Sender.Anyone)]
    void Count(int number)
    {
        if (number == inOrder)
            inOrder++;
    }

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
        Disturb(loss: 0.2f, duplicates: 0.1f, latency: 100, more: 100);
        var server = Link.Host(Port);
        server.Approve = (peer, _) =>
        {
            peer.IsTrusted = true; // others are heard a little at a time
            return Answer.Accept();
        };
        server.Listen(this);
        var client = Link.Join("127.0.0.1", Port);
        Pass(10, () => client.IsConnected);

        for (var i = 0; i < Messages; i++)
            client.Send(nameof(Count), i);
        var taken = Pass(120, () => inOrder == Messages);
        yield return new($"{Messages} calls, 150 ms away, 20 % lost: came in order", $"{Messages}", inOrder, "");
        yield return new("  the last of them after", "", taken, "s");

        Disturb(0, 0, 0, 0);
        Pass(1, () => false);
        var memory = GC.GetTotalMemory(true);
        var random = new Random(1);
        for (var i = 0; i < Packets; i++)
        {
            var (from, to, datagram) = seen[random.Next(seen.Count)];
            if (i % 2 == 0)
                random.NextBytes(datagram = new byte[random.Next(1400)]);
            else
                datagram = datagram[..random.Next(datagram.Length)];
            ports[to].Enqueue((from, datagram));
            if (i % 500 == 0)
                Pass(0.03, () => false);
        }
        Pass(1, () => false);
        yield return new($"{Packets} random and broken packets: left in memory", "under 100", Math.Max(0, GC.GetTotalMemory(true) - memory) / 1000, "kB");
        client.Send(nameof(Count), Messages);
        Pass(1, () => inOrder > Messages);
        yield return new("  connections lost by them", "0", inOrder > Messages ? 0 : 1, "");

        World.Reset();
        Network.Transport = before;
    }

    static void Disturb(float loss, float duplicates, float latency, float more) =>
        (NetworkSettings.ChanceOfLoss, NetworkSettings.ChanceOfDuplicates, NetworkSettings.MinLatency, NetworkSettings.MaxLatency) =
            (loss, duplicates, latency, latency + more);

    /// <summary>Goes on for so many seconds, or until it holds, and tells how many it took.</summary>
    double Pass(double seconds, Func<bool> holds)
    {
        var start = now;
        while (now - start < seconds && !holds())
        {
            now += Clock.StepLength;
            Network.Step();
        }
        return now - start;
    }

    void Send(int from, int to, byte[] datagram)
    {
        if (seen.Count < Kept)
            seen.Add((from, to, datagram));
        ports[to].Enqueue((from, datagram));
    }
}
