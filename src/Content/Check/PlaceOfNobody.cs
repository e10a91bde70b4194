using System.Reflection;
using System.Reflection.Emit;

namespace Ruckus.Content;

/// <summary>
/// Finds whoever reckons with the place of the first that isn't so, such as the first match that wasn't won, and forgets that all may be so: then nobody
/// has that place, and it is -1.
/// </summary>
sealed class PlaceOfNobody : ICheck
{
    /// <summary>What takes -1 for a number. A method of the game's own may know that it means nobody.</summary>
    static readonly string[] reckons = ["add", "sub", "mul", "div", "clt", "cgt", "blt", "bgt", "ble", "bge", "conv", "box", "ldelem", "ldelema"],
        counts = ["Min", "Take", "TakeLast", "Skip", "ElementAt", "get_Item", "RemoveAt", "GetRange", "Slice", "Substring", "op_Implicit", "ToString", "AppendFormatted"],
        looks = ["All", "TrueForAll", "Any", "Exists"];

    readonly IReadOnlyList<Instruction> code = Instruction.All;

    public IEnumerable<string> Run() =>
        from at in Enumerable.Range(0, code.Count)
        where code[at].Calls("FindIndex") && IsForOthers(at) && Uses(at + 1).ToList() is var uses && uses.Exists(Reckons) && !uses.Exists(Asks) && !Instruction.OfMethod(code[at].Method).Any(one => looks.Any(one.Calls))
        select $"{ShownInVain.NameOf(code[at].Method)} reckons with the place of the first that isn't so ({SourceFiles.LineOf(code[at])}). Where all are so there is none, and it is -1, just for whoever has won every match or done all there is. "
            + "How many are so before it is told by TakeWhile(...).Count(); else look first whether it is >= 0";

    /// <summary>Whoever isn't so is looked for.</summary>
    bool IsForOthers(int at) => Instruction.OfMethod(code[at].Method).LastOrDefault(one => one.At < code[at].At && one.Code == OpCodes.Ldftn).Operand is MethodBase test
        && Instruction.OfMethod(test).Where(one => one.Code != OpCodes.Nop).ToArray() is [.., var before, var last, _] && (last.Calls("op_Inequality") || before.Code == OpCodes.Ldc_I4_0 && last.Code == OpCodes.Ceq);

    /// <summary>What comes right after the answer, and wherever it is taken from where it is kept.</summary>
    IEnumerable<int> Uses(int at) => code[at] is { Local: { } place, IsLoad: false } kept
        ? Instruction.OfMethod(kept.Method).Where(load => load.IsLoad && load.Local == place && load.At > kept.At).SelectMany(load => Uses(Instruction.Find(at, load.At) + 1))
        : code[at].Code == OpCodes.Dup ? Uses(at + 1).Concat(Uses(at + 2)) : [at];

    bool Reckons(int at) => reckons.Contains(code[at].Code.Name!.Split('.')[0]) || counts.Any(code[at].Calls) || code[at].IsLoad && Reckons(at + 1);

    bool Asks(int at) => code[at].Code == OpCodes.Ldc_I4_0 || code[at].Code == OpCodes.Ldc_I4_M1 || code[at].Calls("Max") || code[at].Calls("Clamp")
        || code[at].Code == OpCodes.Ldc_I4_1 && code[at + 1].Code.Name!.StartsWith("add");
}
