using System.Numerics;

namespace Ruckus.Engine;

/// <summary>One sound that can be heard now.</summary>
public sealed class Voice
{
    readonly double since = Clock.Real;

    public required AudioSource Source { get; init; }
    public required SoundClip Clip { get; init; }

    /// <summary>The source's own clip, not a single sound beside it.</summary>
    public bool IsMain { get; init; }
    public float Volume { get; init; } = 1;

    /// <summary>How much faster than recorded it plays, and so how much higher it sounds.</summary>
    public float Pace { get; init; } = 1;

    /// <summary>Where it sounds; null for everywhere. A source with a reach carries its own clip about with it.</summary>
    public Vector3? At { get => IsMain && Source.Reach > 0 ? Source.Transform.Position : field; init; }

    public bool Loops => IsMain && Source.Loops;
    public float Gain => Volume * Source.Gain;

    /// <summary>Seconds since it began.</summary>
    public float Age => (float)(Clock.Real - since);

    internal bool IsOver => !Loops && Age >= Clip.Length / Pace;

    /// <summary>The sound had to give way to louder ones of its kind.</summary>
    internal bool GaveWay { get; set; }
}

/// <summary>All sounds that can be heard. Whoever has a sound device plays what stands here.</summary>
public static class Sound
{
    static readonly List<Voice> voices = [];

    /// <summary>Off on a room, where nothing ever plays, and while the program is paused.</summary>
    public static bool IsOn { get; set; } = true;

    /// <summary>Whether there is a sound device. Without one everything plays as well, but no samples are made.</summary>
    public static bool IsHeard { get; set; }

    public static IReadOnlyList<Voice> Voices
    {
        get
        {
            voices.RemoveAll(static voice => voice.IsOver);
            return voices;
        }
    }

    internal static void Add(Voice voice)
    {
        // Without a sound device nobody else may ever look.
        voices.RemoveAll(static voice => voice.IsOver);
        voices.Add(voice);
    }

    internal static void Stop(AudioSource source, bool alsoSingle)
    {
        for (var i = voices.Count - 1; i >= 0; i--)
            if (ReferenceEquals(voices[i].Source, source) && (alsoSingle || voices[i].IsMain))
                voices.RemoveAt(i);
    }
}
