using System.Globalization;

namespace Ruckus.App;

/// <summary>What was written after ./play can't be meant; the message says what could be.</summary>
public sealed class SlipException(string message) : IOException(message);

/// <summary>What was written after ./play: perhaps a verb, then names with or without a value.</summary>
public sealed class Options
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
    /// <exception cref="SlipException">Something else than these names is written.</exception>
    public void Allow(params string[] names)
    {
        if (values.Keys.FirstOrDefault(name => !names.Contains(name, StringComparer.OrdinalIgnoreCase) && name != language) is { } unknown)
            throw new SlipException($"There is no --{unknown} here, but {string.Join(", ", names.Select(name => $"--{name}"))}.");
        if (Words.FirstOrDefault() is { } word)
            throw new SlipException($"\"{word}\" stands there alone. What is to be set comes first, such as --{names[0]}.");
    }

    /// <exception cref="SlipException">Nothing in the help tells of one of the names.</exception>
    public void BeKnown()
    {
        if (values.Keys.FirstOrDefault(name => !Help.Tells(name)) is { } unknown)
            throw new SlipException($"There is no --{unknown}. \"help\" lists what there is.");
    }

    /// <summary>What is written after it, if it is.</summary>
    /// <exception cref="SlipException">Nothing is.</exception>
    public string Given(string name, string usual, string example) =>
        !Has(name) ? usual : Text(name) is { Length: > 0 } text ? text : throw new SlipException($"--{name} takes {example}.");

    /// <exception cref="SlipException">It is no such number.</exception>
    public int Whole(string name, int usual, int most = int.MaxValue, int least = 0) => !Has(name) ? usual
        : int.TryParse(Text(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) && number >= least && number <= most ? number
        : throw new SlipException($"--{name} takes a number{(least > 0 ? $" from {least}" : "")}{(most < int.MaxValue ? $" up to {most}" : "")}, such as {usual}, not \"{Text(name)}\".");

    /// <summary>One that may lie below zero.</summary>
    /// <exception cref="SlipException">It is no number.</exception>
    public int Number(string name, int usual) => Whole(name, usual, least: int.MinValue);

    /// <exception cref="SlipException">It is no number.</exception>
    public float Seconds(string name, float usual) => !Has(name) ? usual
        : float.TryParse(Text(name), CultureInfo.InvariantCulture, out var number) ? number
        : throw new SlipException($"--{name} takes seconds, such as {usual}, not \"{Text(name)}\".");

    /// <exception cref="SlipException">Nothing of this name is among them.</exception>
    public static T OneOf<T>(string written, IEnumerable<T> known) where T : struct, Enum =>
        known.Select(one => (T?)one).FirstOrDefault(one => $"{one}".Equals(written, StringComparison.OrdinalIgnoreCase))
            ?? throw new SlipException($"There is no \"{written}\" here, but {string.Join(", ", known)}.");
}
