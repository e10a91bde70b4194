using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>What a card of a box turns out to be: copies of a piece of gear, money, a glider or a hero.</summary>
/// <param name="Copies">Held before.</param>
/// <param name="Needed">For the next level; 0 where there are no levels.</param>
public sealed record Prize(CardType Kind, string Id, int Count, string Picture, string Key, ItemRarity Rarity, int Level = 0, int Copies = 0, int Needed = 0)
{
    public bool IsNew { get; init; }
    public CurrencyType? Currency { get; init; }

    /// <summary>Nothing for a kind that boxes don't hold.</summary>
    /// <param name="record">As packs, draws and chests tell their cards.</param>
    public static Prize? Read(Json record)
    {
        var (id, count) = (record["itemID"].Text, Math.Max(1, record["quantity"].Int));
        if (id == "glider") // its number stands in place of how many
            return new(CardType.currency, $"{record["quantity"].Int}", 1, UICoinHandler.PictureOf(UICoinHandler.GetGliderTypeByID(record["quantity"].Int)),
                "glider", ItemRarity.epic) { IsNew = true };
        if (!Enum.TryParse<CardType>(record["itemType"].Text, ignoreCase: true, out var kind))
            return null;
        switch (kind)
        {
            case CardType.currency:
                var currency = UICoinHandler.GetCurrencyTypeByID(id);
                return new(kind, id, count, UICoinHandler.PictureOf(currency), UICoinHandler.GetCurrencyTypeLocalization(currency), ItemRarity.common)
                {
                    Currency = currency
                };
            case CardType.hero:
                return new(kind, id, 1, $"toy_{id}_skin_0", $"hero_{id}", ItemRarity.epic) { IsNew = true };
            case CardType.items:
                // The gear document knows best: some chests leave slot and rarity out.
                var (rarity, level) = (GetItemRarity(id), Math.Max(1, record["level"].Int));
                if (rarity == ItemRarity.undefined && Enum.TryParse(record["rarity"].Text, ignoreCase: true, out ItemRarity told))
                    rarity = told;
                return new(kind, id, count, $"toy_{id}", id, rarity, level, record["current_card_count"].Int,
                    level < GetMaxLevel(rarity) ? GetNextLevelRequirements(rarity, level) : 0)
                    {
                        IsNew = record["new"].Int > 0 || record["newAttribute"].Int > 0
                    };
            default:
                return null;
        }
    }

    /// <param name="contents">[{"items": [card record]}], or the same without the list around it.</param>
    public static Prize[] ReadAll(string contents)
    {
        var document = Json.Parse(contents);
        return [.. (document.IsArray ? document[0] : document)["items"].Select(Read).OfType<Prize>()];
    }

    /// <summary>The prize is the player's now.</summary>
    /// <param name="isBooked">His purse has it already.</param>
    internal void Take(bool isBooked)
    {
        if (AccountUserLoginData.IfAny is not { } account)
            return;
        if (Currency is { } currency)
        {
            if (!isBooked)
                account.AddCurrencyType(Count, currency);
        }
        else if (Kind == CardType.hero)
            account.SetOwned(EnumUtils.ParseEnum<GameVars.TypeOfHero>(Id), 0, owned: true);
        else if (Kind == CardType.items)
        {
            addCard(Card());
            if (isBooked)
                GetCardObject(Id)?.SetCardNumber(Copies + Count); // a list that was read meanwhile may hold it already
        }
        else if (int.TryParse(Id, out var glider) && !account.GliderExists(glider))
            account.AddGlider(glider);
    }

    internal Element Face()
    {
        if (Currency is { } currency)
            return new AmountCard(Picture, Count, currency == CurrencyType.hard ? 0x3FA98C : currency == CurrencyType.soft ? 0xD9A03C : 0x7C68B8);
        var face = new CardFace(new(Picture, Key, Rarity, Math.Max(1, Level), Copies + Count, Needed) { IsNew = IsNew });
        if (Kind == CardType.items && Count > 0)
            face.Put(new Label($"×{Count}")
            {
                Dock = Dock.TopRight, Position = new(-8, -82), Overflow = Overflow.Run, PassesPointer = true, Style = Theme.Number with { Size = 20 }
            });
        return face;
    }

    ItemCard Card()
    {
        var item = new HeroItem();
        item.Inicalize(new Json
        {
            ["itemID"] = Id, ["category"] = GetItemType(Id).ToString(), ["rarity"] = Rarity.ToString(), ["level"] = Level, ["new"] = IsNew ? 1 : 0,
            ["attributes"] = GetItemAtribute(Id),
        }.ToString());
        var card = new ItemCard();
        card.SetItem(item);
        card.SetCardNumber(Count);
        return card;
    }
}
