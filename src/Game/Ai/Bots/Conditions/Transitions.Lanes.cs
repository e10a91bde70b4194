using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Waves, lanes and what is attacked there.</summary>
public sealed partial class Transitions
{
    const float nearHome = 30, stillAtHome = 70, almostFallen = 0.1f, cleared = 12, wentAway = 30;

    // ---- the wave

    public bool TransitionLavaDoneAndWaveAwayFromBase() => !IsLavaActive && !context.IsWaveDestroyed()
        && Vector3.Distance(context.GetWaveToFollow()!.Transform.Position,
            ArenaMap.GetMainBase(Input.GetTeam())!.Transform.Position) > BotVariables.minionWaveAwayFromBase;

    public bool TransitionWaveDestroyedOrNull() =>
        !IsLavaActive && !context.IsNearDeath() && DistanceTo(context.ReturnPoint) <= stillAtHome && context.IsWaveDestroyed();

    bool TransitionTooFarFromWave() =>
        !IsLavaActive && !context.IsWaveDestroyed() && context.IsTooFarFromTargetWave() && context.AreMinionsPassedTheSafePoint();

    /// <summary>A hero who is about to fall is worth the way.</summary>
    public bool TransitionTooFarFromWaveAndNoNearDeathTargets() =>
        !(context.HaveTargets() && (context.IsAtFlagPlace() || context.IsAtFountainPlace() || context.IsNearBase(Input.GetTeam())))
        && (!context.HaveNearDeathTargets() || context.IsNearDeath()) && TransitionTooFarFromWave();

    public bool TransitionReturnToLaneFromAttack() =>
        !context.IsAtFountainPlace() && !context.IsAtFlagPlace() && !context.IsAtSafePoint()
        && !(context.TargetBuildingForPush is { } building && Hero.AttackTarget2 == building.meshTransform)
        && (context.IsWaveDestroyed() || context.IsTooFarFromTargetWave());

    // ---- another lane

    /// <summary>The own lane is quiet, and on one beside it an enemy building is about to fall.</summary>
    public bool TransitionSafeToLeaveLaneAndPush()
    {
        var mine = context.MyLaneContext;
        if (context.InitialLane != context.CurrentLane || !mine.BaseBuidling.invulnerable || mine.BaseTowerInDanger
            || mine.InhibitorInDanger || mine.TowerInDanger
            || mine.VulnerableTower is { heroTargets.Count: > 0 })
            return false;
        return CheckLaneContext(context.EnemyLaneContext1) || CheckLaneContext(context.EnemyLaneContext2);
    }

    bool CheckLaneContext(LaneTeamContext other)
    {
        if (context.InitialLane != Lane.Mid && other.Lane != Lane.Mid || other.Exposed is not { } building)
            return false;
        (context.TargetBuildingForPush, context.CurrentLane) = (building, other.Lane);
        return true;
    }

    public bool TransitionFinishedPushingLane() =>
        context.InitialLane != context.CurrentLane && context.TargetBuildingForPush is { } building
        && (building.dead || building.invulnerable || context.MyLaneContext.InhibitorInDanger || context.MyLaneContext.TowerInDanger);

    public void ReturnToLane() => (context.TargetBuildingForPush, context.CurrentLane) = (null, context.InitialLane);

    public bool TransitionCanPushTowerWithAllies() =>
        context.TargetBuildingForPush is { } building && (building.attackTarget != null || building.health <= almostFallen * building.maxHealth)
        && context.GetNumberOfHeroesAroundByTeam(Input.GetTeam()) > 1;

    public bool TransitionNotEnoughAlliesForPush() => context.GetNumberOfHeroesAroundByTeam(Input.GetTeam()) == 0;

    // ---- defence

    public bool TransitionDefendBase() =>
        !IsLavaActive && TowerAttackManager.instance!.IsMyBaseUnderAttack(Input.GetTeam()) && DistanceTo(context.ReturnPoint) < BotVariables.returnDistanceBase;

    /// <summary>Whom a tower aims at leaves its fire first, or he would turn back and forth in it.</summary>
    public bool TransitionDefendTower()
    {
        if (IsLavaActive || context.IsNearDeath() || Hero.IsActivatorPickedUp() || context.IsAimedByTower())
            return false;
        var attacked = TowerAttackManager.instance!.AttackedTowers(Input.GetTeam());
        return attacked.Count > 0 && Input.GetClosestActor(attacked.Where(tower => tower.IsAttackable())) is { } tower
            && DistanceTo(tower.meshTransform.Position) < BotVariables.GetDistanceForTower(tower);
    }

    /// <summary>Nobody is called to his death. Where there is no foe left he isn't needed, and may go a little way off, or he would turn back and forth.</summary>
    public bool TransitionIsWanted() => !Hero.dead && !context.IsNearDeath() && !Hero.IsActivatorPickedUp() && !IsFree(wentAway);

    public bool TransitionIsNotWanted() => IsFree(cleared);

    bool IsFree(float near) => IsLavaActive
        || (context.WantedAt is { } place ? !context.HaveTargets() && DistanceTo(place) < near : context.SecondFlag is null);

    public bool TransitionHallIsStruck() => context.IsCalledHome && TransitionIsWanted();

    public bool TransitionArrivedAtBase() => context.HaveTargets() && DistanceTo(context.ReturnPoint) < nearHome;
    public bool TransitionArrivedAtBaseANdNoEnemies() => DistanceTo(context.ReturnPoint) < nearHome;
}
