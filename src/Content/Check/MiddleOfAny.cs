using System.Reflection;
using System.Reflection.Emit;

namespace Ruckus.Content;

/// <summary>The middle number of a list that is in no order, which is any of them.</summary>
sealed class MiddleOfAny : ICheck
{
    static readonly string[] orders = ["Order", "OrderBy", "OrderDescending", "OrderByDescending", "Sort"];

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        for (var at = 3; at < code.Count; at++)
            if (code[at - 1].Code == OpCodes.Div && IsNumberOfList(code[at]) && (code[at - 3].Calls("get_Count") || code[at - 3].Calls("Count"))
                && !Instruction.OfMethod(code[at].Method).Any(one => orders.Any(one.Calls)))
                yield return $"{ShownInVain.NameOf(code[at].Method)} takes the middle one of a list that is in no order ({SourceFiles.LineOf(code[at])}), which is any of them: ask for Order() first";
    }

    static bool IsNumberOfList(Instruction one) => one.Operand is MethodInfo { Name: "ElementAt" or "get_Item", ReturnType.IsPrimitive: true } called
        && (called.DeclaringType == typeof(Enumerable) || called.DeclaringType!.Name == "List`1");
}
