using System.Globalization;

namespace Ruckus.Game;

/// <summary>Writes how long something lasts, as people read it: "5:00", "1 d 2 h". Nothing lasts no time.</summary>
public sealed class TimeFormater(TimeFormater.TimeFormat format = TimeFormater.TimeFormat.shortFormat)
{
    /// <summary>Dots are a clock's, up to a day. All others are words in the player's language.</summary>
    public enum TimeFormat { shortFormat, mediumdFormat, longFormat, dotsFormat }

    /// <param name="ticks">Of 100 nanoseconds.</param>
    public string formatTime(long ticks) => prepareTimeFormat(new(ticks));

    /// <param name="wholeSeconds">As it comes from the backend. Anything but a whole number throws.</param>
    public string formatTime(string wholeSeconds) =>
        formatTime(long.Parse(wholeSeconds, CultureInfo.InvariantCulture) * TimeSpan.TicksPerSecond);

    string prepareTimeFormat(TimeSpan time)
    {
        if (time.TotalSeconds < 1)
            return "";
        if (format == TimeFormat.dotsFormat && time.Days == 0)
            return time.ToString(time.Hours > 0 ? @"h\:mm\:ss" : @"m\:ss", CultureInfo.InvariantCulture);
        return time.Days > 0 ? Two(time.Days, "d", time.Hours, "h")
            : time.Hours > 0 ? Two(time.Hours, "h", time.Minutes, "min")
            : time.Minutes > 0 ? Two(time.Minutes, "min", time.Seconds, "s") : Write(time.Seconds, "s");
    }

    /// <summary>Smaller units than the second one tell nobody anything.</summary>
    static string Two(int number, string unit, int rest, string smaller) => rest > 0 ? $"{Write(number, unit)} {Write(rest, smaller)}" : Write(number, unit);

    static string Write(int number, string unit) => $"{number} {Localization.Localize($"player_info_last_login_{unit}")}";
}
