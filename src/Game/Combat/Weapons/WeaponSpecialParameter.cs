using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A named number of a weapon for each of its levels.</summary>
public sealed class WeaponSpecialParameter(string key, List<float> parametersPerLevel)
{
    public string Key => key;

    /// <summary>Level 0 reads like level 1; none beyond the last.</summary>
    public float? GetValue(int level)
    {
        var place = Math.Max(level, 1) - 1;
        return place < parametersPerLevel.Count ? parametersPerLevel[place] : null;
    }

    public override string ToString() => $"[{key}] => {string.Concat(parametersPerLevel.Select(value => value + " "))}";
}

/// <summary>Marks what other code hangs on a weapon for as long as the weapon lives.</summary>
public interface IWeaponRuntimeHelper;
