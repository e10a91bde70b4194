using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What is going on in the town this week, and for how long; or when the next thing begins.</summary>
public sealed class ClanBanner : Button
{
    static readonly Surface
        running = new()
        {
            Fill = 0xF08A4C, FillBelow = 0xB8403C, Corner = 18, Edge = 0xFFC890, EdgeWidth = 2, Lip = 0x6A2430, LipHeight = 4, Shadow = 8, ShadowDrop = 3
        },
        coming = running with { Fill = 0x7A86B8, FillBelow = 0x4A5488, Edge = 0xB0BCE8, Lip = 0x2A3058 };

    readonly Image picture;
    readonly Label title, timerLabel, smashActiveText;
    readonly Element clock;

    /// <summary>Leads to where there is something to climb: the event's own places, or those of all players.</summary>
    internal Button Places { get; }

    public ClanBanner()
    {
        Name = "event";
        Width = 236;
        Height = 112;
        IsActive = false;
        Back = running;
        Clicked = Open;
        Add<ButtonPressAnimation>();
        Children =
        [
            new Image { Dock = Dock.BottomRight, Position = new(10, -6), Size = new(74), PassesPointer = true }.As(out picture),
            new Label
            {
                Dock = Dock.TopLeft, Position = new(14, -8), Width = 166, Height = 30, Fits = true, Overflow = Overflow.Run, PassesPointer = true,
                Style = Theme.Heading with { Size = 22, Outline = 0.1f }
            }.As(out title),
            new Column
            {
                Dock = Dock.BottomLeft, Position = new(12, 9), Gap = 3, Align = Align.Start, PassesPointer = true, Children =
                [
                    new Row
                    {
                        Gap = 6, Children =
                        [
                            new Label { Overflow = Overflow.Run, Style = Theme.Small with { Colour = Colour.White } }.As(out smashActiveText),
                            new Label { MaxSize = new(76, 20), Height = 18, Fits = true, Overflow = Overflow.Run, Style = Theme.Small with { Colour = Colour.White } }.As(out timerLabel),
                        ],
                    },
                    new Element().As(out clock),
                ],
            },
            new Button
            {
                Name = "event places", Dock = Dock.TopRight, Position = new(-8, -8), Size = new(42, 36), Style = Theme.Quiet.ForIcon, Clicked = OnSundaySmashClicked,
                Children = [new Image(Pictures.Find("toy_podium")) { Dock = Dock.Fill, Margin = 2, PassesPointer = true }],
            }.Explained("ranking").As(out var places),
        ];
        Places = places;
        ButtonFlareAnimation.GleamOn(this);
    }

    static void Open()
    {
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.BUTTONCLICKED, ["ActiveEvents", $"{GameEvents.Current?.eventID}"]);
        GameEventsController.Open();
    }

    static void OnSundaySmashClicked()
    {
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.BUTTONCLICKED, "SundaySmash");
        _ = GameEvents.Current?.eventID switch
        {
            TownEvent.Tournament => GuiOrganize.Open<TournamentPanel>() as HubPage,
            TownEvent.Victories => GuiOrganize.Open<PlayerLeaderboardUI>(),
            _ => GuiOrganize.Open<LeaderBoardUICommon>(),
        };
    }

    /// <summary>The tournament has begun.</summary>
    internal bool IsTournament => GameEvents.Running is { eventID: TownEvent.Tournament };

    internal void Refresh()
    {
        var now = GameEvents.Current;
        SetActive(now is not null);
        if (now is null)
            return;
        var first = FakeCasualParams.NUMBER_OF_FORCED_CASUAL;
        var account = AccountUserLoginData.IfAny;
        var isLocked = account is { offlineMode: false, IsPlayerFinishedWithFC: false } && now.Day?.Counts is not (DayCounts.Everything or DayCounts.Arena);
        title.Values = [first];
        title.Key = isLocked ? "events_unlock_message" : now.Title;
        picture.Sprite = Pictures.Find(now.Picture);
        Back = now.IsRunning && !isLocked ? running : coming;
        timerLabel.Key = now.IsRunning ? "LeaderboardEnds" : "LeaderboardStarts";
        timerLabel.IsActive = Places.IsActive = !isLocked;
        smashActiveText.Text = now.Hours;
        smashActiveText.IsActive = !isLocked && now.Hours != "";
        clock.Children = isLocked
            ? [new Label { Key = "free_hero_left", Values = [FakeCasualParams.Left], Width = 130, Height = 24, Fits = true, Overflow = Overflow.Run }]
            : [new Countdown(now.SecondsLeft, ShowNext)];
    }

    /// <summary>The event has begun or ended while the player looks on.</summary>
    void ShowNext()
    {
        Refresh();
        GuiOrganize.instance.OrNull()?.MainMenu.QuickPlayBanner.ShowEvent();
    }
}
