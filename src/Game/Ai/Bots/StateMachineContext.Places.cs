using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Fountains, towers and whose ground it is.</summary>
public sealed partial class StateMachineContext
{
    readonly HeroProxy? actorProxy;
    readonly List<Vector3> corners = [];

    // ---- fountains

    /// <summary>The fountain of the last decision to go and heal; none if that was to do so at home.</summary>
    public HealthFountain? HealthFountain { get; set; }

    public HealthFountain? GetMyFountain() => Input.GetFountains().Find(fountain => fountain.gameTeam == Input.GetTeam());

    public HealthFountain? GetClosestFountain()
    {
        var fountains = Input.GetFountains();
        return fountains.Count == 0 ? null : fountains[AIUtil.GetClosestPointIndex(Input.Position,
            [.. fountains.Select(fountain => fountain.Transform.Position)])];
    }

    public bool CanFountainHealMe(HealthFountain fountain) => (fountain.currentEnergy + Hero.health) / Hero.maxHealth > 0.5f;

    // ---- towers

    public bool IsAimedByTower()
    {
        foreach (var tower in AISession.GetInstance()!.Manager.GetEnemyTowers(Input.GetTeam()))
            if (tower.attackTarget == Hero)
                return true;
        return false;
    }

    /// <summary>Past the enemy's towers.</summary>
    public void WalkRoundFire(Vector3 place) => Output.WalkToPoint(AISession.GetInstance()!.Manager.RoundFire(Input.Position, place, Input.GetTeam()));

    /// <summary>Whether the way there stays out of what standing enemy towers reach. No way is as good as a safe one.</summary>
    public bool IsPathSafeFromTowers(Vector3 target)
    {
        var (manager, team, from) = (AISession.GetInstance()!.Manager, Input.GetTeam(), Input.Position);
        if (!Walking.FindPath(from, target, corners))
            return true;
        foreach (var corner in corners)
        {
            var (way, length) = (corner - from, Vector3.Distance(corner, from));
            for (var walked = 0; walked < length; walked++)
                if (manager.IsPointOnDangerPlace(PathFindingManager.Cell(from + way / length * walked), team))
                    return false;
            from = corner;
        }
        return true;
    }

    // ---- ground

    public bool AmIOnEnemyTeritory() => Input.GetTeam() switch
    {
        GameVars.GameTeam.TeamA => IsIn(AreaEnums.TeamB_Area, "BT1", "BT2", "BT3", "BM1", "BB1", "Park2", "Park3"),
        GameVars.GameTeam.TeamB => IsIn(AreaEnums.TeamA_Area, "AT1", "AT2", "AT3", "AM1", "AB1", "Park1", "Park4"),
        _ => false,
    };

    bool IsIn(AreaEnums area, params ReadOnlySpan<string> names) => actorProxy is { } at && (at.area == area || names.Contains(at.myArea));

    public bool IsInEnemyTowerRange => actorProxy?.area == AreaEnums.Tower;
    public bool IsAtFlagPlace() => actorProxy?.region is ArenaRegion.FlagA or ArenaRegion.FlagB;
    public bool IsAtFountainPlace() => actorProxy?.region is ArenaRegion.FountainA or ArenaRegion.FountainB;
    public bool IsNearBase(GameVars.GameTeam team) =>
        actorProxy?.region == (team == GameVars.GameTeam.TeamA ? ArenaRegion.BaseBot : ArenaRegion.BaseTop);
}
