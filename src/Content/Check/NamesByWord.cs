using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Texts and pictures whose names the program puts together from a word, such as <c>$"powerup_{type}"</c>: most words of that enum have
/// one, so the others lack it. A word that an editor has renamed is called as before in there.
/// </summary>
sealed class NamesByWord : ICheck
{
    /// <summary>Words that no player meets, or not everywhere.</summary>
    internal static readonly string[] Silent = ["none", "undefined", "COUNT", "petBuilding", "adventure", "fakeCasual", "tomachawk", "BOMBACTIVATED", "LAVA"];

    public IEnumerable<string> Run()
    {
        var texts = Resources.Names.Where(name => name.StartsWith("Texts/")).SelectMany(name => Localization.Read(Resources.Bytes(name)).Keys).ToHashSet();
        foreach (var (name, words) in Families().Distinct())
            foreach (var (kind, has) in new (string, Func<string, bool>)[] { ("text", texts.Contains), ("picture", PictureBook.Has) })
                if (Enum.GetNames(words).Except(Silent).ToLookup(word => has(name.Replace("*", word))) is var known && known[true].Count() > 3 * known[false].Count())
                    foreach (var word in known[false])
                        yield return $"{words.Name}.{word} has no {kind} {name.Replace("*", word)}, as the others have";
    }

    static IEnumerable<(string Name, Type Words)> Families()
    {
        var (name, filled) = ("", new List<Type>());
        foreach (var (before, one) in Instruction.All.Zip(Instruction.All.Skip(1)))
            if (one.Operand is MethodBase { DeclaringType.Name: "DefaultInterpolatedStringHandler" } called)
                switch (called.Name)
                {
                    case ".ctor":
                        (name, filled) = ("", []);
                        break;
                    case "AppendLiteral":
                        name += before.Text;
                        break;
                    case "AppendFormatted":
                        name += "*";
                        filled.Add(called.GetParameters()[0].ParameterType);
                        break;
                    case "ToStringAndClear" when filled is [{ IsEnum: true } words]:
                        yield return (name, words);
                        break;
                }
    }
}
