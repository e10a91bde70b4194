using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What goes on in the town: what is new after a log-in, one after the other, or only what was pressed.</summary>
public sealed class GameEventsController : BasePanel
{
    static readonly Surface evening = new() { Fill = 0x3A2A72, FillBelow = 0xC8603C, Corner = 0 };

    readonly Queue<GameEvents.GameEvent> coming;

    GameEventsController(params GameEvents.GameEvent[] events) : base("event of the day")
    {
        Dock = Dock.Fill;
        Order = Theme.OverAll - 4;
        Back = evening;
        coming = new(events);
        Clicked = ShowNextEventBanner;
        ShowNextEventBanner();
    }

    [Page("Event of the day", IsWindow = true)]
    static GameEventsController Example() => new(new GameEvents.GameEvent(GameEvents.doubleKeys, TimeUtils.GetCurrentCET().AddHours(-1),
        TimeUtils.GetCurrentCET().AddHours(5), "day_friday", "day_sunday"));

    /// <summary>What is on now, or comes next.</summary>
    public static void Open()
    {
        if (GameEvents.Current is { } now)
            GuiOrganize.instance.OrNull()?.Put(new GameEventsController(now));
    }

    /// <summary>Those that run and haven't been shown before.</summary>
    /// <returns>None when there is nothing new.</returns>
    public static BasePanel? ShowNew()
    {
        const string lastSeen = "eventsSeen";
        var seen = Preferences.GetText(lastSeen).Split(' ');
        var now = GameEvents.Told;
        var isNew = Array.FindAll(now, one => !seen.Contains(Sign(one)));
        if (isNew.Length == 0 || GuiOrganize.instance.OrNull() is not { } hub)
            return null;
        Preferences.SetText(lastSeen, string.Join(' ', now.Select(Sign)));
        return hub.Put(new GameEventsController(isNew));

        static string Sign(GameEvents.GameEvent one) => $"{one.eventID}:{one.Begin:s}";
    }

    /// <summary>The operator may have a picture of his own for it.</summary>
    static void Fetch(GameEvents.GameEvent now, Image picture) =>
        Http.Get($"{(GameVars.ASSETS_URL == "" ? GameVars.BASE_URL : GameVars.ASSETS_URL)}banners/events/event_{now.eventID}.jpg", done: call =>
        {
            if (picture != null && call.Status == PHPCommunicator.OK_CODE && Engine.Picture.Read(call.Body) is { } sent)
                picture.Sprite = sent;
        });

    void ShowNextEventBanner()
    {
        if (!coming.TryDequeue(out var now))
        {
            showHide(false);
            Destroy();
            return;
        }
        Children =
        [
            new Rays { Size = new(1500), Colour = Colour.White.With(0.16f) },
            new Column
            {
                Gap = 12, Align = Align.Centre,
                Children =
                [
                    new Image(Pictures.Find(now.Picture)) { Size = new(280), PassesPointer = true }.As(out var picture),
                    new Label { Key = now.Title, Style = Theme.Title with { Size = 52, Colour = 0xFFD36E } },
                    new Label
                    {
                        Key = $"eventbanner_{now.eventID}_desc", MaxSize = new(760, 90), Align = Align.Centre, IsActive = now.Title != "contests",
                        Style = Theme.Heading with { Size = 23 }
                    },
                    new Label(now.When) { Style = Theme.Body with { Size = 21, Weight = Weight.Black } },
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
                        Style = Theme.Key with { Text = Theme.Key.Text with { Size = 27 } }, Clicked = ShowNextEventBanner
                    }.As(out var next),
                ],
            },
        ];
        next.Add<PressedByEscape>();
        picture.PopIn(0.1f);
        Fetch(now, picture);
        SoundManager.PlaySound(SoundType.BANNER_OPEN);
    }
}
