using System.Reflection;
using System.Reflection.Emit;

namespace Ruckus.Content;

/// <summary>
/// Finds whoever goes through some units and changes a number for one of them, which all who come after him then get as well. Tried with one it looks right.
/// </summary>
sealed class LeftToTheNext : ICheck
{
    const int near = 6;

    static readonly OpCode[] reckons = [OpCodes.Mul, OpCodes.Div, OpCodes.Add, OpCodes.Sub];
    readonly IReadOnlyList<Instruction> code = Instruction.All;

    public IEnumerable<string> Run() =>
        from loop in AskedOfHimself.Loops()
        from kept in Enumerable.Range(loop.Begin, loop.End - loop.Begin).Where(Keeps).ToLookup(at => (code[at].Local, code[at].Operand))
        where kept.All(at => IsNumber(at) || GoesOnFromIt(at)) && IsKeptBefore(kept.First(), loop.Begin)
            && kept.Any(at => IsForSome(at, loop.Begin, loop.End) && Enumerable.Range(at + 1, loop.End - at - 1).Any(next => IsSame(next, at)))
        select $"{ShownInVain.NameOf(loop.Unit.Method)} goes through units and changes a number for some of them ({SourceFiles.LineOf(code[kept.First()])}), and whoever comes after them gets it as well: begin anew with each unit, inside of the loop";

    /// <summary>In a routine, what is kept has a field. Whole numbers count how many there were.</summary>
    bool Keeps(int at) => code[at].Code == OpCodes.Stfld ? code[at].Operand is FieldInfo { Name: ['<', not '>', ..] } field && field.FieldType == typeof(float)
        : code[at] is { Local: { } place, IsLoad: false } one && one.Method.GetMethodBody()!.LocalVariables[place].LocalType == typeof(float);

    bool IsKeptBefore(int store, int begin) => Enumerable.Range(0, begin).Reverse().TakeWhile(at => code[at].Method == code[store].Method)
        .Any(at => Keeps(at) && code[at].Local == code[store].Local && Equals(code[at].Operand, code[store].Operand));

    bool IsNumber(int at) => code[at - 1].Code.Name!.StartsWith("ldc");
    bool GoesOnFromIt(int at) => reckons.Contains(code[at - 1].Code) && Enumerable.Range(at - near, near).Any(before => IsSame(before, at));

    /// <summary>Something leads past it.</summary>
    bool IsForSome(int at, int begin, int end) => Enumerable.Range(begin, at - begin).Any(before => code[before].Operand is int[] jumps && jumps.Any(to => to > code[at].At && to <= code[end].At));

    bool IsSame(int load, int store) => code[load].IsLoad && code[load].Local == code[store].Local && Equals(code[load].Operand, code[store].Operand);
}
