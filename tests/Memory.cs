using System.Collections;
using System.Globalization;
using System.Net;
using System.Reflection;
using System.Runtime.CompilerServices;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>All that the player's program remembers of others, and all words that can be seen, but no advice: chance picks it. Taken before and after something, it tells what that has changed.</summary>
static class Memory
{
    const BindingFlags all = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    const int deepest = 6, longest = 120;

    static readonly Dictionary<Type, FieldInfo[]> fields = [];
    static readonly FieldInfo[] statics = [.. Settings.All.Where(field => field.DeclaringType!.Assembly == typeof(GameVars).Assembly && field.DeclaringType!.Name is not (nameof(LoadingScreenController) or nameof(GameTipsLoading) or "Whim")
        && (field.FieldType.IsPrimitive || field.FieldType.IsEnum || field.FieldType == typeof(string) || field.FieldType == typeof(List<PlayerInfo>)))];

    /// <summary>What lives through all scenes: the links, who is there, the account.</summary>
    internal static Dictionary<string, string> Now()
    {
        Dictionary<string, string> known = [];
        foreach (var field in statics)
            Add(known, $"{field.DeclaringType!.Name}.{NameOf(field)}", field.GetValue(null), 0);
        foreach (var component in World.Roots.Where(one => one.Survives && one is not Element).SelectMany(one => one.Components).Where(one => one is not (Transform or NotificationConsole or SoundManager or AudioManager or AudioSource)))
            AddFields(known, component.GetType().Name, component, 0);
        return known;
    }

    internal static IEnumerable<string> Changes(Dictionary<string, string> before, Dictionary<string, string> now) =>
        before.Keys.Union(now.Keys).Where(path => before.GetValueOrDefault(path) != now.GetValueOrDefault(path))
            .Select(path => $"{path} {before.GetValueOrDefault(path, "-")} → {now.GetValueOrDefault(path, "-")}");

    /// <summary>As they stand one after the other. The purse's own are still counting, and what is said while a scene loads is drawn.</summary>
    internal static List<string> Words() => [.. World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Label>())
        .Where(label => label.IsActiveInScene && label.Text != "" && label.Above<CurrencyPanelUI>() is null && label.Above<GameTipsLoading>() is null
            && label.Key?.StartsWith("loading_message") != true).Select(label => label.Text.ReplaceLineEndings(" "))];

    /// <summary>Each new word with the one before it: two that have changed places are seen by that.</summary>
    internal static IEnumerable<string> News(List<string> before, List<string> now)
    {
        var (known, last) = (before.ToList(), "");
        foreach (var word in now)
        {
            if (!known.Remove(word))
                yield return last == "" ? $"shows {word}" : $"shows {last} | {word}";
            last = word;
        }
    }

    /// <summary>What wants to be answered.</summary>
    internal static MessageBox? Box() => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<MessageBox>()).FirstOrDefault(box => box.IsActiveInScene);

    static void Add(Dictionary<string, string> known, string path, object? value, int depth)
    {
        switch (value)
        {
            case null or Delegate or EngineObject or Type:
                break;
            case string or Json or IPEndPoint or TimeSpan or DateTime or Enum or decimal:
            case var plain when plain.GetType().IsPrimitive:
                var text = Convert.ToString(value, CultureInfo.InvariantCulture)!.ReplaceLineEndings(" ");
                if (text is not ("" or "0" or "-1" or "False")) // a new thing is seen by what is special about it
                    known[path] = text.Length > longest ? "a long text" : text; // such as a document, which anybody may tune
                break;
            case IDictionary list:
                Add(known, $"{path}.Count", list.Count, depth);
                foreach (DictionaryEntry entry in list)
                    if (depth < deepest)
                        Add(known, $"{path}[{entry.Key}]", entry.Value, depth + 1);
                break;
            case ICollection list:
                Add(known, $"{path}.Count", list.Count, depth);
                foreach (var (index, item) in list.Cast<object?>().Take(value is int[] ? 7 : 2).Index())
                    Add(known, $"{path}[{index}]", item, depth + 1);
                break;
            default:
                if (depth < deepest && (value.GetType().Assembly.GetName().Name!.StartsWith("Ruckus") || value is ITuple))
                    AddFields(known, path, value, depth + 1);
                break;
        }
    }

    static void AddFields(Dictionary<string, string> known, string path, object of, int depth)
    {
        for (var type = of.GetType(); type is not null && type.Assembly != typeof(World).Assembly && type != typeof(object); type = type.BaseType)
        {
            if (!fields.TryGetValue(type, out var own))
                fields[type] = own = [.. type.GetFields(all).Where(field => !IsAlive(field.FieldType))];
            foreach (var field in own)
                Add(known, $"{path}.{NameOf(field)}", field.GetValue(of), depth);
        }
    }

    static bool IsAlive(Type type) => type.IsAssignableTo(typeof(EngineObject)) || type.IsAssignableTo(typeof(Delegate)) || type == typeof(Routine) || type == typeof(MessageBox.Message) || type.DeclaringType == typeof(Deal);
    static string NameOf(FieldInfo field) => field.Name is ['<', ..] hidden ? hidden[1..hidden.IndexOf('>')] : field.Name;
}
