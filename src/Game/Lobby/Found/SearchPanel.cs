/*
 * Shows a running search and follows the lobby's news about it. The inner News writes the clock
 * each frame and ties the hub's three events to the panel: two write the same line of text, so the
 * latest news replaces the one before, and the third closes the panel. Cancel and the end of the
 * search both go through Close, which destroys the panel and so lets News take its handlers back.
 * Without a hub only the clock runs.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>While the lobby looks for a match: how long it has taken, how long it should take, who has answered, and a way out.</summary>
public sealed class SearchPanel : BasePanel
{
    readonly ClockPlate clock;
    readonly Label estimate;
    readonly ClientNetworkManagerNew? hub;
    readonly double begin = Clock.Real;

    public SearchPanel(ClientNetworkManagerNew? hub) : base("search")
    {
        this.hub = hub;
        Dock = Dock.Fill;
        Children =
        [
            new ClockPlate().As(out clock),
            new Label { Key = "search_title", Dock = Dock.TopCentre, Position = new(0, -96), Width = 620, Height = 52, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = Theme.Title with { Size = 40, Colour = 0xFFD36E } },
            new Label { Dock = Dock.BottomCentre, Position = new(0, 36), Height = 48, Padding = (20, 8), Back = Theme.Plate, IsActive = false, Style = Theme.Body with { Size = 22, Weight = Weight.Black } }.As(out estimate),
            new Button { Name = "cancel", Key = "CANCEL", Dock = Dock.BottomRight, Position = new(-16, 14), Size = new(254, 92), Style = Theme.Quiet, Clicked = Cancel },
        ];
        // Follows the setting of hub and clock, because News reads both through the panel.
        Add<News>();
    }

    [Page]
    static SearchPanel Example()
    {
        var panel = new SearchPanel(null);
        panel.ShowTime(15);
        return panel;
    }

    void Cancel()
    {
        hub?.CancelRanekedGameRequest();
        // Closes at once, without waiting for the hub to say that the search has ended.
        Close();
    }

    void Close()
    {
        showHide(false);
        Destroy();
    }

    void ShowTime(int seconds) => Tell($"{Localization.Localize("search_time")}   {GameInfo.calculateFormatTime(seconds)}");
    void ShowAnswers(int all, int answered) => Tell($"{Localization.Localize("players")}   {answered} / {all}");

    void Tell(string text)
    {
        // The label starts hidden, so that no empty plate shows before the first news.
        estimate.SetActive(true);
        estimate.Text = text;
    }

    /// <summary>The clock runs, and the panel hears the lobby as long as it stands.</summary>
    sealed class News : ElementComponent
    {
        SearchPanel Panel => (SearchPanel)Element;

        protected override void Created()
        {
            base.Created();
            if (Panel.hub is not { } hub)
                return;
            hub.OnReceiveSearchTime += Panel.ShowTime;
            hub.OnRankedInviteAnswer += Panel.ShowAnswers;
            hub.OnSearchEnded += Panel.Close;
        }

        protected override void Destroyed()
        {
            // The hub's events would otherwise hold on to the closed panel and go on calling it.
            // Naming the same methods is enough to remove them, since delegates with the same
            // target and method are equal.
            if (Panel.hub is { } hub)
            {
                hub.OnReceiveSearchTime -= Panel.ShowTime;
                hub.OnRankedInviteAnswer -= Panel.ShowAnswers;
                hub.OnSearchEnded -= Panel.Close;
            }
            base.Destroyed();
        }

        protected override void Frame()
        {
            base.Frame();
            // The cast cuts off the fraction: after 7.9 seconds the clock shows 7.
            Panel.clock.Value = (int)(Clock.Real - Panel.begin);
        }
    }
}
