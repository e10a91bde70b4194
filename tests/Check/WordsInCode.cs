using System.Reflection;
using System.Text.RegularExpressions;
using Ruckus.Content;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>Words that a page has from the code. Whoever plays in another language reads them in English all the same.</summary>
sealed partial class WordsInCode : ICheck
{
    public IEnumerable<string> Run() =>
        from at in Enumerable.Range(0, Instruction.All.Count)
        let one = Instruction.All[at]
        where one.Text is { } text && Word().IsMatch(text) && text != "Facebook" && IsSeen(TextFlow.TakerOf(Instruction.All, at))
            && SourceFiles.Of(one.Method) is not "" and var file && !file.Contains("Older/") && !file.StartsWith("Tools/")
        select $"{Instruction.NameOf(one.Method)} shows \"{one.Text}\", which everybody would read in English: write it into src/Content/Texts, in each language, and name its Key here";

    static bool IsSeen(ICustomAttributeProvider? taker) => taker is ParameterInfo { Member: { Name: ".ctor" or "set_Text" } member, Name: "text" or "value" }
        && member.DeclaringType!.IsAssignableTo(typeof(Element));

    [GeneratedRegex(@"\p{Ll}{2}")]
    private static partial Regex Word();
}
