using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How long the own hero stays dead.</summary>
public sealed class RespawnHero : Column
{
    readonly Label timeLabel;

    public RespawnHero()
    {
        (Dock, Position, Gap, Align, Padding, Back, PassesPointer) = (Dock.TopCentre, new(0, -150), 0, Align.Centre, (34, 12), Theme.Panel, true);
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
        if (seconds <= 3)
            timeLabel.Animate(0.25f, t => timeLabel.Scale = new(1 + 0.6f * MathF.Sin(t * MathF.PI)), Ease.Linear);
    }

    public void CountdownEnd() => SetActive(false);
}
