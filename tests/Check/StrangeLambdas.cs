using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Content;

namespace Ruckus.Tests;

/// <summary>Finds whoever takes a lambda away from an event by writing it once more: that is another one, and the first goes on listening.</summary>
sealed class StrangeLambdas : ICheck
{
    const int near = 8;

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        for (var at = near; at < code.Count; at++)
            if ((code[at].Calls("Delegate.Remove") || code[at].Operand is MethodInfo { IsSpecialName: true } called && called.Name.StartsWith("remove_"))
                && Enumerable.Range(at - near, near).Any(before => code[before].Code == OpCodes.Ldftn && ((MethodBase)code[before].Operand!).Name.Contains(">b__")))
                yield return $"{Instruction.NameOf(code[at].Method)} takes a new lambda away from those who listen, and the one that is there goes on for ever: give it a name, as a method inside this one, and take that away";
    }
}
