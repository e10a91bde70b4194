namespace Ruckus.Content;

/// <summary>
/// One thing that <c>./play check</c> and the tests look for in data and code. Checks are found by their type, so a new class
/// is all that a new one takes.
/// </summary>
public interface ICheck
{
    /// <summary>One line for each problem, with its place. None when all is well.</summary>
    IEnumerable<string> Run();

    /// <summary>What is to be told: what it finds with its own name behind it, but nothing of <see cref="Meant"/>.</summary>
    sealed IEnumerable<string> Tell()
    {
        var (name, found) = (GetType().Name, Run().ToLookup(line => line.Split(' ')[0]));
        return found.Where(place => !Meant.Places[name].Contains(place.Key)).SelectMany(place => place).Select(line => $"{line} [{name}]")
            .Concat(Meant.Places[name].Where(place => !found.Contains(place)).Select(place => $"{place} is in order: it needs no line in {nameof(Meant)} any more"));
    }

    /// <summary>What it finds is worth a look, but no fault: the tests pass over it.</summary>
    bool IsHint => false;

    public static IEnumerable<ICheck> All => typeof(ICheck).Assembly.GetTypes()
        .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(ICheck)))
        .OrderBy(type => type.Name, StringComparer.Ordinal).Select(type => (ICheck)Activator.CreateInstance(type, nonPublic: true)!);
}
