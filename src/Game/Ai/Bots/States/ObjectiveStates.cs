using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Strikes with whatever reaches, the strongest first.</summary>
public abstract class StateHunting(StateMachineContext context) : ContextState(context)
{
    protected void Hunt(HeroInfo prey)
    {
        var hero = Input.GetInfo().heroType;
        if (hero is not (GameVars.TypeOfHero.invalidos or GameVars.TypeOfHero.mimi) && Reaches(WeaponType.Superattack2))
            Output.UseWeaponOnTarget(WeaponType.Superattack2, prey.meshTransform);
        else if (hero != GameVars.TypeOfHero.invalidos && Reaches(WeaponType.Superattack1))
            Output.UseWeaponOnTarget(WeaponType.Superattack1, prey.meshTransform);
        else if (Input.IsActorInWeaponRange(prey, WeaponType.DefaultWeapon))
            Output.UseWeaponOnTarget(WeaponType.DefaultWeapon, prey.meshTransform);
        else
            Context.WalkRoundFire(prey.meshTransform.Position);

        bool Reaches(WeaponType type) => Input.CanUseWeapon(type) && Input.IsActorInWeaponRange(prey, type);
    }
}

/// <summary>
/// With both hands, a bomb is put down first. He strikes only inside the park, and not out of a thicket: a creature that sees nobody gets well as fast.
/// </summary>
public sealed class StateAttackNPCSingle(StateMachineContext context) : StateHunting(context)
{
    public override void EntryAction()
    {
        if (Input.GetInfo().IsActivatorPickedUp())
            Input.GetInfo().ThrowActivator(Input.Position);
    }

    public override void Action()
    {
        if (Context.GetCampCreatureAround() is not { } creature)
            return;
        if (Context.Hunter is { } hidden)
            Context.WalkRoundFire(hidden.meshTransform.Position); // once he sees him he strikes back
        else if (Context.IsInPark && !Context.IsAimedByTower() && !(creature.AttackTarget2 is null && Input.GetInfo().IsHiddenInThicket))
            Hunt(creature);
        else
            Context.WalkRoundFire(creature.meshTransform.Position);
    }
}

public sealed class StateAttackNpcWithActivator(StateMachineContext context) : StateHunting(context)
{
    public override void Action()
    {
        if (ActivatorTeamContext.GetNearestNpcDetonator(Input.GetInfo()) is { } bomber)
            Hunt(bomber);
    }
}

public sealed class StateWalkToNearestNPC(StateMachineContext context) : ContextState(context)
{
    public override void Action()
    {
        if (Input.GetClosestActor(Context.GetCampCreatures()) is { } creature)
            Context.WalkRoundFire(creature.meshTransform.Position);
    }
}

public sealed class StateCatchActivatorFromGround(StateMachineContext context) : ContextState(context)
{
    public override void Action()
    {
        if (ActivatorTeamContext.GetNearestActivator(Input.GetInfo()) is { } bomb)
            Output.WalkToPoint(bomb.Transform.Position);
    }
}

/// <summary>
/// Carries the bomb to the nearest enemy building, and goes on when something has held him up. At the first blow he lets it fall behind himself;
/// if he has it again soon after, he holds on to it.
/// </summary>
public sealed class StateGoToTouchdown(StateMachineContext context) : ContextState(context)
{
    const float touchdown = 11, behind = 3, holdsOn = 10;

    ObjectBuilding? _buildingDedicatedForTouchdown;
    double droppedAt = double.NegativeInfinity;

    HeroInfo Hero => Input.GetInfo();

    public override void EntryAction()
    {
        Go();
        Hero.OnDisableChanged += GoWhenFree;
        Hero.OnRootedChanged += GoWhenFree;
        Hero.OnUseTeleport += GoFromManhole;
        Hero.OnPushedOver += Go;
        if (Clock.Now - droppedAt > holdsOn)
            Hero.DamageRecieved += DropOnce;
    }

    public override void Action()
    {
        if (_buildingDedicatedForTouchdown is not { } building)
            return;
        if (Vector3.Distance(building.meshTransform.Position, Input.Position) < touchdown)
            Hero.SelectBomb();
        if (building.dead || Hero.objectState is ObjectActor.ObjectState.stay or ObjectActor.ObjectState.strike or ObjectActor.ObjectState.none)
            Go();
    }

    public override void ExitAction()
    {
        Hero.OnDisableChanged -= GoWhenFree;
        Hero.OnRootedChanged -= GoWhenFree;
        Hero.OnUseTeleport -= GoFromManhole;
        Hero.OnPushedOver -= Go;
        Hero.DamageRecieved -= DropOnce;
        _buildingDedicatedForTouchdown = null;
    }

    void Go()
    {
        _buildingDedicatedForTouchdown = Context.GetNearestEnemyAttackableBuilding();
        if (_buildingDedicatedForTouchdown is { } building)
            Output.WalkToPoint(building.meshTransform.Position);
    }

    void GoWhenFree(bool isHeld)
    {
        if (!isHeld)
            Go();
    }

    void GoFromManhole(Manhole.ActorInTeleportStatus status)
    {
        if (status == Manhole.ActorInTeleportStatus.Teleported)
            Go();
    }

    void DropOnce(object? sender, DamageRecievedEventArgs e)
    {
        Hero.DamageRecieved -= DropOnce;
        droppedAt = Clock.Now;
        Hero.ThrowActivator(Input.Position - Input.GetMesh().Forward * behind);
        Go();
    }
}

/// <summary>Stays at the flag until it is up.</summary>
public sealed class StateRaiseFlag(StateMachineContext context) : StateWalking(context)
{
    protected override bool Waits => true;
    protected override Vector3 GetTargetPosition() => Context.TargetFlag?.Transform.Position ?? Input.Position;

    public override void EntryAction()
    {
        Context.OccupyFlag();
        base.EntryAction();
    }

    public override void ExitAction()
    {
        base.ExitAction();
        Context.FreeFlag();
    }
}
