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
                && IsText(order.GetGenericArguments()[^1]) && KeyOf(at) is { } key && !InWords().IsMatch(key))
                yield return $"{ShownInVain.NameOf(code[at].Method)} asks for {order.Name} of \"{key}\"{(SourceFiles.LineOf(code[at]) is { Length: > 0 } line ? $" ({line})" : "")}, which is a text: there \"7\" is more than \"11\". Make a number of it first";
    }

    /// <summary>Or one of several values by which they are put in order, one after the other.</summary>
    static bool IsText(Type key) => key == typeof(string) || key.Name.StartsWith("ValueTuple") && key.GetGenericArguments().Contains(typeof(string));

    /// <summary>Which entry or figure the function returns that stands before this call.</summary>
    static string? KeyOf(int at)
    {
        var code = Instruction.All;
        for (var back = at - 1; back > at - 12 && code[back].Method == code[at].Method; back--)
            if (code[back].Code == OpCodes.Ldftn && code[back].Operand is MethodInfo { ReturnType: var given } asks && IsText(given))
            {
                var does = Instruction.Of(asks.DeclaringType!).Where(one => one.Method == asks).ToList();
                var last = given == typeof(string) ? does.FindLastIndex(one => one.Operand is MethodInfo && !one.Calls("get_Text"))
                    : Enumerable.Range(0, does.Count).FirstOrDefault(place => does[place].Operand is MethodInfo && does.Skip(place + 1).First(one => !one.Calls("get_Text")) is var next
                        && (next.IsLoad || next.Code == OpCodes.Newobj) && FigureAt(does, place) is { } figure && !InWords().IsMatch(figure));
                return last < 1 ? null : FigureAt(does, last);
            }
        return null;
    }

    static string? FigureAt(List<Instruction> code, int at) => code[at].Calls("get_Item") ? code[at - 1].Text
        : code[at].Operand is MethodInfo { IsSpecialName: true } figure && figure.DeclaringType == typeof(ReportEntry) && figure.ReturnType == typeof(string) ? figure.Name[4..] : null;

    [GeneratedRegex("name|id$|title|date|time|text|country|code|status|type|hero|team|clan|Power$", RegexOptions.IgnoreCase)]
    private static partial Regex InWords();
}
