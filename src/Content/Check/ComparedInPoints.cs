using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Finds whoever holds the health of one unit against that of another, or against a number: what is little for a strong hero is all that a slender one ever has.</summary>
sealed class ComparedInPoints : ICheck
{
    const int near = 8;

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        for (var at = near; at < code.Count; at++)
            if (IsComparison(code[at].Code) && (IsHealth(code[at - 1]) && Enumerable.Range(at - near, near - 1).Any(before => IsHealth(code[before]) && code.Skip(before + 1).Take(at - before - 2).All(IsPlain))
                || IsHealth(code[at - 2]) && IsMuch(code[at - 1])))
                yield return $"{ShownInVain.NameOf(code[at].Method)} compares health in points ({SourceFiles.LineOf(code[at])}): a strong unit that is about to fall still has more than a slender one that is well. Compare shares, health / maxHealth";
    }

    static bool IsHealth(Instruction one) => one.Calls($"{nameof(ObjectActor)}.get_{nameof(ObjectActor.health)}");
    static bool IsPlain(Instruction one) => one.IsLoad || one.Operand is MethodInfo { IsSpecialName: true };
    static bool IsMuch(Instruction one) => one.Code == OpCodes.Ldc_R4 && BitConverter.ToSingle(one.Method.GetMethodBody()!.GetILAsByteArray()!, one.At + 1) > 1;
    static bool IsComparison(OpCode code) => code.Name is "clt" or "cgt" or "clt.un" or "cgt.un" || code.FlowControl == FlowControl.Cond_Branch && code.StackBehaviourPop == StackBehaviour.Pop1_pop1;
}
