using System.Reflection;
using System.Reflection.Emit;

namespace Ruckus.Content;

/// <summary>Follows a text of the program to whoever takes it, also when there are two to choose from, or when it is one of a list.</summary>
public static class TextFlow
{
    /// <returns>The parameter or field that it is given to; null for whatever else becomes of it.</returns>
    public static ICustomAttributeProvider? TakerOf(IReadOnlyList<Instruction> code, int at) => Follow(code, at).Taker;

    /// <returns>The same, and where it is taken.</returns>
    public static (ICustomAttributeProvider? Taker, int At) Follow(IReadOnlyList<Instruction> code, int at)
    {
        var (above, hops) = (0, 0);
        for (var next = at + 1; next < code.Count && code[next].Method == code[at].Method; next++)
        {
            var one = code[next];
            if (one.Code == OpCodes.Dup && above == 0)
            {
                above++; // a copy is filled first, as lists are
                continue;
            }
            var (taken, given) = Change(one);
            if (taken > above)
            {
                if (one.Code == OpCodes.Stelem_Ref && above == 0)
                    continue; // the list lies below, and goes on
                if (one.Operand is MethodBase called)
                    return (called.GetParameters().ElementAtOrDefault(taken - 1 - above - (called.IsStatic || one.Code == OpCodes.Newobj ? 0 : 1)), next);
                if (one.Operand is FieldInfo field)
                    return (field, next);
                if (one.Local is not { } place || hops++ > 0)
                    return (null, next);
                // "This or that" waits in a place of its own until one has been chosen.
                while (next + 1 < code.Count && code[next + 1].Method == one.Method && !(code[next].Local == place && code[next].IsLoad))
                    next++;
                continue;
            }
            above += given - taken;
            // What follows a jump is the other half of "this or that", and brings a text of its own.
            if (one.Code.FlowControl == FlowControl.Branch)
                above--;
        }
        return (null, code.Count);
    }

    /// <summary>How many values an instruction takes from the stack and puts there. The names of its kinds tell: "Popref_popi" are two.</summary>
    internal static (int Taken, int Given) Change(Instruction one)
    {
        if (one.Operand is MethodBase called && one.Code.FlowControl == FlowControl.Call)
            return one.Code == OpCodes.Newobj ? (called.GetParameters().Length, 1)
                : (called.GetParameters().Length + (called.IsStatic ? 0 : 1), called is MethodInfo method && method.ReturnType != typeof(void) ? 1 : 0);
        return (Count($"{one.Code.StackBehaviourPop}"), Count($"{one.Code.StackBehaviourPush}"));

        static int Count(string kind) => kind.EndsWith('0') || kind.StartsWith("Var") ? 0 : kind.Split('_').Length;
    }
}
