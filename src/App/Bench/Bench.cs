using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>Takes all measures, or those whose class name holds one of the given words, and prints them as a table.</summary>
static class Bench
{
    internal static void Run(string[] words)
    {
        Log.IsOn = false;
        Console.WriteLine($"{Environment.ProcessorCount} cores, .NET {Environment.Version}{Others()}");
        Console.WriteLine($"{"what",-58} {"measured",12}    budget");
        var measures = typeof(Bench).Assembly.GetTypes()
            .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IMeasure))).ToArray();
        if (words.FirstOrDefault(word => !measures.Any(type => Is(type.Name, word))) is { } unknown)
            throw new SlipException($"Nothing called {unknown} is measured, but {string.Join(", ", measures.Select(type => type.Name).Order())}.");
        if (words is [var name] && Array.Find(measures, type => type.Name == name) is { } only)
            foreach (var (what, budget, value, unit) in ((IMeasure)Activator.CreateInstance(only)!).Take())
                Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{what,-58} {value,9:0.###} {unit,-5} {budget}"));
        else
            foreach (var measure in measures.Select(type => type.Name).Order())
                if (words is [] || words.Any(word => Is(measure, word)))
                    TakeAlone(measure);

        static bool Is(string measure, string word) => measure.Contains(word, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>In a process of its own: what one measure leaves running would slow the next one down.</summary>
    static void TakeAlone(string measure)
    {
        const int heading = 2;
        using var program = OwnProgram.Start(["bench", measure], start => start.RedirectStandardOutput = true);
        for (var line = 0; program.StandardOutput.ReadLine() is { } text; line++)
            if (line >= heading)
                Console.WriteLine(text);
    }

    /// <summary>The load by other programs: on a busy machine all that is measured by the clock on the wall comes out too long.</summary>
    static string Others()
    {
        const string load = "/proc/loadavg";
        return File.Exists(load) ? $", {File.ReadAllText(load).Split(' ')[0]} programs at work as it begins" : "";
    }

    /// <summary>
    /// Does something many times, first to warm up, and gives the median and the
    /// worst time of work in milliseconds and the bytes allocated each time.
    /// </summary>
    internal static (double Median, double Worst, double Bytes) Time(int times, Action work, Action? between = null)
    {
        // Between the rounds the compiler makes better versions of what it has seen running.
        for (var round = 0; round < 4; round++)
        {
            for (var i = 0; i < times / 4; i++)
            {
                work();
                between?.Invoke();
            }
            Thread.Sleep(150);
        }
        var taken = new double[times];
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < times; i++)
        {
            var start = Work.Now;
            work();
            taken[i] = Work.Now - start;
            between?.Invoke();
        }
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / (double)times;
        Array.Sort(taken);
        return (taken[times / 2], taken[^1], bytes);
    }
}
