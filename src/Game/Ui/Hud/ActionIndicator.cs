using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The place on the ground where a hero was sent, or where it acts. Its sign is for those who switch it on; others have the pointer's own.</summary>
public sealed class ActionIndicator : Component
{
    // ---- set on the template
    public SceneObject? indicator;

    public bool classicIndicatorEnabled { get; set; }

    protected override void Started()
    {
        showIndicator(false);
        indicator?.SetActive(false);
    }

    public void showIndicator(bool show)
    {
        if (classicIndicatorEnabled)
            indicator?.SetActive(show);
    }
}
