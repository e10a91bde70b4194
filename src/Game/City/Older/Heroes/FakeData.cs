using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Game;

/// <summary>A hero's figures as menus show them, before any gear.</summary>
public static class FakeData
{
    public static float GetHeroHealth(Hero hero) => MathF.Round(Sum(hero, "health"));
    public static float GetHeroArmor(Hero hero) => Sum(hero, "armor");
    public static float GetHeroSpeed(Hero hero) => Sum(hero, "speed");
    public static float GetHeroDamage(Hero hero) => MathF.Truncate(Sum(hero, "physicalpower"));
    public static float GetHeroRegen(Hero hero) => MathF.Round(Sum(hero, "healthregeneration"));

    /// <summary>What he begins with, and the first level's gain.</summary>
    static float Sum(Hero hero, string value) =>
        GameVars.actorVars?.GetValueOrDefault(hero.ToString())?[value] is { } numbers ? numbers[0].Float + numbers[1].Float : 0;
}
