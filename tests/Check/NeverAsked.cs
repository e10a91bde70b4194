using System.Reflection.Emit;
using System.Reflection;
using Ruckus.Content;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Settings of whose changes somebody hears, and that he never asks for: until the player switches one, it is as if he had never chosen.</summary>
sealed class NeverAsked : ICheck
{
    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        var (uses, changes) = (AskedOnce.Uses, AskedOnce.Changes);
        return from one in uses
               from change in changes
               where change.Heard == one.Name && AnswerTo(one.At) is { } answer && Instruction.Outermost(answer.DeclaringType!) == one.Type
                   && !uses.Exists(other => other.Type == one.Type && other.Name == change.Asked)
               select $"{one.Type.Name} hears when SavedPreferences.{change.Asked[4..]} is switched, and never asks how it stands: until then it goes by what it begins with, whatever the player has chosen. "
                   + "Ask for it at the beginning, too";

        // A lambda is kept for the next time before it is handed on.
        MethodBase? AnswerTo(int heard) => Enumerable.Range(heard - 4, 4).Select(at => code[at]).LastOrDefault(one => one.Code == OpCodes.Ldftn).Operand as MethodBase;
    }
}
