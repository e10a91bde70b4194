using System.Numerics;

namespace Ruckus.Game;

/// <summary>Guards a park for the hero who won it, and walks back to its post when all intruders are gone.</summary>
public sealed class Npc_MinionGrove : AI_Unit<GroveMinionStates.States>
{
    const float arrived = 0.5f;

    // ---- set on the template
    public HeroInfo Info = null!;

    public ObjectActor? Leader { get; private set; }
    public Vector3 PatrolPosition { get; private set; }
    public Npc_GroveTeam GroveTeam { get; private set; } = null!;

    public void Capture(ObjectActor conqueror, Vector3 patrolPosition, Npc_GroveTeam npc_GroveTeam)
    {
        Leader = conqueror;
        PatrolPosition = patrolPosition;
        GroveTeam = npc_GroveTeam;
        Info.OverrideWeaponOwner = conqueror;
        Info.SetTeam(conqueror.gameTeam);
        Info.OnDeath += _ => IsPaused = true;
        Run();
    }

    protected override HSM_IStateMachine? GetStateMachine()
    {
        return new StateMachineBuilder<GroveMinionStates.States>(new HSM_HierarchicalStateMachine())
            .WithInitialState(GroveMinionStates.States.GoToPatrolPoint, new GroveMinionStates.Npc_GoToPatrolPoint(this))
            .AndState(GroveMinionStates.States.Patrol, new HeroState(Info))
            .AndState(GroveMinionStates.States.DefendPark, new GroveMinionStates.Npc_DefendPark(this))
            .WithTransition(IsAtPost, GroveMinionStates.States.GoToPatrolPoint, GroveMinionStates.States.Patrol)
            .WithTransition(IsParkInvaded, GroveMinionStates.States.Patrol, GroveMinionStates.States.DefendPark)
            .WithTransition(IsParkInvaded, GroveMinionStates.States.GoToPatrolPoint, GroveMinionStates.States.DefendPark)
            .WithTransition(() => !IsParkInvaded(), GroveMinionStates.States.DefendPark, GroveMinionStates.States.GoToPatrolPoint)
            .Build();

        bool IsAtPost() => Vector3.Distance(Info.meshTransform.Position, PatrolPosition) < arrived;
        bool IsParkInvaded() => GroveTeam.SomeActorEnteredPark is not null;
    }
}

public static class GroveMinionStates
{
    public enum States { GoToPatrolPoint, Patrol, DefendPark }

    internal sealed class Npc_GoToPatrolPoint(Npc_MinionGrove guard) : HeroState(guard.Info)
    {
        public override void EntryAction() => _info.WalkTo(guard.PatrolPosition);

        public override void Action()
        {
            if (_info.objectState != ObjectActor.ObjectState.walk)
                _info.WalkTo(guard.PatrolPosition);
        }
    }

    internal sealed class Npc_DefendPark(Npc_MinionGrove guard) : Npc_AttackBase(guard.Info)
    {
        protected override ObjectActor? FindTarget() => guard.GroveTeam.SomeActorToStrike;
    }
}
