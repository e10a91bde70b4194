namespace Ruckus;

/// <summary>What a purse holds. Stored accounts know these words, and "currencyID" their places, from 1: a new one comes last.</summary>
public enum Currency { Soft, Hard, CommonDust, RareDust, EpicDust, HeroTiles, SkinTiles }

/// <summary>So much of a currency.</summary>
public readonly record struct Sum(Currency Currency, int Amount)
{
    /// <summary>The field in which every deal says what the player has read that it costs.</summary>
    public const string Field = "deal_price";
}

/// <summary>
/// All names that currencies go by. Documents, stored accounts and older programs rely on them, so they never change, and nobody else
/// writes one down. For a new currency, add a word above and a line here: <c>./play check</c> tells what else it needs.
/// </summary>
public static class Currencies
{
    static readonly (string Pack, string Card, string Record, string Price, string Text, string Picture)[] names =
    [
        // in a pack, as a drawn card, in the player's record, as a price, before "_name" of its texts, its picture
        ("soft", "softCurrency", "softCurrency", "soft_currency", "soft", "soft"),
        ("hard", "hardCurrency", "hardCurrency", "hard_currency", "hard", "hard"),
        ("commonDust", "commonDust", "common_dust", "common_dust", "dust_common", "commonDust"),
        ("rareDust", "rareDust", "rare_dust", "rare_dust", "dust_rare", "rareDust"),
        ("epicDust", "epicDust", "epic_dust", "epic_dust", "dust_epic", "epicDust"),
        ("blackMarketHeroTiles", "blackMarketHeroTiles", "hero_tile", "black_market_hero_tile", "tile_hero", "heroTile"),
        ("blackMarketSkinTiles", "blackMarketSkinTiles", "skin_tile", "black_market_skin_tile", "tile_skin", "skinTile"),
    ];

    /// <summary>No name means two things, so each is understood everywhere.</summary>
    static readonly Dictionary<string, Currency> known = new(
        from currency in Enum.GetValues<Currency>()
        let all = names[(int)currency]
        from name in new[] { all.Pack, all.Card, all.Record, all.Price, all.Text, all.Picture }.Distinct()
        select KeyValuePair.Create(name, currency));

    public static IReadOnlyList<Currency> All { get; } = Enum.GetValues<Currency>();

    public static string InPacks(this Currency currency) => names[(int)currency].Pack;
    public static string OnCards(this Currency currency) => names[(int)currency].Card;
    public static string InRecord(this Currency currency) => names[(int)currency].Record;

    /// <summary>As a price is called, in documents and requests.</summary>
    public static string InRequests(this Currency currency) => names[(int)currency].Price;
    public static string InTexts(this Currency currency) => names[(int)currency].Text;
    public static string Picture(this Currency currency) => names[(int)currency].Picture;

    /// <summary>"currencyID" counts from 1.</summary>
    public static int Id(this Currency currency) => (int)currency + 1;

    /// <summary>By any of its names. None for what no purse holds.</summary>
    public static Currency? Find(string name) => known.TryGetValue(name, out var currency) ? currency : null;

    /// <summary>For documents, where <c>./play check</c> has seen to it that there is one.</summary>
    public static Currency Of(string name) => Find(name) ?? throw new FormatException($"\"{name}\" is no currency.");
}
