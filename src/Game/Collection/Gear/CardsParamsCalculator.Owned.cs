using Ruckus.Engine;

namespace Ruckus.Game;

// The player's cards, and what each hero wears of them.
static partial class CardsParamsCalculator
{
    /// <summary>Which slot carries which statistic.</summary>
    static readonly (HeroStatsUtils.Stat stat, ItemType slot)[] statTypeList =
    [
        (HeroStatsUtils.Stat.criticalstrike, ItemType.boots), (HeroStatsUtils.Stat.attackspeed, ItemType.boots),
        (HeroStatsUtils.Stat.armor, ItemType.legs), (HeroStatsUtils.Stat.magicresistance, ItemType.legs),
        (HeroStatsUtils.Stat.health, ItemType.chest), (HeroStatsUtils.Stat.magicpenetration, ItemType.chest),
        (HeroStatsUtils.Stat.healthregeneration, ItemType.ring), (HeroStatsUtils.Stat.lifesteal, ItemType.ring),
        (HeroStatsUtils.Stat.physicalpower, ItemType.weapons), (HeroStatsUtils.Stat.cdr, ItemType.weapons),
        (HeroStatsUtils.Stat.spellpower, ItemType.head), (HeroStatsUtils.Stat.armorpenetration, ItemType.head),
    ];

    /// <summary>The owned cards of each slot.</summary>
    static List<Icard>[] playerOwnedItems = [.. Slots.Select(_ => new List<Icard>())];
    static List<HeroEquippedItemsPair> equippedItemsPerHero = [];

    /// <summary>A card was won or bought.</summary>
    public static event Action<Icard>? OnCardsRefreshed;

    public static void addCard(Icard card)
    {
        if (card.GetCardType() != CardType.items)
            return;
        var cards = playerOwnedItems[(int)card.GetItem().GetItemType()];
        if (Find(cards, card.GetItem().GetCardID()) is { } known)
            known.SetCardNumber(known.GetCardNumber() + card.GetCardNumber());
        else
            cards.Add(card);
        OnCardsRefreshed?.Invoke(card);
    }

    public static void addCardQuantityForExistingCard(string id, int quantity)
    {
        if (GetCardObject(id) is { } card)
            card.SetCardNumber(card.GetCardNumber() + quantity);
    }

    public static Icard? GetCardObject(string id) => playerOwnedItems.Select(cards => Find(cards, id)).FirstOrDefault(card => card is not null);
    public static List<Icard> GetAllOwnedItems() => [.. playerOwnedItems.SelectMany(cards => cards)];
    public static List<Icard> GetAllOwnedItemsForSlot(ItemType slot) => [.. playerOwnedItems[(int)slot]];

    /// <summary>All cards that there are for the slot, in the document's order: those of the account, and the others at level 0.</summary>
    public static List<Icard> GetCatalogue(ItemType slot) =>
        [
            .. (itemsJson?["items"] ?? new Json()).Where(entry => entry["category"].Text == $"{slot}").Select(entry =>
                GetCardObject(entry["itemID"].Text) ?? New(entry))
        ];

    static ItemCard New(Json entry)
    {
        var (card, item) = (new ItemCard(), new HeroItem());
        item.Inicalize(entry.ToString());
        card.SetItem(item);
        return card;
    }

    public static bool HasItemOfType(ItemType slot) => playerOwnedItems[(int)slot].Count > 0;
    public static int GetCardUpgradedAmount() => playerOwnedItems.Sum(cards => cards.Count(card => card.GetItem().GetLevel() > 1));

    public static string GetEquippedItem(GameVars.TypeOfHero hero, ItemType slot) => WornBy(hero)?.items.GetItemIDForSlot(slot) ?? "";
    public static bool HasItemsEquipped(GameVars.TypeOfHero hero) => WornBy(hero)?.items.HasEquippedItems() ?? false;

    /// <summary>Gear points in use. A card that the document doesn't know counts one more than an epic one.</summary>
    public static int GetEquippedSum(GameVars.TypeOfHero hero) =>
        WornBy(hero)?.items.equippedCardList.Where(HeroEquippedItems.IsCard).Sum(id => (int)GetItemRarity(id) + 1) ?? 0;

    /// <summary>The hero's gear points suffice. What he wears in the same place makes room.</summary>
    public static bool CanEquipItem(GameVars.TypeOfHero hero, Iitem item)
    {
        var before = GetEquippedItem(hero, item.GetItemType());
        var used = GetEquippedSum(hero) - (HeroEquippedItems.IsCard(before) ? (int)GetItemRarity(before) + 1 : 0);
        return used + ItemPointsForRarity(item.GetRarity()) <= AccountUserLoginData.Instance.item_points.GetTotalItemPointValue(hero);
    }

    /// <summary>The worn card that gives this statistic, of several the one in the last slot.</summary>
    public static Icard? GetEquippedItemForStatsType(GameVars.TypeOfHero hero, HeroStatsUtils.Stat stat) =>
        Slots.Select(slot => Find(playerOwnedItems[(int)slot], GetEquippedItem(hero, slot)))
            .LastOrDefault(card => card is not null && GetItemAtribute(card.GetItem().GetCardID())
                .Any(given => EnumUtils.ParseEnum<HeroStatsUtils.Stat>(given["type"].Text) == stat));

    public static ItemType GetItemTypeByStats(HeroStatsUtils.Stat stat) => statTypeList.FirstOrDefault(entry => entry.stat == stat).slot;

    public static int GetHeroGearScore(GameVars.TypeOfHero hero, bool applyBaseValue)
    {
        var score = applyBaseValue ? 1000 : 0;
        score += (AccountUserLoginData.IfAny?.playerHeroList.GetHero(hero)?.maxGridCount ?? 0) * 10;
        foreach (var slot in Slots)
            if (Find(playerOwnedItems[(int)slot], GetEquippedItem(hero, slot)) is { } card)
                score += GearScoreData.GetGearPower(GetItemRarity(card.GetItem().GetCardID()), card.GetItem().GetLevel());
        return score;
    }

    static HeroEquippedItemsPair? WornBy(GameVars.TypeOfHero hero) => equippedItemsPerHero.Find(pair => pair.heroID == hero);

    static Icard? Find(List<Icard> cards, string id) => cards.Find(card => card.GetItem().GetCardID() == id);
}
