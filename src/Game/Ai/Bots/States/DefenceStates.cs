using System.Numerics;

namespace Ruckus.Game;

/// <summary>Runs somewhere. A bot that was striking when the order came hears it again.</summary>
public abstract class StateRunning(StateMachineContext context) : ContextState(context)
{
    const float arrived = 2;

    protected Vector3 walkPoint;

    protected abstract Vector3 Goal { get; }

    public override void EntryAction() => Output.WalkToPoint(walkPoint = Goal);

    public override void Action()
    {
        if (Vector3.Distance(Input.Position, walkPoint) >= arrived)
            Output.WalkToPoint(walkPoint);
    }
}

/// <summary>To the nearest own tower that is attacked.</summary>
public sealed class StateDefendTower(StateMachineContext context) : StateRunning(context)
{
    const int randomCircle = 3;

    protected override Vector3 Goal => Input.GetClosestActor(TowerAttackManager.instance!.AttackedTowers(Input.GetTeam())) is { } tower
        ? NavigationUtils.GetRandomPointInArea(tower.meshTransform.Position, randomCircle)
        : Context.GetMySafePoint();
}

/// <summary>To the own town hall.</summary>
public sealed class StateDefendMainBase(StateMachineContext context) : StateRunning(context)
{
    const int reach = 5;

    protected override Vector3 Goal => NavigationUtils.GetRandomPointInArea(Context.ReturnPoint, reach);
}

/// <summary>To where others want him. Who is near home goes there first, to fly.</summary>
public sealed class StateGoWhereWanted(StateMachineContext context) : StateRunning(context)
{
    const int reach = 6;
    const float nearHome = 40;

    Vector3? place;

    public override void EntryAction()
    {
        place = Context.WantedAt;
        base.EntryAction();
    }

    public override void Action()
    {
        if (place == Context.WantedAt)
            base.Action();
        else
            EntryAction();
    }

    protected override Vector3 Goal => NavigationUtils.GetRandomPointInArea(
        Context.IsWantedFarAway && Input.GetDistanceFromMainBase() < nearHome ? Input.GetBase() : place ?? Input.Position, reach);
}

/// <summary>To a fountain that suffices, or home, and stays there. Where nobody is near, elixir shortens the way or the wait.</summary>
public sealed class StateGoToHeal(StateMachineContext context) : StateRunning(context)
{
    const float farAway = 40;

    bool hasBought;

    /// <summary>Any order would end a recall.</summary>
    public override void Action()
    {
        if (!hasBought && !Context.HaveTargets())
            hasBought = Vector3.Distance(Input.Position, walkPoint) > farAway ? GoesHomeAtOnce() : Output.BuyItem(ElixirBuilderByXP.ExtraElixirItems.healing);
        if (!Input.GetInfo().isTeleporting)
            base.Action();
    }

    bool GoesHomeAtOnce()
    {
        if (!Output.BuyItem(ElixirBuilderByXP.ExtraElixirItems.recall))
            return false;
        walkPoint = Input.GetBase();
        return true;
    }

    public override void EntryAction()
    {
        hasBought = false;
        Input.GetInfo().AttackTarget2 = null;
        Context.HealthFountain = Context.GetClosestFountain();
        base.EntryAction();
    }

    protected override Vector3 Goal => Context.HealthFountain is { } fountain && IsWorthTheWay(fountain) ? fountain.Transform.Position : Input.GetBase();

    /// <summary>While hot ground closes the way home, any fountain is.</summary>
    bool IsWorthTheWay(HealthFountain fountain) => AISession.GetInstance()!.Manager.IsLAvaActive()
        || Vector3.Distance(fountain.Transform.Position, Input.Position) <= Input.GetDistanceFromMainBase()
        && Context.CanFountainHealMe(fountain) && !fountain.AreThereHeroesOfTeam(Input.GetEnemyTeam());
}
