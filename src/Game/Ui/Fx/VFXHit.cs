using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The marks that a hero's own strikes leave in the air, one for each weapon. They go by themselves.</summary>
public sealed class VFXHit : Component
{
    // ---- set on the template
    public SceneObject?[] effects = [];

    public void showHit(int index)
    {
        if (!GameVars.wEffects || NetworkUtils.IsServer || index < 0 || index >= effects.Length || effects[index] is not { } effect)
            return;
        effect.SetActive(false);
        effect.SetActive(true);
        foreach (var part in effect.Transform.Children)
            part.Object.SetActive(true);
    }
}
