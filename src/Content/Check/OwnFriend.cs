using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Finds a hero who looks for a friend near him, and would always find himself: nobody is nearer.</summary>
sealed class OwnFriend : ICheck
{
    /// <summary>Instructions from a question to whoever asks it.</summary>
    const int near = 6;

    static readonly string[] finders = ["Exists", "Any", "Find", "First", "FirstOrDefault"];

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        for (var at = 0; at < code.Count; at++)
            if (code[at].Code == OpCodes.Ldftn && code[at].Operand is MethodInfo asked && asked.GetParameters() is [{ ParameterType: var kind }] && kind.IsAssignableTo(typeof(ObjectActor))
                && code.Skip(at + 1).Take(near).TakeWhile(one => one.Code != OpCodes.Ldftn).Any(one => one.Operand is MethodBase finder && finders.Contains(finder.Name))
                && Instruction.OfMethod(asked).ToList() is var question && IsOfOneSide(question) && !AsksWho(question) && question.Count(one => one.Operand is FieldInfo { Name: nameof(ObjectActor.meshTransform) }) > 1)
                yield return $"{ShownInVain.NameOf(code[at].Method)} looks for a friend near a hero, and always finds the hero himself: \"friend != this &&\" leaves him out";
    }

    /// <summary>The side of the one who is asked about is compared with that of a hero, and not with that of a tower.</summary>
    static bool IsOfOneSide(List<Instruction> question)
    {
        var last = question.FindLastIndex(one => one.Operand is FieldInfo { Name: nameof(ObjectActor.gameTeam) });
        return last > 0 && (question[last + 1].Code.Name!.StartsWith("bne") || question[last + 1].Code == OpCodes.Ceq && question[last + 2].Code != OpCodes.Ldc_I4_0)
            && question.Index().Any(one => one.Index > 0 && one.Item.Operand is FieldInfo { Name: nameof(ObjectActor.gameTeam) } && question[one.Index - 1] is var whose
                && (whose.Operand is FieldInfo field ? field.FieldType : whose.Operand is MethodInfo method ? method.ReturnType : whose.Argument == 0 ? whose.Method.DeclaringType! : typeof(void)).IsAssignableFrom(typeof(HeroInfo)));
    }

    static bool AsksWho(List<Instruction> question) => question.Index().Any(one => one.Item.Operand is MemberInfo { Name: var name, DeclaringType: var type }
        && (name.EndsWith("ID") || name.EndsWith("isBot") || type == typeof(EngineObject) && name.StartsWith("op_") && question[one.Index - 1].Code != OpCodes.Ldnull));
}
