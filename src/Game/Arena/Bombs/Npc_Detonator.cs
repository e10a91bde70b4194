using Ruckus.Engine;

namespace Ruckus.Game;

public enum Npc_DetonatorStates { Move }

/// <summary>Paces to and fro with a bomb on his head, and lets it fall when he does.</summary>
public sealed class Npc_Detonator : AI_Unit<Npc_DetonatorStates>
{
    const float deadly = 5000;

    // ---- set by the arena
    public HeroInfo Info = null!;
    public BombActivator Activator = null!;

    public (Transform, Transform) TargetForMove { get; set; }

    protected override void Started()
    {
        base.Started();
        Info.OnAlive += OnAlive;
        Info.OnDeath += OnDeath;
        Info.OnDied += OnDied;
        Info.Enter(Info.meshTransform.Position);
        Info.dead = true;
        Hide();
        if (NetworkUtils.IsServerOrDebug)
            Activator.SubscribeOnActivateEvent(_ => Info.hit(deadly, Info, EffectTypes.Type.shotStrike, 0, DamageType.Magic));
    }

    void OnAlive(ObjectActor info)
    {
        (info.dead, Info.ghost) = (false, false);
        info.showObject(true);
        Activator.Initialize(info.meshTransform);
        Run();
    }

    void OnDeath(ObjectActor info)
    {
        if (Activator.Transform.Parent == info.meshTransform)
            Activator.EnableForDeactivation();
    }

    void OnDied()
    {
        IsPaused = true;
        Hide();
    }

    public void Hide()
    {
        Info.ghost = true;
        Info.showObject(false);
        Info.EnableColliders(false);
    }

    protected override HSM_IStateMachine? GetStateMachine() => new StateMachineBuilder<Npc_DetonatorStates>(new HSM_HierarchicalStateMachine())
        .WithInitialState(Npc_DetonatorStates.Move, new MoveToTargetState(this)).Build();
}

sealed class MoveToTargetState(Npc_Detonator bomber) : HeroState(bomber.Info)
{
    const float arrived = 0.5f;

    bool isOnWayBack;

    public override void Action()
    {
        var (there, back) = bomber.TargetForMove;
        var goal = isOnWayBack ? back : there;
        if (goal == null)
            return;
        if (System.Numerics.Vector3.Distance(_info.meshTransform.Position, goal.Position) < arrived)
            isOnWayBack = !isOnWayBack;
        else
            _info.WalkTo(goal.Position);
    }
}

/// <summary>Where bombers may appear, first to last: the even regions for team A's side.</summary>
public sealed class DetonatorSpawnMap
{
    /// <summary>Six regions of several ways to pace.</summary>
    public (Transform From, Transform To)[][] _regions = [];

    /// <summary>The first ones come nearest to the middle; from then on the two other pairs take turns.</summary>
    public (Transform From, Transform To) GetSpawnSpot(GameVars.GameTeam team, int wave) =>
        Chance.Pick(_regions[(wave == 0 ? 4 : wave % 2 == 1 ? 2 : 0) + (team == GameVars.GameTeam.TeamA ? 0 : 1)]);
}
