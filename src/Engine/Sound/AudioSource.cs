using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// A place that sounds come from. It knows when each has ended, whether there is a sound device or not;
/// on a room nothing ever plays.
/// </summary>
public sealed class AudioSource : Component
{
    public SoundClip? Clip { get; set; }
    public float Volume { get; set; } = 1;
    public bool Loops { get; set; }
    public bool IsMuted { get; set; }

    /// <summary>By which the player sets how loud it is. Without one none of his settings counts.</summary>
    public required Mixer? Mixer { get; set; }

    /// <summary>How far off it can be heard; 0 for a clip that is everywhere.</summary>
    public float Reach { get; set; }

    /// <summary>Plays its clip whenever it comes into play.</summary>
    public bool PlaysItself { get; set; }

    /// <summary>The source's volume with that of its mixers, before distance.</summary>
    public float Gain => IsMuted ? 0 : Volume * (Mixer?.Gain ?? 1);

    /// <summary>The source's clip or a single sound can still be heard.</summary>
    public bool IsPlaying
    {
        get
        {
            if (Sound.IsOn)
                foreach (var voice in Sound.Voices)
                    if (ReferenceEquals(voice.Source, this))
                        return true;
            return false;
        }
    }

    /// <summary>Plays the clip from its start.</summary>
    public void Play()
    {
        Sound.Stop(this, alsoSingle: false);
        if (Clip != null && CanPlay)
            Sound.Add(new() { Source = this, Clip = Clip, IsMain = true });
    }

    /// <summary>Plays a sound beside all others, everywhere or at a place.</summary>
    public void PlayOnce(SoundClip clip, float volume = 1, Vector3? at = null, float pace = 1)
    {
        if (CanPlay)
            Sound.Add(new() { Source = this, Clip = clip, Volume = volume, At = at, Pace = pace });
    }

    public void Stop() => Sound.Stop(this, alsoSingle: true);

    protected internal override void Enabled()
    {
        if (PlaysItself)
            Play();
    }

    protected internal override void Disabled() => Stop();

    bool CanPlay => Sound.IsOn && IsRunning;
}
