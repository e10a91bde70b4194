using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class SoundManagerTests : InWorld
{
    static readonly SoundClip one = new("one", 0.5f, () => new short[16000]), other = new("other", 0.5f, () => new short[16000]);

    static IEnumerable<string> Heard => Sound.Voices.Select(voice => voice.Clip.Name);

    public override void Dispose()
    {
        SoundManager.Open(new Dictionary<string, SoundClip[]>());
        base.Dispose();
    }

    [Fact]
    public void Variants_take_turns_and_an_unknown_name_is_told_once()
    {
        SoundManager.Open(new Dictionary<string, SoundClip[]> { ["hit"] = [one, other] });
        Assert.Equal(0.5f, SoundManager.PlayOneOf("hit"));
        SoundManager.PlayOneOf("hit");
        SoundManager.PlayOneOf("hit");
        Assert.Equal(["other", "one", "other"], Heard);
        World.Run(0.6);
        Assert.Empty(Heard);

        List<string> told = [];
        void Listen(string message, string stack, LogKind kind) => told.Add(message);
        Log.Written += Listen;
        Assert.Equal(0, SoundManager.PlayOneOf("nonsense"));
        Assert.Equal(0, SoundManager.PlayOneOf("nonsense"));
        Log.Written -= Listen;
        Assert.Equal(["There is no sound nonsense."], told);
    }

    [Fact]
    public void A_press_is_heard_unless_what_it_did_is_heard()
    {
        SoundManager.Open(new Dictionary<string, SoundClip[]>
        {
            [nameof(SoundType.GLOBAL_BUTTON_CLICK)] = [one], [nameof(SoundType.SHOP_BUY_CARD)] = [other], ["ui_hover"] = [one]
        });
        Canvas.Window = new(800, 600);
        _ = new Canvas("shop")
        {
            Children =
            [
                new Button("Look") { Name = "look", Position = new(0, 0), Size = new(100, 50) },
                new Button("Buy")
                {
                    Name = "buy", Position = new(200, 0), Size = new(100, 50),
                    Clicked = () => SoundManager.PlaySound(SoundType.SHOP_BUY_CARD)
                },
            ],
        };
        new Script().Click("look").Finish();
        Assert.Contains("one", Heard);
        World.Run(0.6);
        new Script().Click("buy").Finish();
        Assert.Equal(1, Heard.Count(name => name == "other"));
    }

    [Fact]
    public void Volumes_follow_the_settings()
    {
        foreach (var (slider, level) in ((float, float)[])[(0, 0), (-7, -1.59f), (-40, -12.04f), (-72, -40), (-80, -80)])
            Assert.Equal(level, AudioManager.CalculateVolumeCurve(slider), 0.01f);

        SavedPreferences.VoicesValue = -9;
        SoundManager.Open(new Dictionary<string, SoundClip[]>());
        Assert.Equal((-9f, -5f, -4f), (Mixers.Voices.Level, Mixers.Environment.Level, Mixers.Narrator.Level));
        Assert.Equal(-1.59f, Mixers.Music.Level, 0.01f);
        SavedPreferences.MusicValue = -40;
        Assert.Equal(-12.04f, Mixers.Music.Level, 0.01f);
        AudioManager.AmbientToggle(false);
        AudioManager.VoicesToggle(false);
        AudioManager.SfxToggle(false);
        Assert.Equal((0f, 0f, 0f), (Mixers.Environment.Gain, Mixers.Voices.Gain, Mixers.Sfx.Gain));
    }

    [Fact]
    public void The_crowd_steps_back_for_the_own_hero_and_the_softest_of_too_many_give_way()
    {
        var tone = new SoundClip("tone", 1, () => [.. Enumerable.Repeat((short)3000, SoundClip.Rate)]);
        _ = tone.Samples;
        var (crowd, own) = (new Mixer(null) { Yields = 6, Most = 2 }, new Mixer(null) { Leads = true });
        var (many, one) = (new SceneObject("many").Add(new AudioSource { Mixer = crowd }), new SceneObject("one").Add(new AudioSource { Mixer = own }));
        var mixdown = new Mixdown { Only = voice => voice.Source.Mixer == crowd };
        foreach (var volume in (float[])[0.5f, 1, 0.8f])
            many.PlayOnce(tone, volume);
        Assert.Equal(1.8f, Heard(mixdown), 0.01f);

        var whole = new Mixdown();
        one.PlayOnce(tone, 2);
        Assert.InRange(Heard(whole), 2 + 1.8f * 0.45f, 2 + 1.8f * 0.75f);

        static float Heard(Mixdown mixdown)
        {
            var samples = new float[2000];
            mixdown.Follow();
            mixdown.Fill(samples);
            return samples[1998] / (3000f / short.MaxValue);
        }
    }

    [Fact]
    public void Ears_hear_where_a_sound_is_and_a_stopped_one_no_longer()
    {
        var tone = new SoundClip("tone", 1, () => [.. Enumerable.Repeat((short)8000, SoundClip.Rate)]);
        _ = tone.Samples;
        var source = new SceneObject("source").Add(new AudioSource { Mixer = null, Reach = 40 });
        source.PlayOnce(tone, at: new Vector3(15, 0, 0));
        var mixdown = new Mixdown();
        Assert.True(Loudness() is var (left, right) && right > 1.5f * left && left > 0);
        source.Stop();
        for (var echo = 0; echo < 40; echo++)
            Loudness();
        Assert.InRange(Loudness().Left, -0.001f, 0.001f);

        (float Left, float Right) Loudness()
        {
            var samples = new float[2000];
            mixdown.Follow();
            mixdown.Fill(samples);
            return (samples[1998], samples[1999]);
        }
    }
}
