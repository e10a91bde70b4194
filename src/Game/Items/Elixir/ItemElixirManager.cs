using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A hero's elixir. Cards are bought with it in their order as soon as it suffices, each once; the server decides.
/// </summary>
public sealed class ItemElixirManager(ElixirBuilderByXP builder, List<AttributeItem> items)
{
    readonly List<AttributeItem> heroItemList = [.. items];

    public event Action<int>? onElixirChanged;
    public event Action<AttributeItem>? onItemBought;

    public int currentElixir { get; private set; }
    public IReadOnlyList<AttributeItem> GetItems => items;
    public int CostOf(AttributeItem item) => builder.CardCost(item.Rarity);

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
        while (heroItemList.Find(item => CostOf(item) <= currentElixir) is { } item)
            Buy(item);
    }

    void Buy(AttributeItem item)
    {
        heroItemList.Remove(item);
        currentElixir -= CostOf(item);
        onItemBought?.Invoke(item);
        onElixirChanged?.Invoke(currentElixir);
    }
}
