namespace Ruckus.Game;

/// <summary>Something that a hero can buy with elixir during a match.</summary>
public interface IHeroItem
{
    string Key { get; }

    /// <summary>What the price depends on: the rarity of a card, the name of anything else.</summary>
    string Rarity { get; }
    int Level { get; }
    List<ItemAttributeEffect> ItemAttributesCalculated { get; }

    /// <summary>Cards are bought once, by themselves; everything else whenever the player wants.</summary>
    bool IsCard { get; }
    bool CanBeActivated();

    /// <summary>Comes into force.</summary>
    void Action(HeroInfo hero);
}

/// <summary>Cards come first, the rarest and strongest last; then what any hero can buy.</summary>
public sealed class CompareItems : IComparer<IHeroItem>
{
    public int Compare(IHeroItem? x, IHeroItem? y) => Rank(x!).CompareTo(Rank(y!));

    static (bool, int, int) Rank(IHeroItem item) =>
        (!item.IsCard, item.IsCard ? (int)EnumUtils.ParseEnum<CardsParamsCalculator.ItemRarity>(item.Rarity) : Kind(item.Key), item.Level);

    static int Kind(string key) => (int)EnumUtils.ParseEnum<ElixirBuilderByXP.ExtraElixirItems>(key);
}
