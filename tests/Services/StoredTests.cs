using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.RegularExpressions;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.Tests.Services;

/// <summary>Stores that are in use. All other tests begin with a new one, where a slip harms nobody.</summary>
[Collection(Together.Readers)]
public sealed partial class StoredTests
{
    /// <summary>Whatever is stored of players, clans, matches and cups.</summary>
    static readonly Type[] stored = [.. Reached([typeof(Account), typeof(Clan), typeof(LobbyMatch), typeof(Cup)])];

    static IEnumerable<Type> Reached(IEnumerable<Type> types)
    {
        HashSet<Type> known = [];
        for (var next = new Queue<Type>(types); next.TryDequeue(out var type);)
            if (type.IsGenericType || type.IsArray)
                Array.ForEach(type.IsArray ? [type.GetElementType()!] : type.GenericTypeArguments, next.Enqueue);
            else if (type.Namespace?.StartsWith(nameof(Ruckus)) is true && known.Add(type) && !type.IsEnum)
                foreach (var member in Members(type))
                    next.Enqueue(member.Type);
        return known;
    }

    static IEnumerable<(string Name, Type Type)> Members(Type type) =>
    [
        .. type.GetFields().Where(field => !field.IsStatic).Select(field => (field.Name, field.FieldType)),
        .. type.GetProperties().Where(IsStored).Select(one => (one.Name, one.PropertyType)),
    ];

    static bool IsStored(PropertyInfo one) => one.CanWrite && one.GetIndexParameters() is [] && !one.IsDefined(typeof(JsonAttribute), false);

    [Fact]
    public void Accounts_in_use_keep_what_they_have()
    {
        static Json Document(string name) => Json.Parse(Documents.BuiltIn($"{name}.json"));
        Ledger.Compare("Stored",
        [
            .. from type in stored
               from line in type.IsEnum ? Enum.GetNames(type) : Members(type).Select(member => $"{member.Name} {Namespace().Replace($"{member.Type}", "")}")
               select (type.Name, line),
            .. Document("items")["items"].Select(card => ("items.json", card["itemID"].Text)),
            .. Document("heroes")["heroes"].SelectMany(hero => hero["skins"], (hero, skin) => ("heroes.json", $"{hero["hero_ID"].Text} {skin["skinID"].Int}")),
            .. Document("plants")["plants"].Select(plant => ("plants.json", $"{plant["plantID"].Int} {plant["name"].Text}")),
            .. Document("economy")["achievements"]["list"].Keys.Select(name => ("economy.json", name)),
            .. FoundBy().Select(way => ("found by", way)),
        ], nameof(StoredTests), grows: true, lasting:
            "Accounts in use have the old name, and would lose what stands under it. So it stays, and what is new gets a new one. Something that nobody shall have any more: give its owners something for it, and take its line out after that.");
    }

    /// <summary>A field would be forgotten with the next request.</summary>
    [Fact]
    public void Whatever_an_account_has_is_stored() => Found.Nothing(Reached([typeof(Account), typeof(Clan)]).Where(type => type.Assembly == typeof(Account).Assembly && !type.IsEnum)
        .SelectMany(type => type.GetFields(BindingFlags.Public | BindingFlags.Instance), (type, field) => $"{type.Name}.{field.Name} isn't stored: write {{ get; set; }} behind it"));

    /// <summary>What an account is meant to have for ever.</summary>
    static readonly string[] kept =
    [
        nameof(Account.IsRegistered), nameof(Account.Purse), nameof(Account.Heroes), nameof(Account.Cards), nameof(Account.OtherCards), nameof(Account.Plants), nameof(Account.City),
        nameof(Account.LessonsPlayed), nameof(Account.HasFirstHero), nameof(Account.Videos), nameof(Account.Deeds), nameof(Account.Claimed),
    ];

    /// <summary>What counts for a day, or until something is over, has to be taken back then: else it happens once in a player's life.</summary>
    [Fact]
    public void What_an_account_collects_is_taken_back_or_kept_for_ever()
    {
        string[] takeBack = ["Remove", "RemoveAll", "RemoveWhere", "RemoveAt", "RemoveRange", "Clear"];
        var rules = Instruction.All.Where(one => !one.Method.IsConstructor).GroupBy(one => one.Method).Select(method => method.ToList()).ToList();
        Found.Nothing(typeof(Account).GetProperties().Where(IsStored).Where(one => !kept.Contains(one.Name) && IsNeverTakenBack(one))
            .Select(one => $"Account.{one.Name} is only ever {(one.PropertyType == typeof(bool) ? "set" : "added to")}. What counts for one day belongs into Today; what is meant for ever stands in {nameof(kept)} here"));

        bool IsNeverTakenBack(PropertyInfo one)
        {
            var (get, set) = (one.GetMethod, one.SetMethod);
            if (one.PropertyType == typeof(bool))
                return rules.SelectMany(method => method.Index().Where(step => Equals(step.Item.Operand, set)).Select(step => method[step.Index - 1].Code)).ToList() is { Count: > 0 } given
                    && given.TrueForAll(code => code == System.Reflection.Emit.OpCodes.Ldc_I4_1);
            return one.PropertyType != typeof(string) && one.PropertyType.IsAssignableTo(typeof(System.Collections.IEnumerable)) && !rules.Exists(method => method.Exists(step => Equals(step.Operand, set))
                || method.Exists(step => Equals(step.Operand, get)) && method.Exists(step => step.Operand is MethodInfo called && called.DeclaringType == one.PropertyType && takeBack.Contains(called.Name)));
        }
    }

    /// <summary>With another one every player would be somebody new, clans would be gone, and events of the past would be those of today.</summary>
    static IEnumerable<string> FoundBy() =>
    [
        $"secret {typeof(Account).Assembly.GetType("Ruckus.Services.Logins")!.GetMethod("Hash")!.Invoke(null, ["a player's"])}",
        .. from place in (string[])["localhost", "play.example", "10.213.7.91"]
           select $"{place} {DeviceSecret.For("a player's", new($"http://{place}:14280/"), "an operator's")}",
        $"clan {Clan.Key(" Süße Еnten ")}",
        $"first day {new Account().PlantsShown:yyyy-MM-dd}",
    ];

    /// <summary>"create table if not exists" changes none that is there.</summary>
    [Fact]
    public async Task Tables_in_use_stay_as_they_are()
    {
        var folder = Directory.CreateTempSubdirectory("tables").FullName;
        await using (var store = await Store.Open(Path.Join(folder, "services.db")))
            Ledger.Compare("Tables", (await store.Read(read => read.All("select name, sql from sqlite_master where type = 'table' and name not like 'sqlite_%' order by name",
                row => (Name: row.GetString(0), Columns: row.GetString(1)))))
                .SelectMany(table => Space().Replace(table.Columns[(table.Columns.IndexOf('(') + 1)..^1], " ").Split(", "), (table, column) => (table.Name, column)),
                nameof(StoredTests), lasting: "Stores in use have the table as it was, and get no other columns. What is new stands in the record, or in a table of its own.");
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Also where a new account begins with something else.</summary>
    [Fact]
    public void What_has_become_nothing_stays_so()
    {
        var form = (JsonSerializerOptions)typeof(Account).GetField("form", BindingFlags.Static | BindingFlags.NonPublic)!.GetValue(null)!;
        foreach (var type in Reached([typeof(Account)]).Where(type => !type.IsEnum))
            foreach (var member in type.GetProperties().Where(one => IsStored(one) && one.PropertyType.IsValueType))
            {
                var (one, nothing) = (Activator.CreateInstance(type)!, Activator.CreateInstance(member.PropertyType));
                member.SetValue(one, nothing);
                Assert.Equal((type.Name, member.Name, nothing), (type.Name, member.Name, member.GetValue(JsonSerializer.Deserialize(JsonSerializer.Serialize(one, type, form), type, form))));
            }
    }

    [GeneratedRegex(@"\s+")]
    private static partial Regex Space();

    [GeneratedRegex(@"(\w+\.)+|`\d")]
    private static partial Regex Namespace();
}
