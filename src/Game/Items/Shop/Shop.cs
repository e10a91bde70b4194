using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A hero's shop in the match: a pot of gold and three plants on offer.</summary>
public abstract class Shop(HeroInfo ownerHero)
{
    public HeroInfo Hero => ownerHero;
    public List<ShopItem> items { get; } = [];
    public virtual Pot pot { get; } = new();
    public int goldInPot => pot.gold;

    public int GetPlantPrice(PlantFactory.PlantType type) => Find(type)?.Price ?? 0;
    public int GetPlantLevel(PlantFactory.PlantType type) => Find(type)?.Level ?? 1;

    protected void Offer(IEnumerable<ShopItem> offers)
    {
        items.Clear();
        foreach (var item in offers)
        {
            Log.Info($"Add plant: {item.Description}, level: {item.Level}, price: {item.Price}");
            items.Add(item);
        }
    }

    protected ShopItem? Find(PlantFactory.PlantType type) => items.Find(item => item.PlantType == type);
}

/// <summary>The hero's gold.</summary>
public sealed class Pot
{
    const int fullCoinCollection = 100;

    public int gold { get; private set; }
    public bool isPotFull => gold == fullCoinCollection;
    public void freePot() => gold = 0;
    public void UseGoldForPlant(int price) => gold -= price;
    public void SetCoinsInPot(int coins) => gold = coins;
    public override string ToString() => $"{gold} / {fullCoinCollection}";
}
