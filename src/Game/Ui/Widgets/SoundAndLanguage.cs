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
            Volume("sound", SavedPreferences.MainMusicValue, value => SavedPreferences.MainMusicValue = value),
            Volume("music", SavedPreferences.MusicValue, value => SavedPreferences.MusicValue = value),
            Language(),
        ];
    }

    internal static Row Volume(string key, float now, Action<float> changed)
    {
        var slider = Loudness(key, now, changed);
        var line = Line(key, slider);
        line.Put(new ScrollBarValue(slider));
        return line;
    }

    internal static Slider Loudness(string key, float now, Action<float> changed) => new()
    {
        Name = key, Min = silence, Max = 0, Value = now, Changed = value => changed(value > silence ? value : AudioManager.muteValue)
    };

    internal static Row Language() => Line("language", new DropDown
    {
        Name = "language", HasKeys = true, Options = [.. GameVars.languageSelection.Keys.Select(language => $"language_name_{language}")],
        Selected = Array.IndexOf(languages, Localization.currentLanguage), Changed = chosen =>
        {
            Localization.currentLanguage = languages[chosen];
            ZQK.AnalyticsManager.SetEvent("SetLanguage", languages[chosen]);
        },
    });

    internal static Row Line(string key, Element control)
    {
        control.Grow = 1;
        return new() { Gap = 14, Children = [new Label { Key = key, Width = 110, Fits = true, Overflow = Overflow.Run }, control] };
    }
}
