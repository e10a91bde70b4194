namespace Ruckus.Game;

/// <summary>
/// A hero's elixir, and what it can buy. Cards are bought in their order as soon as it suffices, each once; the rest when the player asks.
/// The room decides; the player's machine shows what it is told.
/// </summary>
public sealed class ItemElixirManager(ElixirBuilderByXP builder, List<IHeroItem> items)
{
    readonly List<IHeroItem> heroItemList = [.. items];

    public event Action<int>? onElixirChanged;
    public event Action<IHeroItem>? onItemBought;

    public int currentElixir { get; private set; }
    public IReadOnlyList<IHeroItem> GetItems => items;
    public int CostOf(IHeroItem item) => builder.CardCost(item.Rarity);

    /// <summary>The balance may give something no price.</summary>
    public bool IsForSale(IHeroItem item) => CostOf(item) < int.MaxValue;

    /// <summary>Whether the item can still be had; a card can't twice.</summary>
    public bool IsOnOffer(IHeroItem item) => heroItemList.Contains(item);

    /// <summary>What the elixir is being saved for.</summary>
    public IHeroItem? NextCard => heroItemList.Where(item => item.IsCard && IsForSale(item)).MinBy(CostOf);

    public void AddElixir(int accountLevel, int level, int xp)
    {
        var earned = builder.AddElixirByParam(accountLevel, level, xp);
        if (earned != 0)
            AddElixir(earned);
    }

    public void AddElixir(int amount)
    {
        currentElixir += amount;
        onElixirChanged?.Invoke(currentElixir);
        while (heroItemList.Find(item => item.IsCard && CostOf(item) <= currentElixir) is { } item)
            Buy(item);
    }

    /// <summary>The player wants it. Nothing happens when it isn't to be had, or not now.</summary>
    public void BuyItemByID(string key)
    {
        if (heroItemList.Find(item => item.Key == key) is { } item && CostOf(item) <= currentElixir && item.CanBeActivated())
            Buy(item);
    }

    void Buy(IHeroItem item)
    {
        currentElixir -= CostOf(item);
        IsBought(item.Key);
        onElixirChanged?.Invoke(currentElixir);
    }

    // ---- on the player's machine

    public void IsBought(string key)
    {
        if (heroItemList.Find(item => item.Key == key) is not { } bought)
            return;
        if (bought.IsCard)
            heroItemList.Remove(bought);
        onItemBought?.Invoke(bought);
    }

    public void SetElixirAmmount(int amount)
    {
        currentElixir = amount;
        onElixirChanged?.Invoke(amount);
    }
}
