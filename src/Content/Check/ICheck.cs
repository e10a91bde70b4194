using System.Reflection;

namespace Ruckus.Content;

/// <summary>
/// One thing that <c>./play check</c> looks for: texts, numbers and names that don't fit together. Checks are found by their type, so a new class
/// is all that a new one takes. What only developers can mend, such as who decides something in a match, is one of the tests' own.
/// </summary>
public interface ICheck
{
    /// <summary>One line for each problem, with its place. None when all is well.</summary>
    IEnumerable<string> Run();

    /// <summary>What it finds is worth a look, but no fault: the tests pass over it.</summary>
    bool IsHint => false;

    public static IEnumerable<ICheck> In(Assembly assembly) => assembly.GetTypes()
        .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(ICheck)))
        .OrderBy(type => type.Name, StringComparer.Ordinal).Select(type => (ICheck)Activator.CreateInstance(type, nonPublic: true)!);
}
