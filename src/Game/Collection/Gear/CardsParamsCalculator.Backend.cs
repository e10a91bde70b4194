using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

// Loads the player's cards and changes what heroes wear. The backend decides; without it the packed documents serve.
static partial class CardsParamsCalculator
{
    /// <summary>Orders to put on or take off that wait for their answer.</summary>
    static int orders;

    /// <summary>Calls back after each of its two loads.</summary>
    public static void LoadItems(Action? loaded)
    {
        SortItems();
        LoadOwnedItems(loaded);
        LoadEquippedItems(loaded);
    }

    public static void LoadOwnedItems(Action? loaded) => Load(new OwnedCards(), "itemsOwnedOffline", nameof(LoadOwnedItems), ParseOwnedItems,
        () => GetAllOwnedItems().Count > 0, loaded);

    /// <summary>An answer from before the last order says nothing any more.</summary>
    public static void LoadEquippedItems(Action? loaded = null) =>
        Load(new WornCards { matchType = $"{GameVars.gameMode}" }, "itemsEquippedOffline", nameof(LoadEquippedItems), worn =>
        {
            if (orders == 0)
                ParseEuippedItems(worn);
        }, () => equippedItemsPerHero.Count > 0, loaded);

    /// <summary>A card that is known stays the same one: a page may be showing it.</summary>
    public static void ParseOwnedItems(string json)
    {
        var known = GetAllOwnedItems();
        playerOwnedItems = [.. Slots.Select(_ => new List<Icard>())];
        foreach (var entry in Json.Parse(json))
        {
            var card = Find(known, entry["itemID"].Text) ?? New(entry);
            card.GetItem().Inicalize($"{entry}");
            card.SetCardNumber(entry["quantity"].Int);
            playerOwnedItems[(int)card.GetItem().GetItemType()].Add(card);
        }
    }

    public static void ParseEuippedItems(string json)
    {
        equippedItemsPerHero = [];
        foreach (var hero in Records.Read<List<HeroWithItems>>(json))
        {
            var pair = new HeroEquippedItemsPair(EnumUtils.ParseEnum<GameVars.TypeOfHero>(hero.hero_ID));
            foreach (var item in hero.items)
                if (GetItemType(item.itemID) is var slot and < ItemType.COUNT)
                    pair.items.SetItemEuipped(slot, item.itemID);
            equippedItemsPerHero.RemoveAll(known => known.heroID == pair.heroID);
            equippedItemsPerHero.Add(pair);
        }
    }

    /// <param name="by">What was pressed.</param>
    /// <param name="changed">Each time the hero looks different: now, and again if it is refused.</param>
    public static void EquipItem(GameVars.TypeOfHero hero, Iitem item, Element by, Action changed) =>
        Dress(Order(hero, [item.GetCardID()], replacesAll: false), hero, [(item.GetItemType(), item.GetCardID())], by, changed);

    public static void UnEquipItem(GameVars.TypeOfHero hero, Iitem item, Element by, Action changed) =>
        Dress(new TakeOffCard { userID = GameVars.playerID, heroID = $"{hero}", itemID = item.GetCardID(), category = $"{item.GetItemType()}" },
            hero, [(item.GetItemType(), "")], by, changed);

    /// <summary>Raises a card to its next level, for copies and gold.</summary>
    /// <param name="changed">Whether it has just risen. Once more when the answer has brought gear points.</param>
    public static void UpgradeItem(Icard card, Element by, Action<bool> changed)
    {
        var (item, level) = (card.GetItem(), card.GetItem().GetLevel());
        var (copies, price) = (GetNextLevelRequirements(item.GetRarity(), level), GetNextLevelCost(item.GetRarity(), level));
        Deal.Make(new UpgradeCard
        {
            userID = GameVars.playerID, itemID = item.GetCardID(), itemType = $"{CardType.items}",
            currencyType = APIServices.ConvertCurrencyType(CurrencyType.soft),
        }, price, CurrencyType.soft, by, answer =>
        {
            ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.UPGRADEITEM, [$"{item.GetRarity()}", $"{level + 1}"]);
            var points = AccountUserLoginData.Instance.itemPoints;
            AccountUserUI.ParseXpJson(answer, by);
            if (points != AccountUserLoginData.Instance.itemPoints)
                changed(false);
            if (item.GetLevel() == level)
                LoadOwnedItems(() => changed(false)); // read anew meanwhile, from before it had risen
        }, raised =>
        {
            card.SetCardNumber(card.GetCardNumber() + (raised ? -copies : copies));
            item.SetLevel(raised ? level + 1 : level);
            changed(raised);
        });
    }

    /// <summary>One more copy of an owned card.</summary>
    public static void BuyCardForDust(Icard card, Element by, Action changed)
    {
        var (id, rarity, copies) = (card.GetItem().GetCardID(), card.GetItem().GetRarity(), card.GetCardNumber());
        Deal.Make(new BuyCard { itemID = id, dust_type = $"{rarity}", currencyType = APIServices.ConvertRarityToCurrencyType(rarity) },
            GetCardCostDust(rarity, card.GetItem().GetLevel()), DustFor(rarity), by, _ =>
        {
            if (card.GetCardNumber() == copies)
                LoadOwnedItems(changed); // read anew meanwhile, from before it was bought
        }, bought =>
        {
            card.SetCardNumber(card.GetCardNumber() + (bought ? 1 : -1));
            changed();
        });
    }

    public static CurrencyType DustFor(ItemRarity rarity) => UICoinHandler.TypeOf(GearRarity.Find($"{rarity}")?.Dust ?? Currency.CommonDust);

    /// <summary>
    /// Of all sets that the hero's gear points allow, and that are no weaker than what he wears, the one that fills most places. Of several the one that
    /// suits his role best, in the order in which the document names the places, and then the strongest. So a second choice changes nothing.
    /// </summary>
    public static List<Icard> GetBestFit(GameVars.TypeOfHero hero)
    {
        var role = itemsJson?["recommendedItems"]["Roles"]
            .FirstOrDefault(entry => EnumUtils.ParseEnum<HeroStatsUtils.HeroRole>(entry["type"].Text) == HeroStatsUtils.GetHeroRole(hero)) ?? new();
        var worn = Slots.Sum(slot => GetCardObject(GetEquippedItem(hero, slot)) is { } card ? PowerOf(card) : 0);
        List<(List<Icard> Cards, int Points, int Power, long Suits)> sets = [([], 0, 0, 0)];
        foreach (var slot in role["priorityOrder"].Select(place => EnumUtils.ParseEnum<ItemType>(place["gearType"].Text)).Union(Slots))
        {
            var suitable = Suitable(slot);
            var more = sets.SelectMany(set => GetEquippableOwnedCardsForSlot(slot, set.Points, hero).Select(card => (Cards: (List<Icard>)[.. set.Cards, card],
                Points: set.Points + ItemPointsForRarity(card.GetItem().GetRarity()), Power: set.Power + PowerOf(card), Suits: set.Suits * 100 + suitable.IndexOf(card) + 1)));
            // Of sets that take as much and are as strong, only the best goes on to the next place.
            sets = [.. sets.Select(set => set with { Suits = set.Suits * 100 }).Concat(more)
                .GroupBy(set => (set.Cards.Count, set.Points, set.Power)).Select(alike => alike.MaxBy(set => set.Suits))];
        }
        return sets.MaxBy(set => (set.Power >= worn, set.Cards.Count, set.Suits, set.Power)).Cards;

        // The cards that give what the role wants there, the best one last.
        List<Icard> Suitable(ItemType slot)
        {
            List<Icard> found = [], left = GetAllOwnedItemsForSlot(slot);
            if (role["bestFitStats"].FirstOrDefault(entry => EnumUtils.ParseEnum<ItemType>(entry["gearType"].Text) == slot) is { } wanted)
                while (HeroStatsUtils.GetBestStatsCard(left, EnumUtils.ParseEnum<HeroStatsUtils.StatsIconType>(wanted["statType"].Text)) is { } best)
                {
                    found.Insert(0, best);
                    left.RemoveAll(card => card.GetItem().GetCardID() == best.GetItem().GetCardID());
                }
            return found;
        }

        static int PowerOf(Icard card) => GearScoreData.GetGearPower(card.GetItem().GetRarity(), card.GetItem().GetLevel());
    }

    /// <summary>Puts on the best set. Whatever isn't in it is taken off.</summary>
    public static void BestFitItems(GameVars.TypeOfHero hero, Element by, Action changed, Action? done = null)
    {
        var chosen = GetBestFit(hero);
        Dress(Order(hero, chosen.Select(card => card.GetItem().GetCardID()), replacesAll: true), hero,
            [.. Slots.Select(slot => (slot, chosen.Find(card => card.GetItem().GetItemType() == slot)?.GetItem().GetCardID() ?? ""))], by, changed, done);
    }

    /// <summary>Owned cards of the slot that the hero's gear points still allow.</summary>
    public static List<Icard> GetEquippableOwnedCardsForSlot(ItemType slot, int usedPoints, GameVars.TypeOfHero hero)
    {
        var left = AccountUserLoginData.Instance.item_points.GetTotalItemPointValue(hero) - usedPoints;
        return [.. playerOwnedItems[(int)slot].Where(card => ItemPointsForRarity(card.GetItem().GetRarity()) <= left)];
    }

    /// <summary>What the hero wears as a list of one record, in the words of the backend.</summary>
    public static string GetEquippedItemsString(GameVars.TypeOfHero hero)
    {
        var worn = Slots.Select(slot => GetCardObject(GetEquippedItem(hero, slot))?.GetItem()).OfType<Iitem>().Select(item => new Json
        {
            ["itemID"] = item.GetCardID(), ["level"] = item.GetLevel(), ["rarity"] = $"{item.GetRarity()}", ["attributes"] = Json.Parse(item.GetParams()),
        }).ToArray();
        return worn is [] ? "[]" : Json.Array(new Json { ["hero_ID"] = $"{hero}", ["items"] = Json.Array(worn) }).ToString();
    }

    static WearCards Order(GameVars.TypeOfHero hero, IEnumerable<string> ids, bool replacesAll) =>
        new() { userID = GameVars.playerID, heroID = $"{hero}", itemIDs = [.. ids], delete = replacesAll ? 1 : 0 };

    /// <param name="isKnown">It was read before, and stays if nobody answers now.</param>
    static void Load(IRead<Json> ask, string packed, string name, Action<string> parse, Func<bool> isKnown, Action? loaded)
    {
        if (AccountUserLoginData.IsOffline)
            Use(Resources.Text(packed) ?? "[]");
        else
            Deal.Read(ask, answer => Use($"{answer}"), (_, _) =>
            {
                Log.Error($"{name} FETCH ERROR");
                if (isKnown())
                    loaded?.Invoke();
                else
                    Use(Resources.Text(packed) ?? "[]");
            });

        void Use(string json)
        {
            parse(json);
            loaded?.Invoke();
        }
    }

    /// <summary>The hero wears it at once. When all orders are answered, the backend says once more what he has on.</summary>
    static void Dress(IAsk<Nothing> ask, GameVars.TypeOfHero hero, (ItemType Slot, string Id)[] cards, Element by, Action changed, Action? done = null)
    {
        var before = Array.ConvertAll(cards, card => card with { Id = GetEquippedItem(hero, card.Slot) });
        Deal.Make(ask, 0, CurrencyType.soft, by, _ =>
        {
            done?.Invoke();
            Answered();
        }, worn =>
        {
            if (worn)
                orders++;
            foreach (var (slot, id) in worn ? cards : before)
                Wear(hero, slot, id);
            changed();
            if (!worn)
                Answered();
        });

        void Answered()
        {
            if (--orders == 0)
                LoadEquippedItems(changed);
        }
    }

    static void Wear(GameVars.TypeOfHero hero, ItemType slot, string id)
    {
        if (WornBy(hero) is null)
            equippedItemsPerHero.Add(new(hero));
        WornBy(hero)!.items.SetItemEuipped(slot, id);
    }
}
