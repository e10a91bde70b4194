using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How loud it is, and in which language.</summary>
public sealed class SoundAndLanguage : Column
{
    /// <summary>So few decibels that the rest can as well be off.</summary>
    internal const float silence = -40;

    static readonly string[] languages = [.. GameVars.languageSelection.Values];

    public SoundAndLanguage()
    {
        Gap = 10;
        Children =
        [
            Volume("sound", SavedPreferences.MainMusicValue, value => SavedPreferences.MainMusicValue = value),
            Volume("music", SavedPreferences.MusicValue, value => SavedPreferences.MusicValue = value, AudioManager.muteValue),
            Language(),
        ];
    }

    /// <param name="least">Where the slider ends. Music and clicks follow a curve of their own, which goes down to nothing.</param>
    internal static Row Volume(string key, float now, Action<float> changed, float least = silence)
    {
        var slider = Loudness(key, now, changed, least);
        var line = Line(key, slider);
        line.Put(new ScrollBarValue(slider));
        return line;
    }

    internal static Slider Loudness(string key, float now, Action<float> changed, float least) => new()
    {
        Name = key, Min = least, Max = 0, Value = now, Changed = value => changed(value > least ? value : AudioManager.muteValue)
    };

    internal static Row Language() => Line("language", new DropDown
    {
        Name = "language", HasKeys = true, Options = [.. GameVars.languageSelection.Keys.Select(language => $"language_name_{language}")],
        Selected = Array.IndexOf(languages, Localization.currentLanguage), Changed = chosen =>
        {
            Localization.currentLanguage = languages[chosen];
            PrefManager.SetLanguageIsSelected(true); // else the first log-in takes that of his country
            ZQK.AnalyticsManager.SetEvent("SetLanguage", languages[chosen]);
        },
    });

    internal static Row Line(string key, Element control)
    {
        control.Grow = 1;
        return new() { Gap = 14, Children = [new Label { Key = key, Width = 110, Fits = true, Overflow = Overflow.Run }, control] };
    }
}
