namespace Ruckus.Engine;

/// <summary>
/// Collects what nobody uses any more while the world waits for its next step: left to itself, the runtime does it in the middle of one.
/// </summary>
public static class Cleaning
{
    /// <summary>A fight leaves so much behind in half a second. Sweeping it takes half a millisecond; what gathers for longer takes two or more.</summary>
    const long enough = 1 << 17;

    /// <summary>Nobody sees a room's picture: it may sweep less often and for longer.</summary>
    const long enoughInRoom = 1 << 19;

    /// <summary>World steps between two great sweeps of a room. Without them it grows by 5 MB a minute.</summary>
    const int stepsToGreatSweep = 60 * Clock.Rate;

    static long swept;
    static int sweptAll;

    /// <summary>Told by a process that only decides and shows nothing.</summary>
    public static bool IsInRoom { private get; set; }

    /// <summary>A scene was built since the last sweep.</summary>
    internal static bool HasNewScene { private get; set; }

    public static void Use()
    {
        if (HasNewScene)
        {
            // The room that the last scene took is given back now, or a later sweep would do it at a bad moment.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            // All that is there will stay: what has outlived two great sweeps, the small ones pass by.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true, compacting: false);
            (HasNewScene, sweptAll) = (false, Clock.Steps);
        }
        else if (IsInRoom && Clock.Steps - sweptAll >= stepsToGreatSweep)
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true, compacting: true);
            sweptAll = Clock.Steps;
        }
        var allocated = GC.GetTotalAllocatedBytes();
        if (allocated - swept < (IsInRoom ? enoughInRoom : enough))
            return;
        swept = allocated;
        GC.Collect(1, GCCollectionMode.Forced, blocking: true, compacting: false);
    }
}
