using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How loud it is, and in which language.</summary>
public sealed class SoundAndLanguage : Column
{
    /// <summary>So few decibels that the rest can as well be off.</summary>
    const float silence = -40;

    static readonly string[] languages = [.. GameVars.languageSelection.Values];

    public SoundAndLanguage()
    {
        Gap = 10;
        Children =
        [
            Line("sound", new Slider { Min = silence, Max = 0, Value = SavedPreferences.MainMusicValue, Changed = value => SavedPreferences.MainMusicValue = value > silence ? value : AudioManager.muteValue }),
            Line("music", new Slider { Min = AudioManager.muteValue, Max = 0, Value = SavedPreferences.MusicValue, Changed = value => SavedPreferences.MusicValue = value }),
            Line("language", new DropDown
            {
                Options = [.. GameVars.languageSelection.Keys.Select(language => Localization.Localize($"language_name_{language}"))],
                Selected = Array.IndexOf(languages, Localization.currentLanguage), Changed = chosen => Localization.currentLanguage = languages[chosen],
            }),
        ];
    }

    internal static Row Line(string key, Element control)
    {
        control.Grow = 1;
        return new() { Gap = 14, Children = [new Label { Key = key, Width = 110, Fits = true, Overflow = Overflow.Run }, control] };
    }
}
