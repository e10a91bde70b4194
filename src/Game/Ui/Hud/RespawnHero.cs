using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How long the own hero stays dead.</summary>
public sealed class RespawnHero : Column
{
    /// <summary>Of the scale, which grows to 2 and comes back.</summary>
    const float pulseSpeed = 8;

    readonly Label titleLabel, timeLabel;
    Movement? pulse, blinking;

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
            new Label { Key = "respawning_msg", Style = Theme.Heading with { Size = 20 } }.As(out titleLabel),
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
        blinking?.Stop();
        (titleLabel.Key, titleLabel.Alpha) = ("respawning_msg", 1);
        timeLabel.Text = GameInfo.calculateFormatTime(seconds);
        if (seconds > 3)
            return;
        pulse?.Stop();
        pulse = timeLabel.Animate(2 / pulseSpeed, t => timeLabel.Scale = new(2 - MathF.Abs(2 * t - 1)), Ease.Linear);
    }

    /// <summary>Something else that concerns the dead: it comes and goes three times, and then the panel closes.</summary>
    public void setMessage(string text, float seconds)
    {
        const int blinks = 3;
        SetActive(true);
        (titleLabel.Text, timeLabel.Text) = (text, "");
        blinking = titleLabel.Animate(seconds, t => titleLabel.Alpha = 1 - MathF.Abs(2 * (t * blinks % 1) - 1), Ease.Linear, done: () =>
        {
            titleLabel.Alpha = 1;
            CountdownEnd();
        });
    }

    public void CountdownEnd() => SetActive(false);

    [Page]
    static Element Example()
    {
        var panel = new RespawnHero();
        panel.SetTimeText(75);
        return new Element
        {
            Dock = Dock.Fill,
            Children =
            [
                panel,
                new Row
                {
                    Dock = Dock.Centre, Gap = 10,
                    Children =
                    [
                        new Button { Name = "count", Text = "3", Clicked = () => panel.SetTimeText(3) },
                        new Button { Name = "message", Text = "...", Clicked = () => panel.setMessage(Localization.Localize("hero_dead"), 3) },
                    ],
                },
            ],
        };
    }
}
