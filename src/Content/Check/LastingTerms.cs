using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Settings of a match that somebody writes himself. Nobody would set them back, and the next match would have them too:
/// <see cref="MatchTerms"/> does both.
/// </summary>
sealed class LastingTerms : ICheck
{
    /// <summary>Terms that are the player's own.</summary>
    static readonly string[] ofPlayer = [nameof(GameVars.wAmbient), nameof(GameVars.wVignette)];

    public IEnumerable<string> Run() => Instruction.All
        .Where(one => one.Code == OpCodes.Stsfld && one.Operand is FieldInfo field && IsTerm(field) && one.Method.DeclaringType != typeof(GameVars))
        .Select(one => $"{one.Method.DeclaringType!.Name}.{one.Method.Name} writes {((FieldInfo)one.Operand!).Name}, which is for MatchTerms to do");

    static bool IsTerm(FieldInfo field) => field.DeclaringType == typeof(GameVars) && !ofPlayer.Contains(field.Name)
        && (field.Name == nameof(GameVars.MAX_NUMBER_OF_PLAYERS) || field.Name[0] == 'w' && char.IsUpper(field.Name[1]));
}
