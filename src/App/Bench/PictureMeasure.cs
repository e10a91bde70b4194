using System.Diagnostics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Window;

namespace Ruckus.App;

/// <summary>A lane with forty minions and ten heroes.</summary>
sealed class StreetPicture : PictureMeasure
{
    protected override string Load()
    {
        StreetFight.Register();
        Scenes.Load("street");
        return "the street";
    }
}

/// <summary>A match some way in, with its interface.</summary>
sealed class MatchPicture : PictureMeasure
{
    protected override string Load()
    {
        Match.Register(new([]));
        Scenes.Load(Arena3Lanes.Name);
        World.Run(60);
        return "a match";
    }
}

/// <summary>All ten heroes and two waves at one tower.</summary>
sealed class MeleePicture : PictureMeasure
{
    protected override string Load()
    {
        Match.Register(new([]));
        Scenes.Load(Fights.Thickest);
        World.Run(47);
        return "the thickest fight";
    }
}

/// <summary>What one picture costs, whole and by its parts.</summary>
abstract class PictureMeasure : IMeasure
{
    const int pictures = 150;

    /// <summary>Opens the scene and tells its name.</summary>
    protected abstract string Load();

    public IEnumerable<Reading> Take()
    {
        World.Reset();
        GameWindow.Open(1280, 720);
        (GameWindow.Adapts, Display.FrameRate) = (false, 0);
        var scene = Load();
        for (var i = 0; i < 90; i++)
            GameWindow.Turn();

        var before = Work();
        var busiest = 0;
        var whole = Times(pictures, () =>
        {
            GameWindow.Turn();
            busiest = Math.Max(busiest, GameWindow.View.Triangles);
        });
        var after = Work();
        var (own, all) = ((after.Own - before.Own) / pictures, (after.All - before.All) / pictures);
        yield return new($"a picture of {scene}, 1280x720, {Display.Graphics.Split(" (")[0]}", "33", whole[pictures / 2], "ms");
        yield return new("  the fastest tenth", "", whole[pictures / 10], "ms");
        yield return new("  work of all threads together", "", all, "ms");
        yield return new("  work of the thread that gives the orders", "", own, "ms");
        yield return new("  which makes about this on an idle machine", "33", own + (all - own) / Environment.ProcessorCount, "ms");
        yield return new("  draw calls", "", GameWindow.View.Calls, "");
        yield return new("  triangles, shadows included", "60000", GameWindow.View.Triangles, "");
        yield return new("  triangles of the fullest picture", "60000", busiest, "");

        // The work of all threads on one part after the other. They wait for each other here, so this adds up to a little more than the whole.
        Dictionary<string, double> parts = [];
        var last = 0.0;
        GameWindow.View.Done = part =>
        {
            parts[part] = parts.GetValueOrDefault(part) + Environment.CpuUsage.TotalTime.TotalMilliseconds - last;
            last = Environment.CpuUsage.TotalTime.TotalMilliseconds;
        };
        for (var i = 0; i < pictures; i++)
        {
            last = Environment.CpuUsage.TotalTime.TotalMilliseconds;
            GameWindow.Turn();
        }
        GameWindow.View.Done = null;
        foreach (var (part, sum) in parts)
            yield return new($"    {part}", "", sum / pictures, "ms");
        World.Reset();
    }

    /// <summary>Milliseconds that this process has worked so far: its first thread, and all together. Other programs don't count here.</summary>
    internal static (double Own, double All) Work()
    {
        var process = Process.GetCurrentProcess();
        return (process.Threads.Cast<ProcessThread>().MinBy(thread =>
            Math.Abs(thread.Id - process.Id))!.TotalProcessorTime.TotalMilliseconds, process.TotalProcessorTime.TotalMilliseconds);
    }

    static double[] Times(int count, Action work)
    {
        var times = new double[count];
        for (var i = 0; i < count; i++)
        {
            var start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times;
    }
}
