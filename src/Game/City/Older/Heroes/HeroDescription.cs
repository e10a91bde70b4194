namespace Ruckus.Game;

/// <summary>Names and descriptions of what heroes can do. Their first weapon is what they strike with, and has no name of its own.</summary>
public static class HeroDescription
{
    public static string getHeroWeaponName(GameVars.TypeOfHero hero, int index) =>
        Localization.Localize(index == 0 ? "older_strike" : $"{hero}_{index}");
    public static string getHeroWeaponDescription(GameVars.TypeOfHero hero, int index) =>
        Localization.Localize(index == 0 ? "older_strike_about" : $"about_{hero}_{index}");
    public static string getHeroLobyPowerName(GameVars.LobbyAbility power) => Localization.Localize($"{power}Name");
    public static string getHeroLobyPowerDescription(GameVars.LobbyAbility power) => Localization.Localize($"{power}Description");
}
