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
            else if (IsComparison(code[at].Code) && IsMuch(code[at - 1]) && IsShare(code[at - 2]))
                yield return $"{ShownInVain.NameOf(code[at].Method)} compares a share of somebody's health with more than 1 ({SourceFiles.LineOf(code[at])}), and so it is always less: all of it is 1, and 40 % is 0.4f";
    }

    static bool IsHealth(Instruction one) => one.Calls($"{nameof(ObjectActor)}.get_{nameof(ObjectActor.health)}");

    /// <summary>health / maxHealth, or a method that answers so.</summary>
    static bool IsShare(Instruction one) => one.Operand is MethodInfo { ReturnType: var given } asked && given == typeof(float) && Instruction.Program.Contains(asked.Module.Assembly)
        && Instruction.OfMethod(asked).ToArray() is [.., var whole, { Code: var divided }, _] && divided == OpCodes.Div && whole.Calls($"{nameof(ObjectActor)}.get_{nameof(ObjectActor.maxHealth)}");

    static bool IsPlain(Instruction one) => one.IsLoad || one.Operand is MethodInfo { IsSpecialName: true };
    static bool IsMuch(Instruction one) => one.Code == OpCodes.Ldc_R4 && BitConverter.ToSingle(one.Method.GetMethodBody()!.GetILAsByteArray()!, one.At + 1) > 1;
    static bool IsComparison(OpCode code) => code.Name is "clt" or "cgt" or "clt.un" or "cgt.un" || code.FlowControl == FlowControl.Cond_Branch && code.StackBehaviourPop == StackBehaviour.Pop1_pop1;
}
