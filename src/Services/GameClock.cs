using System.Globalization;

namespace Ruckus.Services;

/// <summary>The time by which the game's days begin and its events run: that of one zone, everywhere in the world.</summary>
public sealed class GameClock(TimeProvider time, double zone)
{
    const string form = "yyyy-MM-dd HH:mm:ss";

    public DateTime Now => time.GetUtcNow().UtcDateTime.AddHours(zone);
    public long Seconds => time.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>A moment of <see cref="Seconds"/>.</summary>
    public DateTime At(long seconds) => DateTime.UnixEpoch.AddSeconds(seconds).AddHours(zone);

    public static string Text(DateTime moment) => moment.ToString(form, CultureInfo.InvariantCulture);
}
