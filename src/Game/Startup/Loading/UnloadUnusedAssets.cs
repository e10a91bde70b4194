using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sweeps up what the last scene has left, while nobody waits for anything. Without a window a scene leaves little.</summary>
public sealed class UnloadUnusedAssets : Component
{
    protected override void Started()
    {
        base.Started();
        if (Animation.IsSeen)
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }
}
