using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Content;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Members of <see cref="GameVars"/> that somebody writes whose they aren't. Nobody would set them back, and the next match would have them too.</summary>
sealed class ForeignSettings : ICheck
{
    /// <summary>Where things are tried by hand.</summary>
    static readonly string[] free = ["Tools/", "/Older/", "/test"];

    public IEnumerable<string> Run() =>
        from one in Instruction.All
        let setting = Written(one)
        where setting is not null
        let file = SourceFiles.Of(one.Method)
        let writer = Instruction.Outermost(one.Method.DeclaringType!)
        where file != "" && !free.Any(file.Contains) && writer != typeof(GameVars)
            && setting.GetCustomAttribute<SetByAttribute>()?.Classes.Contains(writer.Name) is not true
        select $"{file} writes {setting.Name}, which isn't its own: MatchTerms does it for a match, and SetBy says who else may";

    static MemberInfo? Written(Instruction one) =>
        one.Operand is FieldInfo field && field.DeclaringType == typeof(GameVars) && one.Code == OpCodes.Stsfld ? field
        : one.Operand is MethodInfo { IsSpecialName: true } setter && setter.DeclaringType == typeof(GameVars) && setter.Name.StartsWith("set_")
            ? typeof(GameVars).GetProperty(setter.Name[4..]) : null;
}
