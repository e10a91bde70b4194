using System.Reflection;

namespace Ruckus.Engine;

/// <summary>One thing to look at in the gallery; <see cref="PageAttribute"/> makes it one.</summary>
public sealed record Page(string Subsystem, string Name, Func<Element> Build, bool IsWindow)
{
    /// <summary>All pages of some assemblies, by subsystem and name.</summary>
    public static IReadOnlyList<Page> All(params Assembly[] assemblies) =>
    [
        .. assemblies.SelectMany(assembly => assembly.GetTypes()).SelectMany(Of)
            .OrderBy(page => page.Subsystem, StringComparer.Ordinal).ThenBy(page => page.Name, StringComparer.Ordinal),
    ];

    static IEnumerable<Page> Of(Type panel)
    {
        const BindingFlags own = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        if (panel.GetCustomAttribute<PageAttribute>() is { } page)
            yield return new(page.Subsystem, page.NameFor(panel), () => (Element)Activator.CreateInstance(panel)!, page.IsWindow);
        foreach (var example in panel.GetMethods(own))
            if (example.GetCustomAttribute<PageAttribute>() is { } one)
                yield return new(one.Subsystem, one.NameFor(panel), example.CreateDelegate<Func<Element>>(), one.IsWindow);
    }
}
