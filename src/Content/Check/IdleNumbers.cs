using System.Reflection;
using System.Reflection.Emit;
using System.Text.RegularExpressions;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Numbers of the balance that no rule reads: whoever turns them wonders why nothing happens.</summary>
sealed partial class IdleNumbers : ICheck
{
    /// <summary>Sections in which all is free: cards are called after their heroes.</summary>
    static readonly string[] free = ["power_cards"];

    /// <summary>Sections that the rules go through whatever stands there, as the shop does with what it offers.</summary>
    static readonly Lazy<HashSet<string>> open = new(() =>
        [.. Instruction.All.Zip(Instruction.All.Skip(2)).Where(one => one.First.Text is not null && one.Second.Calls("Json.get_Keys")).Select(one => one.First.Text!)]);

    public bool IsHint => true;

    public IEnumerable<string> Run() => Idle(Documents.Files.Where(file => file.EndsWith(".json") && file != rules));

    /// <summary>The services' own rules: a word there that nobody reads is one that somebody has misspelt, and pays nothing.</summary>
    const string rules = "economy.json";

    sealed class InRules : ICheck
    {
        public IEnumerable<string> Run() => Idle([rules]);
    }

    static IEnumerable<string> Idle(IEnumerable<string> files)
    {
        var (names, settings) = (Names(), IdleSettings());
        foreach (var file in files)
        {
            Dictionary<string, Node> idle = [];
            Look(new Examined(file, Documents.Read(file), []).Root, idle);
            if (idle.Count > 0)
                yield return $"{Documents.Folder}/{file}: no rule reads {string.Join(", ", idle.Select(entry => $"{entry.Key} (line {entry.Value.Line})"))}";
        }

        void Look(Node place, Dictionary<string, Node> idle)
        {
            foreach (var item in place.Items)
                if (!place.Value.IsArray && !open.Value.Contains(place.Name) && !IsRead(item.Name))
                    idle.TryAdd(item.Name, item);
                else if (!free.Contains(item.Name))
                    Look(item, idle);
        }

        // Some are asked for by name and number, such as "weapon1".
        bool IsRead(string name) => !settings.Contains(name) && (names.Contains(name) || Number().Split(name).All(names.Contains));
    }

    /// <summary>Texts, types and members of the program: whatever a document's names can stand for.</summary>
    static HashSet<string> Names()
    {
        var types = Instruction.Program.SelectMany(assembly => assembly.GetTypes()).ToList();
        return new(
        [
            "", .. Instruction.All.Select(one => one.Text).OfType<string>(), .. types.Select(type => type.Name),
            .. types.SelectMany(type => type.GetMembers()).Where(member => member is FieldInfo or PropertyInfo).Select(member => member.Name),
            .. types.Where(type => type.IsEnum).SelectMany(Enum.GetNames).Select(word => word.ToLowerInvariant()),
        ]);
    }

    /// <summary>Keys that only fill a setting which nobody reads.</summary>
    static HashSet<string> IdleSettings()
    {
        var all = Instruction.All;
        List<(string Key, object Setting)> filled = [];
        HashSet<object> read = [];
        for (var i = 0; i < all.Count - 2; i++)
            if (all[i].Text is { } key && all[i + 2].Operand is MethodInfo taker && taker.DeclaringType == typeof(Settings))
                filled.Add((key, all[++i].Operand!));
            else if (all[i].Operand is { } operand && all[i].Code != OpCodes.Stsfld && all[i].Method.Name is not ("getGameVars" or ".cctor"))
                read.Add(operand);
        return [.. filled.GroupBy(one => one.Key).Where(key => !read.Contains(key.Key) && typeof(Configuration).GetProperty(key.Key) is null && !key.Any(one => read.Contains(one.Setting))).Select(key => key.Key)];
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();
}
