using System.Numerics;

namespace Ruckus.Game;

/// <summary>What a hero under a glider should know about the ground below.</summary>
public enum Landing { TooEarly, Good, UnderFire }

/// <summary>Says whether this is the place to land.</summary>
public static class LandingJudge
{
    static readonly Lane[] lanes = [Lane.Top, Lane.Mid, Lane.Bot];

    /// <summary>Farther off he would land among trees.</summary>
    const float beside = 22;

    /// <summary>So far it stays good for who has been told so: words that come and go would only confuse him.</summary>
    const float around = 38;

    /// <summary>Good is a place at the foremost building of a lane that stands: whoever lands before that has to walk.</summary>
    /// <param name="before">What he was told last.</param>
    public static Landing Judge(Vector3 place, GameVars.GameTeam team, Landing before = Landing.TooEarly) =>
        IsUnderFire(place, team) ? Landing.UnderFire : IsAtFront(place, team, before == Landing.Good ? around : beside) ? Landing.Good : Landing.TooEarly;

    static bool IsUnderFire(Vector3 place, GameVars.GameTeam team) => ArenaMap.GetTowers().Exists(tower =>
        tower.gameTeam != team && tower.weapons[0] is { } weapon && Distance(tower.Transform.Position, place) < weapon.range);

    static bool IsAtFront(Vector3 place, GameVars.GameTeam team, float within) => Array.Exists(lanes, lane =>
        (ArenaMap.GetLaneManager(team, lane)?.buildings ?? []).Append(ArenaMap.GetMainBase(team)).FirstOrDefault(building => building is { dead: false })
            is { } foremost && Distance(foremost.Transform.Position, place) < within);

    static float Distance(Vector3 one, Vector3 other) => Vector2.Distance(new(one.X, one.Z), new(other.X, other.Z));
}
