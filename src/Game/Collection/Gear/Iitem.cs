namespace Ruckus.Game;

/// <summary>What a card is about: its kind, level, rarity and what it gives.</summary>
public interface Iitem
{
    /// <summary>The key of the item in the balance documents and in every request.</summary>
    string GetCardID();

    /// <summary>The key of its name.</summary>
    string GetName();

    /// <summary>The name of its picture.</summary>
    string GetTexture();
    int GetLevel();
    void SetLevel(int level);
    void UpgradeItem();
    CardsParamsCalculator.ItemRarity GetRarity();
    CardsParamsCalculator.ItemType GetItemType();

    /// <summary>JSON: a list of attributes.</summary>
    string GetParams();
    bool IsNewCard();
    void SetSeen();
    void SetCardAsNew();
    void Inicalize(string json);
}
