using System.Reflection;
using System.Reflection.Emit;

namespace Ruckus.Content;

/// <summary>Lists that are taken for others than they are: the first of one that has the newest last, and the middle of one that is in no order.</summary>
sealed class OutOfOrder : ICheck
{
    static readonly string[] firsts = ["Take", "TakeWhile", "First", "FirstOrDefault"], passing = ["AsEnumerable", "Select", "Where"], orders = ["Order", "Sort"], counts = ["get_Count", "Count"];

    public IEnumerable<string> Run()
    {
        var methods = Instruction.All.Where(one => one.Operand is MethodInfo).GroupBy(one => one.Method, one => (MethodInfo)one.Operand!).ToDictionary(one => one.Key, one => one.ToList());
        // Lists of which only the end is kept when something comes: account.Results = [.. account.Results.TakeLast(9), outcome].
        var kept = methods.Values.Where(calls => calls.Exists(call => call.Name == "TakeLast"))
            .SelectMany(calls => calls.Where(call => call.DeclaringType is { Name: "Account", Module.Name: "Ruckus.Services.dll" } && calls.Exists(other => other.Name == $"set_{call.Name[4..]}"))).ToHashSet();
        foreach (var (method, calls) in methods)
            for (var at = 0; at < calls.Count; at++)
                if (kept.Contains(calls[at]) && calls.Skip(at + 1).FirstOrDefault(call => !passing.Contains(call.Name)) is { } next && next.DeclaringType == typeof(Enumerable) && firsts.Contains(next.Name))
                    yield return $"{ShownInVain.NameOf(method)} asks for {next.Name} of {calls[at].Name[4..]}, which has the newest last: these are the oldest. Ask for TakeLast, or turn it round first";
        for (var at = 3; at < Instruction.All.Count; at++)
            if (Instruction.All[at] is var one && (one.Calls("ElementAt") || one.Calls("List`1.get_Item")) && Instruction.All[at - 1].Code == OpCodes.Div && counts.Any(Instruction.All[at - 3].Calls)
                && !methods[one.Method].Exists(call => orders.Any(call.Name.StartsWith)))
                yield return $"{ShownInVain.NameOf(one.Method)} takes the middle one of a list that is in no order ({SourceFiles.LineOf(one)}), which is any of them: ask for Order() first";
    }
}
