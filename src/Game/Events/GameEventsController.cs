using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What goes on in the town today, told once after a log-in and whenever its plate is pressed.</summary>
public sealed class GameEventsController : BasePanel
{
    static readonly Surface evening = new() { Fill = 0x3A2A72, FillBelow = 0xC8603C, Corner = 0 };

    GameEventsController(GameEvents.GameEvent now) : base("event of the day")
    {
        (Dock, Order, Back) = (Dock.Fill, Theme.OverAll - 4, evening);
        Clicked = Close;
        Children =
        [
            new Rays { Size = new(1500), Colour = Colour.White.With(0.16f) },
            new Column
            {
                Gap = 14, Align = Align.Centre,
                Children =
                [
                    new Image(Pictures.Find(now.Picture)) { Size = new(290), PassesPointer = true }.As(out var picture),
                    new Label { Key = $"eventbanner_{now.eventID}_title", Style = Theme.Title with { Size = 52, Colour = 0xFFD36E } },
                    new Label
                    {
                        Key = $"eventbanner_{now.eventID}_desc", MaxSize = new(760, 90), Align = Align.Centre,
                        Style = Theme.Heading with { Size = 23 }
                    },
                    new Row
                    {
                        Gap = 12,
                        Children =
                        [
                            new Label { Key = now.IsRunning ? "LeaderboardEnds" : "LeaderboardStarts", Style = Theme.Body with { Size = 19 } },
                            new Countdown(now.SecondsLeft)
                        ]
                    },
                    new Button
                    {
                        Name = "continue", Key = "continue", MinSize = new(260, 64),
                        Style = Theme.Key with { Text = Theme.Key.Text with { Size = 27 } }, Clicked = Close
                    }.As(out var next),
                ],
            },
        ];
        next.Add<PressedByEscape>();
        picture.PopIn(0.1f);
        SoundManager.PlaySound(SoundType.BANNER_OPEN);
    }

    [Page("Event of the day", IsWindow = true)]
    static GameEventsController Example() => new(new(GameEvents.doubleKeys, TimeUtils.GetCurrentCET().AddHours(-1), TimeUtils.GetCurrentCET().AddHours(5)));

    /// <summary>What is on now, or comes next.</summary>
    public static void Open() => Show();

    /// <returns>None when nothing is planned.</returns>
    public static BasePanel? Show() => GameEvents.Current is { } now ? GuiOrganize.instance.OrNull()?.Put(new GameEventsController(now)) : null;

    void Close()
    {
        showHide(false);
        Destroy();
    }
}
