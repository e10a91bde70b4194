using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where a hero's gear points come from. Those of the last kind are bought with dust, one after the other.</summary>
public static class GearPointsPanel
{
    [Page]
    static Element Example()
    {
        var points = AccountUserLoginData.Instance.item_points;
        (points.usersItemPointsAccount, points.currencyItemPoints) = (9, [new() { heroID = "butcher", possition = 1, price = 80, currencyID = 4 }]);
        return Make(GameVars.TypeOfHero.butcher, () => { });
    }

    /// <param name="changed">The hero can carry more now, or once more if it was refused.</param>
    public static void Open(GameVars.TypeOfHero hero, Action? changed = null) => GuiOrganize.instance.OrNull()?.Put(Make(hero, changed ?? (() => { })));

    static Sheet Make(GameVars.TypeOfHero hero, Action changed)
    {
        var (total, rows, money) = (new Label { Style = Theme.Number with { Size = 44 } }, new Column { Gap = 10 }, new CurrencyPanelUI());
        var buy = new PriceButton(Currency.CommonDust.Picture(), 0) { Name = "buy gear point", Size = new(130, 54) };
        money.ShowHideDust(true);
        // The button stays while its rows are told anew: it shows that an answer is awaited.
        var (level, mastery, bonus) = (Source("xp", "gear_points_levels"), Source("toy_trophy", "gear_points_mastery"),
            Source(Currency.RareDust.Picture(), "gear_points_dust", buy));
        buy.Clicked = () => Buy(hero, buy, () =>
        {
            if (rows != null)
                Show();
            changed();
        });
        rows.Children = [level.Row, mastery.Row, bonus.Row];
        Show();
        return new("gear_points_title", new Stand($"toy_{hero}_skin_0", 0x8E5AA8, new Row
        {
            Gap = 8, Children = [new Image(Icons.Shield) { Size = new(44) }, total],
        }.Explained("gear_points_general_desc", CardsParamsCalculator.PointsOfRarities)), new Column
        {
            Gap = 12, Children =
            [
                new Label { Key = "gear_points_general_desc", Values = CardsParamsCalculator.PointsOfRarities, Height = 46, Fits = true, Style = Theme.Body with { Size = 17, Colour = Theme.Soft } },
                rows
            ],
        }, money);

        void Show()
        {
            var (account, points) = (AccountUserLoginData.Instance, AccountUserLoginData.Instance.item_points);
            total.Text = $"{points.GetTotalItemPointValue(hero)}";
            (level.Points.Text, mastery.Points.Text) = ($"{points.OfLevels(hero)}", $"{points.GetMasteryQuestsPointsLevel(hero)}");
            bonus.Points.Text = $"{points.GetBonusPointsItemValue(hero)}";
            var next = points.GetTotalItemPointValue(hero) < CardsParamsCalculator.MostPoints ? points.GetBonusPointsPrice(hero, points.GetBonusPointsItemValue(hero) + 1) : null;
            buy.SetActive(next is not null);
            if (next is null)
                return;
            var currency = UICoinHandler.GetCurrencyTypeByIndex(next.currencyID);
            (buy.Currency, buy.Price, buy.IsTooMuch) = (UICoinHandler.PictureOf(currency), next.price, next.price > account.Purse(currency));
            bonus.Row.Below<Image>().First().Sprite = Pictures.Find(UICoinHandler.PictureOf(currency));
        }
    }

    static void Buy(GameVars.TypeOfHero hero, Element by, Action changed)
    {
        var points = AccountUserLoginData.Instance.item_points;
        var before = points.GetBonusPointsItemValue(hero);
        if (points.GetBonusPointsPrice(hero, before + 1) is not { } next)
            return;
        var currency = UICoinHandler.GetCurrencyTypeByIndex(next.currencyID);
        RareMoney.Ask("gear_points_title", next.price, currency, by, () => Deal.Make(new BuyGearPoint { heroID = $"{hero}" }, next.price, currency, by, answer =>
        {
            AccountUserLoginData.Instance.item_points.UpdateCurrencyItemPoints(answer.data);
            ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.BONUSGEARPOINTBUY, [$"{next.possition}", $"{hero}"]);
            changed();
        }, bought =>
        {
            points.UpdateCurrencyItemPoints(new() { heroID = $"{hero}", itemPoints = before + (bought ? 1 : 0) });
            changed();
        }));
    }

    static (Row Row, Label Points) Source(string picture, string key, params Element[] deeds)
    {
        var points = new Label { Width = 44, Align = Align.End, Style = Theme.Number with { Size = 32 } };
        return (new Row
        {
            MinSize = new(0, 84), Back = Theme.DarkCard, Padding = (14, 8, 14, 8), Gap = 14, Children =
            [
                new Image(Pictures.Find(picture)) { Size = new(56) },
                new Label { Key = $"{key}_desc", Grow = 1, Height = 50, Fits = true, Style = Theme.Body with { Weight = Weight.Black } },
                .. deeds, points,
            ],
        }, points);
    }
}
