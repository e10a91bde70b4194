using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Content;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// Settings that somebody asks for while he is made, or before he begins to listen, and never again: a switch in the menu of the match would do nothing until
/// the next one. And those of whose changes he hears, and that he never asks for.
/// </summary>
sealed class AskedOnce : ICheck
{
    static readonly string[] beginnings = [".ctor", ".cctor", "Created", "Started"];

    /// <summary>Who asks for settings, changes them, or hears of their changes.</summary>
    static List<(MethodBase Method, Type Type, string Name, int At)> Uses =>
        [.. Instruction.All.Index().Where(one => one.Item.Operand is MethodInfo { IsSpecialName: true } setting && setting.DeclaringType == typeof(SavedPreferences))
            .Select(one => (one.Item.Method, Instruction.Outermost(one.Item.Method.DeclaringType!), ((MethodInfo)one.Item.Operand!).Name, one.Index))];

    /// <summary>"CameraLocked" tells of itself by CameraLockChanged.</summary>
    static HashSet<(string Asked, string Heard)> Changes =>
        [.. Instruction.All.Where(one => one.Method.DeclaringType == typeof(SavedPreferences) && one.Method.Name.StartsWith("set_") && one.Operand is FieldInfo)
            .Select(one => ($"get_{one.Method.Name[4..]}", $"add_{((FieldInfo)one.Operand!).Name}"))];

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        var asked = Uses;
        var (types, methods) = (asked.Select(one => one.Type).ToHashSet(), asked.Select(one => one.Method).ToHashSet());
        // The pages of settings show what they change themselves.
        types.ExceptWith(code.Where(one => one.Operand is MethodBase made && made.DeclaringType == typeof(SettingLine)).Select(one => Instruction.Outermost(one.Method.DeclaringType!)));
        var callers = code.Where(one => one.Operand is MethodInfo called && methods.Contains(called)).ToLookup(one => (MethodBase)one.Operand!);
        var changes = Changes;
        return (from one in asked.DistinctBy(one => (one.Type, one.Name))
               where one.Name.StartsWith("get_") && types.Contains(one.Type)
               let own = asked.FindAll(other => other.Type == one.Type)
               where own.TrueForAll(other => other.Name != one.Name || IsBeginning(other.Method) || IsKept(other.At))
                   && !own.Exists(other => other.Name == one.Name.Replace("get_", "set_") || changes.Contains((one.Name, other.Name)))
               select $"{Instruction.NameOf(one.Method)} asks for SavedPreferences.{one.Name[4..]} only while it is made, and whoever switches it in the menu meanwhile sees no difference: "
                   + "ask in the moment that it is about, or listen to its change as well").Concat(
               from one in asked
               where code[one.At + 1].Code.FlowControl == FlowControl.Cond_Branch && !callers[one.Method].Any(call => call.IsLoad) // or it answers a change
               from at in Ways.HeldBack(one.At)
               let heard = code[at].Calls("Delegate.Combine") ? (code[at + 2].Operand as FieldInfo)?.Name : code[at].Operand is MethodInfo { IsSpecialName: true, Name: ['a', 'd', 'd', '_', .. var name] } ? name : null
               where heard is not null
               select $"{Instruction.NameOf(one.Method)} asks for SavedPreferences.{one.Name[4..]} before it listens to {heard}, and whoever switches it in the menu later sees no difference: "
                   + "listen in any case, and ask for it where that is answered").Concat(
               from one in asked
               from change in changes
               where change.Heard == one.Name && AnswerTo(one.At) is { } answer && Instruction.Outermost(answer.DeclaringType!) == one.Type
                   && !asked.Exists(other => other.Type == one.Type && other.Name == change.Asked)
               select $"{Instruction.NameOf(one.Method)} hears when SavedPreferences.{change.Asked[4..]} is switched, and never asks how it stands: until then it goes by what it begins with, whatever the player has chosen. "
                   + "Ask for it at the beginning, too");

        // A lambda is kept for the next time before it is handed on.
        MethodBase? AnswerTo(int heard) => Enumerable.Range(heard - 4, 4).Select(at => code[at]).LastOrDefault(one => one.Code == OpCodes.Ldftn).Operand as MethodBase;

        // In a field of its own. A routine has fields for what it needs until it ends.
        bool IsKept(int at) => code[at + 1] is { Operand: FieldInfo { IsStatic: false, Name: not ['<', ..] } } next && next.Code == OpCodes.Stfld;

        // Or called from nowhere else. What is handed on (ldftn) is called later.
        bool IsBeginning(MethodBase method) => beginnings.Contains(method.Name)
            || callers[method].Any() && callers[method].All(call => !call.IsLoad && beginnings.Contains(call.Method.Name));
    }
}
