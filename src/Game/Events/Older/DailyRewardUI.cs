/*
 * Shows the week's rewards, counts up today's gold and lets the player send it flying into the
 * wallet. SetReward must be called after building: it picks the amount, fills the row of days and
 * starts a chain of fade, chest, count and claim button, each begun when the one before has ended.
 * Continue then runs the coin flight, which lowers the amount and raises the wallet, and closes
 * the panel when nothing is left. Only the wallet on this panel changes; the account's own Soft
 * isn't written outside the example.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The earlier town's greeting: gold for each of seven days in a row. The services give the present of <see cref="RetentionView"/>
/// instead, so this one moves coins and no account.
/// </summary>
public sealed class DailyRewardUI : FullPanel
{
    /// <summary>
    /// In seconds: how long the number counts up, and how long the chest swells before the panel
    /// hides.
    /// </summary>
    const float countTime = 0.5f, closesAfter = 0.7f;

    readonly Label valueText;
    readonly Image goldChest;
    readonly Button claimButton;
    readonly Row dailyContainer;
    readonly Wallet currencyPanel;
    /// <summary>
    /// What is still to be paid out. SetReward sets it, and Continue counts it down to 0, which is
    /// the signal to close.
    /// </summary>
    int amount;

    public DailyRewardUI() : base("older daily reward", new() { Fill = 0x2A2250, FillBelow = 0x6A3F86, Corner = 0 })
    {
        Children =
        [
            new CoinRain { Dock = Dock.Fill, PassesPointer = true },
            new Column
            {
                Gap = 16, Align = Align.Centre,
                Children =
                [
                    new Row { Gap = 10 }.As(out dailyContainer),
                    new Image(Pictures.Find("toy_deck_box_4")) { Size = new(240), IsActive = false }.As(out goldChest),
                    new Label { Height = 52, Overflow = Overflow.Run, Style = Theme.Number with { Size = 44 } }.As(out valueText),
                    new Button
                    {
                        Name = "claim", Key = "take", MinSize = new(260, 64), Style = Theme.Key, IsActive = false, Clicked = Continue
                    }.As(out claimButton),
                ],
            },
            new Wallet(("soft", AccountUserLoginData.Instance.Soft, null)) { Dock = Dock.TopRight, Position = new(-HubPage.Edge, -20) }.As(out currencyPanel),
        ];
    }

    [Page("Older daily reward", IsWindow = true)]
    static DailyRewardUI Example()
    {
        (AccountUserLoginData.Instance.Soft, AccountUserLoginData.Instance.retentionValues) = (500, [50, 60, 70, 80, 100, 120, 200]);
        // Built after the sample account is filled, because the constructor reads Soft for the
        // wallet.
        var panel = new DailyRewardUI();
        panel.SetReward(today: 3);
        return panel;
    }

    /// <param name="today">The first day is 0.</param>
    public void SetReward(int today)
    {
        var values = AccountUserLoginData.Instance.retentionValues;
        // The day must lie within the values, or this throws. In the example day 3 brings 80, so
        // the wallet drops from 500 to 420 and the coins lift it back to 500.
        amount = values[today];
        // DayTile gets both days counted from 1, while the index here starts at 0.
        dailyContainer.Children = [.. values.Select((coins, day) => new DayTile(day + 1, today + 1, "soft", $"+{coins}", 130) { Width = 112 })];
        var now = dailyContainer.Children[today];
        now.Below<Label>().First().Key = "today";
        var indicator = now.Put(new Image(Icons.Star) { Dock = Dock.TopCentre, Position = new(0, 26), Size = new(30), IsFree = true, PassesPointer = true });
        // Starts one tile to the left, 112 of width and 10 of gap, and ends above today's tile.
        // The first day has no tile before it, so its star stays put.
        if (today > 0) // it comes from yesterday
            indicator.Animate(0.6f, share => indicator.Position = new((share - 1) * (now.Width + dailyContainer.Gap), 26));
        currencyPanel["soft"].Amount -= amount; // the coins bring it back
        this.Animate(0.6f, share => Alpha = share, Ease.Linear, () =>
        {
            goldChest.SetActive(true);
            goldChest.PopIn();
            // The amount is read anew at each step. That works because the claim button, which
            // starts lowering it, appears only when the count has ended.
            valueText.Animate(countTime, share => valueText.Text = $"{MathF.Round(amount * share)}", Ease.Linear, () =>
            {
                claimButton.SetActive(true);
                claimButton.PopIn();
            });
        });
    }

    void Continue()
    {
        // A second press would start another flight for the same amount.
        claimButton.IsUsable = false;
        // The two callbacks follow different ends of the flight: landed raises the wallet as coins
        // arrive, left lowers the number as they set off. Closing relies on the parts adding up to
        // exactly the amount.
        CoinFlight.Start("soft", claimButton, currencyPanel["soft"].Icon, amount, landed: part => currencyPanel["soft"].Amount += part, left: part =>
        {
            amount -= part;
            valueText.Text = $"{amount}";
            if (amount == 0)
                Close();
        });
        if (amount == 0) // a day that brings nothing sends no coins
            Close();

        // The chest grows to 1.1 and back, and only then is the panel hidden.
        void Close() => goldChest.Animate(closesAfter, share => goldChest.Scale = new(1 + 0.1f * MathF.Sin(share * MathF.PI)), done: () => showHide(false));
    }

    /// <summary>Coins that fall past, large and small.</summary>
    sealed class CoinRain : Element
    {
        const float aside = 120, high = 720;

        public CoinRain() => Drop();

        /// <summary>
        /// Each call drops one coin and books the next call, so the constructor needs to start it
        /// only once.
        /// </summary>
        void Drop()
        {
            var size = 40 * Chance.Range(0.7f, 1.5f);
            var (x, coin) = (Chance.Range(-aside, aside), Put(new Image(Pictures.Find("soft"))
            {
                Dock = Dock.BottomCentre, Size = new(size), Angle = Chance.Range(-30, 30), PassesPointer = true
            }));
            // Falls from 720 to 50 below the bottom edge at an even pace. The coin then destroys
            // itself, so they don't pile up as children.
            coin.Animate(Chance.Range(0.8f, 1.5f), share => coin.Position = new(x, high - (high + 50) * share), Ease.Linear, coin.Destroy);
            // An animation that draws nothing serves as a timer. The pause is shorter than a
            // coin's shortest fall of 0.8 seconds, so falls overlap.
            this.Animate(Chance.Range(0.2f, 0.4f), _ => { }, done: Drop);
        }
    }
}
