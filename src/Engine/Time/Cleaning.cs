namespace Ruckus.Engine;

/// <summary>
/// Collects what nobody uses any more while the world waits for its next step: left to itself, the runtime does it in the middle of one.
/// </summary>
public static class Cleaning
{
    /// <summary>So many bytes are swept in less than a millisecond, and the runtime itself waits for more.</summary>
    const long enough = 2 << 20;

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
