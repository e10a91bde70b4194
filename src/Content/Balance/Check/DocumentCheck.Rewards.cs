using Ruckus.Game;

namespace Ruckus.Content;

// What is earned and paid. A wrong word here would pay something else, or nothing, when a player has earned it.
static partial class DocumentCheck
{
    /// <summary>What a pack may hold beside currencies, and what comes with it.</summary>
    static readonly string[] inPacks =
    [
        "uniqueItems", .. GearRarity.All.Select(rarity => $"{rarity.Name}Cards"), "redraw", "premiumPriceInHard", "gliderChance", "gliderReplacementInHard",
    ];

    static void Rewards(Node root)
    {
        var (tournament, events, shop) = (root["tournament"], root["events"], root["shop"]);
        foreach (var reward in tournament["hero_track"].Items)
            switch (reward[0].Value.Text)
            {
                case "money": Amount(reward[1], reward[2]); break;
                case "xp": reward[1].Number(positive: true); break;
                case "deck": reward[1].One<CardsParamsCalculator.DeckType>(); break;
                default: reward[0].Fault("must be money, xp or deck"); break;
            }
        foreach (var step in events["victory_track"].Items)
            Amount(step[1], step[2]);
        foreach (var day in root["seven_days"].Items)
            if (day[0].Value.Text != "paraglayder")
                Amount(day[0], day[1]);
        foreach (var price in root["currencyItemPoints"].Items)
            Amount(price[0], price[1]);
        shop["special_offer"]["deck"].One<CardsParamsCalculator.DeckType>();
        foreach (var chest in new[] { root["chest"], root["adventure"]["quest_chest"], root["adventure"]["chapter_chest"] })
        {
            Pack(chest["free"]);
            Pack(chest["premium"]);
        }
    }

    static void VictoryPrizes(Node root)
    {
        var last = 0;
        foreach (var row in root.Items)
        {
            if (row["user_place_from"].Value.Int != last + 1)
                row["user_place_from"].Fault($"must be {last + 1}, after the one before");
            last = row["user_place_to"].Value.Int;
            if (last < row["user_place_from"].Value.Int)
                row["user_place_to"].Fault("lies before the first place");
            row.HasOnly(["user_place_from", "user_place_to", .. Currencies.All.Select(Currencies.InRequests)]);
        }
    }

    static void Amount(Node currency, Node amount)
    {
        if (Currencies.Find(currency.Value.Text) is null)
            currency.Fault($"\"{currency.Value.Text}\" is no currency");
        amount.Number(positive: true);
    }

    static void Pack(Node pack)
    {
        foreach (var part in pack.Items)
            if (!inPacks.Contains(part.Name) && !Currencies.All.Any(currency => currency.InPacks() == part.Name))
                part.Fault("is nothing that a pack can hold");
    }

    /// <summary>In every document: nobody is paid for buying, and no reward takes something away. Only places and time zones lie on both sides.</summary>
    static void BelowZero(Node node)
    {
        foreach (var item in node.Items.Where(item => item.Name is not ("offset" or "time_zone")))
        {
            if (item.Value is { IsNumber: true, Double: < 0 })
                item.Fault($"is below 0: {item.Value}");
            BelowZero(item);
        }
    }
}
