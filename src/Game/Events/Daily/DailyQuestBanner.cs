using Ruckus.Engine;
using DeckType = Ruckus.Game.CardsParamsCalculator.DeckType;

namespace Ruckus.Game;

/// <summary>The chest of the day: a few finished matches, and it opens.</summary>
public sealed class DailyQuestBanner : Element
{
    static readonly Surface open = new() { Fill = 0x9C94C4, Edge = Theme.Ground, EdgeWidth = 2 };

    readonly ToyButton button;
    readonly Row steps;

    public DailyQuestBanner()
    {
        Children =
        [
            new ToyButton(UICoinHandler.PictureOf(DeckType.dailyDeck), "daily_deck") { Clicked = Click, News = () => IsDailyClaimable ? 1 : 0 }.As(out button),
            new Row { Dock = Dock.BottomCentre, Position = new(0, 26), Gap = 4, PassesPointer = true }.As(out steps),
        ];
        Show();
    }

    static AccountUserLoginData Account => AccountUserLoginData.Instance;

    public static bool IsDailyClaimable => Account is { taskMax: > 0, taskClaim: false } account && account.taskProgress >= account.taskMax;

    void Show()
    {
        button.Alpha = Account.taskClaim ? 0.7f : 1;
        steps.Children = IsDailyClaimable ? [] : [.. Enumerable.Range(0, Account.taskMax).Select(match => Dot(match, 16))];
    }

    void Click()
    {
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.BUTTONCLICKED, "DailyDeck");
        if (!IsDailyClaimable)
        {
            DeckInfoPanel.Open(DeckType.dailyDeck, new Row
            {
                Gap = 12,
                Children =
                [
                    .. Enumerable.Range(0, Account.taskMax).Select(match => Dot(match, 20)),
                    new Element { Grow = 1 },
                    new BoosterBadge("booster_tooltip_daily"),
                ],
            });
            return;
        }
        Claim(button, () =>
        {
            if (this == null)
                return;
            Show();
            GuiOrganize.instance.OrNull()?.MainMenu.RefreshAllNotifications();
        });
    }

    /// <summary>One for each match that the chest takes.</summary>
    static Element Dot(int match, float size) => new()
    {
        Size = new(size), PassesPointer = true,
        Back = (match < Account.taskProgress || Account.taskClaim ? Theme.TabMark : open) with { Corner = size / 2 }
    };

    /// <param name="by">The button that waits for the answer.</param>
    internal static void Claim(Element by, Action claimed) => Deal.Make(new OpenDailyPack(), 0, UICoinHandler.CurrencyType.soft, by, answer =>
    {
        Account.taskClaim = true;
        ZQK.AnalyticsManager.SetEvent("DailyDeckOpened", []);
        BoxOpenPanel.Open($"{answer}", Account.Record.booster ? DeckType.dailyDeckSubscription : DeckType.dailyDeck);
        claimed();
    });
}
