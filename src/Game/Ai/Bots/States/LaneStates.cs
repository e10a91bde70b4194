using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Waits for the wave behind the lane's outermost tower.</summary>
public class StateGoToSafePoint(StateMachineContext context) : StateWalking(context)
{
    const int beat = 9;
    const float pauseMin = 4, pauseMax = 7;

    Vector3 post;
    double relief;

    protected override bool IsDynamicTarget => true;
    protected override Vector3? Refuge => Context.GetMySafePoint();

    /// <summary>Now here, now there: nobody waits like a post.</summary>
    protected override Vector3 GetTargetPosition()
    {
        var safePoint = Context.GetMySafePoint();
        if (Clock.Now >= relief || Vector3.Distance(post, safePoint) > 2 * beat)
            (post, relief) = (AIUtil.GetStrollPoint(safePoint, beat, Input.Position), Clock.Now + Chance.Range(pauseMin, pauseMax));
        return post;
    }
}

/// <summary>Goes with a wave to its end. Without one it waits.</summary>
public sealed class StateFollowWave(StateMachineContext context) : StateGoToSafePoint(context)
{
    MinionWaveProxy? targetWave;

    protected override Vector3? Refuge => null;

    protected override Vector3 GetTargetPosition()
    {
        if (targetWave == null)
            targetWave = Context.GetWaveToFollow();
        return targetWave != null && !Context.IsPressingOn ? targetWave.Transform.Position : base.GetTargetPosition();
    }
}

/// <summary>Strolls about the middle of the arena.</summary>
public sealed class StateRandomWalk(StateMachineContext context) : ContextState(context)
{
    const int reach = 50;

    public override void EntryAction() => Output.WalkToPoint(NavigationUtils.GetRandomPointInArea(Vector3.Zero, reach));
}
