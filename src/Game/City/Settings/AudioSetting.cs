using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How loud everything is, and each kind of sound by itself.</summary>
public sealed class AudioSetting : Column
{
    public AudioSetting()
    {
        Gap = 10;
        Children =
        [
            SettingLine.Volume("sound", SavedPreferences.MainMusicValue, value => SavedPreferences.MainMusicValue = value),
            SettingLine.Volume("music", SavedPreferences.MusicValue, value => SavedPreferences.MusicValue = value),
            SettingLine.Volume("narrator", SavedPreferences.NaratorValue, value => SavedPreferences.NaratorValue = value),
            SettingLine.Volume("ambience", SavedPreferences.AmbienceValue, value => SavedPreferences.AmbienceValue = value),
            SettingLine.Volume("voices", SavedPreferences.VoicesValue, value => SavedPreferences.VoicesValue = value),
            SettingLine.Volume("effects", SavedPreferences.SfxValue, value => SavedPreferences.SfxValue = value),
        ];
    }
}
