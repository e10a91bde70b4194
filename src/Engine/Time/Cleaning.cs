namespace Ruckus.Engine;

/// <summary>
/// Collects what nobody uses any more while the world waits for its next step: left to itself, the runtime does it in the middle of one.
/// </summary>
public static class Cleaning
{
    /// <summary>A fight leaves so much behind in half a second. Sweeping it takes half a millisecond; what gathers for longer takes two or more.</summary>
    const long enough = 1 << 17;

    static long swept;

    /// <summary>A scene was built since the last sweep.</summary>
    internal static bool HasNewScene { private get; set; }

    public static void Use()
    {
        if (HasNewScene)
        {
            // All of it will stay. Whatever has outlived two great sweeps, the small ones pass by.
            Sweep(GC.MaxGeneration);
            Sweep(GC.MaxGeneration);
            HasNewScene = false;
        }
        var allocated = GC.GetTotalAllocatedBytes();
        if (allocated - swept < enough)
            return;
        swept = allocated;
        Sweep(1);
    }

    static void Sweep(int generation) => GC.Collect(generation, GCCollectionMode.Forced, blocking: true, compacting: false);
}
