using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Ruckus.App;

/// <summary>
/// Milliseconds for which this thread has had a processor. Whoever else uses the
/// machine hardly changes them; elsewhere than on Linux it is the clock on the wall.
/// </summary>
static partial class Work
{
    const int ClockOfThread = 3;

    internal static bool IsExact => OperatingSystem.IsLinux();

    internal static double Now =>
        IsExact && Ask(ClockOfThread, out var time) == 0 ? time.Seconds * 1e3 + time.Nanoseconds / 1e6 : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int Ask(int clock, out Time time);

    struct Time
    {
        internal nint Seconds, Nanoseconds;
    }
}
