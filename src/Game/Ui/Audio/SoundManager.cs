using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Plays sounds by name, all scenes through: it makes itself when the first one is wanted.</summary>
public sealed class SoundManager : Component
{
    /// <summary>How far off a sound with a place is heard.</summary>
    const float reach = 45;

    static readonly Dictionary<string, Sounds> known = [];
    static SoundManager? instance;

    AudioSource interfaceSource = null!, narrator = null!, voices = null!, weapons = null!;

    /// <summary>One of them is picked each time, never the last one again.</summary>
    sealed class Sounds(SoundClip[] variants)
    {
        int last = -1;

        // The moment decides: the world's chance is for its rules, and must not depend on who listens.
        public SoundClip Next() => variants[last = (last + 1 + (int)(Clock.Steps % Math.Max(1, variants.Length - 1))) % variants.Length];
    }

    public static SoundManager Instance => instance.OrNull() ?? (instance = new SceneObject("Sound") { Survives = true }.Add<SoundManager>());

    public static void Add(string name, params SoundClip[] variants) => known[name] = new(variants);

    public static void PlaySound(SoundType type) => Play(type.ToString(), Instance.interfaceSource, null);

    /// <summary>Plays one of the sounds of that name, everywhere or at a place. Returns how long it lasts.</summary>
    public static float PlayOneOf(string name, Vector3? at = null) => Play(name, Instance.SourceOf(name), at);

    static float Play(string name, AudioSource source, Vector3? at)
    {
        if (!Sound.IsOn || GameVars.muteSound)
            return 0;
        if (!known.TryGetValue(name, out var sounds))
        {
            known[name] = sounds = new([new(name, 0, () => [])]);
            Log.Warning($"There is no sound {name}.");
        }
        var clip = sounds.Next();
        source.PlayOnce(clip, at: at);
        return clip.Length;
    }

    AudioSource SourceOf(string name) =>
        name.StartsWith("narrator_", StringComparison.Ordinal) ? narrator : name.StartsWith("voice_", StringComparison.Ordinal) ? voices : weapons;

    protected override void Created()
    {
        base.Created();
        interfaceSource = Through(Mixers.UISound);
        narrator = Through(Mixers.Narrator);
        voices = Through(Mixers.Voices);
        weapons = Through(Mixers.Sfx);

        AudioSource Through(Mixer mixer) => Object.Add(new AudioSource { Mixer = mixer, Reach = reach });
    }
}
