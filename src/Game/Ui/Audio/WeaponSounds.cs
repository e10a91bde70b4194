using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Plays one of a weapon's sounds, where the weapon is; the next one when that has ended.</summary>
public sealed class WeaponSounds : Component
{
    double endsAt;

    // ---- set on the template
    public string clip = "";

    public bool playingSounds => Clock.Now < endsAt;

    public void playSound()
    {
        if (!NetworkUtils.IsServer && !playingSounds)
            endsAt = Clock.Now + SoundManager.PlayOneOf(clip, Transform.Position, Mixers.Of(Object.GetInParents<ObjectActor>() ?? Object.GetInParents<WeaponEffect>()?.owner));
    }
}
