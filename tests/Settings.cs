using System.Collections;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime.CompilerServices;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// Everything static of the game, and what anybody may set of the engine and the content, as it was when the process started; and no listeners of tests.
/// Each test begins with that, so none succeeds or fails because of its neighbours.
/// </summary>
static class Settings
{
    const BindingFlags all = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Programs that tests start have folders of their own, too.</summary>
    [ModuleInitializer]
    internal static void ForgetChosenFolder() => Environment.SetEnvironmentVariable("RUCKUS_DATA", null);

    /// <summary>Chosen before anything is remembered: whoever runs the tests keeps his own settings. A peer has its test's folder already.</summary>
    static readonly string folder = Files.Folder = Files.Folder.StartsWith(Path.Join(Path.GetTempPath(), "ruckus-")) ? Files.Folder
        : Path.Join(Path.GetTempPath(), $"ruckus-tests-{Environment.ProcessId}");

    /// <summary>Pages tell hours as they are where the player is, and the ledgers have those of this zone.</summary>
    static readonly TimeZoneInfo zone = TimeUtils.Zone = TimeZoneInfo.Utc;

    /// <summary>Whatever is static there and can change, also who listens.</summary>
    public static List<FieldInfo> All { get; } = Find();

    /// <summary>But for the folder: what a test has saved stays with it, also when it begins anew in its midst.</summary>
    static readonly List<(FieldInfo Field, object? Value)> atStart = [.. All.Where(field => field.DeclaringType != typeof(Files)).Select(field => (field, field.GetValue(null)))];

    /// <summary>Those that tests have registered. A button of the next test would lead there.</summary>
    public static IDictionary Scenes { get; } = typeof(Engine.Scenes).GetFields(all).Select(field => field.GetValue(null)).OfType<IDictionary>().Single();

    public static void PutBack()
    {
        foreach (var (field, value) in atStart)
            if (!Equals(field.GetValue(null), value))
                field.SetValue(null, value);
    }

    /// <summary>For a peer, whose copy of the tests' own classes serves one test after the other, too: what these keep is put back with the rest.</summary>
    public static void BeginAnew()
    {
        World.Reset();
        PutBack();
        foreach (var (field, value) in kept.Value)
            if (!field.IsInitOnly)
                field.SetValue(null, value);
            else if (value is IList list)
                list.Clear();
            else
                ((IDictionary)value!).Clear();
    }

    static readonly Lazy<List<(FieldInfo Field, object? Value)>> kept = new(() => [..
        from type in WithStatics(typeof(Settings).Assembly, FieldAttributes.Literal).Append(typeof(Engine.Scenes)) // which tests register
        where !type.ContainsGenericParameters && !type.Name.StartsWith('<') && type != typeof(Settings)
        from field in type.GetFields(all)
        where !field.IsLiteral && (!field.IsInitOnly || Grows(field.FieldType)) // whoever asks for the others builds the tables of all tests
        let value = field.GetValue(null)
        where !field.IsInitOnly || value is ICollection { Count: 0 }
        select (field, value)]);

    static bool Grows(Type type) => !type.IsArray && (type.IsAssignableTo(typeof(IList)) || type.IsAssignableTo(typeof(IDictionary)));

    /// <summary>The game's, as they are now: the test comes back to them again and again.</summary>
    public static Action Keep()
    {
        var now = All.Where(field => field.DeclaringType!.Assembly == typeof(GameVars).Assembly && !field.FieldType.IsAssignableTo(typeof(Delegate))).Select(field => (field, field.GetValue(null))).ToArray();
        return () =>
        {
            foreach (var (field, value) in now)
                field.SetValue(null, value);
        };
    }

    /// <summary>A setting that only documents change in the game.</summary>
    public static void Put(string name, object? value) => typeof(GameVars).GetProperty(name)!.SetValue(null, value);

    static IEnumerable<PropertyInfo> OfPlayer => typeof(SavedPreferences).GetProperties().Where(one => one.CanWrite);

    /// <summary>The player has chosen something else everywhere.</summary>
    public static void ChooseAll(float number)
    {
        foreach (var one in OfPlayer)
            one.SetValue(null, one.GetValue(null) switch { bool isOn => (object)!isOn, int => 1, _ => number });
    }

    public static string[] Chosen() => [.. OfPlayer.Select(one => $"SavedPreferences.{one.Name} {one.GetValue(null)}")];

    static List<FieldInfo> Find()
    {
        var fields = (
            from assembly in new[] { typeof(Engine.World), typeof(GameVars), typeof(Content.Sights) }.Select(type => type.Assembly)
            from type in WithStatics(assembly, FieldAttributes.Literal | FieldAttributes.InitOnly)
            where !type.ContainsGenericParameters && !type.Name.StartsWith('<')
            from field in type.GetFields(all)
            where !field.IsLiteral && !field.IsInitOnly && (type.Assembly == typeof(GameVars).Assembly || IsOpen(type, field))
            select field).ToList();
        foreach (var field in fields)
            field.GetValue(null); // lets its class set itself up, which may set others
        return fields;
    }

    /// <summary>The types that have something static to set. To ask all types for it would load thousands.</summary>
    static unsafe IEnumerable<Type> WithStatics(Assembly assembly, FieldAttributes fixedOnes)
    {
        assembly.TryGetRawMetadata(out var start, out var length);
        var reader = new MetadataReader(start, length);
        HashSet<int> types = [];
        foreach (var handle in reader.FieldDefinitions)
        {
            var field = reader.GetFieldDefinition(handle);
            if ((field.Attributes & (FieldAttributes.Static | fixedOnes)) == FieldAttributes.Static && !reader.GetString(field.Name).StartsWith("<>"))
                types.Add(MetadataTokens.GetToken(field.GetDeclaringType()));
        }
        return types.Select(assembly.ManifestModule.ResolveType);
    }

    static bool IsOpen(Type type, FieldInfo field) => !field.Name.StartsWith('<')
        ? !field.IsPrivate || IsEvent(field)
        : type.GetProperty(field.Name[1..field.Name.IndexOf('>')], all)?.SetMethod is { IsPrivate: false };

    static bool IsEvent(FieldInfo field) => field.DeclaringType!.GetEvent(field.Name, all) is not null;
}
