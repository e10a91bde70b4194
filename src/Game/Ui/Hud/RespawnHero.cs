using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How long the own hero stays dead.</summary>
public sealed class RespawnHero : Column
{
    /// <summary>Of the scale, which grows to 2 and comes back.</summary>
    const float pulseSpeed = 8;

    readonly Label timeLabel;
    Movement? pulse;

    public RespawnHero()
    {
        Dock = Dock.TopCentre;
        Position = new(0, -166);
        Gap = 0;
        Align = Align.Centre;
        Padding = (34, 12);
        Back = Theme.Panel;
        PassesPointer = true;
        Children =
        [
            new Label { Key = "respawning_msg", Style = Theme.Heading with { Size = 20 } },
            new Label { Style = Theme.Title with { Size = 46 } }.As(out timeLabel),
        ];
        SetActive(false);
    }

    public void SetTimeText(int seconds)
    {
        if (!IsActive)
        {
            SetActive(true);
            this.PopIn();
        }
        timeLabel.Text = GameInfo.calculateFormatTime(seconds);
        if (seconds > 3)
            return;
        pulse?.Stop();
        pulse = timeLabel.Animate(2 / pulseSpeed, t => timeLabel.Scale = new(2 - MathF.Abs(2 * t - 1)), Ease.Linear);
    }

    public void CountdownEnd() => SetActive(false);
}
