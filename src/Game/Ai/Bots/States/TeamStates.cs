using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Gathers with the others before the camp that they want to take.</summary>
public sealed class StateGoToNpcWithTeam(StateMachineContext context) : ContextState(context)
{
    const float timeForMovement = 2;

    double timeMovement;

    public override void EntryAction()
    {
        timeMovement = Clock.Now;
        if (Context.TeamContext.CreatureToAttack?.Camp.EnterPoint is { } place)
            Output.WalkToRandomizedPoint(place.Position, 2, 3);
    }

    public override void Action()
    {
        if (Input.GetInfo().objectState != ObjectActor.ObjectState.walk || Clock.Now - timeMovement >= timeForMovement)
            EntryAction();
    }
}

public sealed class StateAttackNpcWithTeam(StateMachineContext context) : ContextState(context)
{
    public override void EntryAction()
    {
        if (Context.TeamContext.CreatureToAttack is { } creature)
            Hit(creature.Info);
    }
}

/// <summary>Throws the bomb to a friend who is well, or lets it fall.</summary>
public sealed class StateActivatorPass(StateMachineContext context) : ContextState(context)
{
    const float reach = 10, well = 400;

    public override void EntryAction()
    {
        var hero = Input.GetInfo();
        var friend = GameVars.heroesList.Find(other => other != hero && other.gameTeam == hero.gameTeam && other.health > well
            && Vector3.Distance(other.meshTransform.Position, Input.Position) < reach);
        hero.ThrowActivator(friend.OrNull()?.meshTransform.Position ?? Input.Position);
    }
}
