using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How much elixir a hero earns by rising, and what its items cost.</summary>
public sealed class ElixirBuilderByXP(Json vars)
{
    /// <summary>What every hero can buy, beside its cards.</summary>
    public enum ExtraElixirItems { recall, paraglyder, healing, respawn, COUNT }

    const int extraXpTrigger = 1000, highestLevel = 12;

    int extraLevel = 1;

    /// <summary>For the levels that this much experience suffices for; past the last one, a bonus for each thousand.</summary>
    public int AddElixirByParam(int accountLevel, int level, int xp)
    {
        var row = vars["account_level"].LastOrDefault(row => row["level"].Int <= accountLevel) ?? vars["account_level"][0];
        var sum = 0;
        for (; level < highestLevel && ActorAttributeUtil.IsUpdateLevelAvailable(level, xp); level++)
        {
            sum += row["elixir"][level].Int;
            xp -= (int)ActorAttributeUtil.RequiredExperienceForNextLevel(level);
        }
        if (level < highestLevel)
            return sum;
        for (; extraLevel <= xp / extraXpTrigger; extraLevel++)
            sum += row["extra"].Int;
        return sum;
    }

    /// <summary>What has no price isn't for sale.</summary>
    /// <param name="rarity">Of a card, or the name of something else.</param>
    public int CardCost(string rarity) => vars["cost"].Has(rarity) ? vars["cost"][rarity].Int : int.MaxValue;
}
