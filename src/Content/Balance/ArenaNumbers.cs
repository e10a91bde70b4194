using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// The balance document's section "Arena": numbers of things that stand in the arena, by type and name, such as
/// <c>"HealthFountain": { "maxEnergyForHealing": 1000 }</c>. Any public number of theirs can be added there.
/// </summary>
static class ArenaNumbers
{
    public const string Section = "Arena";

    public static T Tuned<T>(this T thing) where T : Component
    {
        var numbers = GameVars.varsJSON?[Section][typeof(T).Name] ?? new();
        foreach (var name in numbers.Keys)
            if (Find(typeof(T), name) is { } field)
                field.SetValue(thing, field.FieldType == typeof(int) ? (object)numbers[name].Int : numbers[name].Float);
        return thing;
    }

    public static FieldInfo? Find(Type type, string name) =>
        type.GetField(name) is { IsInitOnly: false, IsLiteral: false } field
            && (field.FieldType == typeof(int) || field.FieldType == typeof(float)) ? field : null;
}
