namespace Ruckus.Game;

/// <summary>A way out of a state. It enrolls with its source, which tries its ways in that order.</summary>
public abstract class HSM_Transition
{
    readonly HSM_State sourceState, targetState;

    protected HSM_Transition(HSM_State source, HSM_State target)
    {
        (sourceState, targetState) = (source, target);
        source.AddTransitions(this);
    }

    public abstract bool IsTriggered();
    public virtual void Action() { }

    /// <summary>Positive when the target lies further out.</summary>
    public int GetLevel() => sourceState.Level - targetState.Level;
    public HSM_State GetTargetState() => targetState;
    public List<Action> GetAction() => [Action];
}

public sealed class HSM_FunctionalTransition(HSM_State source, HSM_State target) : HSM_Transition(source, target)
{
    public Func<bool>? Triggered { get; set; }
    public override bool IsTriggered() => Triggered?.Invoke() ?? false;
}
