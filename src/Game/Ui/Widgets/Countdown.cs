using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How long something still lasts. It gets redder and beats in the last minute.</summary>
public sealed class Countdown : Row
{
    const float last = 60;

    /// <summary>Seconds by which the game's own clock may fall behind the one on the wall. It stands still while the machine sleeps.</summary>
    const double longestPause = 30;

    static readonly TimeFormater clock = new(TimeFormater.TimeFormat.dotsFormat);

    readonly NumberLabel label;
    readonly DateTime begin = TimeUtils.GetCurrentCET();
    readonly double seconds, end;
    readonly Action? over;
    bool isOver;

    /// <param name="over">Brings what takes its place, or the page would stay at the last second. Null only where something else does that anyway.</param>
    public Countdown(double seconds, Action? over)
    {
        (this.seconds, end, this.over) = (seconds, Clock.Real + seconds, over);
        Gap = 5;
        Padding = (6, 2, 11, 2);
        Back = Theme.Pill;
        PassesPointer = true;
        Children = [new Image(Icons.Clock) { Size = new(20) },
            new NumberLabel { Written = Write, Overflow = Overflow.Run, Style = Theme.Number with { Size = 16 } }.As(out label)];
        EachFrame(Show);
        Show();
    }

    void Show()
    {
        var (own, onWall) = (end - Clock.Real, seconds + TimeUtils.SecondsUntil(begin));
        var left = Math.Max(0, own - onWall > longestPause ? onWall : own);
        label.Value = Math.Max(1, (int)Math.Ceiling(left)); // the last second stays until something takes its place
        label.Tint = left > last ? Colour.White : Colour.White.Mix(Tones.Short, 0.5f + 0.5f * MathF.Cos((float)left * MathF.Tau));
        if (left > 0 || isOver)
            return;
        isOver = true;
        over?.Invoke();
    }

    internal static string Write(int seconds) => clock.formatTime(seconds * TimeSpan.TicksPerSecond);
}
