using System.Text.RegularExpressions;
using Ruckus.Engine;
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
        ("heroes.json", "heroes/*/skins/#/*_currency", false),
        ("vars.json", "Heroes/*/weapon*/specialParameters/(?!healValue)*/#", false),
        ("quests.json", "allQuests/*/quests/#/startFrom", false),
        ("sunday_smash.json", "rewards/#", true),
        ("sunday_smash_rewards.json", "#/*_*_*_*", true),
        ("sunday_smash_rewards.json", "#/*_currency", true),
        ("sunday_smash_rewards.json", "#/*_dust", true),
    ];

    /// <summary>Between what a single number may lie: a digit too many or too few, or minutes for seconds, lies outside. Whoever wants to go further widens it here.</summary>
    static readonly (string File, string Way, double Least, double Most)[] bounds =
    [
        ("economy.json", "start/softCurrency", 100, 1000), ("economy.json", "start/hardCurrency", 10, 100), ("economy.json", "start/common_dust", 40, 400),
        ("economy.json", "start/gear_points", 3, 12), ("economy.json", "start/cards/*", 1, 9), ("economy.json", "start/tutorial_box/soft", 30, 300),
        ("economy.json", "match/soft/match/0", 30, 250), ("economy.json", "match/soft/battle/0", 10, 100), ("economy.json", "match/xp/match/0", 15, 120),
        ("economy.json", "match/league_points/*/*", 0, 1), ("economy.json", "match/a_day/*", 1, 50), ("economy.json", "match/coefficient_battle1/0", 1, 2),
        ("economy.json", "match/coefficient_battle2/*", 0.3, 1), ("economy.json", "match/coefficient_fc_bot/*", 0.1, 1), ("economy.json", "match/deck/*/1", 1, 5), ("economy.json", "free_packs_hours/*", 1, 48),
        ("economy.json", "daily_quests/newQuestsPriceInHard", 3, 30), ("economy.json", "daily_quests/first/max", 1, 3), ("economy.json", "daily_quests/first/reward", 15, 120),
        ("economy.json", "daily_quests/others/*/max", 1, 500), ("economy.json", "daily_quests/others/*/reward", 15, 150), ("economy.json", "seven_days/*/1", 5, 500),
        ("economy.json", "mastery/power_a_level", 0.1, 2), ("economy.json", "story/*", 1, 9), ("economy.json", "adventure/a_chapter", 5, 5),
        ("economy.json", "adventure/rewarded_quests", 1, IRoad.Stones), ("economy.json", "adventure/hard_at_checkpoint", 1, 15),
        ("economy.json", "events/gold_rush_soft", 5, 60), ("economy.json", "events/touchdown_soft", 5, 50), ("economy.json", "events/victory_track/*/2", 1, 200),
        ("economy.json", "tournament/tournament_reset_price", 5, 50), ("economy.json", "tournament/need_to_buy_price", 2, 20),
        ("economy.json", "tournament/bonus_price", 20, 200), ("economy.json", "bracket_soft/0", 20, 200), ("economy.json", "buildings/price/0", 20, 200),
        ("economy.json", "tournament/global_steps", 10, 40), ("economy.json", "tournament/*_lane_soft", 10, 150),
        ("economy.json", "tournament/*_lane_hard", 1, 15), ("economy.json", "tournament/*_every", 2, 10), ("economy.json", "tournament/leaderboard_xp/0", 100, 2000),
        ("economy.json", "league_entry_hard", 1, 5), ("economy.json", "shop/*/days", 1, 31), ("economy.json", "shop/gliders_hard/*", 20, 400),
        ("heroes.json", "heroes/*/skins/*/hard_currency", 60, 1000), ("economy.json", "shop/booster/*_boost", 1, 100),
        ("economy.json", "shop/special_offer/save", 1, 5), ("economy.json", "shop/booster/deck_boost", 1, 3), ("economy.json", "shop/booster/trophy_deck_boost", 1, 3),
        ("economy.json", "plants/upgradePrice/0", 60, 600), ("economy.json", "plants/upgradePrice/1", 200, 2000),
        ("plants.json", "plants/*/price", 10, 120), ("plantsEquipped.json", "plants/*/price", 10, 120), ("elixir.json", "cost/*", 30, 400), ("autobattler.json", "unlocks/*/unlock", 0, 30),
        ("quests.json", "allQuests/*/quests/*/quests/*/reward", 5, 100), ("sunday_smash.json", "sundaySmashDay", 0, 6), ("sunday_smash.json", "showDays/*", 0, 6),
        ("config.json", "ban_time", 60, 1800), ("config.json", "time_zone", -12, 14), ("config.json", "ranked_start_*", 5, 600), ("config.json", "*_treshold", 0, 500),
        ("config.json", "networkfps", 10, 60), ("config.json", "lobby_timeout", 2, 60), ("config.json", "api_timeout", 3, 60), ("config.json", "select_hero_timeout", 10, 300),
        ("config.json", "afk_timeout", 3, 300), ("config.json", "camera_zoomed_distance", 10, 60),
        ("config.json", "ui_delay", 0, 30), ("config.json", "in_game_ui_variant", 0, 2), ("vars.json", "Arena/HangGlider/gliderSpeed", 3, 100), ("vars.json", "ArenaModifier/*/*", 0.25, 4),
        ("vars.json", "Towers/*/defaultWeapon/cooldown", 0.5, 10), ("vars.json", "Heroes/*/weapon*/cooldown", 5, 40), ("vars.json", "Heroes/*/weapon*/range", 1, 25),
        ("vars.json", "Heroes/*/*/minionReduction", 0, 0.8), ("vars.json", "Heroes/*/weapon*/specialParameters/*ercent*/*", 0.005, 0.9),
        ("vars.json", "Heroes/*/weapon*/specialParameters/*uration*/*", 0.3, 15), ("vars.json", "Powerups/*/duration", 1, 30), ("vars.json", "LobbyPowers/*/weapon3/cooldown", 20, 200),
        ("sunday_smash_rewards.json", "0/soft_currency", 1000, 10000), ("sunday_smash_rewards.json", "0/hard_currency", 30, 300), ("sunday_smash_rewards.json", "0/*_*_tile", 10, 200),
        ("sunday_smash_rewards.json", "0/*_dust", 5, 600),
    ];

    static void Ordered(string file, Node root)
    {
        foreach (var (_, way, least, most) in bounds.Where(bound => bound.File == file))
            foreach (var number in Follow(root, way.Split('/')))
                number.Among(least, most);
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
                step.Fault($"{(falls ? "rises" : "falls")} from {before} to {now}, where each step is meant to be {(falls ? "less" : "more")}");
            else if (!falls && before > 0)
            {
                if (steepest > 1 && now / before > steep * steepest)
                    step.Fault($"leaps from {before} to {now}, far more than any step before: is it a digit too many?");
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
        foreach (var item in node.Items)
        {
            if (item.Value.IsNumber && IsPart().IsMatch(item.Name))
                item.Among(0, 100);
            InBounds(item);
        }
        if (node.Value.IsArray)
            foreach (var column in node.Items.Where(row => row.Value.IsObject).SelectMany(row => row.Items).Where(part => part.Value.Double > 0 && IsMoney().IsMatch(part.Name))
                .GroupBy(part => part.Name))
                Usual(column);
    }

    static void Usual(IEnumerable<Node> numbers)
    {
        const int many = 5;
        var usual = numbers.Select(number => number.Value.Double).Order().ElementAt(numbers.Count() / 2);
        foreach (var number in numbers.Where(number => number.Value.Double > many * usual && numbers.Count() > 2))
            number.Fault($"is {number.Value}, and {usual} is usual there");
    }

    [GeneratedRegex("[Pp]ercent|[Cc]hance$|^sale$")]
    private static partial Regex IsPart();

    [GeneratedRegex("reward$|[Pp]rice|_currency$")]
    private static partial Regex IsMoney();

    /// <summary>Prices, rewards and counts are whole: a fraction would count as 0, and what costs nothing is taken.</summary>
    static void Whole(Node node)
    {
        foreach (var item in node.Items.Where(item => !HasFractions().IsMatch(item.Name)))
            if (item.Value.IsNumber)
                item.Whole();
            else
                Whole(item);
    }

    [GeneratedRegex("[Pp]ercent|coefficient|ratio|league_points|valuePerLevel|power_a_level|finish_now|_boost$|^time$|^delay$")]
    private static partial Regex HasFractions();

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
            banner.HasOnly([.. typeof(BannerData).GetFields().Select(field => field.Name)]);
            banner["action"].Word("open_url", "close", "force_close", "stop");
            banner["show_mode"].Word("allways", "once", "after", "repeat", "on_game_count");
            foreach (var day in banner["show_days"].Items)
                day.Among(0, 6);
            if (banner["action"].Value.Text == "open_url" && !Application.IsPage(banner["click_url"].Value.Text))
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
