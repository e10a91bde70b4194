using System.Collections;
using System.Reflection;
using System.Xml.Linq;

namespace Ruckus.Engine;

/// <summary>
/// What a record or one of its members is called in XML, where that differs from its own name.
/// For a list it is the way to its elements: "Hero" for elements right here, "Effects/Effect" for those inside of another.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class InXmlAttribute(string path) : Attribute
{
    public string Path => path;
}

public static partial class Records
{
    /// <summary>Values may be attributes or elements; a list of values is split at white space.</summary>
    public static T ReadXml<T>(string xml) where T : new()
    {
        var root = XDocument.Parse(xml).Root!;
        if (root.Name.LocalName != RootOf(typeof(T)))
            throw new FormatException($"The document holds {root.Name.LocalName}, not {RootOf(typeof(T))}.");
        return (T)FromXml(root, typeof(T));
    }

    public static string WriteXml(object record) => ToXml(RootOf(record.GetType()), record).ToString();

    static string RootOf(Type type) => type.GetCustomAttribute<InXmlAttribute>()?.Path ?? type.Name;

    static bool IsValue(Type type) => type.IsValueType || type == typeof(string);

    static object FromXml(XElement element, Type type)
    {
        var record = New(type);
        foreach (var member in Member.Of(type))
        {
            var names = NamesOf(member);
            var found = names.Aggregate<string, IEnumerable<XElement>>([element], (outer, name) => outer.Elements(name));
            if (ItemOf(member.Type) is { } item)
                member.Set(record, IsValue(item)
                    ? TextOf(element, names[0])?.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) is { } parts
                        ? List(parts.Select(part => Item(part, item)), member.Type, item) : null
                    : List(found.Select(one => FromXml(one, item)), member.Type, item));
            else if (!IsValue(member.Type))
                member.Set(record, found.FirstOrDefault() is { } inner ? FromXml(inner, member.Type) : null);
            else if (TextOf(element, names[0]) is { } text)
                member.Set(record, Convert(text, member.Type, member.Get(record)));
        }
        return record;
    }

    static XElement ToXml(string name, object record)
    {
        var element = new XElement(name);
        foreach (var member in Member.Of(record.GetType()))
        {
            if (member.Get(record) is not { } value)
                continue;
            var names = NamesOf(member);
            if (ItemOf(member.Type) is not { } item)
                element.Add(IsValue(member.Type) ? new XAttribute(names[0], value is Enum ? value : Write(value).Text) : ToXml(names[0], value));
            else if (IsValue(item))
                element.Add(new XAttribute(names[0], string.Join(' ', Write(value).Select(one => one.Text))));
            else
            {
                var items = ((IEnumerable)value).Cast<object>().Select(one => ToXml(names[^1], one));
                element.Add(names.Length == 1 ? items : new XElement(names[0], items));
            }
        }
        return element;
    }

    /// <summary>Without a path of its own, a list of records is one element that holds those of its items.</summary>
    static string[] NamesOf(Member member) =>
        member.Path?.Split('/') ?? (ItemOf(member.Type) is { } item && !IsValue(item) ? [member.Name, RootOf(item)] : [member.Name]);

    static string? TextOf(XElement element, string name) => element.Attribute(name)?.Value ?? element.Element(name)?.Value;
}
