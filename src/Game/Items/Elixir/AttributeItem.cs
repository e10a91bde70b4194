using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What an item adds to one attribute.</summary>
public sealed record ItemAttributeEffect(string Key, float InitialValue, float IncrementPerLevel = 0)
{
    public float Calucalte(float heroLevel) => InitialValue + (heroLevel - 1) * IncrementPerLevel;
}

/// <summary>A card that a player has put on a hero: bought in the match, it strengthens the hero to its end.</summary>
public sealed record AttributeItem(string Key, int Level, string Rarity, List<ItemAttributeEffect> itemEffects)
{
    /// <summary>Reads the cards of a hero; the definitions say what a level of a rarity is worth.</summary>
    public static List<AttributeItem> Read(string equipped, string definitions)
    {
        var worth = Json.Parse(definitions);
        return [.. Json.Parse(equipped)[0]["items"].Select(item =>
        {
            var (level, rarity) = (item["level"].Int, item["rarity"].Text);
            var coefficient = worth[rarity].FirstOrDefault(row => row["level"].Int == level)?["value_coefficient"].Float ?? 100;
            return new AttributeItem(item["itemID"].Text, level, rarity,
                [.. item["attributes"].Select(bonus => new ItemAttributeEffect(bonus["type"].Text, bonus["valuePerLevel"].Float * coefficient / 100))]);
        })];
    }

    public void Action(ObjectActor hero)
    {
        foreach (var effect in itemEffects)
            switch (effect.Key)
            {
                case "physicalpower":
                    hero.weapons[0]!.AddItemAttributeEffect(effect);
                    break;
                case "spellpower":
                    hero.weapons[1].OrNull()?.AddItemAttributeEffect(effect);
                    hero.weapons[2].OrNull()?.AddItemAttributeEffect(effect);
                    break;
                default:
                    hero.ActorAttributes.Find(attribute => attribute.Tag == effect.Key)?.AddItemAttributeEffect(effect);
                    break;
            }
    }
}
