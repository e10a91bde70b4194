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
            .Select(method => (method.Key, Calls: method.ToList())).ToList();
        // Their end is kept when something comes: account.Results = [.. account.Results.TakeLast(9), outcome].
        var lists = methods.Where(method => method.Calls.Exists(call => call.Name == "TakeLast")).SelectMany(method => method.Calls.Where(call =>
            call.DeclaringType is { Name: "Account", Module.Name: "Ruckus.Services.dll" } && method.Calls.Exists(other => other.Name == $"set_{call.Name[4..]}"))).ToHashSet();
        foreach (var (method, calls) in methods)
            for (var at = 0; at < calls.Count; at++)
                if (lists.Contains(calls[at]) && calls.Skip(at + 1).FirstOrDefault(call => !passing.Contains(call.Name)) is { } next && next.DeclaringType == typeof(Enumerable)
                    && (some.Contains(next.Name) || one.Contains(next.Name) && next.GetParameters().Length == 1)) // else he looks for a certain one
                    yield return $"{ShownInVain.NameOf(method)} asks for {next.Name} of {calls[at].Name[4..]}, which has the newest last: these are the oldest. Ask for TakeLast or LastOrDefault, or turn it round first";
    }
}
