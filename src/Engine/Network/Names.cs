namespace Ruckus.Engine;

/// <summary>The string table of what this process sends: names of calls and templates. Each connection is told a name once; then its number stands for it.</summary>
static class Names
{
    static readonly Dictionary<string, int> numbers = [];
    static readonly List<HeardName> all = [];

    internal static int Of(string name)
    {
        if (numbers.TryGetValue(name, out var number))
            return number;
        all.Add(new(name));
        return numbers[name] = all.Count - 1;
    }

    internal static HeardName Find(int number) => all[number];
}
