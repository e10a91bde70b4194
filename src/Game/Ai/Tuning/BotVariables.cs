using System.Numerics;

namespace Ruckus.Game;

/// <summary>Tuning values that all bots share. The balance document changes some of them.</summary>
public static class BotVariables
{
    /// <summary>How far a bot comes back to defend its main base or a tower.</summary>
    public static float returnDistanceBase = 80, returnDistanceTower1 = 80, returnDistanceTower2 = 80, returnDistanceTower3 = 80;

    /// <summary>Percent.</summary>
    public static float returnChanceBase = 100, returnChanceTower1 = 100, returnChanceTower2 = 100, returnChanceTower3 = 100;

    /// <summary>Near enough to an active bomber to react.</summary>
    public static float bomberAttackDistance = 30;

    /// <summary>From here on the followed wave counts as away from the base.</summary>
    public static float minionWaveAwayFromBase = 50;

    /// <summary>Percent.</summary>
    public static float attackNPCprobability = 70;

    /// <summary>Seconds of a match after which bots let their waves go and attack together.</summary>
    public static float pressOnAfter = 6 * 60;

    /// <summary>Where bots go to defend their base.</summary>
    public static Vector3 baseAReturnPoint = new(-55, 0, -55), baseBReturnPoint = new(55, 0, 55);

    /// <summary>How far away a bot still turns back for this tower.</summary>
    public static float GetDistanceForTower(ObjectActor tower) => tower.typeCategory switch
    {
        GameVars.TypeOfCategory.tower0 or GameVars.TypeOfCategory.tower1 => returnDistanceTower1,
        GameVars.TypeOfCategory.tower2 => returnDistanceTower2,
        GameVars.TypeOfCategory.tower3 => returnDistanceTower3,
        _ => 1000,
    };
}
