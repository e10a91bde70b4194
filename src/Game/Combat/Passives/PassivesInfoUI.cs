using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The passives of every hero, for those who fight and those who read about them.</summary>
public static class PassivesInfoUI
{
    public static PassivesDocument? passivesDocument { get; private set; }

    /// <summary>A text that is no such document leaves the one before.</summary>
    public static void ReadPassiveString()
    {
        try
        {
            passivesDocument = PassivesDocument.Parse(GameVars.passivesVars ?? "");
        }
        catch (FormatException)
        {
            Log.Warning("[UI] Tried to deserialized passives, but file is missing.");
        }
    }

    public static PassiveEffectParameters? GetPassiveEffect(GameVars.TypeOfHero hero, int weaponIndex) =>
        GetPassiveList(hero)?.ElementAtOrDefault(weaponIndex - 1);

    /// <summary>The passive's name, or that there is none.</summary>
    public static string PassiveDescription(GameVars.TypeOfHero hero, int weaponIndex) =>
        Localization.Localize(GetPassiveEffect(hero, weaponIndex)?.DisplayName ?? "short_none");

    public static List<PassiveEffectParameters>? GetPassiveList(GameVars.TypeOfHero hero) => passivesDocument?.Of(hero)?.Passives;
}
