using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Members of documents and answers that are written in quotes, and that the other side calls otherwise: what is asked for and nobody
/// writes would be 0 for ever, and what the services write and the game never asks for is lost. So is what the program asks whether it remembers it:
/// a hint that is meant to come once would come each time.
/// </summary>
sealed class QuotedMembers : ICheck
{
    /// <summary>What operators write into services.json.</summary>
    static readonly string[] ofOperators = ["certificatePassword", "proxies", "payments", "config", "ImageUrl", "ImageDescription"];

    public IEnumerable<string> Run()
    {
        var texts = Instruction.All.Index().Where(one => one.Item.Text is { Length: > 0 })
            .Select(one => (one.Item.Text, one.Item.Method, Use: UseOf(one.Index))).ToList();
        var members = Instruction.Program.SelectMany(assembly => assembly.GetTypes()).SelectMany(type => type.GetMembers())
            .Where(member => member is FieldInfo or PropertyInfo).ToLookup(member => member.Name, member => member.Module.Assembly);
        HashSet<string> written = [.. texts.Where(one => one.Use != "get_Item").Select(one => one.Text!), .. ofOperators];
        foreach (var file in Documents.Files)
        {
            written.Add(Path.GetFileNameWithoutExtension(file));
            if (file.EndsWith(".json"))
                written.UnionWith(Names(Json.Parse(Documents.Read(file))));
        }
        foreach (var one in texts.Where(one => one.Use == "get_Item" && !written.Contains(one.Text!) && !members.Contains(one.Text!)))
            yield return $"{one.Method.DeclaringType!.Name}.{one.Method.Name} asks for \"{one.Text}\", which nobody writes";

        var services = Assembly.Load("Ruckus.Services");
        HashSet<string> read = [.. texts.Where(one => one.Use == "get_Item" || one.Method.Module.Assembly != services).Select(one => one.Text!)];
        foreach (var one in texts.Where(one => one.Use == "set_Item" && one.Method.Module.Assembly == services
            && !read.Contains(one.Text!) && members[one.Text!].All(assembly => assembly == services)))
            yield return $"{one.Method.DeclaringType!.Name}.{one.Method.Name} writes \"{one.Text}\", which nobody reads";

        var (asked, kept) = (KeysOf("Get"), KeysOf("Set"));
        var takers = Instruction.All.Index().Where(one => one.Item.Text is not null)
            .ToLookup(one => one.Item.Text!, one => (one.Item.Method, Taker: TextFlow.TakerOf(Instruction.All, one.Index) is { } taker ? TextFlow.PlaceOf(taker) : null));
        foreach (var text in takers.Where(text => !eachTime.Contains(text.Key) && text.Any(one => one.Taker is not null && asked.Contains(one.Taker)) && text.All(one => one.Taker is not null && !kept.Contains(one.Taker))))
            if (Instruction.NameOf(text.First().Method) is var place && !place.Contains("Older"))
                yield return $"{place} asks whether \"{text.Key}\" is remembered, and nobody ever writes it down: what is meant to come once comes each time";
    }

    /// <summary>The arrow to the battle comes with each log-in.</summary>
    static readonly string[] eachTime = [PrefManager.kIsQuickplaySelected];

    static HashSet<object> KeysOf(string begins) =>
        TextFlow.GiversTo(typeof(Preferences).GetMethods().Where(method => method.Name.StartsWith(begins)).SelectMany(method => method.GetParameters().Take(1)));

    /// <summary>"get_Item" for a member that is asked for, "set_Item" for one that is written.</summary>
    static string? UseOf(int text) =>
        TextFlow.TakerOf(Instruction.All, text) is ParameterInfo { Position: 0, Member: { } user } && user.DeclaringType == typeof(Json) ? user.Name : null;

    static IEnumerable<string> Names(Json value) => value.Keys.Concat(value.SelectMany(Names));
}
