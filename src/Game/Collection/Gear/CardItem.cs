using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Game;

/// <summary>What all items on cards have: their id and level, and whether the player has seen them.</summary>
public abstract class CardItem : Iitem
{
    string cardID = "";
    int level;
    bool isNew;

    public string GetCardID() => cardID;
    public abstract string GetName();
    public abstract string GetTexture();
    public int GetLevel() => level;
    public void SetLevel(int level) => this.level = level;
    public void UpgradeItem() => level++;
    public virtual ItemRarity GetRarity() => ItemRarity.common;
    public virtual ItemType GetItemType() => ItemType.undefined;
    public virtual string GetParams() => "[]";
    public bool IsNewCard() => isNew;
    public void SetSeen() => isNew = false;
    public void SetCardAsNew() => isNew = true;

    public void Inicalize(string json)
    {
        var entry = Json.Parse(json);
        (cardID, level, isNew) = (entry["itemID"].Text, entry["level"].Int, entry["new"].Int > 0);
        Read(entry);
    }

    private protected virtual void Read(Json entry) { }
}
