using System.Globalization;
using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;
using StatType = Ruckus.Game.HeroParams.StatType;

namespace Ruckus.Game;

/// <summary>
/// Tables of the earlier town for when there are no others: what exists, with figures that are drawn anew each time. Everything in them is text.
/// The town's own pages read the true ones.
/// </summary>
public static class FakeDataJsons
{
    const string anything = "some parameters";

    static readonly StatType[] stats = [.. Enum.GetValues<StatType>().Where(stat => stat != StatType.COUNT)];

    public static string MakeJsonPlants() => new Json
    {
        ["plants"] = List(Enumerable.Range((int)PlantFactory.PlantType.Range, 6).Select(kind => (PlantFactory.PlantType)kind), kind =>
            Card($"{kind}", $"{kind}", 0)),
    }.ToString();

    public static string MakeJsonLobbyPowers() => new Json
    {
        ["lobbyPowers"] = List(Enum.GetValues<GameVars.LobbyAbility>().Where(power => power != GameVars.LobbyAbility.none), power =>
            Card($"{power}", $"{power}Name", Draw(0, 6))),
    }.ToString();

    public static string MakeHeroPowersJson() => new Json
    {
        ["max"] = Figures(stats, 80, 119),
        ["heroes"] = List(GameVars.AllHeroes, hero => new()
        {
            ["hero_name"] = $"{hero}", ["heroParams"] = Figures(stats, 40, 99),
            ["weapons"] = List(Enumerable.Range(0, 3), power => new()
            {
                ["name"] = HeroDescription.getHeroWeaponName(hero, power), ["itemID"] = Localization.Localize($"{hero}sp{power}"),
                ["cardNumber"] = Text(Draw(0, 99)), ["level"] = "1",
            }),
        }),
    }.ToString();

    public static string MakeJsonItems()
    {
        const int ofEachRarity = 6;
        var (heroes, items) = (new Json(), new List<Json>());
        foreach (var hero in GameVars.AllHeroes)
            heroes[$"{hero}"] = Figures(stats, 100, 199);
        for (var slot = ItemType.head; slot < ItemType.COUNT; slot++)
        {
            var raised = generate3();
            for (var rarity = ItemRarity.common; rarity < ItemRarity.undefined; rarity++)
                for (var i = 0; i < ofEachRarity; i++)
                    items.Add(new()
                    {
                        ["itemID"] = $"{slot}{items.Count}", ["category"] = $"{slot}", ["required"] = "SOME BUILDING \n LEVEL:\n 5", ["rarity"] = $"{rarity}",
                        ["hero"] = "universal", ["params"] = Figures(raised.Select(stat => (StatType)stat), 10, 19),
                    });
        }
        return new Json { ["max"] = Figures(stats, 500, 999), ["heroes"] = heroes, ["items"] = Json.Array([.. items]) }.ToString();
    }

    /// <summary>Three of the five figures, each once.</summary>
    public static int[] generate3()
    {
        var left = Enumerable.Range(0, stats.Length).ToList();
        var drawn = new int[3];
        for (var i = 0; i < drawn.Length; i++)
            left.Remove(drawn[i] = Chance.Pick(left));
        return drawn;
    }

    public static string makeJsonStart()
    {
        var most = Draw(3, 6);
        return new Json
        {
            ["collected"] = Text(Draw(0, most - 1)), ["toCollect"] = Text(most), ["level"] = Text(Draw(1, 25)), ["heroID"] = "6", ["skinID"] = "0"
        }.ToString();
    }

    public static string MakeJsonCard() => new Json { ["type"] = Text(Draw(0, 2)), ["value"] = Text(Draw(10, 200)) }.ToString();

    public static string MakeJsonDeckContains()
    {
        var (common, rare, epic) = (Text(Draw(20, 60)), Text(Draw(5, 20)), Text(Draw(0, 5)));
        return new Json
        {
            ["rewards"] = Contents("1000 - 2500"), ["leagueBonus"] = Contents("1000"),
            ["specialReward"] = new Json { ["chance"] = "10", ["reward"] = "GET ONE HERO" },
        }.ToString();

        Json Contents(string coins) => List([("softCurrency", coins), ("common", common), ("rare", rare), ("epic", epic)],
            ((string Type, string Contains) one) => new() { ["type"] = one.Type, ["contains"] = one.Contains });
    }

    public static string MakeJsonAdventure()
    {
        const int levels = 25;
        var from = Draw(1, levels);
        return new Json
        {
            ["from"] = Text(from), ["to"] = Text(Draw(from, levels)), ["collected"] = Text(Draw(0, 3)),
            ["cards"] = List(Enumerable.Range(0, levels), _ => new() { ["toCollect"] = Text(Draw(3, 6)) }),
        }.ToString();
    }

    /// <summary>Capital letters. How many is drawn anew before each of them.</summary>
    public static string nameGenerator(int min, int max)
    {
        var name = "";
        while (name.Length < Draw(min, max))
            name += (char)('A' + Draw(0, 25));
        return name;
    }

    static Json Card(string id, string name, int level) =>
        new() { ["itemID"] = id, ["params"] = anything, ["name"] = Localization.Localize(name), ["level"] = Text(level) };

    static Json Figures(IEnumerable<StatType> which, int least, int most)
    {
        var figures = new Json();
        foreach (var stat in which)
            figures[$"{stat}"] = Text(Draw(least, most));
        return figures;
    }

    static Json List<T>(IEnumerable<T> all, Func<T, Json> write) => Json.Array([.. all.Select(write)]);
    static int Draw(int least, int most) => Chance.Range(least, most + 1);
    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
