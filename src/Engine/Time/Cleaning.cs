namespace Ruckus.Engine;

/// <summary>
/// Collects what nobody uses any more while the world waits for its next step: left to itself, the runtime does it in the middle of one.
/// </summary>
public static class Cleaning
{
    /// <summary>A fight leaves so much behind in half a second. Sweeping it takes half a millisecond; what gathers for longer takes two or more.</summary>
    const long enough = 1 << 17;

    /// <summary>Where nothing is shown, as in a room, it may sweep less often and for longer.</summary>
    const long enoughUnseen = 1 << 19;

    /// <summary>World steps between two great sweeps. Without them a match grows by 5 MB a minute.</summary>
    const int stepsToGreatSweep = 60 * Clock.Rate;

    /// <summary>One sweep of so many also takes what the others have left. If all did, whatever lives for a second would soon count as old, and stay.</summary>
    const int sweepsToMiddle = 10;

    /// <summary>Seconds in which a scene fills. What comes then will stay: the sooner it counts as old, the less there is to sweep at once.</summary>
    const float filling = 30;

    static long swept;
    static int sweeps, sweptAll;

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
        else if (Clock.Steps - sweptAll >= stepsToGreatSweep)
        {
            // On a thread of its own, beside the world: in one piece it would take four times as long as a sweep may.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false, compacting: false);
            sweptAll = Clock.Steps;
        }
        var allocated = GC.GetTotalAllocatedBytes();
        if (allocated - swept < (World.IsShown ? enough : enoughUnseen))
            return;
        swept = allocated;
        GC.Collect(++sweeps % sweepsToMiddle == 0 || Clock.SinceSceneLoad < filling ? 1 : 0, GCCollectionMode.Forced, blocking: true, compacting: false);
    }
}
