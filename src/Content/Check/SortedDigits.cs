using System.Reflection;
using System.Reflection.Emit;
using System.Text.RegularExpressions;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Numbers that come as texts, from reports and older answers, and are put in order as texts are: there "7" is more than "11".</summary>
sealed partial class SortedDigits : ICheck
{
    static readonly string[] orders = ["Max", "MaxBy", "Min", "MinBy", "Order", "OrderDescending", "OrderBy", "OrderByDescending", "ThenBy", "ThenByDescending"];

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        for (var at = 0; at < code.Count; at++)
            if (code[at].Operand is MethodInfo { IsGenericMethod: true } order && order.DeclaringType == typeof(Enumerable) && orders.Contains(order.Name)
                && order.GetGenericArguments()[^1] == typeof(string) && KeyOf(at) is { } key && !InWords().IsMatch(key))
                yield return $"{ShownInVain.NameOf(code[at].Method)} asks for {order.Name} of \"{key}\" ({SourceFiles.LineOf(code[at])}), which is a text: there \"7\" is more than \"11\". Make a number of it first";
    }

    /// <summary>Which entry or figure the function returns that stands before this call.</summary>
    static string? KeyOf(int at)
    {
        var code = Instruction.All;
        for (var back = at - 1; back > at - 12 && code[back].Method == code[at].Method; back--)
            if (code[back].Code == OpCodes.Ldftn && code[back].Operand is MethodInfo { ReturnType: var given } asks && given == typeof(string))
            {
                var does = Instruction.Of(asks.DeclaringType!).Where(one => one.Method == asks).ToList();
                var last = does.FindLastIndex(one => one.Operand is MethodInfo && !one.Calls("get_Text"));
                return last < 1 ? null : does[last].Calls("get_Item") ? does[last - 1].Text
                    : does[last].Operand is MethodInfo { IsSpecialName: true } figure && figure.DeclaringType == typeof(ReportEntry) ? figure.Name[4..] : null;
            }
        return null;
    }

    [GeneratedRegex("name|id$|title|date|time|text|country|code|status|type|hero|team|clan|Power$", RegexOptions.IgnoreCase)]
    private static partial Regex InWords();
}
