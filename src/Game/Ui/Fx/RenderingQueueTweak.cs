using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Has a figure drawn after others that can be seen through as well.</summary>
public sealed class RenderingQueueTweak : Component
{
    // ---- set with the thing
    public int renderQueueIncrement = 1;

    protected override void Started() => Get<Figure>()!.Queue += renderQueueIncrement;
}
