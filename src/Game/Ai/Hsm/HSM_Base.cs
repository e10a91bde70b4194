using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What one update of a machine wants done, in order, and a transition that still climbs.</summary>
public sealed class UpdateResult
{
    public readonly List<Action> actions = [];
    public HSM_Transition? transition;

    /// <summary>How many machines up (or, negative, down) the transition still has to go.</summary>
    public int level;
}

/// <summary>A state or a machine of states. Its steps are gathered in an update and run when that is done.</summary>
public abstract class HSM_Base
{
    readonly UpdateResult result = new();

    /// <summary>The active states from here inward.</summary>
    public abstract List<HSM_State> GetStates();
    public virtual List<Action> GetAction() => [];
    public virtual void SetLevel(int level) { }
    public abstract UpdateResult Update();

    /// <summary>The same one each time: a bot decides in every step.</summary>
    protected UpdateResult NewResult(params ReadOnlySpan<Action> actions)
    {
        result.actions.Clear();
        result.actions.AddRange(actions);
        (result.transition, result.level) = (null, 0);
        return result;
    }
}

public interface HSM_IStateMachine
{
    UpdateResult Update();

    /// <summary>Makes a state current that was reached from further out.</summary>
    List<Action> UpdateDown(HSM_State state, int level);
    void AddStates(params HSM_State[] states);
    List<HSM_State> GetStates();
    void SetInitialState(HSM_State state);
    HSM_State? GetCurrentState();

    /// <summary>The innermost active state.</summary>
    HSM_State? GetCurrentStateDeep();
}
