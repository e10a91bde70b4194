using System.Diagnostics;
using System.Net;
using System.Numerics;
using System.Reflection;
using System.Runtime.Loader;
using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>A room with ten heroes, sixty minions and ten clients: what it sends to one of them, and what that costs the room.</summary>
sealed class NetworkMeasure : IMeasure
{
    const int Heroes = 10, Minions = 60, Clients = 10, Port = 7199;

    /// <summary>What a datagram costs beside its own bytes.</summary>
    const int Headers = 28;

    static readonly Dictionary<int, Queue<(int from, byte[] datagram)>> ports = [];
    static double now;
    static long sent;

    /// <summary>Walks, turns, stops to fight, and streams where it is.</summary>
    sealed class Unit : NetworkBehaviour
    {
        internal bool IsHero;
        Vector2 at;
        float angle;
        int until;
        bool fights;

        internal static readonly Template Template = new("unit", () => new SceneObject().Add(new NetworkView()).Object.Add(new Unit()).Object);

        protected override void Created() => at = new(Chance.Range(-100f, 100), Chance.Range(-100f, 100));

        protected override void Step()
        {
            if (!Network.IsServer)
                return;
            if (Clock.Steps >= until)
            {
                until = Clock.Steps + Chance.Range(15, IsHero ? 45 : 120);
                fights = Chance.Of(0.4f);
                angle = Chance.Range(0f, 360);
            }
            if (fights && Clock.Steps % 30 == View.Id % 30)
            {
                View.Call(nameof(Health_ChangedAndMax), To.Others, Chance.Range(0f, 500), 500f);
                View.CallUnreliably(nameof(Hit), To.Others, View.Id, View.Id + 1, 25.5f, 1);
            }
            if (fights)
                return;
            if (IsHero && until % 2 == 0)
                angle = (angle + 4.0123f) % 360;
            at += new Vector2(MathF.Sin(angle * MathF.PI / 180), MathF.Cos(angle * MathF.PI / 180)) * (IsHero ? 0.17f : 0.1f);
            at = Vector2.Clamp(at, new(-120), new(120));
        }

        protected override void WriteState(Packet state) =>
            state.Write((short)(at.X * 256)).Write((short)(at.Y * 256)).Write(MathF.Round(angle * 16) / 16)
                .Write((byte)(fights ? 3 : 2)).Write((byte)(fights ? 8 : 0));

        protected override void ReadState(Packet state, double sentAt) =>
            (at.X, at.Y, angle, fights) = (state.Read<short>(), state.Read<short>(), state.Read<float>(), state.Read<byte>() == 3);

        [Remote(From.Server)] void Health_ChangedAndMax(float health, float most) { }
        [Remote(From.Server)] void Hit(int victim, int attacker, float damage, int kind) { }
    }

    /// <summary>A process has one room, so each client runs in its own copy of the engine.</summary>
    internal sealed class Copy() : AssemblyLoadContext("client")
    {
        protected override Assembly? Load(AssemblyName assembly) =>
            assembly.Name is "Ruckus.Engine" or "Ruckus" ? LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, assembly.Name + ".dll")) : null;
    }

    internal sealed class Cable(int port, Func<double> now, Action<int, int, byte[]> send, Func<int, (int, byte[])?> receive) : ITransport
    {
        DatagramHandler? handler;

        public double Now => now();
        public int Port => port;
        public void Send(SocketAddress to, ReadOnlySpan<byte> datagram) => send(port, to.ToEndPoint().Port, datagram.ToArray());
        public void Listen(DatagramHandler handler) => this.handler = handler;
        public void Dispose() { }

        public void Poll()
        {
            while (receive(port) is var (from, datagram))
                handler!(Addresses.Of(new(IPAddress.Loopback, from)), datagram);
        }
    }

    public IEnumerable<Reading> Take()
    {
        World.Reset();
        Plug(Port, () => now, Send, Receive);
        Network.Host(Port, Clients);
        List<Action> clients = [];
        for (var i = 1; i <= Clients; i++)
        {
            ports[Port + i] = [];
            var copy = new Copy().LoadFromAssemblyName(typeof(NetworkMeasure).Assembly.GetName()).GetType(typeof(NetworkMeasure).FullName!)!;
            clients.Add((Action)copy.GetMethod(nameof(Join), BindingFlags.Static | BindingFlags.NonPublic)!
                .Invoke(null, [Port + i, () => now, (Action<int, int, byte[]>)Send, (Func<int, (int, byte[])?>)Receive])!);
        }
        ports[Port] = [];
        for (var i = 0; i < Heroes + Minions; i++)
            Network.Create("unit", default, Quaternion.Identity, Player.Server).Get<Unit>()!.IsHero = i < Heroes;

        var alone = Bench.Time(3000, World.Step).Median;

        List<double> taken = [];
        double Play(double seconds)
        {
            (sent, var allocated) = (0, 0L);
            taken.Clear();
            for (var left = seconds * Clock.Rate; left > 0; left--)
            {
                now += Clock.StepLength;
                var (start, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
                World.Step();
                taken.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                allocated += GC.GetAllocatedBytesForCurrentThread() - bytes;
                clients.ForEach(step => step());
            }
            taken.Sort();
            return allocated / seconds / Clock.Rate;
        }

        Play(60);
        Thread.Sleep(300);
        var bytes = Play(120);
        if (Network.Players.Count < Clients)
            throw new InvalidOperationException($"Only {Network.Players.Count} clients are in.");
        yield return new("to one client, 10 heroes and 60 minions fighting", "12", sent / 120.0 / 1000, "kB/s");
        yield return new("what 10 clients add to a step of the room", "0.1", taken[taken.Count / 2] - alone, "ms");
        yield return new("  allocated, the wire's own copies included", "", bytes, "B");
        Network.Stop(atOnce: true);
        World.Reset();
    }

    static Action Join(int port, Func<double> now, Action<int, int, byte[]> send, Func<int, (int, byte[])?> receive)
    {
        Plug(port, now, send, receive);
        NetworkSettings.MinLatency = NetworkSettings.MaxLatency = 100;
        Network.Join("localhost", Port);
        return World.Step;
    }

    static void Plug(int port, Func<double> now, Action<int, int, byte[]> send, Func<int, (int, byte[])?> receive)
    {
        Network.Register(Unit.Template);
        Network.Transport = _ => new Cable(port, now, send, receive);
    }

    static void Send(int from, int to, byte[] datagram)
    {
        ports[to].Enqueue((from, datagram));
        if (to == Port + 1)
            sent += datagram.Length + Headers;
    }

    static (int, byte[])? Receive(int port) => ports[port].TryDequeue(out var next) ? next : null;
}
