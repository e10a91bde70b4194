using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class SoundTests : InWorld
{
    static readonly SoundClip clip = new("clip", 0.5f, () => []);

    [Fact]
    public void A_sound_lasts_as_long_as_its_clip()
    {
        var source = new SceneObject("source").Add(new AudioSource { Mixer = null, Clip = clip });
        source.Play();
        World.Run(0.4);
        Assert.True(source.IsPlaying);
        source.PlayOnce(clip);
        World.Run(0.4);
        Assert.True(source.IsPlaying);
        World.Run(0.2);
        Assert.False(source.IsPlaying);

        source.Loops = true;
        source.Play();
        World.Run(3);
        Assert.True(source.IsPlaying);
        source.Object.SetActive(false);
        Assert.False(source.IsPlaying);

        Sound.IsOn = false;
        source.Object.SetActive(true);
        source.Play();
        Assert.False(source.IsPlaying);
        Sound.IsOn = true;
        Assert.Empty(Sound.Voices);
    }

    [Fact]
    public void Mixers_add_their_levels()
    {
        var main = new Mixer(null, "Master");
        var music = new Mixer(main, "MusicVol");
        main.Set("Master", -6);
        music.Set("MusicVol", -14);
        music.Set("Master", -80);
        Assert.Equal(0.1f, music.Gain, 5);
        main.Set("Master", Mixer.Silence);
        Assert.Equal(0, music.Gain);
    }

    [Fact]
    public void Music_that_was_switched_off_stays_off_in_the_next_scene_and_after_a_video()
    {
        GameVars.muteMusic = true;
        var band = new SceneObject("band").Add(new AudioSource { Mixer = null, Clip = clip });
        band.Add<MusicManager>();
        Assert.True(band.IsMuted);
        new TutorialvideoController().OnVideoClosed(finish: true);
        Assert.True(band.IsMuted);
    }
}
