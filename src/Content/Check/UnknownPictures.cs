using System.Reflection;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Pictures that the code names and nobody has made. Names that are put together while the game runs can't be seen here.</summary>
sealed class UnknownPictures : ICheck
{
    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        for (var at = 0; at < code.Count; at++)
            if (code[at].Text is { Length: > 4 } name && name[^1] != '_' && !IsThere(name) && TextFlow.TakerOf(code, at) is var taker
                && (taker is ParameterInfo { Member.DeclaringType: var type } && type == typeof(Func<string, Sprite?>)
                    || name.StartsWith("toy_") && taker is not ParameterInfo { Member: { DeclaringType.Name: nameof(String) } or { Name: "AppendLiteral" } }))
                yield return $"{Instruction.NameOf(code[at].Method)} names the picture {name}, which there isn't: {(name.StartsWith("toy_") ? "a \"toy_\" is a figure, by the name that it has in src/Content/Figures" : "PictureBook has all that are drawn")}";
    }

    /// <summary>"left_cop_skin_0" is the figure of that name, seen in another way.</summary>
    static bool IsThere(string name) => PictureBook.Shows(name) || Figures.Knows(name[(name.IndexOf('_') + 1)..]) || name.StartsWith("avatar_") || name.StartsWith("flag_");
}
