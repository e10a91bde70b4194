using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Two branches tell the same object the same values, and only one of them asks first whether the player wants it.</summary>
sealed class UnevenBranches : ICheck
{
    readonly IReadOnlyList<Instruction> code = Instruction.All;

    public IEnumerable<string> Run()
    {
        var questions = code.Index().Where(one => IgnoredSettings.Setting(one.Item) is not null && code[one.Index + 1].Code.FlowControl == FlowControl.Cond_Branch)
            .Select(one => (At: one.Index, Setting: one.Item.Operand, Else: Instruction.Find(one.Index, ((int[])code[one.Index + 1].Operand!)[0]))).ToList();
        foreach (var question in questions)
            for (var deed = question.At + 2; IsBehind(question, deed); deed++)
                foreach (var other in Others(deed).Where(other => other < deed || question.Else > other || code[question.Else].Code == OpCodes.Ret))
                    if (!questions.Exists(one => one.Setting == question.Setting && IsBehind(one, other)))
                        yield return $"{ShownInVain.NameOf(code[other].Method)} calls {NameOf(other)} whatever the player has chosen ({SourceFiles.LineOf(code[other])}), "
                            + $"and in the other branch {NameOf(deed)} with the same values only if SavedPreferences.{((MethodInfo)question.Setting!).Name[4..]}: ask for that before both";
    }

    /// <summary>It is done only if the answer was yes.</summary>
    bool IsBehind((int At, object?, int Else) question, int deed) =>
        deed > question.At && deed < question.Else && !Enumerable.Range(question.At, deed - question.At).Any(at => code[at].Code.FlowControl is FlowControl.Branch or FlowControl.Return);

    /// <summary>Calls with the same values that are never made together with this one.</summary>
    IEnumerable<int> Others(int deed)
    {
        if (Values(deed) is not { } values)
            yield break;
        var first = deed;
        while (code[first].At > 0)
            first--;
        for (var other = first; other < code.Count && code[other].Method == code[deed].Method; other++)
            if (other != deed && Values(other) is { } same && same.SequenceEqual(values) && code[Math.Min(deed, other) + 1] is var next
                && (next.Code == OpCodes.Ret || next.Code.FlowControl == FlowControl.Branch && next.Operand is int[] to && to[0] > code[Math.Max(deed, other)].At))
                yield return other;
    }

    /// <summary>What a call is given, its object first. None for what answers, or is given no more than that.</summary>
    List<(OpCode, object?, int?, int?)>? Values(int call)
    {
        if (code[call].Operand is not MethodInfo { IsSpecialName: false } deed || deed.ReturnType != typeof(void) || TextFlow.Change(code[call]).Taken is var missing && missing < 2)
            return null;
        List<(OpCode, object?, int?, int?)> values = [];
        for (var at = call - 1; missing > 0 && code[at].Method == code[call].Method; at--)
        {
            var (taken, given) = TextFlow.Change(code[at]);
            missing += taken - given;
            values.Add((code[at].Code, code[at].Operand, code[at].Local, code[at].Argument));
        }
        return values;
    }

    string NameOf(int call) => ((MethodInfo)code[call].Operand!).Name;
}
