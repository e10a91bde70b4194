using System.Reflection.Emit;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Finds who adds to a unit's health by himself. Tried on somebody half dead it looks right; but whoever lacks next to nothing then has more than he can have.</summary>
sealed class HealedByHand : ICheck
{
    public IEnumerable<string> Run() =>
        from at in Enumerable.Range(0, Instruction.All.Count)
        let one = Instruction.All[at]
        where one.Calls("ObjectActor.get_health") && !IsOwn(at) && IsKept(at, isMore: false)
        select $"{ShownInVain.NameOf(one.Method)} adds to a unit's health by itself ({SourceFiles.LineOf(one)}): so it may get more than its maximum, and what lessens healing doesn't count. "
            + $"unit.{nameof(ObjectActor.addHealth)}(amount) heals, and unit.{nameof(ObjectActor.Recover)}(amount) is for what nothing lessens";

    /// <summary>Units know what they do with their own.</summary>
    static bool IsOwn(int at) => Instruction.All[at].Method is { IsStatic: false, DeclaringType: { } type } && type.IsAssignableTo(typeof(ObjectActor)) && Instruction.All[at - 1].Argument == 0;

    /// <summary>With something added, and perhaps within limits, it becomes a unit's health again.</summary>
    static bool IsKept(int at, bool isMore)
    {
        var taken = TextFlow.Follow(Instruction.All, at).At;
        if (taken == Instruction.All.Count)
            return false;
        var (one, adds) = (Instruction.All[taken], Instruction.All[taken].Code == OpCodes.Add);
        return one.Calls("ObjectActor.set_health") ? isMore : (adds || one.Calls("Min") || one.Calls("Max") || one.Calls("Clamp")) && IsKept(taken, isMore || adds);
    }
}
