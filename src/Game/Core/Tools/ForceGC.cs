using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>For memory tests: collects garbage every so many steps; 0 leaves it alone.</summary>
public sealed class ForceGC : Component
{
    public static int GCinterval;

    protected override void Step()
    {
        if (GCinterval != 0 && Clock.Steps % GCinterval == 0)
            GC.Collect();
    }
}
