using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Ruckus.Engine;

/// <summary>What only some documents tell: where it is null, 0 or an empty text it is left out.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class IfAnyAttribute : Attribute;

/// <summary>
/// Reads JSON into plain classes and writes them back. A member of the document fills the public field or property of
/// exactly the same name. What the class doesn't know is skipped, and what the document lacks keeps its value, so nested
/// records that must exist have an initialiser. Values are taken as they can be: 2.5 as an int, 1 as true, 7 as a text.
/// </summary>
public static partial class Records
{
    public static T Read<T>(string json) => Read<T>(Json.Parse(json));

    /// <summary>A new record, or a list of them for a <c>List</c> or an array.</summary>
    public static T Read<T>(Json json) => (T)(Convert(json, typeof(T), null) ?? New(typeof(T)));

    /// <summary>Reads over a record that is there already; nested records are read over in the same way, lists are replaced.</summary>
    public static void ReadOver(object record, string json) => ReadOver(record, Json.Parse(json));

    public static void ReadOver(object record, Json json)
    {
        foreach (var member in Member.Of(record.GetType()))
            if (json[member.Name] is { IsMissing: false } value)
                member.Set(record, Convert(value, member.Type, member.Get(record)));
    }

    /// <summary>A whole number by the name of its member; 0 where the class has none.</summary>
    public static int Number(object record, string name) => Member.Of(record.GetType()).FirstOrDefault(member => member.Name == name)?.Get(record) as int? ?? 0;

    /// <summary>Members in the order in which the class declares them, enums as numbers.</summary>
    public static Json Write(object? value)
    {
        switch (value)
        {
            case null: return (string?)null;
            case Json json: return json;
            case string text: return text;
            case bool truth: return truth;
            case float number: return number;
            case double number: return number;
            case int number: return number;
            case Enum or long or short or byte or uint: return System.Convert.ToInt64(value);
        }
        if (kept.TryGetValue(value, out var known))
            return known;
        if (value is IDictionary table)
        {
            var entries = new Json();
            foreach (DictionaryEntry entry in table)
                entries[entry.Key.ToString()!] = Write(entry.Value);
            return entries;
        }
        if (value is IEnumerable list)
        {
            var array = Json.Array();
            foreach (var item in list)
                array.Add(Write(item));
            return array;
        }
        var members = new Json();
        foreach (var member in Member.Of(value.GetType()))
            if (member.Get(value) is var told && !(member.IfAny && told is null or 0 or ""))
                members[member.Name] = Write(told);
        return members;
    }

    static readonly ConditionalWeakTable<object, Json> kept = [];

    /// <summary>Remembers how a record or a list is written, for a part that many documents share and nobody changes any more.</summary>
    public static T Kept<T>(T part) where T : class
    {
        kept.Add(part, Write(part).Kept());
        return part;
    }

    /// <summary>The value as the wanted type; the old one where it can't be that.</summary>
    static object? Convert(Json json, Type type, object? old)
    {
        if (type == typeof(Json))
            return json;
        if (json.IsNull)
            return null;
        if (type == typeof(string))
            return json.IsArray || json.IsObject ? json.ToString() : json.Text;
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return Convert(json, inner, old);
        if (type.IsEnum)
            return Enum.TryParse(type, json.Text, out var named) || Enum.TryParse(type, json.Text, ignoreCase: true, out named) ? named : old;
        if (type.IsPrimitive)
            return Scalar(json, type);
        if (!json.IsArray && !json.IsObject)
            return old;
        if (ItemOf(type) is { } item)
            return List(json.Select(one => Item(one, item)), type, item);
        if (typeof(IDictionary).IsAssignableFrom(type))
        {
            var table = (IDictionary)New(type);
            foreach (var key in json.Keys)
                table[key] = Item(json[key], type.GenericTypeArguments[1]);
            return table;
        }
        var record = old ?? New(type);
        ReadOver(record, json);
        return record;
    }

    /// <summary>What stands in a list or a table: a number that is none counts as 0.</summary>
    static object? Item(Json json, Type type) => Convert(json, type, null) ?? (type.IsValueType ? New(type) : null);

    static object Scalar(Json json, Type type)
    {
        var isTrue = json.Text.Equals("true", StringComparison.OrdinalIgnoreCase);
        // Balance figures are free to have fractions; whoever counts in whole numbers gets the nearest.
        var whole = isTrue ? 1 : json.Long != 0 ? json.Long : (long)Math.Round(json.Double);
        return Type.GetTypeCode(type) switch
        {
            TypeCode.Boolean => isTrue || json.Double != 0,
            TypeCode.Single => json.Float,
            TypeCode.Double => json.Double,
            TypeCode.Int32 => int.CreateSaturating(whole),
            TypeCode.Int16 => short.CreateSaturating(whole),
            TypeCode.Byte => byte.CreateSaturating(whole),
            TypeCode.UInt32 => uint.CreateSaturating(whole),
            TypeCode.Int64 => whole,
            _ => throw new NotSupportedException($"Records have no members of type {type.Name}."),
        };
    }

    /// <summary>What an array or a <c>List</c> holds; null for all other types.</summary>
    static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GenericTypeArguments[0]
        : null;

    static object List(IEnumerable<object?> values, Type type, Type item)
    {
        var list = (IList)New(typeof(List<>).MakeGenericType(item));
        foreach (var value in values)
            list.Add(value);
        if (!type.IsArray)
            return list;
        var array = Array.CreateInstance(item, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    static object New(Type type) => type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0) : Activator.CreateInstance(type, nonPublic: true)!;

    /// <summary>A public field, or a public property that can be set.</summary>
    sealed record Member(string Name, FieldInfo Field, bool MayBeNull, string? Path, bool IfAny)
    {
        static readonly ConcurrentDictionary<Type, Member[]> known = [];

        internal Type Type => Field.FieldType;
        internal object? Get(object record) => Field.GetValue(record);

        /// <summary>A null leaves alone what must not be null.</summary>
        internal void Set(object record, object? value)
        {
            if (value is not null || MayBeNull)
                Field.SetValue(record, value);
        }

        internal static Member[] Of(Type type) => known.GetOrAdd(type, type => [.. Find(type)]);

        // Properties are reached through the fields behind them: only fields tell the order of both.
        static IEnumerable<Member> Find(Type type)
        {
            var nulls = new NullabilityInfoContext();
            var levels = new Stack<Type>();
            for (var at = type; at is not null && at != typeof(object); at = at.BaseType)
                levels.Push(at);
            foreach (var level in levels)
                foreach (var field in level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
                    | BindingFlags.DeclaredOnly).OrderBy(field => field.MetadataToken))
                {
                    var property = field.Name.StartsWith('<') ? level.GetProperty(field.Name[1..field.Name.IndexOf('>')]) : null;
                    if (field.IsPublic && !field.IsInitOnly)
                        yield return Of(field, nulls.Create(field));
                    else if (property?.SetMethod is { IsPublic: true })
                        yield return Of(property, nulls.Create(property));

                    Member Of(MemberInfo named, NullabilityInfo nullability) => new(named.Name, field, nullability.WriteState == NullabilityState.Nullable,
                        named.GetCustomAttribute<InXmlAttribute>()?.Path, named.IsDefined(typeof(IfAnyAttribute)));
                }
        }
    }
}
