using System.Globalization;
using System.Text;

namespace Ruckus.Game;

/// <summary>Writes how long something lasts, from its largest unit down to the seconds: "2 h 0 m 5 s ".</summary>
public sealed class TimeFormater
{
    public enum TimeFormat { shortFormat, mediumdFormat, longFormat, dotsFormat }

    readonly string? days, hours, minutes, seconds;

    public TimeFormater() => (days, hours, minutes, seconds) = ("D ", "H ", "M ", "S ");

    public TimeFormater(TimeFormat format) => (days, hours, minutes, seconds) = format switch
    {
        TimeFormat.shortFormat => ("d ", "h ", "m ", "s "),
        TimeFormat.mediumdFormat => ("Day ", "Hours ", "Min ", "Sec "),
        TimeFormat.longFormat => ("Day ", "Hours ", "Minutes ", "Seconds "),
        TimeFormat.dotsFormat => (": ", ": ", ": ", ""),
        _ => default((string?, string?, string?, string?)),
    };

    /// <param name="ticks">Of 100 nanoseconds.</param>
    public string formatTime(long ticks) => prepareTimeFormat(new(ticks));

    /// <param name="wholeSeconds">As it comes from the backend. Anything but a whole number throws.</param>
    public string formatTime(string wholeSeconds) =>
        formatTime(long.Parse(wholeSeconds, CultureInfo.InvariantCulture) * TimeSpan.TicksPerSecond);

    /// <summary>Once a unit is written, all smaller ones follow.</summary>
    string prepareTimeFormat(TimeSpan time)
    {
        var text = new StringBuilder();
        var (d, h, m, s) = (time.Days, time.Hours, time.Minutes, time.Seconds);
        Write(d, days, d > 0);
        Write(h, hours, h > 0 || d != 0);
        Write(m, minutes, m > 0 || h != 0 || d != 0);
        Write(s, seconds, s > 0 || m != 0 || h != 0 || d != 0);
        return text.ToString();

        void Write(int number, string? unit, bool isWritten)
        {
            if (isWritten)
                text.Append(CultureInfo.InvariantCulture, $"{number} {unit}");
        }
    }
}
