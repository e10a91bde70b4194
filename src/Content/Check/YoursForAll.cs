using System.Reflection;
using System.Reflection.Emit;
using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Something is one player's from now on, and everybody in the match reads "It is yours now".</summary>
sealed partial class YoursForAll : ICheck
{
    readonly IReadOnlyList<Instruction> code = Instruction.All;

    public IEnumerable<string> Run()
    {
        var said = Resources.Names.Where(name => name.StartsWith("Texts/") && name.EndsWith("/English")).SelectMany(name => Localization.Read(Resources.Bytes(name)))
            .Where(text => You().IsMatch(text.Value)).DistinctBy(text => text.Key).ToDictionary();
        return from at in Enumerable.Range(0, code.Count)
               where code[at].Text is { } key && said.ContainsKey(key) && IsForAll(at)
               let text = said[code[at].Text!]
               where text.Contains("yours") || OfMethod(at).Any(one => IsCall(one.Operand, typeof(Player)))
               select $"{ShownInVain.NameOf(code[at].Method)} tells everybody \"{text}\". If it is so for one player alone, call only his {nameof(PlayerInfo.networkPlayer)}: the others may read whose it is, in a text with his name";
    }

    /// <summary>Who is called stands right before the list of what he is told.</summary>
    bool IsForAll(int at)
    {
        if (TextFlow.TakerOf(code, at) is not ParameterInfo { Position: 2, Member: var call } || !IsCall(call, typeof(To)))
            return false;
        while (code[at].Code != OpCodes.Newarr)
            at--;
        return code[at - 2].Code == OpCodes.Ldc_I4_2 || code[at - 2].Code == OpCodes.Ldc_I4_3; // To.Others and To.OthersKept
    }

    static bool IsCall(object? call, Type to) => call is MethodInfo { Name: "Call" } method && method.GetParameters() is [_, { ParameterType: var called }, ..] && called == to;

    IEnumerable<Instruction> OfMethod(int at)
    {
        while (at > 0 && code[at - 1].Method == code[at].Method)
            at--;
        return code.Skip(at).TakeWhile(one => one.Method == code[at].Method);
    }

    /// <summary>"Your" is also said to several, each of whom has his own.</summary>
    [GeneratedRegex(@"\byou(rs)?\b", RegexOptions.IgnoreCase)]
    private static partial Regex You();
}
