using System.Collections;
using System.Reflection;
using System.Reflection.Emit;

namespace Ruckus.Content;

/// <summary>
/// Finds a time that is over for one player and takes the others out of the list as well: who was sent out of a room a moment ago is let in
/// together with him whose time is up.
/// </summary>
sealed class ClearedForAll : ICheck
{
    /// <summary>Instructions between what is to be done later and the call that puts it off.</summary>
    const int near = 4;

    /// <summary>Whoever only tidies up puts nothing in.</summary>
    static readonly string[] additions = ["Add", "TryAdd", "Enqueue", "Push", "set_Item"];

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        return from at in Enumerable.Range(0, code.Count)
               where code[at].Code == OpCodes.Ldftn && code[at].Operand is MethodInfo && code.Skip(at + 1).Take(near).Any(one => one.Calls("Component.After"))
               from one in Instruction.OfMethod((MethodInfo)code[at].Operand!)
               where one.Operand is MethodInfo { Name: "Clear", DeclaringType: var kept } && kept!.IsAssignableTo(typeof(IEnumerable))
                   && Instruction.OfMethod(code[at].Method).Any(other => other.Operand is MethodInfo added && added.DeclaringType == kept && additions.Contains(added.Name))
               select $"{ShownInVain.NameOf(code[at].Method)} empties a whole list after a while, also of what has come in since: take out only what its time is up for";
    }
}
