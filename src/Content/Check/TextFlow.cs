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

    /// <summary>A parameter by its method and place, for it is another object each time; a field as it is.</summary>
    public static object PlaceOf(ICustomAttributeProvider taker) => taker is ParameterInfo { Member: MethodBase method } given ? (method, given.Position) : taker;

    /// <returns>The places of these, and of all parameters from which texts are handed on to them.</returns>
    public static HashSet<object> GiversTo(IEnumerable<ParameterInfo> takers)
    {
        if (handed.Code != Instruction.All)
            handed = (Instruction.All, Handed().ToLookup(one => one.Taker, one => one.Giver));
        HashSet<object> all = [.. takers.Select(PlaceOf)];
        for (var next = new Queue<object>(all); next.TryDequeue(out var taker);)
            foreach (var giver in handed.Givers![taker].Where(all.Add))
                next.Enqueue(giver);
        return all;
    }

    static (IReadOnlyList<Instruction>? Code, ILookup<object, object>? Givers) handed;

    static IEnumerable<(object Taker, object Giver)> Handed()
    {
        for (var at = 0; at < Instruction.All.Count; at++)
            if (Instruction.All[at] is { IsLoad: true } one && GivenIn(one) is { } giver && TakerOf(Instruction.All, at) is { } taker)
                yield return (PlaceOf(taker), giver);
    }

    static object? GivenIn(Instruction one)
    {
        if (one.Operand is FieldInfo field)
            return IsText(field.FieldType) && field.DeclaringType!.Name.StartsWith('<') ? field : null; // for a function within another one
        return one.Argument - (one.Method.IsStatic ? 0 : 1) is { } place and >= 0 && IsText(one.Method.GetParameters()[place].ParameterType) ? (one.Method, place) : null;

        static bool IsText(Type type) => type == typeof(string) || type == typeof(object[]);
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
