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

    /// <summary>
    /// Between the page's title and the purse, which reaches to the middle with all kinds of dust: smaller where there is little room, and not at all
    /// where both meet.
    /// </summary>
    void FitInto(MainMenu menu)
    {
        if (plate == null)
            return;
        var half = Canvas!.Area.Width / 2;
        var page = menu.Canvas!.Children.OfType<HubPage>().LastOrDefault(page => page.IsActive);
        var from = page is null ? wayBack - half : Canvas.FromScreen(page.TitleEnd).X + gap;
        var to = CurrencyPanelUI.Beside(menu) is { } money ? Canvas.FromScreen(money.ToScreen(money.Area.Min)).X - gap : half;
        plate.Scale = new(plate.Area.Width > to - from ? small : 1);
        var wide = plate.Area.Width * plate.Scale.X;
        if (wide > to - from)
            Alpha = 0;
        else
            Margin = (0, -higher, -2 * Math.Clamp(0, from + wide / 2, to - wide / 2), 0);
    }

    /// <summary>The first question to a new player lies over the whole town, and its title where the strip would be.</summary>
    static bool IsOverQuestion => GuiOrganize.instance.OrNull()?.MainMenu.Canvas?.Below<ExperiencePanel>().Any(panel => panel.IsSeen) is true;

    /// <summary>In a match, or over the news that one is found, it would only be in the way.</summary>
    void GiveWay()
    {
        Alpha = GuiOrganize.instance != null && !MatchMeAcceptPanel.isOpen || ClientNetworkManagerNew.loadingLevel ? 1 : 0;
        if (GuiOrganize.instance.OrNull()?.MainMenu is { isDisplayed: false } menu
            && menu.Canvas?.Below<ChooseHeroPanelUINew>().Any(choice => choice.IsSeen) is not true) // its clock stands up there
            FitInto(menu);
        else
            (Margin, plate.Scale) = (IsOverQuestion ? (0, -higher, 0, 0) : 0, Vector2.One);
    }
}
