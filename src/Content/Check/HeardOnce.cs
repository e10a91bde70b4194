using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Finds sounds that are heard once and never again: somebody remembers that he has played them, and nobody ever takes that back.</summary>
sealed class HeardOnce : ICheck
{
    /// <summary>Folders of what is made anew each time.</summary>
    static readonly string[] comeAndGo = ["Abilities/", "Arena/", "Items/"];

    readonly IReadOnlyList<Instruction> code = Instruction.All;

    public IEnumerable<string> Run()
    {
        var written = code.Index().Where(one => one.Item.Code == OpCodes.Stfld || one.Item.Code == OpCodes.Stsfld).ToLookup(one => one.Item.Operand!, one => code[one.Index - 1].Code);
        return from at in Enumerable.Range(1, code.Count - 2)
               where code[at + 1].Code.FlowControl == FlowControl.Cond_Branch && code[at + 1].Operand is int[] { Length: 1 }
               let kept = KeptFor(at, written)
               where kept is not null
               from played in IgnoredSettings.HeldBack(at, answer: false).Order()
               where code[played].Operand is MethodInfo sound && sound.DeclaringType == typeof(SoundManager) && sound.Name.StartsWith("Play")
               where !comeAndGo.Any(SourceFiles.Of(code[at].Method).StartsWith)
               select $"{ShownInVain.NameOf(code[at].Method)} plays a sound only as long as {kept}, and nobody ever takes that back: it is heard once, and never again. "
                   + "Whoever remembers that something is so has to forget it when it is so no longer, as in \"wasEnough = isEnough\"";
    }

    /// <summary>What is asked there, if it only ever becomes true.</summary>
    string? KeptFor(int at, ILookup<object, OpCode> written) => code[at].Operand switch
    {
        FieldInfo { FieldType: var type } field when code[at].IsLoad && type == typeof(bool) && written[field].Any() && written[field].All(value => value == OpCodes.Ldc_I4_1 || value == OpCodes.Or) =>
            $"{field.Name} is false",
        MethodInfo { Name: nameof(PrefManager.GetActionFlag) } when code[at - 1].Text is { } flag && !code.Index().Any(one => one.Item.Text == flag && code[one.Index + 1].Code == OpCodes.Ldc_I4_0) =>
            $"the account has no \"{flag}\"",
        _ => null,
    };
}
