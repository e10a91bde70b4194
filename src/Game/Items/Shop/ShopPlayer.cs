using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the player sees of the shop. In local play it looks straight into the deciding one.</summary>
public sealed class ShopPlayer : Shop
{
    public event Action<PlantFactory.PlantType>? BuyItemRequestEvent;
    public Action? SuccessfullyGotItem;

    public ShopPlayer(HeroInfo hero, ShopActorServer? server) : base(hero)
    {
        Server = server;
        if (server is not null)
            items.AddRange(server.items);
    }

    public ShopActorServer? Server { get; }
    public override Pot pot => Server?.pot ?? base.pot;

    public void sendItemBuyRequest(PlantFactory.PlantType type) => BuyItemRequestEvent?.Invoke(type);
    public bool CheckPlantPriceOnClient(PlantFactory.PlantType type) => Find(type) is { } item && pot.gold >= item.Price;
    public bool CheckPlantCooldownOnClient(PlantFactory.PlantType type) => Find(type) is { IsReady: true };

    public void enableShop(ShopItem[] offer)
    {
        if (Server is null)
            Offer(offer);
    }

    /// <summary>The server says how much there is.</summary>
    public void goldEarned(int gold)
    {
        if (Server is not null)
            return;
        Log.Info($"Set coins in shop: {gold}");
        pot.SetCoinsInPot(gold);
    }

    /// <summary>So much more has come in.</summary>
    public void goldEarned_Debug(int amount, HeroInfo hero) => goldEarned(pot.gold + amount);

    public void successfullyGotItem(PlantFactory.PlantType type, int price)
    {
        if (Server is null)
        {
            pot.UseGoldForPlant(price);
            Find(type)?.UpdatePriceAndLevelAfterSuccessBuy();
        }
        SuccessfullyGotItem?.Invoke();
    }

    public void UseGold(int gold)
    {
        if (Server is null)
            pot.UseGoldForPlant(gold);
    }
}
