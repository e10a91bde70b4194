using Ruckus.Content;

namespace Ruckus.Tests;

/// <summary>Fields with a length of their own. Whoever may write more than lobby and services take is refused when he has written it.</summary>
sealed class OwnLimits : ICheck
{
    public IEnumerable<string> Run() =>
        from at in Enumerable.Range(1, Instruction.All.Count - 1)
        let one = Instruction.All[at]
        where one.Calls("InputField.set_Limit") && Instruction.All[at - 1].Operand is not System.Reflection.MethodBase
            && SourceFiles.Of(one.Method) is not "" and var file && !file.Contains("Older/")
        select $"{Instruction.NameOf(one.Method)} has a limit of its own for what players write, and lobby and services may refuse what is longer than theirs: take one out of Limits or Lengths";
}
