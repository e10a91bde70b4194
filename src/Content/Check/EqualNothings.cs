using System.Reflection;

namespace Ruckus.Content;

/// <summary>Finds two players who are taken for members of one clan because neither has any.</summary>
sealed class EqualNothings : ICheck
{
    const int near = 8;

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        return from at in Enumerable.Range(near, code.Count - near)
               where code[at].Operand is MethodInfo { Name: "op_Equality" } equal && equal.DeclaringType == typeof(string) && code[at - 1].Operand is MemberInfo and (FieldInfo or MethodInfo)
               let name = NameOf(code[at - 1])
               where name.StartsWith("clan", StringComparison.OrdinalIgnoreCase) && !code.Skip(at - near).Take(2 * near).Any(one => one.Text == "" || one.Calls("String.get_Length") || one.Operand is FieldInfo { Name: "None" or "Empty" })
                   && Enumerable.Range(at - near, near - 1).Any(before => code[before].Method == code[at].Method && NameOf(code[before]) == name)
               select $"{ShownInVain.NameOf(code[at].Method)} compares {name} of two players, and who is in no clan belongs together with all who are in none: ask first whether there is one";
    }

    static string NameOf(Instruction one) => one.Operand is MemberInfo { Name: var name } ? name.Replace("get_", "") : "";
}
