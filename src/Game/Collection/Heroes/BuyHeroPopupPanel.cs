using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>A hero or a dress up close: who that is, what comes with him, and a button for each currency that buys him.</summary>
public static class BuyHeroPopupPanel
{
    /// <param name="changed">Something is owned now, or isn't any more because nobody sold it.</param>
    public static void Open(GameVars.TypeOfHero hero, int skin, Action changed)
    {
        if (GuiOrganize.instance.OrNull() is { } hub && AccountUserLoginData.IfAny?.playerHeroList.GetHero(hero)?.Offer(skin) is { owned: false } offer)
            hub.Put(Make(hero, skin, offer, changed));
    }

    [Page("Buy hero")]
    static Element Hero() => Make(GameVars.TypeOfHero.butcher, 0, new PlayerOwnedHero
    {
        soft_currency = 4000, hard_currency = 190, black_market_hero_tile = 71
    }, () => { });
    [Page("Buy dress")]
    static Element Dress() => Make(GameVars.TypeOfHero.grandma, 3, new PlayerHeroSkinInfo
    {
        hard_currency = 360, sale = 20, black_market_skin_tile = 90
    }, () => { });

    static Sheet Make(GameVars.TypeOfHero hero, int skin, HeroOffer offer, Action changed)
    {
        var role = HeroStatsUtils.GetHeroRole(hero);
        var prices = offer.Prices.ToArray();
        PriceButton[] deeds = [.. prices.Select(price => new PriceButton(UICoinHandler.PictureOf(price.Currency), price.Price,
            offer.UsualPrice(price.Currency))
        {
            Name = $"buy for {price.Currency}", Height = 60, IsTooMuch = Purse(price.Currency) < price.Price,
        })];
        var purse = new Wallet([.. prices.Select(price => (UICoinHandler.PictureOf(price.Currency), Purse(price.Currency), (Action?)null))]);
        var sheet = new Sheet(skin == 0 ? $"hero_{hero}" : $"{hero}Skin{skin}", new Stand($"toy_{hero}_skin_{skin}", HeroStatsUtils.GetRoleColor(role),
            new RoleSign(hero, Theme.Heading with { Outline = 0.1f })), skin == 0 ? Comes(hero) : Looks(hero), purse, [.. deeds]);
        foreach (var (deed, (currency, price)) in deeds.Zip(prices))
            deed.Clicked = () => HeroPurchase.BuyHero(hero, skin, price, currency, deed, Refresh, Close);
        sheet.WhileSeen(() => AccountUserLoginData.IfAny?.OnHeroesTold += Follow, () => AccountUserLoginData.IfAny?.OnHeroesTold -= Follow);
        return sheet;

        // At midnight others cost less: nobody pays another price than he reads.
        void Follow()
        {
            if (AccountUserLoginData.Instance.playerHeroList.GetHero(hero)?.Offer(skin) is not { } now || !now.Prices.SequenceEqual(prices))
                Close();
        }

        // While the answer is on its way nothing else buys the same.
        void Refresh()
        {
            changed();
            if (sheet == null)
                return;
            foreach (var (deed, (currency, _)) in deeds.Zip(prices))
            {
                deed.IsUsable = !PlayerHeroList.IsHeroOwned(hero, skin);
                purse[UICoinHandler.PictureOf(currency)].Amount = Purse(currency);
            }
        }

        void Close()
        {
            if (sheet != null)
                sheet.Destroy();
        }
    }

    static int Purse(CurrencyType currency) => AccountUserLoginData.IfAny?.Purse(currency) ?? 0;

    /// <summary>The hero in his own words, and what he can do.</summary>
    static Column Comes(GameVars.TypeOfHero hero) => new()
    {
        Gap = 12, Children =
        [
            new Label { Key = $"{hero}_intro", Style = Theme.Body },
            .. Enumerable.Range(1, 2).Select(index => ShopWeaponDescriptionButton.Beside(
                new() { Key = $"about_{hero}_{index}", Grow = 1, Style = Theme.Body with { Size = 17 } }, hero, index, 58)),
        ],
    };

    static Column Looks(GameVars.TypeOfHero hero) => new()
    {
        Gap = 10, Children =
        [
            new Label { Key = "dress_for", Values = [Localization.Localize($"hero_{hero}")], Style = Theme.Heading with { Size = 21 } },
            new Label { Key = "dress_seen" }, new Label { Key = "dress_strength", Style = Theme.Body with { Colour = Theme.Soft } },
        ],
    };
}
