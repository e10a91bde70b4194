using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Small questions that bots have in common.</summary>
public static class AIUtil
{
    /// <summary>0 for no points; of two that are as near the first.</summary>
    public static int GetClosestPointIndex(Vector3 refPoint, IReadOnlyList<Vector3> points)
    {
        var (best, least) = (0, float.MaxValue);
        for (var index = 0; index < points.Count; index++)
            if (Vector3.Distance(points[index], refPoint) is var distance && distance < least)
                (best, least) = (index, distance);
        return best;
    }

    /// <summary>Beside a point, by at least so much and at most so much on each axis.</summary>
    public static Vector3 GetRandomWalkPoint(Vector3 walkTarget, float walkVariationMin, float walkVariationMax)
    {
        return walkTarget + new Vector3(Aside(), 0, Aside());

        float Aside() => Chance.Range(walkVariationMin, walkVariationMax) * (Chance.Range(0, 2) == 0 ? 1 : -1);
    }

    public static int WeaponTypeToInt(WeaponType type) => type is WeaponType.undefined ? 0 : (int)type;

    // ---- influence

    public static float CalculateInfluenceLevel(IEnumerable<ObjectActor> actors) => actors.Sum(CalculateInfluenceLevelForActor);

    /// <summary>By what a unit is, how hard it strikes and how much it bears now.</summary>
    public static float CalculateInfluenceLevelForActor(ObjectActor actor)
    {
        var ofType = actor.IsHero() ? AIVars.influenceHeroFactor : actor.IsBuilding() ? AIVars.influenceTowerFactor
            : actor.IsMinion() ? AIVars.influenceMinionsFactor : 1;
        var dps = actor.weapons.Length > 0 && actor.weapons[0].OrNull() is { cooldown: > 0 } weapon ? weapon.damage / (weapon.cooldown * AIVars.MaxDPS) : 0;
        var strength = AIVars.influenceDamageFactor * dps + AIVars.influenceHealthFactor * actor.health / AIVars.MaxHealth
            + AIVars.influenceArmourFactor * actor.armor / AIVars.MaxArmour;
        return ofType / AIVars.influenceMaxTypeFactor * strength / (AIVars.influenceDamageFactor + AIVars.influenceHealthFactor + AIVars.influenceArmourFactor);
    }

    /// <summary>The square of the distance at which nothing is left.</summary>
    public static float GetMaxLengthByInfluence(float influence) => influence / AIVars.influenceFalloffDistanceParameter;
    public static float GetInfluenceOverDistance(float distance, float baseInfluence) =>
        MathF.Max(baseInfluence - AIVars.influenceFalloffDistanceParameter * distance * distance, 0);

    public static (Lane, Lane) FindOtherLanes(Lane myLane) => myLane switch
    {
        Lane.Top => (Lane.Mid, Lane.Bot),
        Lane.Mid => (Lane.Bot, Lane.Top),
        Lane.Bot => (Lane.Mid, Lane.Top),
        _ => (Lane.undefined, Lane.undefined),
    };
}
