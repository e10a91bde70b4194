using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What is going on in the town this week, and for how long; or when the next thing begins.</summary>
public sealed class ClanBanner : Button
{
    readonly Image picture;
    readonly Label title;
    readonly Element clock;

    public ClanBanner()
    {
        Name = "event";
        Width = 236;
        Height = 112;
        IsActive = false;
        Back = new()
        {
            Fill = 0xF08A4C, FillBelow = 0xB8403C, Corner = 18, Edge = 0xFFC890, EdgeWidth = 2, Lip = 0x6A2430, LipHeight = 4, Shadow = 8,
            ShadowDrop = 3
        };
        Clicked = Open;
        Add<ButtonPressAnimation>();
        Children =
        [
            new Image { Dock = Dock.BottomRight, Position = new(10, -6), Size = new(82), PassesPointer = true }.As(out picture),
            new Label
            {
                Dock = Dock.TopLeft, Position = new(14, -8), Width = 208, Height = 30, Fits = true, Overflow = Overflow.Run, PassesPointer = true,
                Style = Theme.Heading with { Size = 22, Outline = 0.1f }
            }.As(out title),
            new Element { Dock = Dock.BottomLeft, Position = new(12, 12), PassesPointer = true }.As(out clock),
        ];
        ButtonFlareAnimation.GleamOn(this);
    }

    /// <summary>Where there is something to climb, it leads there.</summary>
    static void Open()
    {
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.BUTTONCLICKED, ["ActiveEvents", $"{GameEvents.Current?.eventID}"]);
        switch (GameEvents.Current?.eventID)
        {
            case GameEvents.tournament:
                GuiOrganize.Open<TournamentPanel>();
                break;
            case GameEvents.victories:
                GuiOrganize.Open<PlayerLeaderboardUI>();
                break;
            default:
                GameEventsController.Open();
                break;
        }
    }

    /// <summary>The tournament has begun.</summary>
    internal bool IsTournament => GameEvents.Running is { eventID: GameEvents.tournament };

    internal void Refresh()
    {
        var now = GameEvents.Current;
        SetActive(now is not null);
        if (now is null)
            return;
        var first = FakeCasualParams.NUMBER_OF_FORCED_CASUAL;
        var account = AccountUserLoginData.IfAny;
        var isLocked = account is { offlineMode: false, IsPlayerFinishedWithFC: false };
        title.Values = [first];
        title.Key = isLocked ? "events_unlock_message" : now.Title;
        picture.Sprite = Pictures.Find(now.Picture);
        clock.Children = isLocked
            ? [new Label { Key = "free_hero_left", Values = [first - account!.finishedGames], Width = 130, Height = 24, Fits = true, Overflow = Overflow.Run }]
            : [new Countdown(now.SecondsLeft, Refresh)];
    }
}
