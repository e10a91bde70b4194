using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Plays one of a weapon's sounds, where the weapon is; the next one when that has ended.</summary>
public sealed class WeaponSounds : Component
{
    readonly SoundManager.Turn soundIndex = new();
    double endsAt;
    AudioSource? myAudioSource;

    // ---- set on the template
    public string clip = "";
    public float volume = 1;

    /// <summary>Without it the weapon is silent.</summary>
    public bool playSoundsFlag = true;

    /// <summary>Goes on until <see cref="StopSound"/>, and moves about with its object.</summary>
    public bool loop;

    /// <summary>Whose sound it is hides from the player. What goes on can be heard when he comes out.</summary>
    public bool IsMuted
    {
        get;
        set
        {
            field = value;
            if (myAudioSource != null)
                myAudioSource.IsMuted = value;
        }
    }

    public bool playingSounds => Clock.Now < endsAt;

    public void playSound()
    {
        if (NetworkUtils.IsServer || !playSoundsFlag || playingSounds || IsMuted && !loop)
            return;
        var mixer = Mixers.Of(Object.GetInParents<ObjectActor>() ?? Object.GetInParents<WeaponEffect>()?.owner);
        endsAt = Clock.Now + (loop
            ? SoundManager.Loop(clip, myAudioSource ??= Object.Add(new AudioSource { Mixer = mixer, Volume = volume, IsMuted = IsMuted }), mixer)
            : SoundManager.PlayOneOf(clip, Transform.Position, mixer, volume, soundIndex));
    }

    public void StopSound()
    {
        myAudioSource.OrNull()?.Stop();
        endsAt = 0;
    }

    /// <summary>What comes back from a pool may sound at once.</summary>
    protected override void Disabled()
    {
        StopSound();
        base.Disabled();
    }
}
