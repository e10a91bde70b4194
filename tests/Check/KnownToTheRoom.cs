using System.Reflection.Emit;
using System.Reflection;
using Ruckus.Content;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>Finds what players are shown by something that only the room ever learns. Who plays alone has one process for both, and sees it.</summary>
sealed class KnownToTheRoom : ICheck
{
    /// <summary>Folders of what happens in a match.</summary>
    static readonly string[] rules = ["Abilities/", "Actors/", "Arena/", "Combat/", "Items/"];

    public IEnumerable<string> Run()
    {
        var (code, ways) = (Instruction.All, Ways.OfProgram);
        var (room, player) = (ways.Walk(new(Decides: true, IsAlone: false)), ways.Walk(new(Decides: false, IsAlone: false)));
        var written = Enumerable.Range(0, code.Count).Where(at => WrittenAt(code[at]) is not null).ToLookup(at => WrittenAt(code[at])!);
        return from at in Enumerable.Range(0, code.Count)
               where player[at] && ReadAt(code[at]) is { } kept && written[kept].Any(other => room[other]) && written[kept].All(other => !player[other])
                   && rules.Any(SourceFiles.Of(code[at].Method).StartsWith) && (AskedOfTheRoom.OnlyShows(at) || Switches(at))
               select $"{Instruction.NameOf(code[at].Method)} shows something by {((MemberInfo)code[at].Operand!).Name.Replace("get_", "")}, which only {string.Join(" and ", written[ReadAt(code[at])!].Select(other => Instruction.NameOf(code[other].Method)).Distinct())} writes, "
                   + "where it is decided: in a match with others no player's program ever learns it. Go by what the room tells them, in a [Remote(From.Server)] method or by WriteState and ReadState";
    }

    /// <summary>A field, or a property that keeps what it is given. Whoever makes a thing knows nothing yet.</summary>
    static MemberInfo? WrittenAt(Instruction one) => one.Method.IsConstructor ? null
        : one.Code == OpCodes.Stfld && one.Operand is FieldInfo { Name: not ['<', ..] } field && !IsHandler(field) ? field : Kept(one, "set_");

    static MemberInfo? ReadAt(Instruction one) => one.Code == OpCodes.Ldfld && one.Operand is FieldInfo { Name: not ['<', ..] } field && !IsHandler(field) ? field : Kept(one, "get_");

    /// <summary>"mark.SetActive(box != null)".</summary>
    static bool Switches(int at) => Instruction.All.Skip(at + 1).TakeWhile(one => one.At > 0 && one.Code.FlowControl is FlowControl.Next or FlowControl.Call)
        .FirstOrDefault(one => one.Operand is MethodInfo { ReturnType: var given } && given == typeof(void)).Calls(nameof(SceneObject.SetActive));

    static bool IsHandler(FieldInfo field) => field.FieldType.IsAssignableTo(typeof(Delegate));

    static FieldInfo? Kept(Instruction one, string how) => one.Operand is MethodInfo { IsSpecialName: true, IsStatic: false } called && called.Name.StartsWith(how)
        ? called.DeclaringType!.GetField($"<{called.Name[4..]}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic) : null;
}
