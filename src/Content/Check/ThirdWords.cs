using System.Reflection;

namespace Ruckus.Content;

/// <summary>
/// A word that is told apart from another one and from all the rest, and elsewhere asked for as if there were only two: what isn't "lose" is
/// taken for a victory, and was left early.
/// </summary>
sealed class ThirdWords : ICheck
{
    readonly IReadOnlyList<Instruction> code = Instruction.All;

    public IEnumerable<string> Run()
    {
        var asked = code.Index().Where(one => one.Item.Text is { Length: > 0 } && code[one.Index + 1].Operand is MethodInfo { Name: "op_Equality" or "op_Inequality" })
            .Select(one => (At: one.Index, Word: one.Item.Text!, Of: ValueAt(one.Index - 1))).Where(one => one.Of is not null).ToList();
        // A switch goes to another place for each word.
        var known = asked.Where(one => code[one.At + 2].Code.Name!.StartsWith("brtrue")).GroupBy(one => (one.Of, code[one.At].Method))
            .Select(one => one.DistinctBy(word => ((int[])code[word.At + 2].Operand!)[0]).ToList()).Where(words => words.Count > 1).ToLookup(words => words[0].Of);
        foreach (var (at, word, of) in asked)
            if ((code[at + 1].Calls("op_Inequality") || code[at + 2].Code.Name == "ldc.i4.0" && code[at + 3].Code.Name == "ceq")
                && known[of].FirstOrDefault(words => words.Exists(one => one.Word == word)) is { } words)
                yield return $"{ShownInVain.NameOf(code[at].Method)} takes all that isn't \"{word}\" for the same ({SourceFiles.LineOf(code[at])}), and {ShownInVain.NameOf(code[words[0].At].Method)} "
                    + $"tells apart {string.Join(", ", words.Select(one => $"\"{one.Word}\"").Distinct())} and whatever else it may be: ask for the word that you mean, or for each of them";
    }

    /// <summary>What the member or the entry is called that is asked about, also where it was kept for a while.</summary>
    string? ValueAt(int at)
    {
        if (code[at] is { IsLoad: true, Local: { } place })
            for (; code[at].At > 0 && (code[at].IsLoad || code[at].Local != place); at--) { }
        for (; code[at].At > 0; at--)
            if (code[at].Calls("get_Item"))
                return code[at - 1].Text;
            else if (code[at].Operand is MemberInfo { Name: not "get_Text" } member && member is FieldInfo or MethodInfo { IsSpecialName: true })
                return $"{member.DeclaringType!.Name}.{member.Name.Replace("get_", "")}";
            else if (code[at].Code.Name is not ("dup" or "callvirt" or "call") && code[at].Local is null)
                break;
        return null;
    }
}
