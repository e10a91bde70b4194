using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Finds whoever takes a unit for a hero because it is a <see cref="HeroInfo"/>: minions and creatures are that as well. Right is whoever needs what only
/// this class has, or hands the unit on.
/// </summary>
sealed class TakenForHeroes : ICheck
{
    readonly IReadOnlyList<Instruction> code = Instruction.All;

    public IEnumerable<string> Run() =>
        from at in Enumerable.Range(0, code.Count)
        where (code[at].Class == typeof(HeroInfo) && Uses(at + 1).All(IsQuestion) || IsListOfThem(code[at]) && (code[at + 1].Calls("Enumerable.Count") || code[at + 1].Calls("Enumerable.Any")))
            && !Instruction.OfMethod(code[at].Method).Any(one => one.Calls(nameof(ObjectActorExtensions.IsHero)))
        select $"{ShownInVain.NameOf(code[at].Method)} takes a unit for a hero because it is a HeroInfo ({SourceFiles.LineOf(code[at])}), and so are minions and creatures: "
            + "IsHero() asks for heroes. Where all are meant that can walk, ask for !IsBuilding() && !IsPlant()";

    static bool IsListOfThem(Instruction one) => one.Calls("Enumerable.OfType") && ((MethodInfo)one.Operand!).GetGenericArguments()[0] == typeof(HeroInfo);

    /// <summary>What comes right after the answer, or wherever it is taken from where it is kept.</summary>
    IEnumerable<Instruction> Uses(int at) => code[at] is { Local: { } place, IsLoad: false } kept
        ? Instruction.OfMethod(kept.Method).Where(load => load.IsLoad && load.Local == place && load.At > kept.At).Select(load => code[Instruction.Find(at, load.At) + 1])
        : [code[at]];

    /// <summary>Whether it is one at all, or something that all units can be asked, such as "dead".</summary>
    static bool IsQuestion(Instruction one) => one.Code == OpCodes.Ldnull || one.Code.FlowControl == FlowControl.Cond_Branch
        || one.Operand is FieldInfo { FieldType.IsValueType: true } field && field.DeclaringType == typeof(ObjectActor);
}
