using System.Text;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Fills the formulas in descriptions of weapons, such as "Deals $$damage$$ damage", from the hero's balance entry,
/// so that one text serves every level.
/// </summary>
public static class HeroToolTipsParser
{
    /// <param name="weaponIndex">0 is the basic attack.</param>
    /// <param name="ingameGui">Shows what gear adds, in red, instead of a hint at it.</param>
    /// <param name="masteryCurrentPower">Percent.</param>
    public static string Parse(GameVars.TypeOfHero hero, int weaponIndex, string description, int heroLevel,
        int weaponLevel, bool ingameGui, float itemBonus, float masteryCurrentPower)
    {
        var pieces = description.Split("$$");
        var text = new StringBuilder(pieces[0]);
        // Every second piece is a formula; one that is never closed is dropped.
        for (var i = 1; i + 1 < pieces.Length; i += 2)
        {
            var formula = pieces[i].Replace("$", "");
            text.Append(Written(SplitStringFunc(hero, weaponIndex, formula, heroLevel, weaponLevel, masteryCurrentPower)));
            if (ingameGui)
                text.Append(SplitStringFuncItems(formula, itemBonus));
            else if (weaponIndex != 0 && formula == "damage") // the only thing that gear adds to
                text.Append($" (+{Texts.Find("bonus_item_power")})");
            text.Append(pieces[i + 1]);
        }
        return text.ToString();
    }

    /// <summary>The value of a formula: a name, a number, or two of them with a sign between.</summary>
    public static float SplitStringFunc(GameVars.TypeOfHero hero, int weaponIndex, string formula, int heroLevel, int weaponLevel, float masteryCurrentPower)
    {
        var sign = SignIn(formula);
        var parts = sign is null ? [formula] : formula.Split(sign.Value);
        var first = Value(parts[0]);
        var value = sign switch
        {
            '+' => first + Value(parts[1]),
            '-' => first - Value(parts[1]),
            '*' => first * Value(parts[1]),
            '/' => first / Value(parts[1]),
            _ => first,
        };
        return value * (1 + masteryCurrentPower / 100);

        float Value(string name) => ValueForParam(hero, weaponIndex, name, heroLevel, weaponLevel);
    }

    public static string SplitStringFuncItems(string formula, float itemDamage) =>
        formula == "damage" ? LogUtil.Color($" (+{Written(itemDamage)})", new Colour(1, 0, 0)) : "";

    public static float ValueForParam(GameVars.TypeOfHero hero, int weaponIndex, string name, int heroLevel, int weaponLevel)
    {
        if (float.TryParse(name, out var number))
            return number;
        (heroLevel, weaponLevel) = (Math.Max(heroLevel, 1), Math.Max(weaponLevel, 1));
        var entry = HeroStatsUtils.Entry(hero);
        if (Enum.TryParse<HeroStatsUtils.Stat>(name, ignoreCase: true, out var stat))
            return entry[stat.ToString()][0].Float;
        var weapon = entry[weaponIndex == 0 ? "defaultWeapon" : $"weapon{weaponIndex}"];
        if (Enum.TryParse<HeroStatsUtils.HeroWeaponStats>(name, ignoreCase: true, out var plain))
            return weapon[plain.ToString()].Float;
        return name switch
        {
            "damage" when weaponIndex == 0 => At(entry["physicalpower"], heroLevel),
            "damage" => At(weapon["scale"], weaponLevel) * At(entry["spellpower"], heroLevel),
            "maxDamage" => At(entry["physicalpower"], GameVars.MAXLEVEL - 1),
            _ => weapon["specialParameters"][name][weaponLevel - 1].Float,
        };
    }

    static float At(Json pair, int level) => pair[0].Float + pair[1].Float * level;

    static char? SignIn(string formula)
    {
        foreach (var sign in "+-*/")
            if (formula.Contains(sign))
                return sign;
        return null;
    }

    static string Written(float value) => value.ToString("0.##", Texts.Numbers);
}
