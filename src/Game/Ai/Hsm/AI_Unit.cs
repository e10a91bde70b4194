using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Runs a machine of states as a unit's brain, where decisions are made: in the room or in local play.</summary>
public abstract class AI_Unit<T> : Component where T : struct, Enum
{
    /// <summary>The innermost state after the last decision.</summary>
    public T CurrentState { get; private set; }
    public bool IsPaused { get; set; }

    /// <summary>Seconds from one decision to the next.</summary>
    protected virtual float ReactionTime => Clock.Delta;
    protected virtual bool IsTerminated => false;

    /// <summary>Builds the brain. Asked once.</summary>
    protected abstract HSM_IStateMachine? GetStateMachine();

    protected virtual void Decide(HSM_IStateMachine machine)
    {
        foreach (var action in machine.Update().actions)
            action();
    }

    public virtual void Run() => IsPaused = false;

    /// <summary>It never decides anything again.</summary>
    public virtual void Stop()
    {
        IsPaused = true;
        StopRoutines();
    }

    protected override void Created()
    {
        base.Created();
        IsPaused = true;
    }

    protected override void Started()
    {
        base.Started();
        if (NetworkUtils.IsServerOrDebug)
            Run(initStateMachine());
    }

    IEnumerator<Wait> initStateMachine()
    {
        yield return Wait.Seconds(0.1f);
        if (GetStateMachine() is { } machine)
            Run(UpdateLoop(machine));
    }

    IEnumerator<Wait> UpdateLoop(HSM_IStateMachine machine)
    {
        while (!IsTerminated)
        {
            if (IsPaused || GameVars.GameBlocked)
            {
                yield return Wait.Next;
                continue;
            }
            Decide(machine);
            if (machine.GetCurrentStateDeep() is { } state)
                CurrentState = (T)state.Id;
            yield return Wait.Seconds(ReactionTime);
        }
    }
}
