using System.Diagnostics;

namespace Ruckus.App;

/// <summary>From the call of the program until the first picture of a match stands in a file.</summary>
sealed class StartMeasure : IMeasure
{
    public IEnumerable<Reading> Take()
    {
        var picture = Path.Join(Path.GetTempPath(), $"ruckus-start-{Environment.ProcessId}.png");
        var times = new double[5];
        for (var i = 0; i < times.Length; i++)
        {
            var start = Stopwatch.GetTimestamp();
            using var program = OwnProgram.Start(["--shot", picture, "--after", "0"],
                start => start.RedirectStandardError = start.RedirectStandardOutput = true);
            program.ErrorDataReceived += (_, _) => { };
            program.BeginErrorReadLine();
            program.WaitForExit();
            times[i] = Stopwatch.GetElapsedTime(start).TotalSeconds;
        }
        File.Delete(picture);
        Array.Sort(times);
        yield return new("program start to the first picture of a match", "2", times[times.Length / 2], "s");
        yield return new("  the fastest of five", "", times[0], "s");
    }
}
