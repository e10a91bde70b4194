using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What an item adds to one attribute.</summary>
public sealed record ItemAttributeEffect(string Key, float InitialValue, float IncrementPerLevel = 0)
{
    public float Calucalte(float heroLevel) => InitialValue + (heroLevel - 1) * IncrementPerLevel;
}

/// <summary>A card that a player has put on a hero: bought in the match, it strengthens the hero to its end.</summary>
public sealed record AttributeItemServer(string Key, int Level, string Rarity, List<ItemAttributeEffect> ItemAttributesCalculated) : IHeroItem
{
    public bool IsCard => true;
    public bool CanBeActivated() => true;

    /// <summary>Reads the cards of a hero from the reply that lists them; the definitions say what a level of a rarity is worth.</summary>
    public static List<AttributeItemServer> Read(string equipped, ItemsDefinitionDAO definitions) => [.. ItemJsonParse.ParseItemsFromJsonList(equipped).Select(card =>
    {
        var worth = definitions.FindItem(card.Rarity, card.Level)?.value_coefficient ?? 100;
        return new AttributeItemServer(card.Key, card.Level, card.Rarity,
            [.. Json.Parse(card.Attributes).Where(bonus => card.Level >= bonus["unlockOnLevel"].Int).Select(bonus =>
                new ItemAttributeEffect(bonus["type"].Text, bonus["valuePerLevel"].Float * worth / 100))]);
    })];

    public void Action(HeroInfo hero) => ItemAttributesCalculated.ForEach(effect => Activate(hero, effect));

    public void ActivateAttributeEffect(ObjectActor hero, string attribute)
    {
        if (ItemAttributesCalculated.Find(effect => effect.Key == attribute) is { } effect)
            Activate(hero, effect);
    }

    static void Activate(ObjectActor hero, ItemAttributeEffect effect)
    {
        switch (effect.Key)
        {
            case "physicalpower":
                hero.weapons[0].OrNull()?.AddItemAttributeEffect(effect);
                break;
            case "spellpower":
                hero.weapons[1].OrNull()?.AddItemAttributeEffect(effect);
                hero.weapons[2].OrNull()?.AddItemAttributeEffect(effect);
                break;
            default:
                hero.ActorAttributes.Find(own => own.Tag == effect.Key)?.AddItemAttributeEffect(effect);
                break;
        }
    }
}
