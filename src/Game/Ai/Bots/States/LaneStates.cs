using System.Numerics;

namespace Ruckus.Game;

/// <summary>Waits for the wave behind the lane's outermost tower.</summary>
public class StateGoToSafePoint(StateMachineContext context) : StateWalking(context)
{
    protected override bool Waits => true;
    protected override Vector3? Refuge => Context.GetMySafePoint();
    protected override Vector3 GetTargetPosition() => Context.GetMySafePoint();
}

/// <summary>Goes with a wave to its end. Without one he stays where he is.</summary>
public sealed class StateFollowWave(StateMachineContext context) : StateWalking(context)
{
    MinionWaveProxy? targetWave;

    protected override bool IsDynamicTarget => true;

    protected override Vector3 GetTargetPosition()
    {
        if (targetWave == null)
            targetWave = Context.GetWaveToFollow();
        return targetWave != null ? targetWave.Transform.Position : Input.Position;
    }
}

/// <summary>Strolls about the middle of the arena.</summary>
public sealed class StateRandomWalk(StateMachineContext context) : ContextState(context)
{
    const int reach = 50;

    public override void EntryAction() => Output.WalkToPoint(NavigationUtils.GetRandomPointInArea(Vector3.Zero, reach));
}
