using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The mark on the ground where the hero was sent.</summary>
public sealed class ActionIndicator : Component
{
    const float shownFor = 0.6f;

    // ---- set on the template
    public SceneObject? indicator;

    protected override void Started() => indicator?.SetActive(false);

    public void showIndicator(bool show)
    {
        indicator?.SetActive(false);
        indicator?.SetActive(show);
        if (show)
            After(shownFor, () => indicator?.SetActive(false));
    }
}
