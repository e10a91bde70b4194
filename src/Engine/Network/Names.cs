namespace Ruckus.Engine;

/// <summary>Names that this process sends: of calls and of templates. Each connection is told a name once; from then on its number stands for it.</summary>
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
