using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The soft spot under a unit's feet.</summary>
public sealed class BlobShadowController : Component
{
    // ---- set on the template
    public Transform? target;

    public void HandleVisibilityChange(bool visible) => Object.SetActive(visible);

    protected override void LateStep()
    {
        if (target != null)
            Transform.Position = target.Position with { Y = 0.03f };
    }
}
