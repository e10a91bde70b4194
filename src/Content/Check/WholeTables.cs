using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Dictionaries, lists and switches that have a line for nearly every name of an enum or a document: the others have been forgotten there, and whatever
/// looks them up passes over them.
/// </summary>
sealed class WholeTables : ICheck
{
    /// <summary>What a table lacks on purpose.</summary>
    static readonly string[] meant =
    [
        "CardsParamsCalculator.statTypeList speed", "LeaderBoardUICommon.shown sunday_smash", "Rewards.Count quest_upgrade_card",
        "AchievementPanelUI.PictureOf complete_tutorial", "SuperPowerAttackTagetFinderByDisntace.attackOrder building", "SuperPowerAttackTagetFinderByDisntace.attackOrder plant",
    ];

    const int few = 4;
    const double most = 0.7, halfOfThem = 0.45;

    public IEnumerable<string> Run()
    {
        var lists = Documents.Files.Where(file => file.EndsWith(".json") && !file.Contains("Offline")).SelectMany(file => Lists(file, Json.Parse(Documents.Read(file))))
            .Concat(Instruction.Program.SelectMany(one => one.GetTypes()).Where(type => type.IsEnum).Select(type => (Of: type.Name, Names: Enum.GetNames(type).Except(NamesByWord.Silent).ToHashSet())))
            .Where(list => list.Names.Count > few).ToList();
        var places = lists.SelectMany(list => list.Names, (list, name) => (list, name)).ToLookup(one => one.name, one => one.list);
        return (from table in Tables().Concat(Texts())
                from list in table.Names.SelectMany(name => places[name]).GroupBy(list => list)
                let common = list.Count()
                where common >= few && common >= most * list.Key.Names.Count && common >= table.Share * table.Names.Count
                from name in list.Key.Names.Except(table.Names)
                where !meant.Contains($"{table.Of} {name}")
                select $"{table.Of} has {common} names of {list.Key.Of}, and lacks {name}: nobody finds it there. If that is meant, name it in {nameof(WholeTables)}").Distinct();
    }

    /// <summary>Names of records that stand under them, or have them as a member.</summary>
    static IEnumerable<(string Of, HashSet<string> Names)> Lists(string path, Json value)
    {
        if (value.IsObject && value.All(one => one.IsObject))
            yield return (path, [.. value.Keys]);
        else if (value.IsArray && value.All(one => one.IsObject))
            foreach (var member in value.SelectMany(one => one.Keys).Distinct())
                if (value.Where(one => one.Has(member)).Select(one => one[member]).ToList() is var all && all.TrueForAll(one => one is { IsNumber: false, IsArray: false, IsObject: false, IsNull: false }) && all.Select(one => one.Text).ToHashSet() is var names && names.Count == all.Count)
                    yield return (path, names);
        foreach (var (name, part) in value.IsObject ? value.Keys.Except(["tableWeapon"]).Select(key => ($"{path}/{key}", value[key])) // those are one ability's own numbers
            : value.IsArray ? value.Select(one => (path, one)) : [])
            foreach (var list in Lists(name, part))
                yield return list;
    }

    static IEnumerable<(string Of, HashSet<string> Names, double Share)> Tables() =>
        from type in Instruction.Program.SelectMany(one => one.GetTypes())
        where !type.ContainsGenericParameters
        from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        where field.IsInitOnly && (field.FieldType.IsArray ? IsName(field.FieldType.GetElementType()!) : field.FieldType.IsAssignableTo(typeof(IDictionary)) && IsName(field.FieldType.GetGenericArguments()[0]))
        let rows = field.GetValue(null) is var table && table is IDictionary known ? known.Keys : (IEnumerable?)table
        where rows is not null
        select ($"{type.Name}.{field.Name}", rows.Cast<object>().Select(row => $"{(row is ITuple pair ? pair[0] : row)}").ToHashSet(), most);

    static bool IsName(Type type) => type == typeof(string) || type.IsEnum || type.IsAssignableTo(typeof(ITuple)) && IsName(type.GetGenericArguments()[0]);

    /// <summary>What a method says of each name may be a text too.</summary>
    static IEnumerable<(string Of, HashSet<string> Names, double Share)> Texts() =>
        from one in Instruction.All
        where one.Text is not null && one.Method.Name != ".cctor"
        group one.Text by one.Method into method
        select ($"{SourceFiles.Outermost(method.Key.DeclaringType!).Name}.{method.Key.Name}", method.ToHashSet(), halfOfThem);
}
