using System.Reflection;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Special parameters for which a rule asks, and which nothing in vars.json has: it would go by 0.</summary>
sealed class MissingNumbers : ICheck
{
    const string file = "vars.json";

    public IEnumerable<string> Run()
    {
        var (code, known) = (Instruction.All, Names(new Examined(file, Documents.Read(file), []).Root).ToHashSet());
        return from at in Enumerable.Range(0, code.Count - 3)
               let name = code[at].Text
               where name is not null && !known.Contains(name)
                   && Enumerable.Range(at + 1, 3).Select(next => code[next]).TakeWhile(next => next.Text is null)
                       .Any(next => next.Operand is MethodBase { Name: nameof(Weapon.GetSpecialParameters) })
               select $"{Instruction.Outermost(code[at].Method.DeclaringType!).Name} asks for the special parameter \"{name}\", and nothing in {file} has one of that name: it would be 0";
    }

    static IEnumerable<string> Names(Node place) =>
        place.Items.SelectMany(item => item.Name == "specialParameters" ? item.Items.Select(number => number.Name) : Names(item));
}
