using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Game;

/// <summary>A hero's figures as menus show them, before any gear.</summary>
public static class FakeData
{
    public static decimal GetHeroHealth(Hero hero) => Math.Round(Sum(hero, "health"));
    public static decimal GetHeroArmor(Hero hero) => Sum(hero, "armor");
    public static decimal GetHeroSpeed(Hero hero) => Sum(hero, "speed");
    public static decimal GetHeroDamage(Hero hero) => Math.Truncate(Sum(hero, "physicalpower"));
    public static decimal GetHeroRegen(Hero hero) => Math.Round(Sum(hero, "healthregeneration"));

    /// <summary>What he begins with, and the first level's gain; as a decimal number, for 3.3 and 0.1 are 3.4.</summary>
    static decimal Sum(Hero hero, string value) =>
        GameVars.actorVars?.GetValueOrDefault(hero.ToString())?[value] is { } numbers ? (decimal)(numbers[0].Float + numbers[1].Float) : 0;
}
