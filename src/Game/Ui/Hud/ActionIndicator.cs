using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The place on the ground where a hero was sent, or where it acts. An earlier interface leaves a sign there as long as he lives;
/// otherwise the pointer's own answer is enough.
/// </summary>
public sealed class ActionIndicator : Component
{
    // ---- set on the template
    public SceneObject? indicator;

    public bool classicIndicatorEnabled
    {
        get;
        set
        {
            field = value;
            indicator?.SetActive(false);
        }
    }

    protected override void Started()
    {
        if (Object.GetInParents<HeroInfo>() is { } hero)
            hero.OnDeath += _ => showIndicator(false);
    }

    public void showIndicator(bool show)
    {
        if (classicIndicatorEnabled)
            indicator?.SetActive(show);
    }
}
