using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>A room on a real socket while strangers knock: what its step and its memory notice of it.</summary>
sealed class StrangersMeasure : IMeasure
{
    const int Seconds = 8, KnocksAMillisecond = 10;

    public IEnumerable<Reading> Take()
    {
        World.Reset();
        Network.Host(0, 10);
        Play(2);
        var quiet = Play(Seconds);

        var isOver = false;
        var sent = 0;
        var hello = HelloTo(Network.Port);
        var strangers = new Thread(() =>
        {
            using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
            var room = new IPEndPoint(IPAddress.Loopback, Network.Port).Serialize();
            var watch = Stopwatch.StartNew();
            while (!isOver)
            {
                for (; sent < watch.ElapsedMilliseconds * KnocksAMillisecond; sent++)
                    socket.SendTo(hello, SocketFlags.None, room);
                Thread.Sleep(1);
            }
        });
        strangers.Start();
        Play(2);
        var memory = GC.GetTotalMemory(true);
        var (before, start) = (sent, Stopwatch.GetTimestamp());
        var disturbed = Play(Seconds);
        var rate = (sent - before) / Stopwatch.GetElapsedTime(start).TotalSeconds;
        var left = GC.GetTotalMemory(true) - memory;
        isOver = true;
        strangers.Join();
        yield return new($"{rate:0} knocks a second add to a room's step", "0.1", disturbed - quiet, "ms");
        yield return new("  and leave in memory", "under 100", Math.Max(0, left) / 1000, "kB");
        Network.Stop(atOnce: true);
        World.Reset();
    }

    /// <summary>At the pace of a real room. The median.</summary>
    static double Play(int seconds)
    {
        List<double> taken = [];
        for (var left = seconds * Clock.Rate; left > 0; left--)
        {
            var start = Stopwatch.GetTimestamp();
            World.Step();
            taken.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            Thread.Sleep(TimeSpan.FromSeconds(Clock.StepLength));
        }
        taken.Sort();
        return taken[taken.Count / 2];
    }

    /// <summary>The first word of a real client.</summary>
    static byte[] HelloTo(int port)
    {
        var (before, hello) = (Network.Transport, Array.Empty<byte>());
        Network.Transport = _ => new NetworkMeasure.Cable(1, () => 1, (_, _, datagram) => hello = datagram, _ => null);
        var client = Link.Join("127.0.0.1", port);
        Network.Step();
        client.Close(0);
        Network.Transport = before;
        return hello;
    }
}
