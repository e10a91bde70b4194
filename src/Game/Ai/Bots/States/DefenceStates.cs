using System.Numerics;

namespace Ruckus.Game;

/// <summary>To the nearest own tower that is attacked.</summary>
public sealed class StateDefendTower(StateMachineContext context) : ContextState(context)
{
    const int randomCircle = 3;

    public override void EntryAction()
    {
        if (!Context.GoesToHidden() && Input.GetClosestActor(TowerAttackManager.instance!.AttackedTowers(Input.GetTeam())) is { } tower)
            Output.WalkToPoint(NavigationUtils.GetRandomPointInArea(tower.meshTransform.Position, randomCircle));
    }
}

/// <summary>To somewhere about a place. Who is stopped on the way, or was still falling when he set out, goes on.</summary>
public abstract class StateGathering(StateMachineContext context) : ContextState(context)
{
    const int reach = 5;

    protected abstract Vector3 Place { get; }

    public override void EntryAction() => Output.WalkToPoint(NavigationUtils.GetRandomPointInArea(Place, reach));

    public override void Action()
    {
        if (Input.GetInfo().objectState != ObjectActor.ObjectState.walk && Vector3.Distance(Place, Input.Position) > 2 * reach)
            EntryAction();
    }
}

/// <summary>To the own town hall.</summary>
public sealed class StateDefendMainBase(StateMachineContext context) : StateGathering(context)
{
    protected override Vector3 Place => Context.ReturnPoint;
}

/// <summary>To a fountain that suffices, or home, and stays there.</summary>
public sealed class StateGoToHeal(StateMachineContext context) : ContextState(context)
{
    const float arrived = 2;

    Vector3 walkPoint;

    public override void EntryAction()
    {
        Input.GetInfo().AttackTarget2 = null;
        Context.HealthFountain = Context.GetClosestFountain() is { } fountain && IsWorthTheWay(fountain) ? fountain : null;
        walkPoint = Context.HealthFountain?.Transform.Position ?? Input.GetBase();
        Output.WalkToPoint(walkPoint);
    }

    /// <summary>Who has come to the fountain stands still: its stones keep him off the middle, and he would run against them.</summary>
    public override void Action()
    {
        if (Context.HealthFountain?.Holds(Input.GetInfo()) is true)
            return;
        Context.UsePowerupOnTheWay();
        if (Vector3.Distance(Input.Position, walkPoint) >= arrived)
            Output.WalkToPoint(walkPoint);
    }

    /// <summary>While hot ground closes the way home, any fountain is.</summary>
    bool IsWorthTheWay(HealthFountain fountain) => AISession.GetInstance()!.Manager.IsLAvaActive()
        || Vector3.Distance(fountain.Transform.Position, Input.Position) <= Input.GetDistanceFromMainBase()
        && Context.CanFountainHealMe(fountain) && !fountain.AreThereHeroesOfTeam(Input.GetEnemyTeam());
}
