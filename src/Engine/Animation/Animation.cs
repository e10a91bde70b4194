namespace Ruckus.Engine;

/// <summary>Moves on all clips once in each world step, after the routines and before the late hooks.</summary>
public static class Animation
{
    static readonly List<ClipRunner> running = [];

    /// <summary>Whether anybody looks: figures are only posed then. Whoever opens a window sets it.</summary>
    public static bool IsSeen { get; set; }

    internal static void Add(ClipRunner runner)
    {
        if (runner.IsListed)
            return;
        runner.IsListed = true;
        running.Add(runner);
    }

    internal static void Step()
    {
        // Clip events may switch and make objects: newcomers wait for the next step, leavers are dropped here.
        int count = running.Count, kept = 0;
        for (var i = 0; i < count; i++)
        {
            var runner = running[i];
            if (runner.IsEnabled && runner.WasStarted)
                runner.WorldStep();
            if (runner.IsEnabled)
                running[kept++] = runner;
            else
                runner.IsListed = false;
        }
        running.RemoveRange(kept, count - kept);
    }
}
