using System.ComponentModel.DataAnnotations;
using System.Globalization;
using System.Reflection;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>The fields of a request. All are texts; a missing one is empty.</summary>
sealed class Fields(IEnumerable<KeyValuePair<string, string>> fields)
{
    const int longest = 1000;

    /// <summary>Values in a document: a hundred thousand little ones take longer to read than the longest battle.</summary>
    const int mostValues = 30_000;

    readonly Dictionary<string, string> values = new(fields.DistinctBy(field => field.Key));

    public string this[string name] => Text(name, longest);

    public bool IsEmpty => values.Count == 0;

    public bool Has(string name) => values.ContainsKey(name);

    public string Text(string name, int limit)
    {
        var value = values.GetValueOrDefault(name, "");
        Refusal.Unless(value.Length <= limit, Reason.TooLarge, $"\"{name}\" has {value.Length} characters; {limit} are allowed.");
        return value;
    }

    public int Int(string name)
    {
        Refusal.Unless(int.TryParse(this[name], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number),
            Reason.BadField, $"\"{name}\" is no whole number.");
        return number;
    }

    /// <summary>What the player has read that it costs, such as "10 hard_currency"; nothing from older programs.</summary>
    public Sum? Price => this[Sum.Field].Split(' ') is [var amount, var name] && int.TryParse(amount, out var price) && Currencies.Find(name) is { } currency
        ? new(currency, price) : null;

    /// <summary>"True", or 1.</summary>
    public bool Bool(string name) => this[name] is "1" || this[name].Equals("true", StringComparison.OrdinalIgnoreCase);

    /// <summary>As a record that both sides know. A longer text than usual says so itself.</summary>
    public T Read<T>()
    {
        try
        {
            return Records.ReadFields<T>(field =>
            {
                if (!Has(field.Name))
                    return null;
                var text = Text(field.Name, field.GetCustomAttribute<MaxLengthAttribute>()?.Length ?? longest);
                Refusal.Unless(field.PropertyType == typeof(string) || text.Length < mostValues || ValuesIn(text) < mostValues,
                    Reason.TooLarge, $"\"{field.Name}\" has too many values.");
                return text;
            });
        }
        catch (FormatException error)
        {
            throw new Refusal(Reason.BadField, error.Message);
        }
    }

    static int ValuesIn(ReadOnlySpan<char> document) => document.Count(',') + document.Count('[') + document.Count('{');
}
