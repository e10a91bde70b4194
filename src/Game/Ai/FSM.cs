namespace Ruckus.Game;

/// <summary>A small machine on one level, whose states act on the object it belongs to.</summary>
public sealed class FSM<T>
{
    readonly T context;

    public FSM(T context, FSM_State<T> initial)
    {
        this.context = context;
        SwitchStateTo(initial);
    }

    public FSM_State<T>? CurrentState { get; private set; }

    public void SwitchStateTo(FSM_State<T> state)
    {
        if (state == CurrentState)
            return;
        CurrentState?.ExitState(context);
        CurrentState = state;
        state.EnterState(context);
    }

    public void UpdateState()
    {
        if (CurrentState is null)
            return;
        foreach (var way in CurrentState.Transitions)
            if (way.IsTriggered())
            {
                SwitchStateTo(way.ToState);
                break;
            }
        CurrentState.UpdateState(context);
    }
}

/// <summary>What is done while a machine is in this state, and the ways out of it.</summary>
public abstract class FSM_State<T>
{
    protected FSM_State() => Name = ToString()!;

    public string Name { get; }

    /// <summary>In the order in which they are tried.</summary>
    public List<FSM_Transition<T>> Transitions { get; } = [];

    public virtual void EnterState(T context) { }
    public virtual void ExitState(T context) { }
    public virtual void UpdateState(T context) { }

    public FSM_State<T> AddTransition(Func<bool> condition, FSM_Transition<T> transition)
    {
        (transition.Triggered, transition.FromState) = (condition, this);
        Transitions.Add(transition);
        return this;
    }
}

public sealed class FSM_Transition<T>(FSM_State<T> toState)
{
    public Func<bool>? Triggered { get; set; }
    public FSM_State<T>? FromState { get; set; }
    public FSM_State<T> ToState => toState;
    public bool IsTriggered() => Triggered?.Invoke() ?? false;
}
