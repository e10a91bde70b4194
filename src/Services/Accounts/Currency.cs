namespace Ruckus.Services;

public enum Currency { Soft, Hard, CommonDust, RareDust, EpicDust, HeroTiles, SkinTiles }

/// <summary>The names that currencies have in requests, cards and records.</summary>
static class Currencies
{
    static readonly (Currency Currency, string Request, string Card, string Record)[] names =
    [
        (Currency.Soft, "soft_currency", "softCurrency", "softCurrency"),
        (Currency.Hard, "hard_currency", "hardCurrency", "hardCurrency"),
        (Currency.CommonDust, "common_dust", "commonDust", "common_dust"),
        (Currency.RareDust, "rare_dust", "rareDust", "rare_dust"),
        (Currency.EpicDust, "epic_dust", "epicDust", "epic_dust"),
        (Currency.HeroTiles, "black_market_hero_tile", "blackMarketHeroTiles", "hero_tile"),
        (Currency.SkinTiles, "black_market_skin_tile", "blackMarketSkinTiles", "skin_tile"),
    ];

    public static IEnumerable<Currency> All => names.Select(name => name.Currency);

    /// <summary>As a price is called in a request, and in the documents.</summary>
    public static string InRequests(this Currency currency) => names[(int)currency].Request;
    public static string OnCards(this Currency currency) => names[(int)currency].Card;
    public static string InRecord(this Currency currency) => names[(int)currency].Record;

    /// <summary>"currencyID" counts from 1.</summary>
    public static int Id(this Currency currency) => (int)currency + 1;

    /// <summary>None for a piece of gear.</summary>
    public static Currency? FromCard(string id) => Array.FindIndex(names, known => known.Card == id) is >= 0 and var index ? (Currency)index : null;

    public static Currency FromRequest(string name)
    {
        var index = Array.FindIndex(names, known => known.Request == name);
        Refusal.Unless(index >= 0, Reason.BadField, "There is no such currency.");
        return (Currency)index;
    }
}
