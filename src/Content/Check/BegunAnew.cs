using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Finds orders and messages that note when they came before they ask whether it is time again: each one that is refused begins the pause anew.</summary>
sealed class BegunAnew : ICheck
{
    const int near = 12;

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        for (var at = near; at < code.Count - near; at++)
            if (code[at].Operand is FieldInfo moment && !code[at].IsLoad && code[at - 1].Calls("Clock.get_Now") && (code[at].Method.IsDefined(typeof(RemoteAttribute)) || code[at].Method.IsDefined(typeof(MessageAttribute)))
                && Enumerable.Range(at - near, near).FirstOrDefault(before => code[before].IsLoad && Equals(code[before].Operand, moment) && code[before].Method == code[at].Method) is > 0 and var read
                && Enumerable.Range(read, at - read).All(between => code[between].Code.FlowControl != FlowControl.Cond_Branch)
                && code.Skip(at + 1).Take(near).Any(next => next.Method == code[at].Method && next.Code.FlowControl == FlowControl.Cond_Branch))
                yield return $"{ShownInVain.NameOf(code[at].Method)} notes in {moment.Name} what time it is before it asks whether it is time again ({SourceFiles.LineOf(code[at])}): whoever tries again and again begins the pause anew each time, and never gets there. "
                    + "Ask first, and note the moment only when it is done";
    }
}
