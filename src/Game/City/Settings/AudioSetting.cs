using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How loud everything is, and each kind of sound by itself.</summary>
public sealed class AudioSetting : Column
{
    public AudioSetting()
    {
        Gap = 14;
        Children =
        [
            SoundAndLanguage.Volume("sound", SavedPreferences.MainMusicValue, value => SavedPreferences.MainMusicValue = value),
            SoundAndLanguage.Volume("music", SavedPreferences.MusicValue, value => SavedPreferences.MusicValue = value, AudioManager.muteValue),
            SoundAndLanguage.Volume("narrator", SavedPreferences.NaratorValue, value => SavedPreferences.NaratorValue = value),
            SoundAndLanguage.Volume("ambience", SavedPreferences.AmbienceValue, value => SavedPreferences.AmbienceValue = value),
            SoundAndLanguage.Volume("voices", SavedPreferences.VoicesValue, value => SavedPreferences.VoicesValue = value),
            SoundAndLanguage.Volume("effects", SavedPreferences.SfxValue, value => SavedPreferences.SfxValue = value),
        ];
    }
}
