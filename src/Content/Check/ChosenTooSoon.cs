using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Finds whoever takes the nearest one, or the first few of a sorted row, and only then asks who will do: the next in the row would have done, and nobody comes.</summary>
sealed class ChosenTooSoon : ICheck
{
    const int near = 8;

    static readonly string[] sorts = ["OrderBy", "OrderByDescending", "ThenBy", "ThenByDescending", "Order", "OrderDescending"];

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        var calls = code.Where(one => (one.Code == OpCodes.Call || one.Code == OpCodes.Callvirt) && !one.Calls("Enumerable.ToArray") && !one.Calls("Enumerable.ToList")).ToList();
        for (var at = 1; at + 1 < calls.Count; at++)
            if (calls[at].Calls("Enumerable.Take") && calls[at + 1].Calls("Enumerable.Where") && Array.Exists(sorts, sort => calls[at - 1].Calls($"Enumerable.{sort}")) && calls[at - 1].Method == calls[at + 1].Method)
                yield return $"{ShownInVain.NameOf(calls[at].Method)} takes the first few of a sorted row ({SourceFiles.LineOf(calls[at])}), and asks only then who of them will do: when these won't, nobody takes their place. Where comes before Take";
        for (var at = 0; at < code.Count; at++)
            if (code[at].Operand is MethodInfo { Name: "MinBy" or "MaxBy", IsGenericMethod: true } pick && pick.GetGenericArguments()[0].IsAssignableTo(typeof(ObjectActor)) && code[at].Method.Module != typeof(Instruction).Module
                && Enumerable.Range(at + 1, near).Any(next => code[next].Method == code[at].Method && IsState(code[next]) && code.Skip(next + 1).Take(2).Any(one => one.Code.FlowControl == FlowControl.Cond_Branch)))
                yield return $"{ShownInVain.NameOf(code[at].Method)} takes the nearest or best of some units ({SourceFiles.LineOf(code[at])}), and asks only then whether it will do: when it won't, the next one would. Where comes before {pick.Name}";
    }

    /// <summary>Whether it will do, wherever it stands.</summary>
    static bool IsState(Instruction one) => one.IsLoad && one.Operand is FieldInfo field && field.FieldType == typeof(bool) && field.DeclaringType!.IsAssignableTo(typeof(ObjectActor))
        || one.Operand is MethodInfo { IsSpecialName: true } get && get.ReturnType == typeof(bool) && get.DeclaringType!.IsAssignableTo(typeof(ObjectActor));
}
