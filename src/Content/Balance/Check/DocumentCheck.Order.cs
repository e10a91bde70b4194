using System.Text.RegularExpressions;
using Ruckus.Game;

namespace Ruckus.Content;

// What grows or falls with each step, stands once, or stays in bounds. Two numbers swapped there, or a digit too many, would be sold before anybody saw it.
static partial class DocumentCheck
{
    /// <summary>The way to each row of numbers: "#" are its steps, "*" is anything.</summary>
    static readonly (string File, string Way, bool Falls)[] orders =
    [
        ("economy.json", "free_packs_hours/#", false),
        ("economy.json", "bracket_soft/#", false),
        ("economy.json", "plants/upgradePrice/#", false),
        ("economy.json", "achievements/rewardHard/#", false),
        ("economy.json", "achievements/rewardXP/#", false),
        ("economy.json", "achievements/list/*/#", false),
        ("economy.json", "buildings/*/#", false),
        ("economy.json", "mastery/*/#", false),
        ("economy.json", "mastery/masterQuestItemPoints/#/*", false),
        ("economy.json", "adventure/*/#", false),
        ("economy.json", "events/victory_track/#/0", false),
        ("economy.json", "shop/gliders_hard/#", false),
        ("economy.json", "shop/gold_hard/#/*", false),
        ("economy.json", "shop/bundles_real/#", false),
        ("economy.json", "shop/cards/#/2", false),
        ("economy.json", "match/deck/#/1", false),
        ("economy.json", "shop/cards/#/1", true),
        ("economy.json", "currencyItemPoints/#/1", true),
        ("economy.json", "match/soft/*/#", true),
        ("economy.json", "match/xp/*/#", true),
        ("economy.json", "match/league_points/*/#", true),
        ("economy.json", "match/coefficient_battle1/#", true),
        ("economy.json", "tournament/leaderboard_xp/#", true),
        ("items.json", "levels/*/#/*", false),
        ("items.json", "levels/#/*/level_up_price", false),
        ("items.json", "levels/#/*/dust", false),
        ("elixir.json", "account_level/#/*", false),
        ("elixir.json", "account_level/#/elixir/*", false),
        ("elixir.json", "account_level/*/elixir/#", false),
        ("leagues.json", "leagues/#/lootIncreaseInPercentage", false),
        ("leagues.json", "leagues/#/epic", false),
        ("leagues.json", "leagues/#/rare", false),
        ("leagues.json", "leagues/#/ratio", true),
        ("league_decks.json", "leagues/#/*/*Cards", false),
        ("league_decks.json", "leagues/#/*/*Dust", false),
        ("heroes.json", "heroes/*/skins/#/*", false),
        ("quests.json", "allQuests/*/quests/#/startFrom", false),
        ("sunday_smash.json", "rewards/#", true),
        ("sunday_smash_rewards.json", "#/*_*_*_*", true),
        ("sunday_smash_rewards.json", "#/*_currency", true),
        ("sunday_smash_rewards.json", "#/*_dust", true),
    ];

    static void Ordered(string file, Node root)
    {
        foreach (var (_, way, falls) in orders.Where(order => order.File == file))
        {
            var parts = way.Split('/');
            var steps = Array.IndexOf(parts, "#");
            foreach (var row in Follow(root, parts[..steps]))
                foreach (var column in row.Items.SelectMany(step => Follow(step, parts[(steps + 1)..]).Select(value => (Name: value.Path[step.Path.Length..], Value: value)))
                    .Where(one => one.Value.Value.IsNumber).GroupBy(one => one.Name, one => one.Value))
                    Steady(column, falls);
        }
    }

    static IEnumerable<Node> Follow(Node node, ReadOnlySpan<string> way)
    {
        if (way.Length == 0)
            return [node];
        var (name, rest) = ($"^{way[0].Replace("*", ".*")}$", way[1..].ToArray());
        return node.Items.Where(item => Regex.IsMatch(item.Name, name)).SelectMany(item => Follow(item, rest));
    }

    /// <summary>Never back, and no step many times as steep as those before it.</summary>
    static void Steady(IEnumerable<Node> steps, bool falls = false)
    {
        const int steep = 4;
        var (before, steepest) = (double.NaN, 0d);
        foreach (var step in steps)
        {
            var now = step.Value.Double;
            if (falls ? now > before : now < before)
                step.Fault($"{(falls ? "rises" : "falls")} from {before} to {now}");
            else if (!falls && before > 0)
            {
                if (steepest > 1 && now / before > steep * steepest)
                    step.Fault($"leaps from {before} to {now}");
                steepest = Math.Max(steepest, now / before);
            }
            before = now;
        }
    }

    /// <summary>Of things that differ by their number, such as "shopDeck1" and "shopDeck2", the next one is larger and dearer.</summary>
    static void Numbered(Node things)
    {
        foreach (var kind in things.Items.GroupBy(thing => thing.Name.TrimEnd("0123456789".ToCharArray())).Where(kind => kind.Count() > 1))
            if (kind.First().Value.IsNumber)
                Steady(kind);
            else
                foreach (var part in kind.SelectMany(thing => thing.Items).Where(part => part.Value.IsNumber).GroupBy(part => part.Name))
                    Steady(part);
    }

    /// <summary>In every document: what names a row, or stands in a list of names, stands there once.</summary>
    static void Once(Node node)
    {
        if (node.Value.IsArray)
        {
            var rows = node.Items.ToList();
            foreach (var names in rows.Where(row => !row.Value.IsObject && !row.Value.IsArray && !row.Value.IsNumber).Select(row => ("", row))
                .Concat(rows.Where(row => row.Value.IsObject).SelectMany(row => row.Items.Where(part => IsName().IsMatch(part.Name)).Select(part => (part.Name, part))))
                .GroupBy(one => one.Item1, one => one.Item2))
                foreach (var again in names.GroupBy(name => name.Value.Text).SelectMany(same => same.Skip(1)))
                    again.Fault($"\"{again.Value.Text}\" stands above already");
        }
        foreach (var item in node.Items)
            Once(item);
    }

    [GeneratedRegex("^(id|key|name|nickname|.*(?<!user)(ID|Id))$")]
    private static partial Regex IsName();

    /// <summary>In every document: hundredths of a whole are 0 to 100, and no price or reward is many times that of the others in its list.</summary>
    static void InBounds(Node node)
    {
        const int many = 5;
        foreach (var item in node.Items)
        {
            if (item.Value.IsNumber && IsPart().IsMatch(item.Name))
                item.Among(0, 100);
            InBounds(item);
        }
        if (node.Value.IsArray)
            foreach (var column in node.Items.Where(row => row.Value.IsObject).SelectMany(row => row.Items).Where(part => part.Value.Double > 0 && IsMoney().IsMatch(part.Name))
                .GroupBy(part => part.Name).Where(column => column.Count() > 2))
            {
                var usual = column.Select(part => part.Value.Double).Order().ElementAt(column.Count() / 2);
                foreach (var part in column.Where(part => part.Value.Double > many * usual))
                    part.Fault($"is {part.Value}, and {usual} is usual there");
            }
    }

    [GeneratedRegex("[Pp]ercent|[Cc]hance$|^sale$")]
    private static partial Regex IsPart();

    [GeneratedRegex("reward$|[Pp]rice|_currency$")]
    private static partial Regex IsMoney();

    /// <summary>What is sold for 0 is given to everybody.</summary>
    static void Sold(Node node, bool isPrice = false)
    {
        foreach (var item in node.Items)
            if (isPrice || item.Name.Contains("price", StringComparison.OrdinalIgnoreCase) || item.Name.EndsWith("_hard") || item.Name.EndsWith("_real"))
            {
                if (item.Value.IsNumber)
                    item.Number(positive: true);
                Sold(item, isPrice: true);
            }
            else
                Sold(item);
    }

    static void Banners(Node root)
    {
        foreach (var banner in root["banners"].Items.Concat(root["promo_banners"].Items))
        {
            banner["action"].Word("open_url", "close", "force_close", "stop");
            banner["show_mode"].Word("allways", "once", "after", "repeat", "on_game_count");
            foreach (var day in banner["show_days"].Items)
                day.Among(0, 6);
            if (banner["action"].Value.Text == "open_url" && banner["click_url"].Value.Text == "")
                banner["click_url"].Fault("leads nowhere");
        }
    }

    static void Bots(Node root)
    {
        foreach (var mode in root["regions"].Items.SelectMany(region => region["modes"].Items))
        {
            mode["mode"].One<GameModeType>();
            foreach (var bot in mode["bot_profile_list"].Items)
                if (bot["country"].Value.Text is not [>= 'A' and <= 'Z', >= 'A' and <= 'Z'])
                    bot["country"].Fault("must be two capital letters");
        }
    }
}
