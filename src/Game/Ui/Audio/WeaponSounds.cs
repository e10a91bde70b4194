using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Plays one of a weapon's sounds, where the weapon is.</summary>
public sealed class WeaponSounds : Component
{
    double endsAt;

    // ---- set on the template
    public string clip = "";

    public bool playingSounds => Clock.Now < endsAt;

    public void playSound()
    {
        if (!NetworkUtils.IsServer)
            endsAt = Clock.Now + SoundManager.PlayOneOf(clip, Transform.Position);
    }
}
