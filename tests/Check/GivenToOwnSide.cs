using System.Reflection.Emit;
using System.Reflection;
using Ruckus.Content;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// Finds what players get by "GameVars.gameTeam", the side of whoever sits there. A room has none, and where players' programs come as well, nothing else
/// looks wrong: alone, and with the own side, it does what it should.
/// </summary>
sealed class GivenToOwnSide : ICheck
{
    public IEnumerable<string> Run()
    {
        var (code, ways) = (Instruction.All, Ways.OfProgram);
        var (room, player) = (ways.Walk(new(Decides: true, IsAlone: false)), ways.Walk(new(Decides: false, IsAlone: false)));
        return from at in Enumerable.Range(0, code.Count)
               where room[at] && player[at] && code[at].Operand is FieldInfo && AskedOfTheRoom.IsOwn(code[at]) && Decides(at)
               select $"{Instruction.NameOf(code[at].Method)} asks for GameVars.{((FieldInfo)code[at].Operand!).Name}, and by it heroes get something or don't. That is decided in a room, which has no side and no hero of its own: "
                   + "ask the hero whom it is about, as in \"killer.gameTeam\"";
    }

    /// <summary>By the answer something is done of which a room tells the hero's player.</summary>
    static bool Decides(int asked)
    {
        var (code, at) = (Instruction.All, asked + 1);
        while (code[at].Code.FlowControl is FlowControl.Next or FlowControl.Call)
            at++;
        return code[at].Code.FlowControl == FlowControl.Cond_Branch && code[at].Operand is int[] { Length: 1 } && Ways.HeldBack(at - 1).Any(deed => code[deed].Operand is MethodInfo method && IsTold(method));

        static bool IsTold(MethodInfo method, int depth = 0) => method.DeclaringType!.IsAssignableTo(typeof(ObjectActor)) && !method.IsVirtual
            && Instruction.OfMethod(method).Any(one => one.Calls("TellOwner") || depth == 0 && one.Operand is MethodInfo next && next.ReturnType == typeof(void) && IsTold(next, 1));
    }
}
