using System.Globalization;

namespace Ruckus.App;

/// <summary>What was written after ./play: perhaps a verb, then names with or without a value.</summary>
sealed class Options
{
    /// <summary>Goes with everything.</summary>
    const string language = "language";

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

    /// <summary>For whoever runs something for others: a slip of his is told, and doesn't count as if nothing were written.</summary>
    /// <exception cref="IOException">Something else than these names is written.</exception>
    public void Allow(params string[] names)
    {
        if (values.Keys.FirstOrDefault(name => !names.Contains(name, StringComparer.OrdinalIgnoreCase) && name != language) is { } unknown)
            throw new IOException($"There is no --{unknown} here, but {string.Join(", ", names.Select(name => $"--{name}"))}.");
        if (Words.FirstOrDefault() is { } word)
            throw new IOException($"\"{word}\" stands there alone. What is to be set comes first, such as --{names[0]}.");
    }

    /// <summary>What is written after it, if it is.</summary>
    /// <exception cref="IOException">Nothing is.</exception>
    public string Given(string name, string usual, string example) =>
        !Has(name) ? usual : Text(name) is { Length: > 0 } text ? text : throw new IOException($"--{name} takes {example}.");

    /// <exception cref="IOException">It is no such number.</exception>
    public int Whole(string name, int usual, int most = int.MaxValue) => !Has(name) ? usual
        : int.TryParse(Text(name), NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number <= most ? number
        : throw new IOException($"--{name} takes a number{(most < int.MaxValue ? $" up to {most}" : "")}, such as {usual}, not \"{Text(name)}\".");

    public int Number(string name, int otherwise) => int.TryParse(Text(name), CultureInfo.InvariantCulture, out var number) ? number : otherwise;
    public float Seconds(string name, float otherwise) => float.TryParse(Text(name), CultureInfo.InvariantCulture, out var number) ? number : otherwise;
}
