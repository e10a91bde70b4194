using System.Globalization;
using System.Text.RegularExpressions;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Answers of the older form interface: one line of flat objects, all values text, for its readers cut it apart by characters.</summary>
public static class FormText
{
    const string signs = "[]{}\":,", codes = "!@#$%^&";

    static readonly Regex escape = new(@"\\u([0-9A-F]{4})");

    public static string Flat(params (string Name, object Value)[] values) => List([Entry(values)]);

    public static Json Entry(params (string Name, object Value)[] values)
    {
        var entry = new Json();
        foreach (var (name, value) in values)
            entry[name] = Convert.ToString(value, CultureInfo.InvariantCulture);
        return entry;
    }

    /// <summary>Every letter as itself, also an emoji: who cuts an answer apart knows no escapes.</summary>
    public static string List(IEnumerable<Json> entries) =>
        escape.Replace(Json.Array([.. entries]).ToString(), code => $"{(char)Convert.ToInt32(code.Groups[1].Value, 16)}");

    /// <summary>A list or a text within a value, so that its brackets and commas don't cut the reply. Letters that stand for those fall away.</summary>
    public static string Coded(string text) => string.Concat(text.Where(letter => !codes.Contains(letter))
        .Select(letter => signs.IndexOf(letter) is >= 0 and var index ? codes[index] : letter));

    /// <summary>What somebody has written, without the letters that mean something here.</summary>
    public static string Plain(string text) => string.Concat(text.Where(letter => !signs.Contains(letter) && !char.IsControl(letter) && letter != '\\'));
}
