using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sweeps up what the last scene has left, while nobody waits for anything.</summary>
public sealed class UnloadUnusedAssets : Component
{
    protected override void Started()
    {
        base.Started();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }
}
