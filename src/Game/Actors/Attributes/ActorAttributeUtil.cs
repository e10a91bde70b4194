using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The steps between levels, and how attributes are read from the balance.</summary>
public static class ActorAttributeUtil
{
    public static float RequiredExperienceForNextLevel(int level) => level * level * 0.1f * GameVars.INCLEVEL + GameVars.INCLEVEL;

    /// <summary>An older price of a kill, by how many levels the victim was ahead. Matches share out what <see cref="IStrategyXpShare"/> says.</summary>
    public static int calculateKillExpirience(int difference) =>
        (int)(((difference >= 0 ? 4f : -1) * Math.Abs(difference) / GameVars.MAXLEVEL + 1) * GameVars.BASEXP);

    public static bool IsUpdateLevelAvailable(int level, int experience) =>
        !IsLevelMax(level) && RequiredExperienceForNextLevel(level) <= experience;

    public static bool IsLevelMax(int level) => level >= GameVars.MAXLEVEL;

    public static void initFlatAttributesFromJson(out float initial, out float perLevel, Json json, string tag) =>
        (initial, perLevel) = (json[tag][0].Float, json[tag][1].Float);

    public static void InitSingleFlatAttributeFromJson(out float value, Json json, string tag) => value = json[tag].Float;

    public static void UpdateAttributes(IActorAttribute[] attributes)
    {
        foreach (var attribute in attributes)
            attribute.updateLevelValues();
    }
}
