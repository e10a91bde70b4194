using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Ruckus.Engine;

public static partial class Records
{
    /// <summary>The members as fields of a form: texts, numbers and words as they are, lists and records as JSON. What is null isn't sent.</summary>
    public static Dictionary<string, object?> WriteFields(object record)
    {
        Dictionary<string, object?> fields = [];
        foreach (var member in Member.Of(record.GetType()))
            if (member.Get(record) is { } value)
                fields[member.Name] = IsValue(member.Type) ? value : Write(value).ToString();
        return fields;
    }

    /// <summary>What <see cref="WriteFields"/> has written. What wasn't sent keeps its value; if it has none, it is empty.</summary>
    /// <param name="sent">The field for a property; null if there is none.</param>
    /// <exception cref="FormatException">Names the field that can't be read.</exception>
    public static T ReadFields<T>(Func<PropertyInfo, string?> sent)
    {
        var record = Activator.CreateInstance<T>();
        foreach (var field in typeof(T).GetProperties().Where(field => field.CanWrite))
            if (sent(field) is { } text)
                field.SetValue(record, Value(text, Nullable.GetUnderlyingType(field.PropertyType) ?? field.PropertyType)
                    ?? throw new FormatException($"\"{field.Name}\" can't be read."));
            else if (field.IsDefined(typeof(RequiredMemberAttribute)) && !field.PropertyType.IsValueType)
                field.SetValue(record, field.PropertyType == typeof(string) ? "" : New(field.PropertyType));
        return record;
    }

    /// <summary>Null if the text is nothing of the kind.</summary>
    static object? Value(string text, Type type)
    {
        if (type == typeof(string))
            return text;
        if (type == typeof(bool))
            return text is "1" || text.Equals("true", StringComparison.OrdinalIgnoreCase);
        if (type == typeof(int))
            return int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole) ? whole : null;
        if (type == typeof(double))
            return double.TryParse(text, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number) ? number : null;
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out var word) && char.IsLetter($"{word}"[0]) ? word : null; // what has no name is told by its number
        return type.IsValueType ? throw new NotSupportedException($"Requests have no members of type {type.Name}.") : Convert(Json.Parse(text), type, null);
    }
}
