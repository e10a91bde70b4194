using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The numbers of a hero and of whatever belongs to him, such as gold, elixir, levels and charges. A new one needs no line here.</summary>
static class Belongings
{
    const int deepest = 3;

    static readonly Dictionary<Type, FieldInfo[]> fields = [];

    /// <summary>Nobody pays with what he hasn't got.</summary>
    internal static IEnumerable<string> Debts() =>
        from hero in GameVars.heroesList
        where hero != null
        from one in Of(hero)
        where one.Number is int and < 0
        select $"{hero.heroType} has {one.Number} in {one.Name}: more was taken than he had. Whoever takes something asks right before whether there is enough, each time anew";

    internal static IEnumerable<(string Name, object Number)> Of(ObjectActor unit)
    {
        HashSet<object> seen = [];
        return unit.weapons.OfType<Weapon>().Prepend<object>(unit).SelectMany((part, slot) => Below(part, slot == 0 ? "" : $"weapon {slot - 1}.", 0))
            .Append((nameof(unit.UnusedWeaponLevels), unit.UnusedWeaponLevels));

        IEnumerable<(string, object)> Below(object of, string path, int depth)
        {
            foreach (var field in FieldsOf(of.GetType()))
            {
                var name = path + (field.Name is ['<', ..] hidden ? hidden[1..hidden.IndexOf('>')] : field.Name);
                var value = field.GetValue(of);
                if (value is int or float)
                    yield return (name, value);
                else if (depth < deepest && value is not null && seen.Add(value))
                    foreach (var one in Below(value, $"{name}.", depth + 1))
                        yield return one;
            }
        }
    }

    /// <summary>Without the numbers by which somebody is known: those of bots are below 0. What lives by itself belongs to nobody.</summary>
    static FieldInfo[] FieldsOf(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        if (type.Assembly != typeof(HeroInfo).Assembly)
            return [];
        if (!fields.TryGetValue(type, out var known))
            fields[type] = known = [.. FieldsOf(type.BaseType!), .. type.GetFields(own).Where(field => field.FieldType == typeof(int) || field.FieldType == typeof(float) ? !field.Name.Contains("ID") && !field.Name.StartsWith("mask")
                : field.FieldType.IsClass && field.FieldType.Assembly == typeof(HeroInfo).Assembly && !field.FieldType.IsAssignableTo(typeof(EngineObject)) && !field.FieldType.IsAssignableTo(typeof(Delegate)))];
        return known;
    }
}
