using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Content;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Finds two sounds of which one is for the side that sits here, and the other one for all others. Who watches has no side, and would hear only that.</summary>
sealed class SoundsOfOneSide : ICheck
{
    const int near = 8;

    public IEnumerable<string> Run() =>
        from at in Enumerable.Range(1, Instruction.All.Count - 1)
        let jump = Instruction.All[at]
        where jump.Code.FlowControl == FlowControl.Cond_Branch && Instruction.All[at - 1].Operand is FieldInfo { Name: nameof(GameVars.gameTeam) } team && team.DeclaringType == typeof(GameVars)
        let sounds = new[] { at + 1, Instruction.Find(at, ((int[])jump.Operand!)[0]) }.Select(SoundAt).ToArray()
        where !sounds.Contains(null) && sounds[0] != sounds[1]
        select $"{Instruction.NameOf(jump.Method)} chooses between \"{sounds[0]}\" and \"{sounds[1]}\" by GameVars.gameTeam, and who watches has none: SideColours.IsFriend knows what is right for him, too";

    /// <summary>The next text, if it is one and nothing else is decided before.</summary>
    static string? SoundAt(int at) => Instruction.All.Skip(at).Take(near).TakeWhile(one => one.Method == Instruction.All[at].Method && one.Operand is not int[])
        .Select(one => one.Text).FirstOrDefault(text => text is not null) is { } name && Soundbook.Clips.ContainsKey(name) ? name : null;
}
