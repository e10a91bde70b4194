namespace Ruckus.Game;

/// <summary>Puts a machine together in one chain. States are named by the members of an enumeration.</summary>
public sealed class StateMachineBuilder<T>(HSM_IStateMachine machine) where T : struct, Enum
{
    /// <summary>Not by T: a dictionary for each enumeration would have to be compiled in the middle of a match.</summary>
    readonly Dictionary<Enum, HSM_State> stateMapping = [];

    public StateMachineBuilder<T> WithInitialState(T id, HSM_State state)
    {
        AndState(id, state);
        machine.SetInitialState(state);
        return this;
    }

    public StateMachineBuilder<T> AndState(T id, HSM_State state)
    {
        state.Id = id;
        machine.AddStates(state);
        stateMapping.Add(id, state);
        return this;
    }

    /// <summary>A machine that another builder has finished.</summary>
    public StateMachineBuilder<T> AndSubmachine(HSM_IStateMachine submachine, T id) => AndState(id, (HSM_State)submachine);

    /// <summary>Ways out of one state are tried in the order of these calls.</summary>
    public StateMachineBuilder<T> WithTransition(Func<bool> condition, T source, T target)
    {
        _ = new HSM_FunctionalTransition(stateMapping[source], stateMapping[target]) { Triggered = condition };
        return this;
    }

    public StateMachineBuilder<T> WithTransition(Func<HSM_State, HSM_State, HSM_Transition> create, T source, T target)
    {
        create(stateMapping[source], stateMapping[target]);
        return this;
    }

    public HSM_IStateMachine Build()
    {
        foreach (var state in machine.GetStates())
            state.SetLevel(0);
        stateMapping.Clear();
        return machine;
    }
}
