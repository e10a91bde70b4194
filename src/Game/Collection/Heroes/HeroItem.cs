using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Game;

/// <summary>A piece of gear that heroes wear.</summary>
public sealed class HeroItem : CardItem
{
    string myParamas = "";
    ItemType itemType;
    ItemRarity myRarity;

    public override string GetName() => GetCardID();
    public override string GetTexture() => $"toy_{GetCardID()}";
    public override ItemRarity GetRarity() => myRarity;
    public override ItemType GetItemType() => itemType;
    public override string GetParams() => myParamas;

    private protected override void Read(Json entry)
    {
        if (entry.Has("category"))
            itemType = EnumUtils.ParseEnum<ItemType>(entry["category"].Text);
        if (entry.Has("rarity"))
            myRarity = EnumUtils.ParseEnum<ItemRarity>(entry["rarity"].Text);
        if (entry.Has("attributes"))
            myParamas = entry["attributes"].ToString();
    }
}
