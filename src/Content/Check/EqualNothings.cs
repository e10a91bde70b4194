using System.Reflection;

namespace Ruckus.Content;

/// <summary>Finds two players who are taken for members of one clan because neither has any.</summary>
sealed class EqualNothings : ICheck
{
    /// <summary>Instructions between the one's clan and the comparison with the other one's.</summary>
    const int near = 8;

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        return from at in Enumerable.Range(near, code.Count - near)
               where code[at].Operand is MethodInfo { Name: "op_Equality" } equal && equal.DeclaringType == typeof(string) && code[at - 1].Operand is MemberInfo and (FieldInfo or MethodInfo)
               let name = NameOf(code[at - 1])
               where name.StartsWith("clan", StringComparison.OrdinalIgnoreCase) && Enumerable.Range(at - near, near - 1).Any(before => code[before].Method == code[at].Method && NameOf(code[before]) == name)
                   && !AsksForNone(code[at].Method)
               select $"{ShownInVain.NameOf(code[at].Method)} compares {name} of two players, and who is in no clan belongs together with all who are in none: ask first whether there is one";
    }

    /// <summary>Perhaps at its beginning, and what compares is a lambda further down.</summary>
    static bool AsksForNone(MethodBase method)
    {
        var (type, name) = (SourceFiles.Outermost(method.DeclaringType!), ShownInVain.NameOf(method));
        return Instruction.All.Where(one => SourceFiles.Outermost(one.Method.DeclaringType!) == type && ShownInVain.NameOf(one.Method) == name)
            .Any(one => one.Text is "" or ClanInfo.None || one.Calls("String.get_Length") || one.Calls("String.IsNullOrEmpty") || one.Operand is FieldInfo { Name: "Empty" });
    }

    static string NameOf(Instruction one) => one.Operand is MemberInfo { Name: var name } ? name.Replace("get_", "") : "";
}
