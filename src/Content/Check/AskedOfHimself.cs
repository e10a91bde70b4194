using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Finds whoever goes through some units and decides by a number or a state of his own what becomes of each: "health" is easily written
/// where "friend.health" is meant.
/// </summary>
sealed class AskedOfHimself : ICheck
{
    const int near = 12;

    readonly IReadOnlyList<Instruction> code = Instruction.All;

    public IEnumerable<string> Run()
    {
        HashSet<string> told = [];
        foreach (var (begin, end, kept) in Loops())
            foreach (var asked in Enumerable.Range(begin, end - begin).Where(IsAsked).ToLookup(at => ((MethodInfo)code[at].Operand!).Name[4..]))
                if (!asked.Any(at => IsIt(code[at - 1], kept, begin, end)) && asked.Any(Decides) && SourceFiles.Outermost(kept.Method.DeclaringType!).Name is var type && told.Add($"{type} {asked.Key}"))
                    yield return $"{type} goes through units, and the {asked.Key} of somebody else decides about each of them. Is it the {asked.Key} of the unit whose turn it is, as in \"friend.{asked.Key}\"? If not, ask before the loop";
    }

    /// <summary>All that go through units, and where they keep the one whose turn it is.</summary>
    internal static IEnumerable<(int Begin, int End, Instruction Unit)> Loops()
    {
        var code = Instruction.All;
        for (var end = 0; end < code.Count; end++)
            if (code[end].Operand is int[] { Length: 1 } jump && jump[0] < code[end].At && Instruction.Find(end, jump[0]) is var begin && KeepsUnit(code, begin, end) is { } kept)
                yield return (begin, end, kept);
    }

    static Instruction? KeepsUnit(IReadOnlyList<Instruction> code, int begin, int end)
    {
        var taken = Enumerable.Range(begin, Math.Min(near, end - begin)).FirstOrDefault(at => code[at].Code == OpCodes.Ldelem_Ref || code[at].Calls("get_Current"), end);
        return taken == end ? null : code.Skip(taken + 1).Take(2).Where(one => (one.Operand is FieldInfo field ? field.FieldType
            : one.Local is { } place ? one.Method.GetMethodBody()!.LocalVariables[place].LocalType : null)?.IsAssignableTo(typeof(ObjectActor)) == true).Select(one => (Instruction?)one).FirstOrDefault();
    }

    bool IsAsked(int at) => code[at].Operand is MethodInfo { IsSpecialName: true, ReturnType.IsPrimitive: true } method && method.Name.StartsWith("get_") && method.DeclaringType!.IsAssignableTo(typeof(ObjectActor));

    /// <summary>Whether it is that unit which is asked, under this name or another one: "unit is HeroInfo hero".</summary>
    bool IsIt(Instruction whom, Instruction kept, int begin, int end) => whom.Code == OpCodes.Isinst || whom.Code == OpCodes.Castclass
        || (whom.Local is { } place ? place == kept.Local || Enumerable.Range(begin, end - begin).Any(at => code[at].Code == OpCodes.Isinst && code[at + 1].Local == place) : whom.Operand is not null && Equals(whom.Operand, kept.Operand));

    bool Decides(int at) => code.Skip(at + 1).Take(near).TakeWhile(one => one.Operand is not MethodInfo { IsSpecialName: false }).Any(one => one.Code.FlowControl == FlowControl.Cond_Branch);
}
