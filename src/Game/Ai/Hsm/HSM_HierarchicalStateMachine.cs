/*
 * Picks the active state and gathers what is to be done as a list of delegates, which Update
 * returns without running any of them. Update tries the current state's transitions first and,
 * when none fires, passes the update inward. Carry then takes a fired transition through the
 * levels: outward by returning it to the enclosing machine inside the result, inward through the
 * Parent of its target.
 */
namespace Ruckus.Game;

/// <summary>A machine whose states may hold machines.</summary>
public class HSM_HierarchicalStateMachine(Action? ownAction = null) : HSM_Base, HSM_IStateMachine, IDisposable
{
    readonly List<HSM_State> states = [];
    HSM_State? initialState;

    public IReadOnlyList<HSM_State> States => states;

    public event Action<HSM_Transition>? Transitioned;

    public HSM_State? CurrentState { get; set; }

    public override List<HSM_State> GetStates() => CurrentState?.GetStates() ?? [];
    public override List<Action> GetAction() => ownAction is null ? [] : [ownAction];
    public override void SetLevel(int level) => states.ForEach(state => state.SetLevel(level));

    public override UpdateResult Update()
    {
        // The first update, like one after a transition has climbed out of here, only enters the
        // initial state; no transition is tried. SetInitialState must have been called.
        if (CurrentState is null)
        {
            CurrentState = initialState!;
            return NewResult([.. CurrentState.GetEntryAction()]);
        }
        UpdateResult result;
        if (CurrentState.GetTransitions().Find(way => way.IsTriggered()) is { } taken)
        {
            Transitioned?.Invoke(taken);
            result = NewResult();
            (result.transition, result.level) = (taken, taken.GetLevel());
        }
        else
        {
            result = CurrentState.Update();
        }
        if (result.transition is { } transition)
            Carry(transition, result);
        else if (ownAction is not null)
            result.actions.Add(ownAction);
        return result;
    }

    public virtual List<Action> UpdateDown(HSM_State state, int level)
    {
        if (level != 0)
            throw new InvalidOperationException("Incorrect function call: HSM_HierarchicalStateMachine.UpdateDown should be called only on level 0");
        return Enter(state);
    }

    public void AddStates(params HSM_State[] added)
    {
        states.AddRange(added);
        foreach (var state in added)
            state.Parent = this;
    }

    public void SetInitialState(HSM_State state) => initialState = state;
    public HSM_State? GetCurrentState() => CurrentState;
    /// <summary>
    /// Null while the current submachine has not entered a state yet; AI_Unit then keeps the state
    /// it reported last.
    /// </summary>
    public HSM_State? GetCurrentStateDeep() => CurrentState is HSM_SubMachineState inner ? inner.GetCurrentStateDeep() : CurrentState;
    public void Dispose() => Transitioned = null;

    /// <summary>Leaves the present state for another one of this machine.</summary>
    internal List<Action> Enter(HSM_State state)
    {
        List<Action> actions = [.. CurrentState?.GetExitAction() ?? [], .. state.GetEntryAction()];
        CurrentState = state;
        return actions;
    }

    void Carry(HSM_Transition transition, UpdateResult result)
    {
        var target = transition.GetTargetState();
        if (result.level > 0)
        {
            // From level 2 to a target on level 0, this machine leaves and forgets its state and
            // returns 1, the next returns 0, and the outermost swaps its state for the target.
            result.actions.AddRange(CurrentState!.GetExitAction());
            CurrentState = null;
            result.level--;
            return;
        }
        if (result.level == 0)
        {
            result.actions.AddRange([.. CurrentState!.GetExitAction(), .. transition.GetAction(), .. target.GetEntryAction()]);
            CurrentState = target;
            result.actions.AddRange(GetAction());
        }
        else
        {
            // Enter adds the exit on the way down, so the transition's action runs before it, not
            // after it as on level 0.
            result.actions.AddRange([.. transition.GetAction(), .. target.Parent.UpdateDown(target, -result.level)]);
        }
        result.transition = null;
    }
}
