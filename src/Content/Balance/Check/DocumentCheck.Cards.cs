using Ruckus.Game;

namespace Ruckus.Content;

static partial class DocumentCheck
{
    static readonly string[] rarities = [.. GearRarity.All.Select(rarity => rarity.Name)];

    static void Items(Node root)
    {
        HashSet<string> ids = [];
        Dictionary<string, (string Card, string Gives)> shown = [];
        var place = 0;
        foreach (var item in root["items"].Items)
        {
            if (!ids.Add(item["itemID"].Value.Text))
                item["itemID"].Fault("names a card that stands above already");
            if (!Content.Figures.Knows(item["itemID"].Value.Text))
                item["itemID"].Fault("has no figure of this name in src/Content/Figures/Wares");
            item["category"].One<CardsParamsCalculator.ItemType>();
            item["rarity"].One<CardsParamsCalculator.ItemRarity>();
            item["icon"].One<HeroStatsUtils.StatsIconType>();
            var gives = string.Join(" and ", item["attributes"].Items.Select(given => given["type"].Value.Text));
            if (!shown.TryAdd(item["icon"].Value.Text, (item["itemID"].Value.Text, gives)) && shown[item["icon"].Value.Text] is var other && other.Gives != gives)
                item["icon"].Fault($"stands for {gives} here, and for {other.Gives} on {other.Card}");
            if (item["column"].Value.Int != place++ % 3)
                item["column"].Fault("must count 0, 1, 2 in each group of three");
            // The last league opens nothing.
            if (item["unlocks_at_league"].Value.Int is < 1 or > 14)
                item["unlocks_at_league"].Fault("must be a league from 1 to 14");
            foreach (var given in item["attributes"].Items)
            {
                given["type"].One<HeroStatsUtils.Stat>();
                given["valuePerLevel"].Number(positive: true);
                given["unlockOnLevel"].Among(1, root["levels"][item["rarity"].Value.Text].Value.Count);
            }
        }
        foreach (var stat in root["items"].Items.SelectMany(item => item["attributes"].Items).GroupBy(given => given["type"].Value.Text, given => given["valuePerLevel"]))
            Usual(stat);
        // A slot's cards come from the common to the epic one.
        foreach (var stat in root["items"].Items.SelectMany(item => item["attributes"].Items, (item, given) => (item, given))
            .GroupBy(one => (one.item["category"].Value.Text, one.item["column"].Value.Text, one.given["type"].Value.Text), one => one.given["valuePerLevel"]))
            Steady(stat);
        if (place != 54)
            root["items"].Fault($"has {place} cards; six slots with three of each rarity make 54");
        foreach (var rarity in rarities)
        {
            var level = 1;
            foreach (var row in root["levels"][rarity].Items)
            {
                if (row["level"].Value.Int != level++)
                    row["level"].Fault("must count on from the row above");
                row["value_coefficient"].Number(positive: true);
                row["card_required"].Number(positive: true);
            }
            foreach (var column in (string[])["level_up_price", "card_required", "experience", "dust", "value_coefficient"])
                root["levels"][rarity].Items.ToList().ForEach(row => row[column].Number());
            if (root["levels"][rarity].Exists() && level == 1)
                root["levels"][rarity].Fault("needs a first level");
        }
        var roles = root["recommendedItems"]["Roles"];
        foreach (var role in Enum.GetNames<HeroStatsUtils.HeroRole>().Except(roles.Items.Select(role => role["type"].Value.Text)))
            roles.Fault($"{role} is missing");
        foreach (var role in roles.Items)
        {
            role["type"].One<HeroStatsUtils.HeroRole>();
            foreach (var entry in role["bestFitStats"].Items)
                entry["statType"].One<HeroStatsUtils.StatsIconType>();
            foreach (var entry in role["bestFitStats"].Items.Concat(role["priorityOrder"].Items))
                entry["gearType"].One<CardsParamsCalculator.ItemType>();
        }
        root["heroes"].Needs(heroes);
        foreach (var figure in root["max"].Items)
            if (root["heroes"].Items.Max(hero => hero[figure.Name].Value.Double) is var best && best != figure.Value.Double)
                figure.Fault($"must be {best}, which the best hero has");
    }

    static void OwnedItems(Node root)
    {
        foreach (var item in root.Items)
            item["category"].One<CardsParamsCalculator.ItemType>();
    }

    static void Elixir(Node root)
    {
        Counted(root["account_level"], "level", 30);
        foreach (var row in root["account_level"].Items)
            row["elixir"].Numbers(12);
        foreach (var name in (string[])[.. rarities, "recall", "paraglyder", "healing", "respawn"])
            root["cost"][name].Number(positive: true);
    }

    static void AccountLevels(Node root)
    {
        Counted(root["account_level"], "level", 30);
        Joined(root["account_level"]);
    }

    static void Leagues(Node root)
    {
        if (root["leagues"].Value.Count != 15)
            root["leagues"].Fault("needs 15 leagues, three of each trophy");
        Joined(root["leagues"]);
        foreach (var league in root["leagues"].Items)
        {
            league["maxTrophies"].Number(positive: true);
            league["ratio"].Number(positive: true);
            league.Needs(rarities);
            if (rarities.Sum(rarity => league[rarity].Value.Int) is not 100 and var sum)
                league["common"].Fault($"must make 100 with rare and epic, not {sum}");
        }
    }

    static void Decks(Node root)
    {
        Counted(root["leagues"], "league", 15);
        string[] kinds = [.. typeof(LeagueDeckListElement).GetFields().Select(field => field.Name).Where(name => name != "league")];
        foreach (var league in root["leagues"].Items)
        {
            league.Needs(kinds);
            Numbered(league);
            foreach (var pack in league.Items)
                Pack(pack);
            for (var battle = 1; battle <= 3; battle++)
                league[$"battle{battle}Deck"]["redraw"].Numbers(5, positive: true);
        }
    }

    static void HeroShop(Node root)
    {
        foreach (var missing in heroes.Except(root["heroes"].Items.Select(hero => hero["hero_ID"].Value.Text)))
            root["heroes"].Fault($"lacks {missing}");
        foreach (var hero in root["rotation"].Items)
            hero.One<GameVars.TypeOfHero>();
        foreach (var currency in (string[])["hard_currency", "black_market_hero_tile"])
            Steady(root["heroes"].Items.OrderBy(hero => hero["soft_currency"].Value.Int).Select(hero => hero[currency]));
        foreach (var hero in root["heroes"].Items)
        {
            hero["hero_ID"].One<GameVars.TypeOfHero>();
            hero["maxGridCount"].Number(positive: true);
            Counted(hero["skins"], "skinID", 0);
        }
    }

    /// <summary>What may stand in the team, and from when on.</summary>
    static void Units(Node root)
    {
        Counted(root["grid_layouts"], "level", 15);
        Counted(root["units_distribution"], "level", 30);
        foreach (var again in root["unlocks"].Items.Select(unit => unit["typeOfCategory"]).GroupBy(unit => unit.Value.Int).SelectMany(same => same.Skip(1)))
            again.Fault($"{again.Value} stands above already");
        foreach (var unit in root["unlocks"].Items)
            if (!UnitNumbers.Heroes.Any(hero => UnitNumbers.CategoryOfHero(hero) == unit["typeOfCategory"].Value.Int) && ItemGenerator.getPlantType((GameVars.TypeOfCategory)unit["typeOfCategory"].Value.Int) == PlantFactory.PlantType.none)
                unit["typeOfCategory"].Fault($"{unit["typeOfCategory"].Value} is neither a hero nor a plant");
        foreach (var price in root["unit_prices"].Items.Select(unit => unit["return_percent"]))
            if (price.Value.Int != 100)
                price.Fault("is all of it in the texts unlock_unit_copy and unlock_unit_copy_hard. Write them anew, and then the figure in DocumentCheck.Units");
        root["unitsUnlockableCurrency"].Among(0, Currency.Hard.Id()); // room for one more is sold for coins or gems
        BattlePrices(root["elixir_prices"]);
    }

    /// <summary>A battle begins with the first hero, so he must be within the player's means.</summary>
    static void BattlePrices(Node prices)
    {
        foreach (var pair in (string[])["spawn", "hero_levelup", "hero_killed", "minion_killed", "plant_killed", "hero_cd", "plant_cd"])
            prices[pair].Numbers(2);
        if (prices["start"].Value.Double < prices["spawn"].Value[0].Double)
            prices["start"].Fault($"doesn't suffice for the first hero, who costs {prices["spawn"].Value[0]}");
    }

    static void PlantShop(Node root)
    {
        if (root["plants"].Items.Count(plant => plant["unlock"].Value.Bool) != 3)
            root["plants"].Fault("needs three plants with \"unlock\": true, as many as a shop offers: everybody begins with them");
        foreach (var plant in root["plants"].Items)
        {
            plant["name"].One<GameVars.TypeOfCategory>();
            if (!Content.Figures.Knows(plant["name"].Value.Text))
                plant["name"].Fault("has no figure of this name in src/Content/Figures/Plants");
            plant["price"].Number(positive: true);
        }
    }

    /// <summary>The rows count from 1 without a gap, up to a number at least.</summary>
    static void Counted(Node rows, string name, int atLeast)
    {
        var next = 1;
        foreach (var row in rows.Items)
            if (row[name].Value.Int != next++)
                row[name].Fault($"must be {next - 1}");
        if (next <= atLeast)
            rows.Fault($"ends at {next - 1}; {atLeast} are needed");
    }

    /// <summary>Each range begins where the one before ends.</summary>
    static void Joined(Node rows)
    {
        var end = 0;
        foreach (var row in rows.Items)
        {
            if (row["fromPoints"].Value.Int != end)
                row["fromPoints"].Fault($"must be {end}, where the one before ends");
            end = row["toPoints"].Value.Int;
        }
    }
}
