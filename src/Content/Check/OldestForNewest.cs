using System.Reflection;
using System.Reflection.Emit;

namespace Ruckus.Content;

/// <summary>Lists of an account that have the newest last, such as the results of his matches, and are asked for what comes first.</summary>
sealed class OldestForNewest : ICheck
{
    static readonly string[] firsts = ["Take", "TakeWhile", "First", "FirstOrDefault"], passing = ["AsEnumerable", "Select", "Where"];

    public IEnumerable<string> Run()
    {
        var methods = Instruction.All.Where(one => one.Operand is MethodInfo && one.Code != OpCodes.Ldftn).GroupBy(one => one.Method, one => (MethodInfo)one.Operand!)
            .Select(one => (one.Key, Calls: one.ToList())).ToList();
        // Their end is kept when something comes: account.Results = [.. account.Results.TakeLast(9), outcome].
        var lists = methods.Where(one => one.Calls.Exists(call => call.Name == "TakeLast")).SelectMany(one => one.Calls.Where(call =>
            call.DeclaringType is { Name: "Account", Module.Name: "Ruckus.Services.dll" } && one.Calls.Exists(other => other.Name == $"set_{call.Name[4..]}"))).ToHashSet();
        foreach (var (method, calls) in methods)
            for (var at = 0; at < calls.Count; at++)
                if (lists.Contains(calls[at]) && calls.Skip(at + 1).FirstOrDefault(call => !passing.Contains(call.Name)) is { } next && next.DeclaringType == typeof(Enumerable) && firsts.Contains(next.Name))
                    yield return $"{ShownInVain.NameOf(method)} asks for {next.Name} of {calls[at].Name[4..]}, which has the newest last: these are the oldest. Ask for TakeLast or LastOrDefault, or turn it round first";
    }
}
