using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Reflection;
using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>Real room processes, each with a match of ten bots and somebody who watches: how many of them this machine holds.</summary>
sealed class RoomsMeasure : IMeasure
{
    const int firstPort = 7500, headers = 28;
    const double warm = 40, measured = 20;

    /// <summary>Seconds after which their memory is looked at once more: what grows shows only then.</summary>
    const double later = 240;

    /// <summary>The system, the services and others need some memory too.</summary>
    const double shareOfMemory = 0.8;

    /// <summary>A plain client counts what it gets and shows nothing of it.</summary>
    sealed class Counter(ITransport line) : ITransport
    {
        internal static long Bytes;

        public double Now => line.Now;
        public int Port => line.Port;
        public void Send(SocketAddress to, ReadOnlySpan<byte> datagram) => line.Send(to, datagram);
        public void Poll() => line.Poll();
        public void Dispose() => line.Dispose();

        public void Listen(DatagramHandler handler) => line.Listen((from, datagram) =>
        {
            Interlocked.Add(ref Bytes, datagram.Length + headers);
            handler(from, datagram);
        });
    }

    sealed class RoomProgram(int port) : IDisposable
    {
        readonly Process process = OwnProgram.Start(
            ["host", "--players", "0", "--pace", "--port", $"{port}"], start =>
            {
                start.RedirectStandardOutput = start.RedirectStandardError = true;
                RoomProcess.SaveMemory(start);
            });
        TimeSpan before;

        internal double Slowest { get; private set; } = double.PositiveInfinity;

        internal void Listen()
        {
            process.OutputDataReceived += (_, line) =>
            {
                if (line.Data?.StartsWith(Host.Pace.Word) == true)
                    Slowest = Math.Min(Slowest, double.Parse(line.Data[Host.Pace.Word.Length..], CultureInfo.InvariantCulture));
            };
            process.ErrorDataReceived += (_, _) => { };
            process.BeginOutputReadLine();
            process.BeginErrorReadLine();
        }

        internal void Begin() => (before, Slowest) = (process.TotalProcessorTime, double.PositiveInfinity);

        /// <summary>Of one core.</summary>
        internal double Load(double seconds)
        {
            process.Refresh();
            return (process.TotalProcessorTime - before).TotalSeconds / seconds;
        }

        /// <summary>Bytes that it shares with nobody. Libraries lie in memory once for all rooms.</summary>
        internal long OwnMemory()
        {
            process.Refresh();
            var parts = $"/proc/{process.Id}/smaps_rollup";
            return !File.Exists(parts) ? process.PrivateMemorySize64 : 1024 * File.ReadLines(parts).Where(line => line.StartsWith("Private_"))
                .Sum(line => long.Parse(line.Split(' ', StringSplitOptions.RemoveEmptyEntries)[1], CultureInfo.InvariantCulture));
        }

        public void Dispose()
        {
            process.Kill();
            process.Dispose();
        }
    }

    public IEnumerable<Reading> Take()
    {
        var count = 2 * Environment.ProcessorCount;
        var rooms = Enumerable.Range(firstPort, count).Select(port => new RoomProgram(port)).ToList();
        rooms.ForEach(room => room.Listen());
        Thread.Sleep(TimeSpan.FromSeconds(warm));
        List<(Action step, Func<long> bytes)> watchers = [.. Enumerable.Range(firstPort, count).Select(Watch)];
        Pass(watchers, 5);

        rooms.ForEach(room => room.Begin());
        var bytes = watchers.Sum(one => one.bytes());
        var seconds = Pass(watchers, measured);
        var (load, sent) = (rooms.Average(room => room.Load(seconds)), watchers.Sum(one => one.bytes()) - bytes);
        var slowest = rooms.Min(room => room.Slowest);
        var young = rooms.Average(room => room.OwnMemory());
        Pass(watchers, later);
        var memory = rooms.Average(room => room.OwnMemory());
        rooms.ForEach(room => room.Dispose());

        yield return new($"{count} rooms at a time, each with a match: steps of the slowest", "30", slowest, "/s");
        yield return new("  what a room takes of a core", "", load * 100, "%");
        yield return new("  and of memory, for itself alone", "", young / 1048576, "MB");
        yield return new($"  {later / 60:0} minutes later", "40", memory / 1048576, "MB");
        yield return new("  and sends to somebody who is there", "12", sent / seconds / count / 1000, "kB/s");
        yield return new("so many rooms this machine holds by its cores", "", Math.Floor(Environment.ProcessorCount / load), "");
        yield return new("  and by its memory", "", Math.Floor(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes * shareOfMemory / memory), "");
    }

    /// <summary>A process is in one room, so each watcher runs in his own copy of the engine.</summary>
    static (Action, Func<long>) Watch(int port)
    {
        var copy = new NetworkMeasure.Copy().LoadFromAssemblyName(typeof(RoomsMeasure).Assembly.GetName()).GetType(typeof(RoomsMeasure).FullName!)!;
        return ((Action, Func<long>))copy.GetMethod(nameof(Join), BindingFlags.Static | BindingFlags.NonPublic)!.Invoke(null, [port])!;
    }

    static (Action, Func<long>) Join(int port)
    {
        Log.IsOn = false;
        var open = Network.Transport;
        Network.Transport = own => new Counter(open(own));
        Network.Join("localhost", port, "");
        return (Network.Step, () => Interlocked.Read(ref Counter.Bytes));
    }

    static double Pass(List<(Action step, Func<long> bytes)> watchers, double seconds)
    {
        var watch = Stopwatch.StartNew();
        while (watch.Elapsed.TotalSeconds < seconds)
        {
            watchers.ForEach(one => one.step());
            Thread.Sleep(10);
        }
        return watch.Elapsed.TotalSeconds;
    }
}
