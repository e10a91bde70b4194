using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What a scene sounds like beside those who act in it.</summary>
static class Soundscape
{
    /// <summary>A theme that goes round and round.</summary>
    public static SceneObject Music(string theme)
    {
        var music = new SceneObject("music");
        music.Add(new AudioSource { Clip = Soundbook.Clips[theme][0], Mixer = Mixers.Music, Loops = true, PlaysItself = true });
        music.Add<MusicManager>();
        return music;
    }

    /// <summary>The theme of a match comes and goes, so that nobody tires of it.</summary>
    public static void MatchMusic()
    {
        var music = Music("theme_match");
        music.Add(new MusicDynamics { audio = music.Get<AudioSource>()!, minVolume = 0.35f, userVolume = 0.5f });
        music.Add<MatchMusic>();
    }

    /// <summary>Sounds that belong to places, and are heard from near.</summary>
    public static void Surroundings(SceneObject scene, params IEnumerable<(string Name, Vector3 Place)> sounds)
    {
        var all = scene.Child("surroundings");
        all.Add<AmbientSoundsManager>();
        foreach (var (name, place) in sounds)
            all.Child(name, place).Add(new AudioSource { Clip = Soundbook.Clips[$"ambience_{name}"][0], Mixer = Mixers.Environment, Reach = 42, Loops = true, PlaysItself = true });
    }
}
