using System.Reflection;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Finds who asks where a hero is, and gets the place where he was made: only his body walks, and at the start of a match both are one.</summary>
sealed class LeftBehind : ICheck
{
    /// <summary>Where any unit may be a hero. Elsewhere towers are asked.</summary>
    static readonly string[] rules = ["Abilities/", "Actors/", "Combat/", "Items/"];

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        for (var at = 1; at < code.Count - 1; at++)
            if (code[at].Calls("Component.get_Transform") && code[at + 1].Calls("Transform.get_Position") && SourceFiles.Of(code[at].Method) is { Length: > 0 } file
                && TypeOf(code[at - 1]) is { } type && (type.IsAssignableTo(typeof(HeroInfo)) || type == typeof(ObjectActor) && rules.Any(file.StartsWith)))
                yield return $"{Instruction.NameOf(code[at].Method)} asks a {type.Name} for Transform.Position, and that stays where he was made: meshTransform.Position is where he is";
    }

    internal static Type? TypeOf(Instruction one) => one switch
    {
        { Operand: FieldInfo field } => field.FieldType,
        { Operand: MethodInfo method } => method.ReturnType,
        { Local: { } place } => one.Method.GetMethodBody()!.LocalVariables[place].LocalType,
        { Argument: { } place } => one.Method.IsStatic ? one.Method.GetParameters()[place].ParameterType : place == 0 ? one.Method.DeclaringType : one.Method.GetParameters()[place - 1].ParameterType,
        _ => null,
    };
}
