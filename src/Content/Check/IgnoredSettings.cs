using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What one of the player's settings holds back in one place, and another place does all the same.</summary>
sealed class IgnoredSettings : ICheck
{
    /// <summary>What is called from more places than this does many things, and none of them is what the setting is about.</summary>
    const int few = 12;

    public IEnumerable<string> Run() => Find(ofOtherKinds: false);

    /// <param name="ofOtherKinds">Only calls that name another word of a list than those that are held back, such as HudType.Health: the setting may not be about that.</param>
    internal static IEnumerable<string> Find(bool ofOtherKinds)
    {
        var code = Instruction.All;
        Dictionary<MethodBase, MethodInfo> heldBack = [];
        HashSet<(MethodBase, OpCode?)> kinds = [];
        for (var at = 0; at + 1 < code.Count; at++)
            if (Setting(code[at]) is { } setting && code[at + 1] is { Operand: int[] { Length: 1 } jump, Code.FlowControl: FlowControl.Cond_Branch })
                foreach (var (index, one) in HeldBack(at, jump[0]))
                    if (one.Operand is MethodInfo deed && deed.ReturnType == typeof(void) && !deed.IsSpecialName && !deed.IsVirtual) // whoever answers a call of many kinds asks for himself
                    {
                        heldBack[deed] = setting;
                        kinds.Add((deed, KindOf(index)));
                    }
        var asked = code.Where(one => Setting(one) is not null).Select(one => (one.Method, one.Operand)).ToHashSet();
        foreach (var calls in code.Index().Where(one => one.Item.Operand is MethodBase deed && heldBack.ContainsKey(deed)).GroupBy(one => (MethodBase)one.Item.Operand!).Where(calls => calls.Count() <= few))
            foreach (var (_, one) in calls.Where(one => !asked.Contains((one.Item.Method, heldBack[calls.Key])) && (KindOf(one.Index) is { } kind && !kinds.Contains((calls.Key, kind))) == ofOtherKinds))
                yield return $"{ShownInVain.NameOf(one.Method)} calls {calls.Key.DeclaringType!.Name}.{calls.Key.Name} whatever the player has chosen, "
                    + $"and elsewhere it is only done if SavedPreferences.{heldBack[calls.Key].Name[4..]}: {(ofOtherKinds ? "if the player means this kind as well, " : "")}ask for that here too, or in one place for all";
    }

    /// <summary>What comes between the question and where it jumps. Behind "if (!setting) return;" it is all the rest.</summary>
    internal static IEnumerable<(int Index, Instruction Item)> HeldBack(int asked, int jump)
    {
        var (code, isLeft) = (Instruction.All, Instruction.All[asked + 2].Code == OpCodes.Ret);
        for (var at = asked + 2; at < code.Count && code[at].Method == code[asked].Method && (isLeft || code[at].At < jump); at++)
            yield return (at, code[at]);
    }

    /// <summary>The word of a list that a call names.</summary>
    static OpCode? KindOf(int call)
    {
        const int before = 16;
        for (var at = Math.Max(0, call - before); at < call; at++)
            if (Instruction.All[at] is { Code.Name: { } name } && name.StartsWith("ldc.i4")
                && TextFlow.Follow(Instruction.All, at) is (ParameterInfo { ParameterType.IsEnum: true }, var taken) && taken == call)
                return Instruction.All[at].Code;
        return null;
    }

    internal static MethodInfo? Setting(Instruction one) =>
        one.Operand is MethodInfo { ReturnType: var kind } asked && kind == typeof(bool) && asked.DeclaringType == typeof(SavedPreferences) && asked.IsSpecialName ? asked : null;
}

/// <summary>The same with another word, by which it does something else.</summary>
sealed class SettingsOfOtherKinds : ICheck
{
    public bool IsHint => true;
    public IEnumerable<string> Run() => IgnoredSettings.Find(ofOtherKinds: true);
}
