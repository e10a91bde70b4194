/*
 * Lets a state stand in an outer machine while its updates go to an inner one, which runs this
 * state's Action after that of the state inside.
 */
namespace Ruckus.Game;

/// <summary>A state that holds a machine of its own.</summary>
public abstract class HSM_SubMachineState : HSM_State, HSM_IStateMachine
{
    protected HSM_SubMachineState() => Machine = new(() => Action());

    public HSM_HierarchicalStateMachine Machine { get; }

    public void AddStates(params HSM_State[] states)
    {
        Machine.AddStates(states);
        // Replaces the Parent that Machine.AddStates has just set: UpdateDown of this class can
        // pass a call further out, while the bare machine throws on any level but 0.
        foreach (var state in states)
            state.Parent = this;
    }

    public void SetInitialState(HSM_State state) => Machine.SetInitialState(state);
    public HSM_State? GetCurrentState() => Machine.GetCurrentState();
    public HSM_State? GetCurrentStateDeep() => Machine.GetCurrentStateDeep();
    public override UpdateResult Update() => Machine.Update();
    public override List<HSM_State> GetStates() => [.. Machine.GetStates(), this];

    public override void SetLevel(int level)
    {
        base.SetLevel(level);
        Machine.SetLevel(level + 1);
    }

    public List<Action> UpdateDown(HSM_State state, int level) =>
        level >= 1 ? [.. Parent.UpdateDown(this, level - 1), .. Machine.Enter(state)] : Machine.Enter(state);
}

/// <summary>Enters and leaves with the state that is current inside.</summary>
public sealed class GenericSubMachine : HSM_SubMachineState
{
    public override void EntryAction() => Machine.CurrentState?.EntryAction();
    public override void Action() { }
    /// <summary>
    /// When an outer transition leaves, the inner state stays current for a later return; after a
    /// climb it is already null, so its exit doesn't run twice.
    /// </summary>
    public override void ExitAction() => Machine.CurrentState?.ExitAction();
}
