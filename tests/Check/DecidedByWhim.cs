using System.Reflection;
using Ruckus.Content;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Finds what is decided by numbers that are meant for what is only seen: the same match couldn't be played again.</summary>
sealed class DecidedByWhim : ICheck
{
    public IEnumerable<string> Run()
    {
        var (code, ways) = (Instruction.All, Ways.OfProgram);
        var (room, player) = (ways.Walk(new(Decides: true, IsAlone: false)), ways.Walk(new(Decides: false, IsAlone: false)));
        return from at in Enumerable.Range(0, code.Count)
               where room[at] && !player[at] && code[at].Operand is MethodInfo { DeclaringType: var asked } && asked == typeof(Whim)
               select $"{Instruction.NameOf(code[at].Method)} asks for Whim.{((MethodInfo)code[at].Operand!).Name.Replace("get_", "")} where the match is decided: each picture and sound draws from that as well, so the same match would come out otherwise the next time. "
                   + "What happens goes by Chance";
    }
}
