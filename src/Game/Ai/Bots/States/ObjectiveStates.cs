using System.Numerics;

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
        else
            Output.UseWeaponOnTarget(WeaponType.DefaultWeapon, prey.meshTransform); // it walks there by itself

        bool Reaches(WeaponType type) => Input.CanUseWeapon(type) && Input.IsActorInWeaponRange(prey, type);
    }
}

/// <summary>With both hands: a bomb is put down first.</summary>
public sealed class StateAttackNPCSingle(StateMachineContext context) : StateHunting(context)
{
    public override void EntryAction()
    {
        if (Input.GetInfo().IsActivatorPickedUp())
            Input.GetInfo().ThrowActivator(Input.Position);
    }

    public override void Action()
    {
        if (Context.GetPrey(anywhere: false) is { } prey)
            Hunt(prey);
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

/// <summary>When others have been faster, back to the lane.</summary>
public sealed class StateWalkToNearestNPC(StateMachineContext context) : ContextState(context)
{
    public override void Action() => Output.WalkToPoint(Context.GetPrey(anywhere: true)?.meshTransform.Position ?? Context.GetMySafePoint());
}

public sealed class StateCatchActivatorFromGround(StateMachineContext context) : ContextState(context)
{
    public override void Action()
    {
        if (ActivatorTeamContext.GetNearestActivator(Input.GetInfo()) is { } bomb)
            Output.WalkToPoint(bomb.Transform.Position);
    }
}

/// <summary>Carries the bomb to the nearest enemy building. When a hero strikes him he lets it fall behind himself, to have his hands free.</summary>
public sealed class StateGoToTouchdown(StateMachineContext context) : ContextState(context)
{
    const float touchdown = 11, behind = 3;

    ObjectBuilding? _buildingDedicatedForTouchdown;

    HeroInfo Hero => Input.GetInfo();

    public override void EntryAction()
    {
        Hero.DamageRecieved += DropOnce;
        Go();
    }

    public override void Action()
    {
        if (_buildingDedicatedForTouchdown is not { } building || !building.IsAttackable())
        {
            Go();
            return;
        }
        if (Vector3.Distance(building.meshTransform.Position, Input.Position) < touchdown)
            Hero.SelectBomb();
        if (Hero.objectState is ObjectActor.ObjectState.stay or ObjectActor.ObjectState.strike or ObjectActor.ObjectState.none)
            Go();
    }

    public override void ExitAction()
    {
        Hero.DamageRecieved -= DropOnce;
        _buildingDedicatedForTouchdown = null;
    }

    void Go()
    {
        _buildingDedicatedForTouchdown = Context.GetNearestEnemyAttackableBuilding();
        if (_buildingDedicatedForTouchdown is { } building)
            Output.WalkToPoint(building.meshTransform.Position);
    }

    void DropOnce(object? sender, DamageRecievedEventArgs e)
    {
        if (e.Attacker is not HeroInfo attacker || !attacker.IsHero())
            return;
        Hero.DamageRecieved -= DropOnce;
        Hero.ThrowActivator(Input.Position - Input.GetMesh().Forward * behind);
    }
}

/// <summary>Stays at the flag until it is up.</summary>
public sealed class StateRaiseFlag(StateMachineContext context) : StateWalking(context)
{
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
