using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Chests: that of the daily quests, which opens with keys, and what all of them have in common.</summary>
sealed class ChestRequests(Balance balance, Dealer dealer) : IRequests
{
    public void Add(Requests requests) => requests.Post<OpenQuestChest, OpenedChest>(Open);

    OpenedChest Open(Account account, OpenQuestChest ask)
    {
        var rule = balance.Economy["chest"];
        Refusal.Unless(account.Keys >= rule["piggyBankRequireKeys"].Int, Reason.NotNow, "Keys are missing.");
        var text = Open(account, ask.type, rule);
        account.Keys = 0;
        return text;
    }

    /// <summary>Opens a chest of a pair: the free one, or the larger one for hard currency.</summary>
    public OpenedChest Open(Account account, ChestKind type, Json pair)
    {
        account.Pay(Currency.Hard, pair[$"{type}"]["premiumPriceInHard"].Int);
        Dealer.Open(account);
        return Text(account, pair[$"{type}"]);
    }

    /// <summary>A document within a text. Cards also tell what their next level takes.</summary>
    OpenedChest Text(Account account, Json chest)
    {
        var cards = dealer.Hand(account, dealer.Deal(account, chest));
        foreach (var card in cards)
            if (balance.Cards.GetValueOrDefault(card["itemID"].Text) is { } kind)
            {
                var (level, levels) = (card["level"].Int, balance.GearLevels[kind.Rarity]);
                var next = levels[Math.Min(level, levels.Count - 1)];
                foreach (var name in new[] { "card_required", "level_up_price", "dust" })
                    card[name] = next[name];
                card["newAttribute"] = kind.Attributes.Any(attribute => attribute["unlockOnLevel"].Int == level + 1);
            }
        if (Random.Shared.Next(100) < chest["gliderChance"].Int)
            cards.Add(Glider(account, chest["gliderReplacementInHard"].Int));
        var deck = Json.Array(new Json { ["items"] = cards, ["userID"] = $"{account.Id}" });
        return new() { data = deck.ToString() };
    }

    /// <summary>Owners of all of them get hard currency.</summary>
    static Json Glider(Account account, int replacement)
    {
        if (Offers.FreeGliders(account).ToArray() is not { Length: > 0 } gliders)
        {
            account.Gain(Currency.Hard, replacement);
            return new() { ["itemType"] = "currency", ["itemID"] = Currency.Hard.OnCards(), ["quantity"] = replacement };
        }
        var glider = Random.Shared.GetItems(gliders, 1)[0];
        account.Gliders.Add(glider);
        return new() { ["itemType"] = "items", ["itemID"] = "glider", ["quantity"] = glider };
    }
}
