using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A card of something that heroes can do, not wear: its copies raise it.</summary>
public abstract class PowerItem : Iitem
{
    string cardID = "";
    int level;
    bool isNew;

    public string GetCardID() => cardID;
    public abstract string GetName();
    public abstract string GetTexture();

    /// <summary>The key of what it does.</summary>
    public abstract string About { get; }
    public int GetLevel() => level;
    public void SetLevel(int level) => this.level = level;
    public void UpgradeItem() => level++;
    public CardsParamsCalculator.ItemRarity GetRarity() => CardsParamsCalculator.ItemRarity.common;
    public CardsParamsCalculator.ItemType GetItemType() => CardsParamsCalculator.ItemType.undefined;
    public string GetParams() => "[]";
    public bool IsNewCard() => isNew;
    public void SetSeen() => isNew = false;
    public void SetCardAsNew() => isNew = true;

    public void Inicalize(string json)
    {
        var entry = Json.Parse(json);
        cardID = entry["itemID"].Text;
        level = entry["level"].Int;
        isNew = entry["new"].Int > 0;
    }
}

/// <summary>A power that every hero can have.</summary>
public sealed class LobbyPowersItem : PowerItem
{
    public override string GetName() => $"{GetCardID()}Name";
    public override string GetTexture() => $"power_{GetCardID()}";
    public override string About => $"{GetCardID()}Description";
}

/// <summary>What one hero can do. Its id is his name, "sp" and the number of the ability; 0 is his plain strike.</summary>
public sealed class SuperPowersItem : PowerItem
{
    string Ability => GetCardID().Replace("sp", "_");

    public override string GetName() => Ability.EndsWith("_0") ? "plain_strike" : Ability;
    public override string GetTexture() => $"weapon_{Ability}";
    public override string About => Ability.EndsWith("_0") ? "plain_strike_about" : $"about_{Ability}";
}

/// <summary>A kind of plant.</summary>
public sealed class PlantItem : PowerItem
{
    public override string GetName() => GetCardID();
    public override string GetTexture() => $"plant_{GetCardID()}";
    public override string About => $"{GetCardID()}Description";
}
