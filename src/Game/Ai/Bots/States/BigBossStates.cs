using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Thinks in every fifth decision only.</summary>
public abstract class BigBossState(StateMachineContext context) : ContextState(context)
{
    const int _positionRefreshRate = 5;
    protected const int near = 5;

    int steps;

    protected BigBossTeamSharedContext Bosses => Context.BigBossContext!;

    protected abstract void Act();

    public override void Action()
    {
        if (++steps < _positionRefreshRate)
            return;
        steps = 0;
        if (Bosses.Boss is not null)
            Act();
    }

    protected void GoNear(Vector3 place) => Output.WalkToPoint(NavigationUtils.GetRandomPointInArea(place, near));
}

/// <summary>Waits for the enemy's boss at the first tower that he comes to.</summary>
public sealed class StateDeffendFromBigBoss(StateMachineContext context) : BigBossState(context)
{
    const float leash = 6;

    /// <summary>Now and then he walks to the tower's other side.</summary>
    double strollsAt;
    ObjectBuilding? building;

    public override void EntryAction() => Hold();

    protected override void Act()
    {
        if (building is { dead: true })
            Hold();
        if (building is not null && Vector3.Distance(building.meshTransform.Position, Input.Position) > leash)
            GoNear(building.meshTransform.Position);
        else if (Input.GetInfo().heroTargets.Find(hero => hero != null && hero.IsAttackable() && IsInReach(hero)) is { } foe)
            Hit(foe);
        else if (Bosses.Boss is { } boss && IsInReach(boss))
            Hit(boss);
        else if (building is not null && Clock.Now >= strollsAt)
        {
            strollsAt = Clock.Now + Chance.Range(4f, 8);
            var (middle, own) = (building.meshTransform.Position, Input.Position);
            Output.WalkToPoint(NavigationUtils.GetRandomPointInArea(middle + near * Vector3.Normalize(middle - own), 1));
        }
    }

    /// <summary>From beside the tower. After anybody else he would run, and turn back, over and over.</summary>
    bool IsInReach(ObjectActor foe) => building is null
        || Vector3.Distance(building.meshTransform.Position, foe.meshTransform.Position) < leash + Input.GetWeaponRange(WeaponType.DefaultWeapon);

    void Hold()
    {
        building = ArenaMap.GetFirstSafeTowerFromLine(Bosses.Lane, Input.GetTeam());
        GoNear(building?.meshTransform.Position ?? Context.ReturnPoint);
    }
}

/// <summary>Goes with the own boss, and strikes whoever threatens the bot itself or him.</summary>
public sealed class StateFollowBigBoss(StateMachineContext context) : BigBossState(context)
{
    public override void EntryAction()
    {
        if (Bosses.Boss is { } boss)
            Output.WalkToPoint(boss.meshTransform.Position);
    }

    protected override void Act()
    {
        if (GameVars.heroesList.Find(hero => hero.attackTarget == Input.GetInfo() && hero.IsAttackable()) is { } hunter)
            Hit(hunter);
        else if (Bosses.GetMostDangerousActorWhoEndangeredBigBoss() is { } threat)
            Hit(threat);
        else
            GoNear(Bosses.Boss!.meshTransform.Position);
    }
}
