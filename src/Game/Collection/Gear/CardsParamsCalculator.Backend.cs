using Ruckus.Engine;

namespace Ruckus.Game;

// Loads the player's cards and changes what heroes wear. The backend decides; without it the packed documents serve.
static partial class CardsParamsCalculator
{
    static string equippedItemString = "[]";

    /// <summary>An order to put on or take off is under way.</summary>
    public static bool GetWaitingForEquip { get; private set; }

    /// <summary>Calls back after each of its two loads.</summary>
    public static void LoadItems(Action? loaded)
    {
        SortItems();
        LoadOwnedItems(loaded);
        LoadEquippedItems(loaded);
    }

    public static void LoadOwnedItems(Action? loaded) => Load("cards", [], "itemsOwnedOffline", nameof(LoadOwnedItems), ParseOwnedItems, loaded);

    public static void LoadEquippedItems(Action? loaded = null) =>
        Load("cards/get-items-equipped", new() { ["matchType"] = GameVars.gameMode }, "itemsEquippedOffline",
            nameof(LoadEquippedItems), ParseEuippedItems, loaded);

    public static void ParseOwnedItems(string json)
    {
        playerOwnedItems = [.. Slots.Select(_ => new List<Icard>())];
        foreach (var entry in Json.Parse(json))
        {
            var item = new HeroItem();
            item.Inicalize(entry.ToString());
            var card = new ItemCard();
            card.SetItem(item);
            card.SetCardNumber(entry["quantity"].Int);
            playerOwnedItems[(int)item.GetItemType()].Add(card);
        }
    }

    public static void ParseEuippedItems(string json)
    {
        equippedItemString = json;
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

    /// <summary>Calls back with the item and whether the hero wears it now.</summary>
    public static void EquipItem(GameVars.TypeOfHero hero, Iitem item, Action<Iitem, bool> callback) =>
        Change("cards/equip", Order(hero, [item.GetCardID()], replacesAll: false), item, callback, () =>
        {
            if (WornBy(hero) is null)
                equippedItemsPerHero.Add(new(hero));
            WornBy(hero)!.items.SetItemEuipped(item.GetItemType(), item.GetCardID());
        });

    public static void UnEquipItem(GameVars.TypeOfHero hero, Iitem item, Action<Iitem, bool> callback)
    {
        Dictionary<string, object?> fields = new()
        {
            ["userID"] = GameVars.playerID, ["heroID"] = hero, ["itemID"] = item.GetCardID(), ["category"] = item.GetItemType()
        };
        Change("cards/unequip", fields, item, callback, () => WornBy(hero)?.items.SetItemEuipped(item.GetItemType(), ""));
    }

    /// <summary>The copy is there at once; if the purchase fails, the cards are loaded anew.</summary>
    public static void BuyCardForDust(string id, ItemRarity rarity, Action<bool> callback)
    {
        var currency = rarity is ItemRarity.rare or ItemRarity.epic ? $"{rarity}_dust" : "common_dust";
        addCardQuantityForExistingCard(id, 1);
        PHPCommunicator.SendRequest("shop/purchase/card", new() { ["itemID"] = id, ["dust_type"] = rarity, ["currencyType"] = currency },
            _ => callback(true),
            (_, _) =>
            {
                LoadOwnedItems(null);
                callback(false);
            });
    }

    /// <summary>Chooses the set that the document recommends for the hero's role, as far as gear points reach, and puts it on.</summary>
    public static void BestFitItems(GameVars.TypeOfHero hero, Action<List<Icard>?, bool> callback)
    {
        var role = itemsJson?["recommendedItems"]["Roles"]
            .FirstOrDefault(entry => EnumUtils.ParseEnum<HeroStatsUtils.HeroRole>(entry["type"]
            .Text) == HeroStatsUtils.GetHeroRole(hero)) ?? new();
        List<Icard> chosen = [];
        foreach (var place in role["priorityOrder"])
        {
            var slot = EnumUtils.ParseEnum<ItemType>(place["gearType"].Text);
            var used = chosen.Sum(card => ItemPointsForRarity(card.GetItem().GetRarity()));
            if (role["bestFitStats"].FirstOrDefault(entry => EnumUtils.ParseEnum<ItemType>(entry["gearType"].Text) == slot) is { } wanted
                && HeroStatsUtils.GetBestStatsCard(GetEquippableOwnedCardsForSlot(slot, used, hero),
                    EnumUtils.ParseEnum<HeroStatsUtils.StatsIconType>(wanted["statType"].Text)) is { } best)
                chosen.Add(best);
        }
        PHPCommunicator.SendRequest("cards/equip", Order(hero, chosen.Select(card => card.GetItem().GetCardID()), replacesAll: true),
            _ => LoadEquippedItems(() => callback(chosen, true)),
            (_, _) => callback(null, false));
    }

    /// <summary>Owned cards of the slot that the hero's gear points still allow.</summary>
    public static List<Icard> GetEquippableOwnedCardsForSlot(ItemType slot, int usedPoints, GameVars.TypeOfHero hero)
    {
        var left = AccountUserLoginData.Instance.item_points.GetTotalItemPointValue(hero) - usedPoints;
        return [.. playerOwnedItems[(int)slot].Where(card => ItemPointsForRarity(card.GetItem().GetRarity()) <= left)];
    }

    /// <summary>What the hero wears as a list of one record, in the words of the backend.</summary>
    public static string GetEquippedItemsString(GameVars.TypeOfHero hero) =>
        Json.Parse(equippedItemString).FirstOrDefault(entry => entry["hero_ID"].Text == hero.ToString()) is { } worn ? Json.Array(worn).ToString() : "[]";

    static Dictionary<string, object?> Order(GameVars.TypeOfHero hero, IEnumerable<string> ids, bool replacesAll) => new()
    {
        ["userID"] = GameVars.playerID, ["heroID"] = hero, ["itemIDs"] = Records.Write(ids), ["delete"] = replacesAll ? "1" : "0",
    };

    static void Load(string request, Dictionary<string, object?> fields, string packed, string name, Action<string> parse, Action? loaded)
    {
        if (AccountUserLoginData.IsOffline)
            Use(Resources.Text(packed) ?? "[]");
        else
            PHPCommunicator.SendRequestGET(request, fields, Use, (_, _) =>
            {
                Log.Error($"{name} FETCH ERROR");
                Use(Resources.Text(packed) ?? "[]");
            });

        void Use(string json)
        {
            parse(json);
            loaded?.Invoke();
        }
    }

    static void Change(string request, Dictionary<string, object?> fields, Iitem item, Action<Iitem, bool> callback, Action apply)
    {
        GetWaitingForEquip = true;
        PHPCommunicator.SendRequest(request, fields,
            _ =>
            {
                GetWaitingForEquip = false;
                apply();
                LoadEquippedItems();
                callback(item, true);
            },
            (answer, status) =>
            {
                GetWaitingForEquip = false;
                Log.Error($"{request} failed with {status}: {answer}");
                callback(item, false);
            });
    }
}
