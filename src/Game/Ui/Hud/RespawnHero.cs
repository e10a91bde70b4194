using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How long the own hero stays dead.</summary>
public sealed class RespawnHero : Column
{
    readonly Label timeLabel;

    public RespawnHero()
    {
        (Dock, Position, Gap, Align, Padding, Back, PassesPointer) = (Dock.Centre, new(0, 60), 4, Align.Centre, (36, 18), Theme.Panel, true);
        Children =
        [
            new Label { Key = "respawning_msg", Style = Theme.Heading },
            new Label { Style = Theme.Title with { Size = 54 } }.As(out timeLabel),
        ];
        SetActive(false);
    }

    public void SetTimeText(int seconds)
    {
        SetActive(true);
        timeLabel.Text = GameInfo.calculateFormatTime(seconds);
        if (seconds <= 3)
            timeLabel.Animate(0.25f, t => timeLabel.Scale = new(1 + MathF.Sin(t * MathF.PI)), Ease.Linear);
    }

    public void CountdownEnd() => SetActive(false);
}
