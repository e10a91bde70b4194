namespace Ruckus.Game;

/// <summary>How much a unit counts where it stands, and how near to others a plant may not be set.</summary>
public static class AIVars
{
    public static float influenceDamageFactor = 1, influenceHealthFactor = 1, influenceArmourFactor = 1;
    public static float MaxDPS = 400, MaxHealth = 1000, MaxArmour = 100;
    public static float influenceMinionsFactor = 1, influenceTowerFactor = 2.5f, influenceHeroFactor = 3, influenceMaxTypeFactor = influenceHeroFactor;

    /// <summary>What influence loses for each unit of squared distance.</summary>
    public static float influenceFalloffDistanceParameter = 0.0005f;

    public const float FACING_DIRECTION_ANGLE_TRESHOLD = 20, PLANT_RESTRICTION_AROUND_TOWER = 12.5f, PLANT_RESTRICTION_AROUND_PLANT = 7.5f;
}
