using System.Reflection;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// Finds what the room and each player's program draw for themselves, and then go on with different numbers; and what is decided by numbers that are meant
/// for what is only seen: the same match couldn't be played again.
/// </summary>
sealed class DrawnByEach : ICheck
{
    /// <summary>Folders of what happens in a match, and names of what is only looked at there.</summary>
    static readonly string[] rules = ["Abilities/", "Actors/", "Arena/", "Combat/", "Items/"], looks = ["/Pets/", "View", "Animation"];

    public IEnumerable<string> Run()
    {
        var (code, ways) = (Instruction.All, Ways.OfProgram);
        var (room, player) = (ways.Walk(new(Decides: true, IsAlone: false)), ways.Walk(new(Decides: false, IsAlone: false)));
        var byWhim = from at in Enumerable.Range(0, code.Count)
                     where room[at] && !player[at] && code[at].Operand is MethodInfo { DeclaringType: var asked } && asked == typeof(Whim)
                     select $"{Instruction.NameOf(code[at].Method)} asks for Whim.{((MethodInfo)code[at].Operand!).Name.Replace("get_", "")} where the match is decided: each picture and sound draws from that as well, so the same match would come out otherwise the next time. "
                         + "What happens goes by Chance";
        return byWhim.Concat(
               from at in Enumerable.Range(0, code.Count)
               where room[at] && player[at]
               let one = code[at]
               where one.Operand is MethodInfo { ReturnType.IsPrimitive: true } drawn && drawn.DeclaringType == typeof(Chance)
                   && (one.Method is not MethodInfo { ReturnType: var given } || given == typeof(void) || Ways.IsRoutine(one.Method)) && one.Method.Name != "Frame" // who only answers may be asked by the room alone
               let file = SourceFiles.Of(one.Method)
               where rules.Any(file.StartsWith) && !looks.Any(file.Contains) && !IsOfABlow(at)
               select $"{Instruction.NameOf(one.Method)} asks for Chance.{((MethodInfo)one.Operand!).Name.Replace("get_", "")}, and both the room and each player's program come there. Each draws a number of its own, "
                   + "so players would see something else than what happens: the room draws it, if NetworkUtils.IsServerOrDebug, and tells them by a [Remote(From.Server)] method. What is only looked at is drawn in Frame, or if NetworkUtils.IsClientOrDebug");
    }

    /// <summary>Only a room's blows hurt, so nobody minds what others have drawn for theirs.</summary>
    static bool IsOfABlow(int at) => Instruction.All.Skip(at + 1).TakeWhile(one => one.At > 0).Select(one => one.Operand).OfType<MethodInfo>().FirstOrDefault(taker => taker.ReturnType == typeof(void)) is { } taker
        && taker.Name.StartsWith(nameof(ObjectActor.hit), StringComparison.OrdinalIgnoreCase);
}
