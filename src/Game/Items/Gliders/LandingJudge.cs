using System.Numerics;

namespace Ruckus.Game;

/// <summary>What a hero under a glider should know about the ground below.</summary>
public enum Landing { TooEarly, Good, UnderFire }

/// <summary>Says whether this is the place to land.</summary>
public static class LandingJudge
{
    const float home = 32, besideLane = 15;

    /// <summary>Good is a place on a lane, between the own base and the foremost own tower.</summary>
    public static Landing Judge(Vector3 place, GameVars.GameTeam team) =>
        IsUnderFire(place, team) ? Landing.UnderFire
        : ArenaMap.GetMainBase(team) is { } hall && Distance(hall.Transform.Position, place) > home && IsOnLane(place, team) ? Landing.Good
        : Landing.TooEarly;

    static bool IsUnderFire(Vector3 place, GameVars.GameTeam team) => ArenaMap.GetTowers().Exists(tower =>
        tower.gameTeam != team && tower.weapons[0] is { } weapon && Distance(tower.Transform.Position, place) < weapon.range);

    static bool IsOnLane(Vector3 place, GameVars.GameTeam team)
    {
        ArenaMap.NearestLane(team, place, out var away);
        return away < besideLane;
    }

    static float Distance(Vector3 one, Vector3 other) => Vector2.Distance(new(one.X, one.Z), new(other.X, other.Z));
}
