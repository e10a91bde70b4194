using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What shows on a unit while it uses a weapon, one effect for each.</summary>
public class VFX : Component
{
    // ---- set on the template
    public SceneObject?[] effects = [];

    /// <summary>What shows already begins anew.</summary>
    public virtual void showVFX(int index)
    {
        if (!GameVars.wEffects || NetworkUtils.IsServer || EffectAt(index) is not { } effect)
            return;
        effect.SetActive(false);
        effect.SetActive(true);
        foreach (var part in effect.Transform.Children)
            part.Object.SetActive(true);
    }

    public void hideVFX(int index)
    {
        if (NetworkUtils.IsServer || EffectAt(index) is not { } effect)
            return;
        foreach (var part in effect.Transform.Children)
            part.Object.SetActive(false);
        effect.SetActive(false);
    }

    public void hideAllVFX()
    {
        for (var index = 0; index < effects.Length; index++)
            hideVFX(index);
    }

    protected SceneObject? EffectAt(int index) => index >= 0 && index < effects.Length ? effects[index] : null;
}
