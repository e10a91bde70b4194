using System.Numerics;

namespace Ruckus.Game;

/// <summary>What a hero under a glider should know about the ground below.</summary>
public enum Landing { TooEarly, Good, UnderFire }

/// <summary>Says whether this is the place to land.</summary>
public static class LandingJudge
{
    /// <summary>Farther off he would land among trees.</summary>
    const float beside = 22;

    /// <summary>Good is a place at the foremost building of the own lane that stands: whoever lands before that has to walk.</summary>
    /// <param name="hasArrived">Who doesn't steer is carried to such a place, and circles there.</param>
    public static Landing Judge(Vector3 place, GameVars.GameTeam team, bool? hasArrived = null) =>
        IsUnderFire(place, team) ? Landing.UnderFire : hasArrived ?? IsAtFront(place, team) ? Landing.Good : Landing.TooEarly;

    static bool IsUnderFire(Vector3 place, GameVars.GameTeam team) => ArenaMap.GetTowers().Exists(tower =>
        tower.gameTeam != team && tower.weapons[0] is { } weapon && Distance(tower.Transform.Position, place) < weapon.range);

    static bool IsAtFront(Vector3 place, GameVars.GameTeam team)
    {
        var standing = (ArenaMap.GetLaneManager(team, ArenaMap.NearestLane(team, place, out _))?.buildings ?? []).Append(ArenaMap.GetMainBase(team))
            .OfType<ObjectBuilding>().Where(building => !building.dead).ToArray();
        return standing.MinBy(building => Distance(building.Transform.Position, place)) is { } nearest
            && nearest == standing[0] && Distance(nearest.Transform.Position, place) < beside;
    }

    /// <summary>Over the ground.</summary>
    internal static float Distance(Vector3 one, Vector3 other) => Vector2.Distance(new(one.X, one.Z), new(other.X, other.Z));
}
