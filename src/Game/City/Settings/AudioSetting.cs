using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How loud everything is, and each kind of sound by itself.</summary>
public sealed class AudioSetting : Column
{
    /// <param name="tall">Of each line.</param>
    public AudioSetting(float tall = SettingLine.Bare)
    {
        Gap = 10;
        Children =
        [
            SettingLine.Volume("sound", SavedPreferences.MainMusicValue, value => SavedPreferences.MainMusicValue = value, tall),
            SettingLine.Volume("music", SavedPreferences.MusicValue, value => SavedPreferences.MusicValue = value, tall, AudioManager.muteValue),
            SettingLine.Volume("narrator", SavedPreferences.NaratorValue, value => SavedPreferences.NaratorValue = value, tall),
            SettingLine.Volume("ambience", SavedPreferences.AmbienceValue, value => SavedPreferences.AmbienceValue = value, tall),
            SettingLine.Volume("voices", SavedPreferences.VoicesValue, value => SavedPreferences.VoicesValue = value, tall),
            SettingLine.Volume("effects", SavedPreferences.SfxValue, value => SavedPreferences.SfxValue = value, tall),
        ];
    }
}
