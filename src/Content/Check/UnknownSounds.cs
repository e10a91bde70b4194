using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Sounds that the code names and nobody has made. Names that are put together while the game runs can't be seen here.</summary>
sealed class UnknownSounds : ICheck
{
    const string player = $"{nameof(SoundManager)}.{nameof(SoundManager.PlayOneOf)}";

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        for (var at = 0; at < code.Count; at++)
            if (code[at].Text is { } name && !Soundbook.Clips.ContainsKey(name) && IsPlayed(code, at))
                yield return $"{code[at].Method.DeclaringType!.Name}.{code[at].Method.Name} plays the sound {name}, which there isn't";
    }

    /// <summary>Follows the text on the stack, to whoever takes it.</summary>
    static bool IsPlayed(IReadOnlyList<Instruction> code, int at)
    {
        var above = 0;
        for (var next = at + 1; next < code.Count && code[next].Method == code[at].Method; next++)
        {
            var (taken, given) = Change(code[next]);
            if (taken > above)
                return taken == above + 1 && code[next].Calls(player);
            above += given - taken;
            // What follows a jump is the other half of "this or that", and brings a text of its own.
            if (code[next].Code.FlowControl == FlowControl.Branch)
                above--;
        }
        return false;
    }

    /// <summary>How many values an instruction takes from the stack and puts there. The names of its kinds tell: "Popref_popi" are two.</summary>
    static (int Taken, int Given) Change(Instruction one)
    {
        if (one.Operand is MethodBase called && one.Code.FlowControl == FlowControl.Call)
            return one.Code == OpCodes.Newobj ? (called.GetParameters().Length, 1)
                : (called.GetParameters().Length + (called.IsStatic ? 0 : 1), called is MethodInfo method && method.ReturnType != typeof(void) ? 1 : 0);
        return (Count($"{one.Code.StackBehaviourPop}"), Count($"{one.Code.StackBehaviourPush}"));

        static int Count(string kind) => kind.EndsWith('0') || kind.StartsWith("Var") ? 0 : kind.Split('_').Length;
    }
}
