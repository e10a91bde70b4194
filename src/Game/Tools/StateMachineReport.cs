using System.Text;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a bot can be busy with, and all ways between, as a file for whoever tunes them. It is written while bots are looked at.</summary>
public static class StateMachineReport
{
    /// <returns>What stands there.</returns>
    public static string Write(HSM_HierarchicalStateMachine machine)
    {
        var text = new StringBuilder();
        foreach (var state in machine.States)
            Add(text, state, 0);
        Directory.CreateDirectory(Files.Logs);
        File.WriteAllText(Path.Join(Files.Logs, "states.txt"), $"{text}\n");
        Log.Info("states and transitions are written in a file");
        return text.ToString();
    }

    static void Add(StringBuilder text, HSM_State state, int depth)
    {
        var inner = state as GenericSubMachine;
        text.Append('\t', depth).Append($"{state} ({(inner is null ? "State" : "Submachine")})\n");
        foreach (var way in state.GetTransitions())
            text.Append('\t', depth + 1).Append($"{way}\t{way.GetTargetState()}\n");
        foreach (var one in inner?.Machine.States ?? [])
            Add(text, one, depth + 1);
    }
}
