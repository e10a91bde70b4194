using System.Reflection;
using System.Reflection.Emit;

namespace Ruckus.Content;

/// <summary>Finds whoever goes through some units, and for the sake of one that doesn't concern him leaves all who come after it out as well: "return" is easily written for "continue".</summary>
sealed class StoppedByOne : ICheck
{
    const int near = 16;

    readonly IReadOnlyList<Instruction> code = Instruction.All;

    public IEnumerable<string> Run() =>
        from loop in AskedOfHimself.Loops()
        from at in Enumerable.Range(loop.Begin, loop.End - loop.Begin)
        where IsWork(loop.Unit.Method) && LeadsOut(at, loop.End) && AsksForIt(at, loop.Begin, loop.Unit) && Enumerable.Range(at + 1, loop.End - at - 1).Any(next => IsIt(next, loop.Unit))
        select $"{ShownInVain.NameOf(loop.Unit.Method)} goes through units and stops at the first that won't do ({SourceFiles.LineOf(code[at])}), so whoever comes after it gets nothing: \"continue\" goes on with the next one";

    /// <summary>Whoever returns something looks for one of them, and may stop there.</summary>
    static bool IsWork(MethodBase method) => method is MethodInfo made && (made.ReturnType == typeof(void) || made.Name == "MoveNext");

    bool LeadsOut(int at, int end) => code[at].Code == OpCodes.Ret || code[at].Code.FlowControl == FlowControl.Branch && code[at].Operand is int[] to && to[0] > code[end].At;

    /// <summary>Nothing is done before he stops.</summary>
    bool AsksForIt(int at, int begin, Instruction unit)
    {
        var asks = at - 1;
        while (asks > begin && code[asks].Code.FlowControl != FlowControl.Cond_Branch)
            if (code[asks--].Code.FlowControl == FlowControl.Call)
                return false;
        return Enumerable.Range(1, Math.Min(near, asks - begin)).Select(back => asks - back).TakeWhile(before => code[before].Code.FlowControl != FlowControl.Cond_Branch).Any(before => IsIt(before, unit));
    }

    bool IsIt(int at, Instruction unit) => code[at].IsLoad && code[at].Local == unit.Local && Equals(code[at].Operand, unit.Operand);
}
