using System.Reflection;
using System.Reflection.Emit;

namespace Ruckus.Content;

/// <summary>Lists of an account that have the newest last, such as the results of his matches, and are asked for what comes first.</summary>
sealed class OldestForNewest : ICheck
{
    static readonly string[] some = ["Take", "TakeWhile"], one = ["First", "FirstOrDefault"], passing = ["AsEnumerable", "Select"];

    public IEnumerable<string> Run()
    {
        var methods = Instruction.All.Where(call => call.Operand is MethodInfo && call.Code != OpCodes.Ldftn).GroupBy(call => call.Method, call => (MethodInfo)call.Operand!)
            .ToDictionary(method => method.Key, method => method.ToList());
        HashSet<string> lists = [];
        // What comes is put behind some of the others: account.Results = [.. account.Results.TakeLast(9), outcome]. A helper may do that for several lists.
        foreach (var (method, calls) in methods)
            for (var at = 1; at < calls.Count; at++)
                if (calls[at].Name.StartsWith("set_") && IsOfAccount(calls[at]))
                {
                    var (list, last) = (calls[at].Name[4..], calls[at - 1]);
                    var helper = last.IsGenericMethod ? last.GetGenericMethodDefinition() : last;
                    var steps = methods.GetValueOrDefault(helper) ?? calls[..at];
                    var cut = steps.FindIndex(call => call.Name is "Take" or "TakeLast");
                    if (cut < 0 || steps[cut + 1].Name != "AddRange" || !steps.Skip(cut).Any(call => call.Name == "Add"))
                        continue;
                    lists.Add($"get_{list}");
                    if (steps[cut].Name == "Take" && methods.ContainsKey(helper))
                        yield return Tell(helper, "Take", list);
                }
        foreach (var (method, calls) in methods)
            for (var at = 0; at < calls.Count; at++)
                if (lists.Contains(calls[at].Name) && IsOfAccount(calls[at]) && calls.Skip(at + 1).FirstOrDefault(call => !passing.Contains(call.Name)) is { } next && next.DeclaringType == typeof(Enumerable)
                    && (some.Contains(next.Name) || one.Contains(next.Name) && next.GetParameters().Length == 1)) // else he looks for a certain one
                    yield return Tell(method, next.Name, calls[at].Name[4..]);

        static bool IsOfAccount(MethodInfo call) => call.DeclaringType is { Name: "Account", Module.Name: "Ruckus.Services.dll" };
        static string Tell(MethodBase method, string asked, string list) =>
            $"{ShownInVain.NameOf(method)} asks for {asked} of {list}, which has the newest last: these are the oldest. Ask for TakeLast or LastOrDefault, or turn it round first";
    }
}
