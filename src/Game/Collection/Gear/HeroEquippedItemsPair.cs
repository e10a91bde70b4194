using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A hero and the cards that he wears.</summary>
public sealed class HeroEquippedItemsPair(GameVars.TypeOfHero hero)
{
    /// <summary>From an object with "heroID" and one member for each slot.</summary>
    public HeroEquippedItemsPair(string json) : this(EnumUtils.ParseEnum<GameVars.TypeOfHero>(Json.Parse(json)["heroID"].Text)) => items = new(json);

    public GameVars.TypeOfHero heroID { get; set; } = hero;
    public HeroEquippedItems items { get; set; } = new();

    public override string ToString() => $"hero {heroID} items: {items}";
}
