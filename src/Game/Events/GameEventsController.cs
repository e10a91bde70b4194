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
    static GameEventsController Example() => new(new GameEvents.GameEvent(TownEvent.DoubleKeys, TimeUtils.GetCurrentCET().AddHours(-1),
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

    /// <summary>The operator may have a picture of his own for it, which takes the podium's place.</summary>
    static void Fetch(GameEvents.GameEvent now, Element stage) =>
        Http.Get($"{GameVars.ASSETS_URL}banners/events/event_{now.eventID}.jpg", done: call =>
        {
            if (stage != null && call.Status == PHPCommunicator.OK_CODE && Engine.Picture.Read(call.Body) is { } sent)
                stage.Children = [new Image(sent) { Dock = Dock.BottomCentre, Position = new(0, 40), Size = new(420) }];
        });

    void ShowNextEventBanner()
    {
        while (coming.TryPeek(out var old) && old.IsOver)
            coming.Dequeue();
        if (!coming.TryDequeue(out var now))
        {
            Dismiss();
            return;
        }
        const float stands = 250, scale = 1.36f;
        var prize = now.eventID == TownEvent.Tournament ? AccountUserLoginData.IfAny?.Record.events_tournament.event_values.value_of_rewards ?? 0 : 0;
        Children =
        [
            new Element
            {
                Dock = Dock.BottomCentre, Position = new(0, stands), Size = new(0), PassesPointer = true,
                Children = [new Rays { Size = new(1700), Colour = new Colour(1, 0.88f, 0.6f, 0.3f) }]
            },
            new Element
            {
                Dock = Dock.Fill, PassesPointer = true,
                Children = [.. HeroPodium.Build(0, scale, new Image(Pictures.Find(now.Picture)) { PassesPointer = true })]
            }.As(out var stage),
            new Sparks { Dock = Dock.Fill, Margin = (200, 120, 200, 200), Rate = 6, SparkSize = 18, Colours = [Theme.Gold, Theme.TeamBlue, Colour.White] },
            new Column
            {
                Dock = Dock.TopCentre, Position = new(0, -26), Gap = 10, Align = Align.Centre, PassesPointer = true,
                Children =
                [
                    new Label
                    {
                        Key = now.Title, Width = 900, Height = 72, Fits = true, Align = Align.Centre, Overflow = Overflow.Run,
                        Style = Theme.Title with { Size = 60, Colour = 0xFFD36E }
                    },
                    new Label
                    {
                        Key = now.Day?.About, Values = now.Figures, Width = 900, Height = 32, Fits = true, Align = Align.Centre, Overflow = Overflow.Run,
                        IsActive = now.Day is not null, Style = Theme.Heading with { Size = 24 }
                    },
                    new Row
                    {
                        Gap = 10,
                        Children =
                        [
                            new Fact(Icons.Star, now.When, 30),
                            new Countdown(now.SecondsLeft, now.IsRunning ? ShowNextEventBanner : () =>
                            {
                                coming.Enqueue(now); // it begins
                                ShowNextEventBanner();
                            }),
                            new Fact("hard", Localization.Number(prize), 30) { IsActive = prize > 0 },
                        ],
                    },
                ],
            },
            new Button
            {
                Name = "continue", Key = "continue", Dock = Dock.BottomRight, Position = new(-26, 26), MinSize = new(230, 72),
                Style = Theme.Key with { Text = Theme.Key.Text with { Size = 27 } }, Clicked = ShowNextEventBanner
            }.As(out var next),
        ];
        next.Add<PressedByEscape>();
        foreach (var (number, part) in stage.Children.Index())
            part.RiseIn(number);
        Fetch(now, stage);
        SoundManager.PlaySound(SoundType.BANNER_OPEN);
    }
}
