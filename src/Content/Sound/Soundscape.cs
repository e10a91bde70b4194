using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What a scene sounds like beside those who act in it.</summary>
static class Soundscape
{
    /// <summary>The town's band, from now on.</summary>
    public static void Town()
    {
        SoundManager.EndFanfare();
        Play(1);
    }

    /// <summary>The town's band, softly, as soon as the tune of the end is over.</summary>
    public static void AfterFanfare() => Play(0.6f);

    static void Play(float volume)
    {
        AudioSource Part(string theme) => Music(theme, Mixers.Music, plays: false).Get<AudioSource>()!;
        new SceneObject("band").Add(new TownMusic { Band = Part("theme_town"), Tune = Part("theme_tune"), Volume = volume });
    }

    static SceneObject Music(string theme, Mixer mixer, bool plays = true)
    {
        var music = new SceneObject("music");
        music.Add(new AudioSource { Clip = Soundbook.Clips[theme][0], Mixer = mixer, Loops = true, PlaysItself = plays });
        music.Add<MusicManager>();
        return music;
    }

    /// <summary>On a quiet lane the tune comes and goes, so that nobody tires of it. What a fight brings stays while it lasts.</summary>
    public static void MatchMusic()
    {
        AudioSource Part(string theme, Mixer mixer, float low = 0.89f)
        {
            var music = Music(theme, mixer, plays: false);
            var source = music.Get<AudioSource>()!;
            music.Add(new MusicDynamics { audio = source, minVolume = low, userVolume = 0.5f });
            return source;
        }
        new SceneObject("band").Add(new MatchMusic
        {
            Calm = Part("theme_match", Mixers.Calm, low: 0.35f), Fight = Part("theme_fight", Mixers.Fight),
            LastMinutes = Part("theme_last", Mixers.LastMinutes)
        });
    }

    /// <summary>Sounds that belong to places, and are heard from near.</summary>
    public static void Surroundings(SceneObject scene, params IEnumerable<(string Name, Vector3 Place)> sounds)
    {
        var all = scene.Child("surroundings");
        all.Add<AmbientSoundsManager>();
        foreach (var (name, place) in sounds)
            all.Child(name, place).Add(new AudioSource
            {
                Clip = Soundbook.Clips[$"ambience_{name}"][0], Mixer = Mixers.Environment, Reach = 42, Loops = true, PlaysItself = true
            });
    }
}
