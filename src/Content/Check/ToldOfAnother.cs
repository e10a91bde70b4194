using System.Reflection;
using System.Reflection.Emit;
using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Something counts for one unit, and right beside it everybody is told of it as another one's: "hero.HasRescued(); TellOfRescue();".</summary>
sealed class ToldOfAnother : ICheck
{
    /// <summary>Instructions between the two.</summary>
    const int near = 16;

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        (int At, string Whose, MethodInfo Deed)? last = null;
        for (var (at, begin) = (0, 0); at < code.Count; at++)
        {
            var one = code[at];
            if (one.At == 0)
                (begin, last) = (at, null);
            if (one.Operand is MethodInfo { IsStatic: false } deed && deed.ReturnType == typeof(void) && Instruction.Program.Contains(deed.Module.Assembly) && WhoseIs(begin, at) is { } whose)
            {
                if (last is { } before && before.Whose != whose && at - before.At < near && (IsTold(deed) || IsTold(before.Deed)) && WordsOf(deed).Overlaps(WordsOf(before.Deed)))
                    yield return $"{ShownInVain.NameOf(one.Method)} calls {before.Deed.Name} of {before.Whose}, and {deed.Name} of {whose}: is everybody told of the one for whom it counts?";
                last = (at, whose, deed);
            }
            if (one.Code.FlowControl is FlowControl.Branch or FlowControl.Cond_Branch || one.Operand is MethodInfo { ReturnType: var given } && given == typeof(void))
                begin = at + 1;
        }
    }

    /// <summary>The last unit that is named before the deed, as in "hero.rewardStats.HasRescued()".</summary>
    static string? WhoseIs(int at, int deed)
    {
        var (code, body) = (Instruction.All, Instruction.All[at].Method);
        var (type, name) = code[at] is { IsLoad: true, Local: { } place } ? (body.GetMethodBody()!.LocalVariables[place].LocalType, $"local variable {place}")
            : code[at] is not { IsLoad: true, Argument: { } given } ? (null, "")
            : !body.IsStatic && given == 0 ? (body.DeclaringType, "this") : (body.GetParameters()[given - (body.IsStatic ? 0 : 1)] is var value ? value.ParameterType : null, value.Name!);
        for (string? whose = null; ; (type, name) = (code[at].Operand is FieldInfo field ? field.FieldType : ((MethodInfo)code[at].Operand!).ReturnType, ((MemberInfo)code[at].Operand!).Name))
        {
            if (typeof(ObjectActor).IsAssignableFrom(type))
                whose = name.EndsWith("this") ? "this" : name.Replace("get_", "");
            if (++at >= deed || code[at].Operand is not (FieldInfo or MethodInfo { IsSpecialName: true }))
                return whose;
        }
    }

    static bool IsTold(MethodInfo deed) => deed.GetCustomAttribute<RemoteAttribute>() is { From: From.Server };

    /// <summary>"Rescue" and "rescued" are the same.</summary>
    static HashSet<string> WordsOf(MethodInfo deed) => [.. Regex.Split(deed.Name, "(?=[A-Z])").Where(word => word.Length > 4).Select(word => word.ToLowerInvariant()[..5])];
}
