using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Reflection;
using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>What a lobby does while ten thousand players do nothing. All of them are real connections over real sockets of this machine.</summary>
sealed class QuietLinksMeasure : IMeasure
{
    const int Links = 10_000, ComingInAStep = 20, Steps = 600, Patience = 120;

    /// <summary>A socket without a thread of its own.</summary>
    sealed class Socketlet : ITransport
    {
        static readonly long start = Stopwatch.GetTimestamp();
        static int last;

        readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { Blocking = false };
        readonly byte[] datagram = new byte[ITransport.Largest];
        SocketAddress? server;
        DatagramHandler? handler;

        // From several machines, as it looks: so many at once may come from none.
        internal Socketlet() => socket.Bind(new IPEndPoint(new IPAddress([127, 0, 0, (byte)(1 + last++ % 4)]), 0));

        public double Now => Stopwatch.GetElapsedTime(start).TotalSeconds;
        public int Port => 0;
        public void Listen(DatagramHandler handler) => this.handler = handler;
        public void Dispose() => socket.Dispose();

        public void Send(SocketAddress to, ReadOnlySpan<byte> datagram)
        {
            if (server is null)
                socket.Connect((server = to).ToEndPoint());
            socket.Send(datagram, SocketFlags.None, out _); // nobody may be there any more
        }

        public void Poll()
        {
            while (server is not null && socket.Available > 0) // others may have sent to this port before
                handler!(server, datagram.AsSpan(0, socket.Receive(datagram)));
        }
    }

    public IEnumerable<Reading> Take()
    {
        World.Reset();
        var server = Link.Host(0, Links);
        var isOver = false;
        var copy = new NetworkMeasure.Copy().LoadFromAssemblyName(typeof(QuietLinksMeasure).Assembly.GetName()).GetType(typeof(QuietLinksMeasure).FullName!)!;
        var come = copy.GetMethod(nameof(Come), BindingFlags.Static | BindingFlags.NonPublic)!.CreateDelegate<Action<int, Func<bool>>>();
        var crowd = new Thread(() => come(server.Port, () => isOver));
        crowd.Start();

        List<double> taken = [];
        void Step()
        {
            var start = Stopwatch.GetTimestamp();
            var work = Work.Now;
            Network.Step();
            taken.Add(Work.Now - work);
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, Clock.StepLength - Stopwatch.GetElapsedTime(start).TotalSeconds)));
        }

        for (var left = Patience * Clock.Rate; left > 0 && server.Peers.Count < Links; left--)
            Step();
        for (var i = 0; i < 5 * Clock.Rate; i++)
            Step();
        taken.Clear();
        for (var i = 0; i < Steps; i++)
            Step();
        taken.Sort();
        yield return new("quiet links that one process holds", $"{Links}", server.Peers.Count, "");
        yield return new("  a step with them", "5", taken[Steps / 2], "ms");
        yield return new($"  the slowest of {Steps}", "20", taken[^1], "ms");
        isOver = true;
        crowd.Join();
        server.Close(0);
        World.Reset();
    }

    static void Come(int port, Func<bool> isOver)
    {
        Network.Transport = _ => new Socketlet();
        var left = Links;
        while (!isOver())
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < ComingInAStep && left > 0; i++, left--)
                Link.Join("127.0.0.1", port);
            Network.Step();
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, Clock.StepLength - Stopwatch.GetElapsedTime(start).TotalSeconds)));
        }
    }
}
