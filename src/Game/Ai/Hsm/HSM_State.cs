namespace Ruckus.Game;

/// <summary>A state without states of its own. HSM_SubMachineState has some.</summary>
public abstract class HSM_State : HSM_Base
{
    readonly List<HSM_Transition> transitions = [];

    /// <summary>Made once, for a state acts again and again.</summary>
    readonly Action act, enter, exit;

    protected HSM_State() => (act, enter, exit) = (Action, EntryAction, ExitAction);

    /// <summary>The member of the machine's enumeration that names this state.</summary>
    public Enum Id { get; set; } = null!;
    public HSM_IStateMachine Parent { get; set; } = null!;
    public int Level { get; set; }

    public abstract void EntryAction();
    public abstract void Action();
    public abstract void ExitAction();

    public override string ToString() => Id.ToString();
    public override List<HSM_State> GetStates() => [this];
    public override List<Action> GetAction() => [act];
    public override void SetLevel(int level) => Level = level;
    public override UpdateResult Update() => NewResult(act);
    public List<Action> GetEntryAction() => [enter];
    public List<Action> GetExitAction() => [exit];

    /// <summary>In the order in which they are tried.</summary>
    public List<HSM_Transition> GetTransitions() => transitions;
    public void AddTransitions(params HSM_Transition[] added) => transitions.AddRange(added);
}

/// <summary>A state of a camp creature.</summary>
public class HeroState(HeroInfo info) : HSM_State
{
    protected HeroInfo _info => info;

    public override void EntryAction() { }
    public override void Action() { }
    public override void ExitAction() { }
}
