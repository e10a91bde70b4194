using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where purchases are decided.</summary>
public sealed class ShopActorServer : Shop
{
    public ShopActorServer(HeroInfo hero) : base(hero) => getPlantsForUser();

    /// <summary>
    /// Bots draw theirs. A room with accounts behind it asks them for a player's,
    /// and in local play he brings his own; who has none gets the built-in ones.
    /// </summary>
    void getPlantsForUser()
    {
        if (Hero.isBot)
        {
            Log.Info("Loading local plants");
            Offer(ItemGenerator.GetRandomAvailableItemsServer(ItemGenerator.Read(Resources.Text("OFFLINE/plants") ?? "{}")));
            return;
        }
        if (!NetworkUtils.IsServer || MatchRoom.Here is not { Pass: not null })
        {
            generateItems(!GameVars.TUTORIAL && ItemGenerator.Equipped is { Count: > 0 } own ? own : BuiltIn);
            return;
        }
        PHPCommunicator.Read(new ReadPlants { userID = Hero.playerID, matchType = $"{GameVars.gameMode}" }, plants =>
        {
            Log.Info($"plants equipped:{plants}");
            generateItems(ItemGenerator.Read($"{plants}"));
        }, (error, _) =>
        {
            Log.Info($"ON ERROR PLANTS RESPONSE {error}\nLoading local plantsEquipped");
            generateItems(BuiltIn);
        });
    }

    static List<PlantRecord> BuiltIn => ItemGenerator.Read(Resources.Text("OFFLINE/plantsEquipped") ?? "{}");

    void generateItems(List<PlantRecord> plants)
    {
        Offer(ItemGenerator.GetAvailableItemsServer(plants));
        Hero.shopIsReady([.. items]);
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
