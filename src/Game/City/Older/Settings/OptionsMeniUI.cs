using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The oldest options slide in and out. Their boxes tell what they show as soon as they are there, and that doesn't count.</summary>
public sealed class OptionsMeniUI : OlderOptions
{
    bool soundFirstTime = true, musicFirstTime = true;

    public OptionsMeniUI() : base("oldest options")
    {
        Children[0].Put(Card(
            SoundAndLanguage.Line("music", new Slider { Name = "older music slider", Value = 1, Changed = sliderMusicChange }),
            SoundAndLanguage.Volume("sound", SavedPreferences.SoundValue, value => SavedPreferences.SoundValue = value, AudioManager.muteValue),
            Switch("shadows", changeShadows).As(out var shadows)));
        shadows.SetQuietly(GameVars.shadows);
        music.SetQuietly(true);
    }

    [Page("Oldest options")]
    static OptionsMeniUI Example()
    {
        var panel = new OptionsMeniUI();
        panel.showHide(true);
        return panel;
    }

    public override void updateStates()
    {
        base.updateStates();
        resolution.IsUsable = Display.IsFullScreen;
        if (soundFirstTime)
            changeSoundsOnOff(sounds.IsOn);
        if (musicFirstTime)
            musicStatus(music.IsOn);
    }

    public override void changeSoundsOnOff(bool on)
    {
        if (!soundFirstTime)
            base.changeSoundsOnOff(on);
        soundFirstTime = false;
    }

    /// <summary>Whatever the box shows, the music changes from on to off and back.</summary>
    public override void musicStatus(bool on)
    {
        if (!musicFirstTime && World.Only<MusicManager>() is { } player)
        {
            MusicManager.Mute(!player.muted);
            GameVars.music = player.muted ? AudioManager.muteValue : -7;
        }
        musicFirstTime = false;
    }

    public void sliderMusicChange(float value)
    {
        GameVars.music = value > 0 ? value * 20 : -1000;
        if (World.Only<MusicManager>()?.musicManager is { } source)
            source.Volume = value;
    }

    public void changeShadows(bool on) => GameVars.shadows = on;
}
