using System.Globalization;

namespace Ruckus.Services;

/// <summary>Another time than it is, for trying out what a day brings. It goes on from there.</summary>
public sealed class MovedTime : TimeProvider
{
    readonly TimeSpan by;

    MovedTime(TimeSpan by) => this.by = by;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + by;

    /// <param name="written">On the game's clock, "2026-01-11 13:00"; or an event's number: one in the afternoon of its next first day.</param>
    /// <exception cref="IOException">It is neither.</exception>
    public static TimeProvider To(string written, Func<string, string>? documents)
    {
        if (written is "")
            return System;
        var balance = new Balance(documents);
        var clock = new GameClock(System, balance.Config.time_zone);
        if (int.TryParse(written, out var id) && balance.EventPlan.Contains(id))
        {
            var day = clock.Now.Date;
            while (Calendar.Newest(balance, day.AddDays(1), id) is not { } contest || contest.From.Date != day)
                day = day.AddDays(1);
            return new MovedTime(day.AddHours(13) - clock.Now);
        }
        return DateTime.TryParse(written, CultureInfo.InvariantCulture, out var moment) && moment >= Calendar.FirstMonday ? new MovedTime(moment - clock.Now)
            : throw new IOException($"\"{written}\" is neither a time, such as \"2026-01-11 13:00\", nor the number of an event.");
    }
}
