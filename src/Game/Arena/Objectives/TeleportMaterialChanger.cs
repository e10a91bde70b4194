using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A manhole's light comes up when it opens, and fades when it shuts.</summary>
public sealed class TeleportMaterialChanger : Component
{
    const float activateAnimationDuration = 1, deactivateAnimationDuration = 1;

    // ---- set by the arena
    public Manhole dedicatedTeleport = null!;
    public GroundMark light = null!;

    protected override void Created() => dedicatedTeleport.OnActiveStataChange += isOpen => Run(Blend(isOpen));

    IEnumerator<Wait> Blend(bool isOpen)
    {
        var duration = isOpen ? activateAnimationDuration : deactivateAnimationDuration;
        for (var passed = 0f; passed < duration; passed += Clock.Delta)
        {
            light.Opacity = isOpen ? passed : duration - passed;
            yield return Wait.Next;
        }
        light.Opacity = isOpen ? duration : 0;
    }
}
