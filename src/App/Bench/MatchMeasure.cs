using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>Ten heroes and sixty minions in one place, and a whole match of bots.</summary>
sealed class MatchMeasure : IMeasure
{
    const int minions = 60;

    public IEnumerable<Reading> Take()
    {
        Sound.IsOn = false;
        Start(seed: 2);
        World.Run(GameVars.UIDELAY + GameVars.MINIONDELAYSTART);
        GameVars.MINIONWAVESMAX = 4;
        foreach (var creation in World.FindAll<MinionCreation>())
            creation.Notify();
        while (Living() < minions)
        {
            Reinforce();
            World.Run(6);
        }
        var steps = 0;
        var (median, worst, bytes) = Bench.Time(900, () =>
        {
            if (steps++ % 180 == 0 && Living() < minions)
                Reinforce();
            World.Step();
        }, Rest);
        yield return new($"world step, ten heroes and {Living()} minions fighting", "0.5", median, "ms");
        yield return new("  the slowest of 900", "2", worst, "ms");
        yield return new("  allocated", "", bytes, "B");

        GameVars.configVarsFromJSON(Documents.Read("vars.json"));
        Start(seed: 1);
        var isOver = false;
        GameVars.OnGameOver += End;
        var (start, collections) = (Work.Now, GC.CollectionCount(0));
        var (longest, longestBeside) = (0.0, 0.0);
        while (!isOver && Clock.Now < 3600)
        {
            World.Turn();
            var begun = Work.Now;
            Cleaning.Use();
            longest = Math.Max(longest, Work.Now - begun);
            if (Clock.Steps % (30 * Clock.Rate) == 0)
                foreach (var pause in GC.GetGCMemoryInfo(GCKind.Background).PauseDurations)
                    longestBeside = Math.Max(longestBeside, pause.TotalMilliseconds);
        }
        GameVars.OnGameOver -= End;
        yield return new("a whole match without a picture, times faster than real", "100", Clock.Now * 1000 / (Work.Now - start), "x");
        yield return new("  collections in it", "", GC.CollectionCount(0) - collections, "");
        yield return new("  the longest between two steps", "2", longest, "ms");
        yield return new("  the longest stop for one beside the world, by the clock", "2", longestBeside, "ms");
        World.Reset();
        yield return new("  most memory of a process that plays one", "150", MostMemory() / 1048576.0, "MB");

        void End(GameVars.GameTeam winner) => isOver = true;
    }

    /// <summary>A room has 33 ms between two steps, in which others finish what they work out beside the world.</summary>
    static void Rest()
    {
        Cleaning.Use();
        ThreadPool.GetMaxThreads(out var most, out _);
        for (var left = 33; left > 0; left--)
        {
            ThreadPool.GetAvailableThreads(out var free, out _);
            if (free == most && ThreadPool.PendingWorkItemCount == 0)
                return;
            Thread.Sleep(1);
        }
    }

    static void Reinforce()
    {
        foreach (var creation in World.FindAll<MinionCreation>())
            creation.SendWave();
    }

    static long MostMemory()
    {
        using var program = OwnProgram.Start(["match", "--seed", "1"], start => start.RedirectStandardOutput = true);
        var most = 0L;
        while (!program.WaitForExit(50))
        {
            program.Refresh();
            most = Math.Max(most, program.HasExited ? 0 : program.WorkingSet64);
        }
        return most;
    }

    static void Start(int seed)
    {
        World.Reset();
        Chance.Seed(seed);
        Match.Begin(new([]));
        World.Run(0.1);
        Cleaning.Use(); // loading ends with a great sweep
    }

    static int Living() => ArenaMap.minionsA.Concat(ArenaMap.minionsB).Sum(wave => wave.GetMinions().Count(minion => minion != null && !minion.dead));
}
