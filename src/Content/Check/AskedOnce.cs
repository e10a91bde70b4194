using System.Reflection;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Settings that somebody asks for while he is made, and never again: a switch in the menu of the match would do nothing until the next one.</summary>
sealed class AskedOnce : ICheck
{
    static readonly string[] beginnings = [".ctor", ".cctor", "Created", "Started"];

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        var asked = code.Where(one => one.Operand is MethodInfo { IsSpecialName: true } setting && setting.DeclaringType == typeof(SavedPreferences))
            .Select(one => (one.Method, Type: SourceFiles.Outermost(one.Method.DeclaringType!), ((MethodInfo)one.Operand!).Name)).ToList();
        var (types, methods) = (asked.Select(one => one.Type).ToHashSet(), asked.Select(one => one.Method).ToHashSet());
        // The pages of settings show what they change themselves.
        types.ExceptWith(code.Where(one => one.Operand is MethodBase made && made.DeclaringType == typeof(SettingLine)).Select(one => SourceFiles.Outermost(one.Method.DeclaringType!)));
        var callers = code.Where(one => one.Operand is MethodInfo called && methods.Contains(called)).ToLookup(one => (MethodBase)one.Operand!);
        var changes = code.Where(one => one.Method.DeclaringType == typeof(SavedPreferences) && one.Operand is FieldInfo)
            .Select(one => (one.Method.Name.Replace("set_", "get_"), $"add_{((FieldInfo)one.Operand!).Name}")).ToHashSet();
        return from one in asked.DistinctBy(one => (one.Type, one.Name))
               where one.Name.StartsWith("get_") && types.Contains(one.Type)
               let own = asked.FindAll(other => other.Type == one.Type)
               where own.TrueForAll(other => other.Name != one.Name || IsBeginning(other.Method))
                   && !own.Exists(other => other.Name == one.Name.Replace("get_", "set_") || changes.Contains((one.Name, other.Name)))
               select $"{one.Type.Name} asks for SavedPreferences.{one.Name[4..]} only while it is made, and whoever switches it in the menu meanwhile sees no difference: "
                   + "ask in the moment that it is about, or listen to its change as well";

        // Or called from nowhere else. What is handed on (ldftn) is called later.
        bool IsBeginning(MethodBase method) => beginnings.Contains(method.Name)
            || callers[method].Any() && callers[method].All(call => !call.IsLoad && beginnings.Contains(call.Method.Name));
    }
}
