/*
 * Tries out a hierarchical state machine with the keyboard. Started builds the states, nests three
 * of them in L and ties them together with transitions; Frame updates the machine when a driving
 * key goes down. The update returns a list of actions, which Frame runs in the order given, and
 * the entry, update, exit and trigger methods report through Tell.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A machine of two levels, driven by the keys 1 to 7: A, B and C lie inside L, beside M and N. The log tells each step.</summary>
public sealed class HSMTest : Component
{
    /// <summary>
    /// Space belongs to no transition, so it starts an update without triggering anything itself.
    /// </summary>
    static readonly Key[] driving = [.. Enumerable.Range(1, 7).Select(KeyOf), Key.Space];

    public HSM_HierarchicalStateMachine machine { get; } = new();

    /// <summary>The last lines of the log, for the screen.</summary>
    public Queue<string> Told { get; } = [];

    protected override void Started()
    {
        var (a, b, c, m, n) = (State("A"), State("B"), State("C"), State("M"), State("N"));
        var l = new GenericSubMachineState(this, "L");
        l.AddStates(a, b, c);
        l.SetInitialState(a);
        machine.AddStates(l, m, n);
        machine.SetInitialState(l);
        machine.SetLevel(0);
        // Each triple is from, to and key. Key 2 leads from M straight to C inside L, and key 3
        // from B inside L out to N. The transition isn't kept here: its base constructor gets both
        // ends.
        foreach (var (from, to, key) in (ReadOnlySpan<(HSM_State, HSM_State, int)>)[(a, b, 1), (m, c, 2), (b, n, 3), (l, m, 4), (m, n, 5), (n, l, 6),
            (n, m, 7)])
            _ = new GenericTransition(this, from, to, key);
    }

    protected override void Frame()
    {
        // One update per press, not per frame, so each press can be followed in the log.
        if (driving.Any(Input.WentDown))
            foreach (var action in machine.Update().actions)
                action();
    }

    GenericState State(string name) => new(this, name);

    /// <summary>
    /// The digit 3 becomes the name "D3"; a name that Key lacks would throw.
    /// </summary>
    static Key KeyOf(int digit) => Enum.Parse<Key>($"D{digit}");

    void Tell(string line)
    {
        Log.Info(line);
        Told.Enqueue(line);
        // The thirteenth line pushes out the oldest.
        if (Told.Count > 12)
            Told.Dequeue();
    }

    public sealed class GenericState(HSMTest test, string name) : HSM_State
    {
        public override void EntryAction() => test.Tell($"Entry [{name}]");
        public override void Action() => test.Tell($"Update [{name}]");
        public override void ExitAction() => test.Tell($"Exit [{name}]");
        public override string ToString() => name;
    }

    public sealed class GenericSubMachineState(HSMTest test, string name) : HSM_SubMachineState
    {
        public override void EntryAction() => test.Tell($"Entry [{name}]");
        public override void Action() => test.Tell($"Update [{name}]");
        public override void ExitAction() => test.Tell($"Exit [{name}]");
        public override string ToString() => name;
    }

    public sealed class GenericTransition(HSMTest test, HSM_State from, HSM_State to, int key) : HSM_Transition(from, to)
    {
        /// <summary>
        /// Asks whether the key is down, not whether it just went down, so a key still held counts
        /// in an update that another key started.
        /// </summary>
        public override bool IsTriggered() => Input.IsDown(KeyOf(key));
        public override void Action() => test.Tell($"Trigger <{key}>");
    }
}
