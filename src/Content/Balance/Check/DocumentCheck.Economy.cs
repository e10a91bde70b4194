using Ruckus.Game;

namespace Ruckus.Content;

// Rules that only the services read. They would find a wrong name when a player has earned his reward.
static partial class DocumentCheck
{
    /// <summary>What they ask for by name.</summary>
    static readonly Lazy<HashSet<string?>> counted = new(() => [.. Instruction.All.Where(one => one.IsRule).Select(one => one.Text)]);

    static void Economy(Node root)
    {
        Figures(root);
        Rewards(root);
        Sold(root);
        Numbered(root["shop"]["decks_hard"]);
        Steady(root["shop"]["bundles_real"].Items.Select(bundle => bundle with { Value = bundle.Name }));
        if (root["plants"]["priceUnlock"].Value.Int > root["plants"]["plantsUnlockAllPrice"].Value.Int)
            root["plants"]["priceUnlock"].Fault("is more than all plants together cost");
        var start = root["start"];
        foreach (var hero in start["heroes"].Items.Concat(start["tutorial_heroes"].Items).Concat(root["hero_road"].Items).Append(start["leaves_for_chosen"]))
            hero.One<GameVars.TypeOfHero>();
        var cards = Engine.Json.Parse(Documents.Read("items.json"))["items"].Select(item => item["itemID"].Text).ToHashSet();
        foreach (var card in start["tutorial_box"]["cards"].Items.Concat(start["cards"].Items))
            if (!cards.Contains(card.Name))
                card.Fault("is no card");
        foreach (var card in start["worn"].Items)
            if (!start["cards"].Value.Has(card.Value.Text))
                card.Fault($"\"{card.Value.Text}\" is none of the first cards");
        var first = start["heroes"].Items.Select(hero => hero.Value.Text).ToList();
        if (!first.Contains(start["leaves_for_chosen"].Value.Text))
            start["leaves_for_chosen"].Fault("is none of the first heroes");
        foreach (var hero in root["hero_road"].Items.Concat(start["tutorial_heroes"].Items).Where(hero => first.Contains(hero.Value.Text)))
            hero.Fault($"everybody has {hero.Value.Text} from the beginning");

        foreach (var pay in root["match"]["soft"].Items.Concat(root["match"]["xp"].Items))
            pay.Numbers(3);
        foreach (var deck in root["match"]["deck"].Items)
        {
            deck[0].One<CardsParamsCalculator.DeckType>();
            deck[1].Number(positive: true);
        }
        foreach (var deck in root["shop"]["decks_hard"].Items)
            if (!Enum.TryParse<CardsParamsCalculator.DeckType>(deck.Name, out _))
                deck.Fault("is no DeckType");
        root["free_packs_hours"].Numbers(2, positive: true);
        root["bracket_soft"].Numbers(4, positive: true); // from the first round to the cup
        foreach (var list in new[] { "progress_max", "soft", "xp" })
            root["adventure"][list].Numbers(root["adventure"]["a_chapter"].Value.Int, positive: true);
        root["currencyItemPoints"].Exists();

        var (mastery, levels) = (root["mastery"], root["mastery"]["maxLevel"].Value.Int);
        foreach (var list in new[] { "wins", "kills", "rewardXP", "priceForPurchaseLevel" })
            mastery[list].Numbers(levels, positive: true);
        root["plants"]["upgradePrice"].Numbers(Engine.Json.Parse(Documents.Read("vars.json"))["GameVars"]["MAX_PLANT_LEVEL"].Int - 1, positive: true);
        foreach (var list in new[] { "price", "upgrade_time", "finish_now", "xp" })
            root["buildings"][list].Numbers(root["buildings"]["price"].Value.Count, positive: true);

        var achievements = root["achievements"];
        foreach (var goals in achievements["list"].Items)
            if (!counted.Value.Contains(goals.Name))
                goals.Fault("is an achievement that nothing counts for");
            else if (goals.Value.Count > Math.Min(achievements["rewardHard"].Value.Count, achievements["rewardXP"].Value.Count))
                goals.Fault("has more levels than there are rewards");

        var quests = root["daily_quests"];
        foreach (var quest in quests["others"].Items.Append(quests["first"]).Select(quest => quest["name"]))
            if (!counted.Value.Contains(quest.Value.Text))
                quest.Fault("is a quest that nothing counts for");

        foreach (var cup in root["brackets"].Items.Where(cup => cup["enteryFee"].Value.Int != 0))
            cup["enteryFee"].Fault("is told to players, and taken by nobody");
        if (root["seven_days"].Value.Count != 7)
            root["seven_days"].Fault("must have seven days");
        if (root["events"]["weeks"].Value.Count != 4)
            root["events"]["weeks"].Fault($"needs 4 weeks, not {root["events"]["weeks"].Value.Count}: days are counted by the plan's length, so another one makes today another event at once, and who is in the week's tournament has lost it. "
                + "Change days within the four");
        foreach (var week in root["events"]["weeks"].Items)
        {
            week.Numbers(7);
            foreach (var (at, day) in week.Items.Index())
                if (at > 0 && week.Value[at - 1].Int != day.Value.Int && week.Value.Take(at).Any(before => before.Int == day.Value.Int))
                    day.Fault($"begins event {day.Value} anew: another one has interrupted it in this week");
        }
        var plan = root["events"]["weeks"].Items.SelectMany(week => week.Items).ToList();
        foreach (var day in plan.Where(day => TownDays.Find(day.Value.Int) is null))
            day.Fault($"{day.Value} is no event");
        foreach (var day in TownDays.All)
        {
            if (!plan.Exists(one => one.Value.Int == day.Id))
                root["events"]["weeks"].Fault($"never comes to event {day.Id}");
            root["events"].Needs(day.Figures);
            if (day.Pays is { Currency: null } pays)
                root["events"][pays.Figure].Fault($"must end in the currency that event {day.Id} pays, as in \"gold_rush_soft\" or \"dust_day_commonDust\"");
            if (day is { Pays: { } pay, Counts: DayCounts.Own })
                root["events"][pay.Figure].Fault($"is paid to nobody: event {day.Id} counts no matches but its own");
            if (day.Pays is { For: not PaidFor.Victory, Victories: not "" } endless)
                root["events"][endless.Victories].Fault($"limits nothing: event {day.Id} pays for each {endless.For}, won or not");
        }
        foreach (var figure in root["events"].Items.Where(figure => !counted.Value.Contains(figure.Name) && !TownDays.All.Any(day => day.Pays is { } pay
            && (pay.Figure == figure.Name || pay.Victories == figure.Name))))
            figure.Fault("is no rule's figure: no day in src/Contract/TownDays.cs pays by it");
    }

    /// <summary>"60" and 6O count as nothing, and what costs nothing is taken.</summary>
    static void Figures(Node node)
    {
        foreach (var item in node.Items)
            if (item.Value.Text is [>= '0' and <= '9', ..] && !item.Value.IsNumber && !item.Value.IsArray && !item.Value.IsObject)
                item.Fault($"\"{item.Value.Text}\" is a text, and no number");
            else
                Figures(item);
    }

    static void VictoryHours(Node root)
    {
        if (root["startHour"].Value.Int >= root["endHour"].Value.Int)
            root["endHour"].Fault("comes before startHour");
    }

    static void Achievements(Node root)
    {
        var goals = Engine.Json.Parse(Documents.Read("economy.json"))["achievements"]["list"];
        foreach (var definition in root["Achievements"]["achievements"].Items)
            if (goals[definition["group_ID"].Value.Text].Count != definition["subgroupAchievements"].Value.Count)
                definition.Fault("has other levels than economy.json");
    }

    static void MatchQuests(Node root)
    {
        var known = GameQuestManager.All().Select(quest => quest.ID).ToHashSet();
        foreach (var quest in root["allQuests"].Items.SelectMany(match => match["quests"].Items).SelectMany(group => group["quests"].Items))
            if (!known.Contains(quest["key"].Value.Text))
                quest["key"].Fault($"\"{quest["key"].Value.Text}\" is no quest");
    }
}
