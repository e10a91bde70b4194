using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How long ago something was, in a few words.</summary>
public static class DateTimeHelper
{
    const string last_login = "player_info_last_login";

    /// <summary>Days after which the date itself says more.</summary>
    const int longAgo = 8;

    /// <summary>A span up to which a moment counts as "just now", "a minute ago" and so on.</summary>
    public sealed class TimeSpanDef(int days, int hours, int minutes, int seconds)
    {
        public int timeValue { get; } = new[] { days, hours, minutes, seconds }.Max();
        public string timeLocalizationKey { get; } = $"{last_login}_{(days > 0 ? "d" : hours > 0 ? "h" : minutes > 0 ? "min" : "s")}";
        public int TotalSeconds { get; } = ((days * 24 + hours) * 60 + minutes) * 60 + seconds;

        public bool ContainsTime(double seconds) => seconds < TotalSeconds;
    }

    public static readonly IReadOnlyList<TimeSpanDef> timeSpanLimits =
    [
        new(0, 0, 0, 10), new(0, 0, 0, 30), new(0, 0, 1, 0), new(0, 0, 5, 0), new(0, 0, 15, 0), new(0, 0, 30, 0),
        new(0, 1, 0, 0), new(0, 3, 0, 0), new(0, 6, 0, 0), new(0, 12, 0, 0), new(1, 0, 0, 0), new(2, 0, 0, 0),
    ];

    /// <summary>The first step that is longer than the time between; the last one for all that is older.</summary>
    public static TimeSpanDef GetTimeSpan(DateTime previous, DateTime current) =>
        timeSpanLimits.FirstOrDefault(step => step.ContainsTime((current - previous).TotalSeconds)) ?? timeSpanLimits[^1];

    /// <summary>"5min ago"; the date itself after a week. Clocks that differ never make it negative.</summary>
    public static string GetTimeSpanPretty(DateTime previous, DateTime current)
    {
        var span = current > previous ? current - previous : TimeSpan.Zero;
        if (span.TotalDays >= longAgo)
            return TimeUtils.ToOwn(previous).ToString("d", Culture.Device);
        var (number, unit) = span.TotalSeconds < 60 ? (span.TotalSeconds, "s")
            : span.TotalMinutes < 60 ? (span.TotalMinutes, "min")
            : span.TotalHours < 24 ? (span.TotalHours, "h") : (span.TotalDays, "d");
        return string.Format(Localization.Localize($"{last_login}_2"), $"{Math.Round(number)}{Localization.Localize($"{last_login}_{unit}")}");
    }
}
