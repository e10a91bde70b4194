using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The marks that a hero's own strikes leave in the air, one for each swing.</summary>
public sealed class VFXHit : Component
{
    const float shownFor = 0.4f;

    // ---- set on the template
    public SceneObject[] effects = [];

    public void showHit(int index)
    {
        if (index < 0 || index >= effects.Length)
            return;
        effects[index].SetActive(false);
        effects[index].SetActive(true);
        After(shownFor, () => effects[index].SetActive(false));
    }
}
