namespace Ruckus;

/// <summary>What the rarity of a piece of gear decides.</summary>
/// <param name="Points">What wearing it takes of a hero's budget.</param>
/// <param name="Dust">What one more copy is paid with.</param>
public sealed record GearRarity(string Name, int Points, Currency Dust)
{
    public static IReadOnlyList<GearRarity> All { get; } =
        [new("common", 1, Currency.CommonDust), new("rare", 2, Currency.RareDust), new("epic", 3, Currency.EpicDust)];

    public static GearRarity? Find(string name) => All.FirstOrDefault(rarity => rarity.Name == name);
}
