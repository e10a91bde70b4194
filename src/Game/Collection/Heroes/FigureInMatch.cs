using Stat = Ruckus.Game.HeroStatsUtils.Stat;

namespace Ruckus.Game;

/// <summary>One number of a hero as he will have it in a match: his own, what the player's mastery adds, and his gear once it has been bought there.</summary>
public readonly record struct FigureInMatch(float Own, float Mastery, float Gear)
{
    public float All => AtBegin + Gear;

    /// <summary>Gear comes later, with elixir.</summary>
    public float AtBegin => Own + Mastery;

    /// <param name="level">The hero's in the match, from 1.</param>
    public static FigureInMatch Of(GameVars.TypeOfHero hero, Stat stat, int level)
    {
        var pair = HeroStatsUtils.Entry(hero)[stat.ToString()];
        var own = pair[0].Float + pair[1].Float * level;
        return new(own, HeroStatsUtils.IsPrimaryStats(stat) ? own * MasteryOf(hero) / 100 : 0, GearOf(hero, stat, level));
    }

    /// <summary>Per cent that the player's mastery adds to what the hero can bear and do.</summary>
    public static float MasteryOf(GameVars.TypeOfHero hero) => AccountUserLoginData.IfAny?.Record.master_quests.GetHeroData(hero)?.data.currentPower ?? 0;

    static float GearOf(GameVars.TypeOfHero hero, Stat stat, int level)
    {
        var sum = HeroStatsUtils.GivenByGear(hero, stat);
        return stat == Stat.speed ? sum : sum + sum * level * GameVars.ITEMLEVELBONUSFACTOR;
    }
}
