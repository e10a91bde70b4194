using System.Numerics;

namespace Ruckus.Game;

/// <summary>To the nearest own tower that is attacked.</summary>
public sealed class StateDefendTower(StateMachineContext context) : ContextState(context)
{
    const int randomCircle = 3;

    public override void EntryAction()
    {
        if (Input.GetClosestActor(TowerAttackManager.instance!.AttackedTowers(Input.GetTeam())) is { } tower)
            Output.WalkToPoint(NavigationUtils.GetRandomPointInArea(tower.meshTransform.Position, randomCircle));
    }
}

/// <summary>To one place. Who was stunned or pushed on the way goes on.</summary>
public abstract class StateGoing(StateMachineContext context) : ContextState(context)
{
    const float arrived = 2;

    Vector3 walkPoint;

    protected abstract Vector3 ChoosePlace();

    public override void EntryAction()
    {
        walkPoint = ChoosePlace();
        Output.WalkToPoint(walkPoint);
    }

    public override void Action()
    {
        if (Vector3.Distance(Input.Position, walkPoint) >= arrived)
            Output.WalkToPoint(walkPoint);
    }
}

/// <summary>To the own town hall.</summary>
public sealed class StateDefendMainBase(StateMachineContext context) : StateGoing(context)
{
    const int reach = 5;

    protected override Vector3 ChoosePlace() => NavigationUtils.GetRandomPointInArea(Context.ReturnPoint, reach);
}

/// <summary>To a fountain that suffices, or home, and stays there.</summary>
public sealed class StateGoToHeal(StateMachineContext context) : StateGoing(context)
{
    protected override Vector3 ChoosePlace()
    {
        Input.GetInfo().AttackTarget2 = null;
        Context.HealthFountain = Context.GetClosestFountain();
        return Context.HealthFountain is { } fountain && IsWorthTheWay(fountain) ? fountain.Transform.Position : Input.GetBase();
    }

    /// <summary>While hot ground closes the way home, any fountain is.</summary>
    bool IsWorthTheWay(HealthFountain fountain) => AISession.GetInstance()!.Manager.IsLAvaActive()
        || Vector3.Distance(fountain.Transform.Position, Input.Position) <= Input.GetDistanceFromMainBase()
        && Context.CanFountainHealMe(fountain) && !fountain.AreThereHeroesOfTeam(Input.GetEnemyTeam());
}
