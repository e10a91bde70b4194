using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A piece of gear that heroes wear.</summary>
public sealed class HeroItem : Iitem
{
    string cardID = "", myParamas = "";
    int level;
    bool isNew;
    CardsParamsCalculator.ItemType itemType;
    CardsParamsCalculator.ItemRarity myRarity;

    public string GetCardID() => cardID;
    public string GetName() => cardID;
    public string GetTexture() => $"toy_{cardID}";
    public int GetLevel() => level;
    public void SetLevel(int level) => this.level = level;
    public void UpgradeItem() => level++;
    public CardsParamsCalculator.ItemRarity GetRarity() => myRarity;
    public CardsParamsCalculator.ItemType GetItemType() => itemType;
    public string GetParams() => myParamas;
    public bool IsNewCard() => isNew;
    public void SetSeen() => isNew = false;
    public void SetCardAsNew() => isNew = true;

    public void Inicalize(string json)
    {
        var entry = Json.Parse(json);
        cardID = entry["itemID"].Text;
        level = entry["level"].Int;
        isNew = entry["new"].Int > 0;
        if (entry.Has("category"))
            itemType = EnumUtils.ParseEnum<CardsParamsCalculator.ItemType>(entry["category"].Text);
        if (entry.Has("rarity"))
            myRarity = EnumUtils.ParseEnum<CardsParamsCalculator.ItemRarity>(entry["rarity"].Text);
        if (entry.Has("attributes"))
            myParamas = entry["attributes"].ToString();
    }
}
