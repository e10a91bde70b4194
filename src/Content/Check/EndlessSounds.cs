using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Finds sounds that begin anew with each picture or step, as long as something is so. Whoever looks that often has to remember
/// that he has played one, or to see a key go down.
/// </summary>
sealed class EndlessSounds : ICheck
{
    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        for (var at = 0; at < code.Count; at++)
        {
            if (code[at].Operand is not MethodInfo played || played.DeclaringType != typeof(SoundManager) || !played.Name.StartsWith("Play")
                || code[at].Method is not MethodInfo { IsVirtual: true } method || method.GetBaseDefinition().DeclaringType != typeof(Component)
                || !again.Contains(method.Name) || method.DeclaringType == typeof(SoundManager))
                continue;
            // From the question before it to the next one.
            var (from, until) = (at, at + 1);
            while (code[from].At > 0 && code[from].Operand is not int[])
                from--;
            while (until < code.Count && code[until].At > 0 && code[until].Operand is not int[])
                until++;
            if (!code.Skip(from - 6).Take(until - from + 6).Any(one => one.Method == method && Remembers(one)))
                yield return $"{method.DeclaringType!.Name}.{method.Name} plays a sound and remembers nothing of it: it would begin again and again, many times a second";
        }
    }

    static readonly string[] again = ["Frame", "Step", "LateStep", "CollisionStep", "TouchStayed"];

    static bool Remembers(Instruction one) => one.Code == OpCodes.Stfld || one.Code == OpCodes.Stsfld || one.Code == OpCodes.Ldflda || one.Code == OpCodes.Ldsflda
        || one.Operand is MethodInfo called && (called.Name.StartsWith("set_") || called.DeclaringType == typeof(Input) || called.DeclaringType == typeof(ActionKeys));
}
