using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Bad news that stops nobody: slides in at the top, says what is being done, and goes when it is over.</summary>
public sealed class LobbyStrip : Pane
{
    const float slides = 0.3f, away = 90, below = -96, stays = 1.4f, gap = 12, wayBack = 92, small = 0.72f;

    /// <summary>On a page there is room between its title and the purse.</summary>
    const float higher = 78;

    static LobbyStrip? shown;

    readonly Element plate;

    LobbyStrip() : base("lobby strip")
    {
        (Dock, PassesPointer) = (Dock.Fill, true);
        plate = Put(new LoadingDotsScript(!AccountUserLoginData.IsOffline ? "lobby_away"
            : StartProcess.Instance is { IsDistrusted: true } ? "services_distrusted"
            : StartProcess.Instance is { HasAnswer: true } ? "alone_notice" : "offline_notice")
        {
            Dock = Dock.TopCentre, Position = new(0, away), Back = Theme.Popup with { Edge = Tones.News, EdgeWidth = 3 }
        });
        plate.MoveTo(new(0, below), slides);
        EachFrame(GiveWay);
    }

    public static bool IsShown => shown.OrNull() is not null;

    public static void Open()
    {
        if (shown.OrNull() is null)
            new Canvas("news") { Survives = true, Order = Theme.OverAll - 2 }.Put(shown = new());
    }

    /// <summary>Ends the time without a lobby. Where nothing was said, nothing is said now.</summary>
    public static void End()
    {
        if (shown.OrNull() is not { } strip)
            return;
        shown = null;
        strip.plate.Destroy();
        var over = strip.Put(new Row
        {
            Dock = Dock.TopCentre, Position = new(0, below), Height = 46, Padding = (18, 0, 22, 0), Gap = 10,
            Back = Theme.Popup with { Edge = Tones.Ready, EdgeWidth = 3 },
            Children = [new Image(Icons.Check) { Size = new(24), Tint = Tones.Ready },
                new Label { Key = "lobby_back", Overflow = Overflow.Run, Style = Theme.Body with { Weight = Weight.Black } }],
        });
        over.Thank(0.06f);
        strip.Animate(stays, _ => { }, done: () => over.MoveTo(new(0, away), slides, Ease.In, strip.Canvas!.Destroy));
    }

    /// <summary>How far it gives way to the purse, which reaches to the middle with all kinds of dust. The way back stays free.</summary>
    float GivesWay(CurrencyPanelUI? money)
    {
        if (money is null || plate == null)
            return 0;
        var (half, most, free) = (plate.Area.Width / 2, Canvas!.Area.Width / 2 - wayBack, Canvas.FromScreen(money.ToScreen(money.Area.Min)).X - gap);
        plate.Scale = new(half > free ? small : 1); // the page's title has to be read as well
        half *= plate.Scale.X;
        return Math.Clamp(half - free, 0, Math.Max(0, most - half));
    }

    /// <summary>The first question to a new player lies over the whole town, and its title where the strip would be.</summary>
    static bool IsOverQuestion => GuiOrganize.instance.OrNull()?.MainMenu.Canvas?.Below<ExperiencePanel>().Any(panel => panel.IsSeen) is true;

    /// <summary>In a match, or over the news that one is found, it would only be in the way.</summary>
    void GiveWay()
    {
        Alpha = GuiOrganize.instance != null && !MatchMeAcceptPanel.isOpen || ClientNetworkManagerNew.loadingLevel ? 1 : 0;
        if (GuiOrganize.instance.OrNull()?.MainMenu is { isDisplayed: false } menu
            && menu.Canvas?.Below<ChooseHeroPanelUINew>().Any(choice => choice.IsSeen) is not true) // its clock stands up there
            Margin = (0, -higher, 2 * GivesWay(CurrencyPanelUI.Beside(menu)), 0);
        else
            (Margin, plate.Scale) = (IsOverQuestion ? (0, -higher, 0, 0) : 0, Vector2.One);
    }
}
