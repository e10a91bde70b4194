using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>
/// Everything that is sold, beside what its parts cost one by one, in coins. A gem is worth what the smallest pack of gold gives for it, a copy
/// of a card what the card of the day costs, and dust the copies that it buys. Of packs that differ by league, the worst is told.
/// </summary>
public static class Bargains
{
    /// <param name="Smaller">The next smaller size, where that is what it is measured by: as many of it as cost the same are the price.</param>
    public sealed record Bargain(string Name, double Price, double Worth, string Smaller = "")
    {
        const double least = 0.95, best = 5; // nobody minds a twentieth, and a price that is tuned moves many a little
        /// <summary>Where its price stands.</summary>
        public string File { get; init; } = "economy.json";
        public bool Holds => Worth >= least * Price && Worth <= best * Price;
        public override string ToString() => Smaller == "" ? $"{Name}: worth {Worth:0} coins, sold for gems that buy {Price:0}"
            : $"{Name}: brings {Worth:0.#}, and for the same money {Smaller} brings {Price:0.#}";
    }

    static readonly string[] rarities = [.. GearRarity.All.Select(rarity => rarity.Name)];

    public static IEnumerable<Bargain> All(Func<string, Json> read)
    {
        var (economy, decks, heroes) = (read("economy"), read("league_decks")["leagues"], read("heroes")["heroes"]);
        var shop = economy["shop"];
        var gold = shop["gold_hard"].Keys.Select(name => shop["gold_hard"][name]).ToArray();
        var copies = Copies(shop);
        if (gold.Length == 0 || shop["gliders_hard"].Count == 0 || !rarities.All(copies.ContainsKey))
            yield break; // who doesn't sell these has nothing to measure by
        var money = Coins(read);
        var (gem, heroTile, skinTile) = (money[Currency.Hard], money[Currency.HeroTiles], money[Currency.SkinTiles]);
        var dust = GearRarity.All.ToDictionary(rarity => rarity.Name, rarity => money[rarity.Dust]);
        var glider = gem * shop["gliders_hard"].Min(price => price.Double);

        double Contents(Json pack) => pack["soft"].Double + gem * pack["hard"].Double
            + rarities.Sum(rarity => pack[$"{rarity}Cards"].Double * copies[rarity] + pack[$"{rarity}Dust"].Double * dust[rarity])
            + pack["blackMarketHeroTiles"].Double * heroTile + pack["blackMarketSkinTiles"].Double * skinTile + pack["gliderChance"].Double / 100 * glider;

        // A kind that is sold as "name": [how many, price].
        foreach (var size in shop.Keys.Select(kind => shop[kind]).Where(kind => kind.IsObject && kind.All(size => size is { IsArray: true, Count: 2 })).SelectMany(kind => Sizes(kind.Keys, name => kind[name][1], name => kind[name][0].Double))
            .Concat(Sizes(shop["bundles_real"].Keys.Select(amount => $"{amount} gems"), name => shop["bundles_real"][name.Split(' ')[0]], name => double.Parse(name.Split(' ')[0])))
            .Concat(shop["decks_hard"].Keys.GroupBy(name => name.TrimEnd("0123456789".ToCharArray())).SelectMany(kind => decks.SelectMany(league =>
                Sizes(kind, name => shop["decks_hard"][name], name => Contents(league[name]))).GroupBy(size => size.Name).Select(size => size.MinBy(one => one.Worth / one.Price)!))))
            yield return size;
        foreach (var name in shop["decks_hard"].Keys)
            yield return new(name, gem * shop["decks_hard"][name].Double, decks.Min(league => Contents(league[name])));

        if (heroes.Where(hero => hero["soft_currency"].Int > 0 && hero["hard_currency"].Int > 0).Select(hero => new Bargain($"{hero["hero_ID"].Text}, for gems",
            gem * hero["hard_currency"].Double, hero["soft_currency"].Double) { File = "heroes.json" }).MinBy(one => one.Worth / one.Price) is { } dearest)
            yield return dearest;

        // Who has drawn his free cards pays for the others that lie there.
        const int onTable = 6;
        foreach (var name in (string[])["battle1Deck", "battle2Deck", "battle3Deck"])
            yield return decks.Select(league => new Bargain($"an extra card of {name}, league {league["league"].Int}",
                gem * league[name]["redraw"].Max(price => price.Double), Contents(league[name]) / onTable) { File = "league_decks.json" }).MinBy(one => one.Worth / one.Price)!;

        var offer = shop["special_offer"];
        yield return new("the week's offer", gem * offer["price_hard"].Double,
            offer["soft"].Double + decks.Min(league => Contents(league[offer["deck"].Text])) + (offer["glider"].Bool ? glider : 0));

        // The larger chest takes the free one's place.
        foreach (var (name, pair) in new[]
        {
            ("the day's larger chest", economy["chest"]), ("a quest's larger chest", economy["adventure"]["quest_chest"]),
            ("a chapter's larger chest", economy["adventure"]["chapter_chest"]),
        })
            yield return new(name, gem * pair["premium"]["premiumPriceInHard"].Double, Contents(pair["premium"]) - Contents(pair["free"]));

        var plants = economy["plants"];
        var locked = read("plants")["plants"].Count(plant => !plant["unlock"].Bool);
        var oneByOne = plants["priceUnlock"].Double * locked;
        yield return new("all plants", gem * Math.Min(plants["plantsUnlockAllPrice"].Double, oneByOne), gem * oneByOne); // the services never ask for more
        yield return new("a week with the booster", gem * shop["booster"]["price_hard"].Double, Booster(economy, decks[0], Contents));
    }

    static Dictionary<string, double> Copies(Json shop) =>
        shop["cards"].GroupBy(row => row[0].Text).ToDictionary(rows => rows.Key, rows => rows.Min(row => row[2].Double / row[1].Double));

    /// <summary>What one of each currency is worth.</summary>
    public static Dictionary<Currency, double> Coins(Func<string, Json> read)
    {
        var (shop, levels, heroes) = (read("economy")["shop"], read("items")["levels"], read("heroes")["heroes"]);
        var (pack, copies) = (shop["gold_hard"].First(), Copies(shop));
        var gem = pack[0].Double / pack[1].Double;
        return new(GearRarity.All.Select(rarity => KeyValuePair.Create(rarity.Dust, copies[rarity.Name] / levels[rarity.Name][0]["dust"].Double)))
        {
            [Currency.Soft] = 1, [Currency.Hard] = gem, [Currency.HeroTiles] = Cheapest(heroes, "soft_currency", "black_market_hero_tile"),
            [Currency.SkinTiles] = gem * Cheapest([.. heroes.SelectMany(hero => hero["skins"])], "hard_currency", "black_market_skin_tile"),
        };
    }

    /// <summary>Of what is sold in several sizes, a larger one never brings less for its price than the one before.</summary>
    static IEnumerable<Bargain> Sizes(IEnumerable<string> names, Func<string, Json> price, Func<string, double> worth) => names.Zip(names.Skip(1), (smaller, name) =>
        new Bargain(name, worth(smaller) / price(smaller).Double * price(name).Double, worth(name), smaller));

    /// <summary>For somebody who plays five matches a day in the first league, and wins every second one.</summary>
    static double Booster(Json economy, Json league, Func<Json, double> contents)
    {
        const int matches = 5, onTable = 6;
        var (booster, soft) = (economy["shop"]["booster"], economy["match"]["soft"]["match"]);
        var coins = (soft[0].Double + soft[1].Double) / 2 * booster["soft_currency_boost"].Double / 100;
        var card = (contents(league["battle1Deck"]) + contents(league["battle2Deck"])) / 2 / onTable * booster["deck_boost"].Double;
        return booster["days"].Double * (matches * (coins + card) + contents(league["dailyDeck"]) * booster["daily_deck_boost"].Double / 100);
    }

    /// <summary>What one of a kind of tiles spares where it spares least; nothing, where they buy nothing.</summary>
    static double Cheapest(IEnumerable<Json> things, string price, string tiles) =>
        things.Where(thing => thing[price].Int > 0 && thing[tiles].Int > 0)
            .Select(thing => thing[price].Double / thing[tiles].Double).DefaultIfEmpty().Min();

    /// <summary>A whole that costs more than its parts, or next to nothing.</summary>
    sealed class Traps : ICheck
    {
        public IEnumerable<string> Run() => All(name => Json.Parse(Documents.Read($"{name}.json"))).Where(one => !one.Holds).Select(one => $"{one.File}: {one}. "
            + (one.Worth < one.Price ? $"Whoever buys it is worse off than with {(one.Smaller == "" ? "the gold for these gems" : one.Smaller)}: one of the two prices has to change" : "That is next to nothing"));
    }
}
