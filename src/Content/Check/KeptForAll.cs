using System.Numerics;
using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Finds numbers and moments that a unit, an effect or a place notes for itself, in a field that all of them share. Alone against bots it
/// looks right; in a room everybody's heroes live side by side.
/// </summary>
sealed class KeptForAll : ICheck
{
    static readonly string[] rules = ["Abilities/", "Actors/", "Ai/", "Arena/", "Combat/", "Items/"];

    public IEnumerable<string> Run() =>
        from one in Instruction.All
        where one.Code == OpCodes.Stsfld && one.Operand is FieldInfo { FieldType: var kept } && (kept.IsPrimitive || kept.IsAssignableTo(typeof(ObjectActor)) || kept == typeof(Vector3)) && !one.Method.IsStatic && rules.Any(SourceFiles.Of(one.Method).StartsWith)
        let field = (FieldInfo)one.Operand!
        where field.DeclaringType == SourceFiles.Outermost(one.Method.DeclaringType!)
        select $"{ShownInVain.NameOf(one.Method)} notes {field.Name} for itself, and that is static: in a room all share it, foes too, and the next match goes on with it. Without \"static\" each has its own";
}
