using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>A card as packs, draws and rewards show it: gear, or currency.</summary>
static class CardRecord
{
    /// <summary>All cards of a hero's story.</summary>
    public const int StoryCards = StoryLevel.Quests * StoryLevel.CardsOfQuest;

    /// <summary>On which quest of his story a hero is, and how many of its cards are there. After the last one all of them are.</summary>
    public static StoryLevel Story(Account account, string hero)
    {
        var cards = account.Heroes.GetValueOrDefault(hero)?.StoryCards ?? 0;
        var quest = Math.Min(StoryLevel.Quests, cards / StoryLevel.CardsOfQuest + 1);
        var collected = Math.Min(StoryLevel.CardsOfQuest, cards - (quest - 1) * StoryLevel.CardsOfQuest);
        return new() { level = quest, quantity = collected, cards = collected, requiredCards = StoryLevel.CardsOfQuest };
    }

    /// <param name="id">Of a piece of gear, or a currency's name on cards.</param>
    public static Json Of(Balance balance, Account account, string id, int quantity)
    {
        if (balance.Cards.GetValueOrDefault(id) is not { } kind)
            return new() { ["itemType"] = "currency", ["itemID"] = id, ["quantity"] = quantity };
        var owned = account.Cards.GetValueOrDefault(id);
        return new()
        {
            ["itemType"] = "items",
            ["itemID"] = id,
            ["quantity"] = quantity,
            ["current_card_count"] = owned?.Copies ?? 0,
            ["rarity"] = kind.Rarity,
            ["category"] = kind.Slot,
            ["level"] = owned?.Level ?? 1,
            ["new"] = owned == null ? 1 : 0,
        };
    }

    /// <summary>What the card scene reads of a pack that is credited already.</summary>
    public static Json Deck(string type, Json cards) => new()
    {
        ["level"] = 1, ["cards"] = 0, ["requiredCards"] = StoryLevel.CardsOfQuest, ["cards_won"] = cards.Count, ["deck_type"] = type, ["cards_list"] = cards,
    };
}
