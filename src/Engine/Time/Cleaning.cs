namespace Ruckus.Engine;

/// <summary>
/// Collects what nobody uses any more while the world waits for its next step: left to itself, the runtime does it in the middle of one.
/// </summary>
public static class Cleaning
{
    /// <summary>A fight leaves so much behind in half a second. Sweeping it takes half a millisecond; what gathers for longer takes two or more.</summary>
    const long enough = 1 << 17;

    static long swept;

    public static void Use()
    {
        var allocated = GC.GetTotalAllocatedBytes();
        if (allocated - swept < enough)
            return;
        swept = allocated;
        GC.Collect(1, GCCollectionMode.Forced, blocking: true, compacting: false);
    }
}
