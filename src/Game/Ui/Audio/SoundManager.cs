using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Plays sounds by name, all scenes through: it makes itself when the first one is wanted.</summary>
public sealed class SoundManager : Component
{
    /// <summary>How far off a sound with a place is heard.</summary>
    const float reach = 45;

    /// <summary>Semitones of the notes that fit to each other and to the town's tune.</summary>
    static readonly int[] scale = [0, 2, 4, 7, 9, 12];

    static Dictionary<string, Sounds> known = [];
    static SoundManager? instance;
    static (SoundType Type, int Note)? press;
    static double hoveredAt, refusedAt;

    readonly Dictionary<Mixer, AudioSource> sources = [];
    AudioSource fanfare = null!;

    static SoundManager()
    {
        Control.Sounding += control => press = (control.Sound as SoundType? ?? control switch
        {
            Toggle => SoundType.SETTINGS_CLICK_SWITCH,
            Slider => SoundType.SETTINGS_CLICK_SLIDER,
            _ => SoundType.GLOBAL_BUTTON_CLICK,
        }, control.Note);
        Element.Clicking += _ => Press(SoundType.GLOBAL_BUTTON_CLICK);
        Control.Lighting += _ => Hover();
        Control.Refusing += _ => Refuse();
    }

    /// <summary>A sound with variants: any of them is picked each time, never the last one again.</summary>
    sealed class Sounds(SoundClip[] variants)
    {
        int last;

        /// <param name="turn">Who doesn't want to hear the same twice; without it nobody does.</param>
        public SoundClip Next(Turn? turn = null) => variants[turn is null ? last = Whim.Another(variants.Length, last) : turn.Last = Whim.Another(variants.Length, turn.Last)];
    }

    /// <summary>What somebody has played last of the sounds of one name.</summary>
    public sealed class Turn
    {
        internal int Last;
    }

    public static SoundManager Instance => instance.OrNull() ?? (instance = new SceneObject("Sound") { Survives = true }.Add<SoundManager>());

    /// <summary>From now on these can be played, each name with its variants, as loud as the player wants them.</summary>
    public static void Open(IReadOnlyDictionary<string, SoundClip[]> sounds)
    {
        known = sounds.ToDictionary(entry => entry.Key, entry => new Sounds(entry.Value));
        _ = Instance;
    }

    public static void PlaySound(SoundType type)
    {
        press = null;
        if (!IsSilent)
            Instance.Play(type.ToString(), Mixers.UISound, null);
    }

    /// <summary>Something was pressed, by whatever key: this is heard unless what it does is heard.</summary>
    public static void Press(SoundType type) => press = (type, 0);

    /// <summary>Plays one of the sounds of that name, everywhere or at a place. Returns how long it lasts.</summary>
    /// <param name="mixer">Whose sound it is, unless its name tells.</param>
    /// <param name="turn">Of one who has his own order, whatever others play.</param>
    public static float PlayOneOf(string name, Vector3? at = null, Mixer? mixer = null, float volume = 1, Turn? turn = null) =>
        IsSilent ? 0 : Instance.Play(name, MixerOf(name) ?? mixer ?? Mixers.Sfx, at, volume, turn: turn);

    /// <summary>Says no, once for all that shakes its head together.</summary>
    public static void Refuse()
    {
        press = null;
        if (IsNew(ref refusedAt))
            PlayOneOf("ui_error");
    }

    static bool IsNew(ref double last)
    {
        const double together = 0.6;
        var isNew = Math.Abs(Clock.Real - last) > together;
        if (isNew)
            last = Clock.Real;
        return isNew;
    }

    /// <summary>Seconds that the tune at a match's end goes on.</summary>
    public static float FanfareLeft { get; private set; }

    /// <summary>The tune at a match's end. The next theme takes over from it.</summary>
    public static void PlayFanfare(bool isWon)
    {
        if (IsSilent)
            return;
        var source = Instance.fanfare;
        (source.Clip, source.Volume) = (Find(isWon ? "fanfare_victory" : "fanfare_defeat").Next(), 1);
        source.Play();
        FanfareLeft = source.Clip.Length;
    }

    /// <summary>Another piece begins: two at once are none.</summary>
    public static void EndFanfare() => FanfareLeft = Math.Min(FanfareLeft, fades);

    /// <summary>Seconds in which a fanfare makes room.</summary>
    const float fades = 0.8f;

    /// <summary>The source plays one of the sounds of that name again and again. Returns how long one round lasts.</summary>
    public static float Loop(string name, AudioSource source, Mixer mixer)
    {
        if (IsSilent)
            return 0;
        source.Clip = Find(name).Next();
        source.Loops = true;
        source.Mixer = mixer;
        source.Reach = reach;
        source.Play();
        return source.Clip.Length;
    }

    static bool IsSilent => !Sound.IsOn || GameVars.muteSound || known.Count == 0;

    float Play(string name, Mixer mixer, Vector3? at, float volume = 1, float pace = 1, Turn? turn = null)
    {
        if (World.IsCatchingUp && mixer != Mixers.UISound)
            return 0;
        var clip = Find(name).Next(turn);
        if (!sources.TryGetValue(mixer, out var source))
            sources[mixer] = source = Object.Add(new AudioSource { Mixer = mixer, Reach = reach });
        // No two blows are alike.
        float Any() => Whim.Range(-mixer.Varies, mixer.Varies) / 12;
        source.PlayOnce(clip, volume * MathF.Pow(10, Any()), at, pace * MathF.Pow(2, Any()));
        return clip.Length;
    }

    static Sounds Find(string name)
    {
        if (known.TryGetValue(name, out var sounds))
            return sounds;
        Log.Warning($"There is no sound {name}.");
        return known[name] = new([new(name, 0, () => [])]);
    }

    /// <summary>A press is heard when what it did has played nothing itself.</summary>
    protected override void Frame()
    {
        if (press is var (type, note))
        {
            press = null;
            if (!IsSilent)
                Play(type.ToString(), Mixers.UISound, null, pace: MathF.Pow(2, scale[note % scale.Length] / 12f));
        }
        if (FanfareLeft <= 0)
            return;
        FanfareLeft -= Clock.RealDelta;
        fanfare.Volume = Math.Clamp(FanfareLeft / fades, 0, 1);
        if (FanfareLeft <= 0)
            fanfare.Stop();
    }

    /// <summary>The pointer may cross a whole list at once.</summary>
    static void Hover()
    {
        if (Clock.Real - hoveredAt < 0.08)
            return;
        hoveredAt = Clock.Real;
        PlayOneOf("ui_hover");
    }

    static Mixer? MixerOf(string name) => name.AsSpan(0, Math.Max(0, name.IndexOf('_'))) switch
    {
        "ui" => Mixers.UISound,
        "narrator" => Mixers.Narrator,
        "voice" => Mixers.Voices,
        _ => null,
    };

    protected override void Created()
    {
        base.Created();
        fanfare = Object.Add(new AudioSource { Mixer = Mixers.Fanfare });
        Object.Add<AudioManager>();
    }
}
