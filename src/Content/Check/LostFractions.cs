using System.Reflection;
using System.Reflection.Emit;

namespace Ruckus.Content;

/// <summary>Whole numbers that are divided and only then become a share or a percentage, which is lost by then: 1 victory in 2 matches is 0, and not a half.</summary>
sealed class LostFractions : ICheck
{
    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        for (var at = 1; at + 2 < code.Count; at++)
            if (code[at].Code == OpCodes.Div && IsWhole(code[at - 1]) && (code[at + 1].Code.Name is "conv.r4" or "conv.r8" || code[at + 1].Code.Name!.StartsWith("ldc.i4") && code[at + 2].Code == OpCodes.Mul)
                && !CountsRows(at))
                yield return $"{ShownInVain.NameOf(code[at].Method)} divides whole numbers ({SourceFiles.LineOf(code[at])}), and goes on with a fraction that is lost by then: 1 / 2 is 0 there. "
                    + "Write (float) before the first of them, or multiply before you divide";

        // Whoever wants the rest as well means rows and columns.
        bool CountsRows(int at) => code.Skip(Math.Max(0, at - 60)).Take(120).Any(one => one.Method == code[at].Method && one.Code == OpCodes.Rem);
    }

    /// <summary>What is divided by, unless it stands there as a number: halves and thousands are rounded on purpose.</summary>
    static bool IsWhole(Instruction by) => by.Code.Name is "conv.i4" or "ldlen" || by switch
    {
        { Operand: FieldInfo field } => field.FieldType,
        { Operand: MethodInfo called } => called.ReturnType,
        { Local: { } place } => by.Method.GetMethodBody()!.LocalVariables[place].LocalType,
        { Argument: { } place } => by.Method.GetParameters().ElementAtOrDefault(place - (by.Method.IsStatic ? 0 : 1))?.ParameterType,
        _ => null,
    } == typeof(int);
}
