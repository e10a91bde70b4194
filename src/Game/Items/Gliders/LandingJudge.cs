using System.Numerics;

namespace Ruckus.Game;

/// <summary>What a hero under a glider should know about the ground below.</summary>
public enum Landing { TooEarly, Good, UnderFire }

/// <summary>Says whether this is the place to land.</summary>
public static class LandingJudge
{
    const float home = 32, intoEnemySide = 12;

    /// <summary>Good is a place on the way to the enemy, but before its towers.</summary>
    public static Landing Judge(Vector3 place, GameVars.GameTeam team)
    {
        if (IsUnderFire(place, team))
            return Landing.UnderFire;
        var enemy = team == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;
        var (toOwn, toEnemy) = (DistanceToBase(place, team), DistanceToBase(place, enemy));
        return toOwn > home && toOwn < toEnemy + intoEnemySide ? Landing.Good : Landing.TooEarly;
    }

    static bool IsUnderFire(Vector3 place, GameVars.GameTeam team)
    {
        foreach (var tower in ArenaMap.GetTowers())
            if (!tower.dead && tower.gameTeam != team && tower.weapons[0] is { } weapon
                && Distance(tower.Transform.Position, place) < weapon.range)
                return true;
        return false;
    }

    static float DistanceToBase(Vector3 place, GameVars.GameTeam team) =>
        ArenaMap.GetMainBase(team) is { } hall ? Distance(hall.Transform.Position, place) : 0;

    static float Distance(Vector3 one, Vector3 other) => Vector2.Distance(new(one.X, one.Z), new(other.X, other.Z));
}
