using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Numbers of the rules that look as if a template or the arena set them, and nobody does. Widgets may offer more than is wanted.</summary>
sealed class UnsetNumbers : ICheck
{
    /// <summary>Rewards, turning weapons and things will set them; the last ones are for whoever opens the arena alone.</summary>
    static readonly string[] awaited =
    [
        "currentPlantRange", "BonusPercentagePerGold", "CustomRotationFactor", "convergenceSpeed",
        "debugWayPoint", "Player_ID", "skin", "gliderSkin",
    ];

    public bool IsHint => true;

    public IEnumerable<string> Run()
    {
        var read = Instruction.All.Where(one => one.Code == OpCodes.Ldfld).Select(one => one.Operand).ToHashSet();
        var set = Instruction.All.Where(one => one.Code == OpCodes.Stfld || one.Code == OpCodes.Ldflda)
            .Where(one => one.Operand is FieldInfo field && !(one.Method is ConstructorInfo && one.Method.DeclaringType == field.DeclaringType))
            .Select(one => NameOf((FieldInfo)one.Operand!)).ToHashSet();
        foreach (var thing in GameVars.varsJSON?[ArenaNumbers.Section].Keys ?? [])
            set.UnionWith(GameVars.varsJSON![ArenaNumbers.Section][thing].Keys.Select(name => $"{thing}.{name}"));
        return
        [
            .. typeof(GameVars).Assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(Component)) && !type.IsAssignableTo(typeof(ElementComponent)))
                .SelectMany(type => type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly))
                .Where(field => field is { IsInitOnly: false } && (field.FieldType == typeof(float) || field.FieldType == typeof(int))
                    && read.Contains(field) && !set.Contains(NameOf(field)) && !awaited.Contains(field.Name))
                .Select(field => $"{NameOf(field)}: nobody sets it. A constant says so; a template or a document could set it"),
        ];
    }

    static string NameOf(FieldInfo field) => $"{field.DeclaringType!.Name}.{field.Name}";
}
