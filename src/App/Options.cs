using System.Globalization;

namespace Ruckus.App;

/// <summary>What was written after ./play: perhaps a verb, then names with or without a value.</summary>
sealed class Options
{
    readonly Dictionary<string, string> values = new(StringComparer.OrdinalIgnoreCase);
    readonly List<string> words = [];

    public Options(string[] written)
    {
        for (var i = 0; i < written.Length; i++)
            if (!IsName(written[i]))
                words.Add(written[i]);
            else
                values[written[i].TrimStart('-')] = i + 1 < written.Length && !IsName(written[i + 1]) ? written[++i] : "";

        static bool IsName(string word) => word.Length > 1 && word[0] == '-' && !char.IsAsciiDigit(word[1]);
    }

    public string Verb => Has("help") || Has("h") || Has("?") ? "help" : words.FirstOrDefault("");

    /// <summary>What follows the verb without a name.</summary>
    public IEnumerable<string> Words => words.Skip(1);

    /// <summary>The same with one more name.</summary>
    public Options With(string name)
    {
        values.TryAdd(name, "");
        return this;
    }

    public bool Has(string name) => values.ContainsKey(name);
    public string Text(string name, string otherwise = "") => values.GetValueOrDefault(name, otherwise);
    public int Number(string name, int otherwise) => int.TryParse(Text(name), CultureInfo.InvariantCulture, out var number) ? number : otherwise;
    public float Seconds(string name, float otherwise) => float.TryParse(Text(name), CultureInfo.InvariantCulture, out var number) ? number : otherwise;
}
