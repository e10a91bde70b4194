using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where purchases are decided.</summary>
public sealed class ShopActorServer : Shop
{
    public ShopActorServer(HeroInfo hero) : base(hero)
    {
        var plants = ItemGenerator.Read(hero.isBot ? "OFFLINE/plants" : "OFFLINE/plantsEquipped");
        items.AddRange(hero.isBot ? ItemGenerator.GetRandomAvailableItemsServer(plants) : ItemGenerator.GetAvailableItemsServer(plants));
        if (!hero.isBot)
            hero.shopIsReady([.. items]);
    }

    public void goldObtained(int gold) => pot.SetCoinsInPot(pot.gold + (Hero.isBot ? (int)(gold * GameVars.GOLD_FACTOR_FOR_BOT) : gold));

    public void BuyItem(PlantFactory.PlantType type, Action<ShopItem, int> bought)
    {
        if (Find(type) is not { } item || pot.gold < item.Price || !item.IsReady)
            return;
        var price = item.Price;
        pot.UseGoldForPlant(price);
        item.UpdatePriceAndLevelAfterSuccessBuy();
        bought(item, price);
    }

    /// <summary>Nothing when there isn't enough.</summary>
    public void UseGold(int gold)
    {
        if (pot.gold >= gold)
            pot.UseGoldForPlant(gold);
    }
}
