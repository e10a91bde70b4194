using System.Reflection;
using System.Text;

namespace Ruckus.Engine;

/// <summary>
/// What is packed with the program, by path without extension, such as "OFFLINE/config".
/// Of two with the same name the one that was added last counts.
/// </summary>
public static class Resources
{
    static readonly Dictionary<string, Func<Stream>> packed = [];

    /// <summary>Adds what an assembly has embedded under logical names such as "OFFLINE/config.json".</summary>
    public static void Add(Assembly assembly)
    {
        foreach (var name in assembly.GetManifestResourceNames())
            packed[NameOf(name)] = () => assembly.GetManifestResourceStream(name)!;
    }

    public static void Add(string folder)
    {
        foreach (var path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            packed[NameOf(Path.GetRelativePath(folder, path))] = () => File.OpenRead(path);
    }

    /// <summary>A text that is put together anew whenever somebody asks for it.</summary>
    public static void Add(string name, Func<string> text) => packed[name] = () => new MemoryStream(Encoding.UTF8.GetBytes(text()));

    public static IEnumerable<string> Names => packed.Keys;

    /// <summary>Null when there is nothing of that name.</summary>
    public static byte[]? Bytes(string name)
    {
        if (!packed.TryGetValue(name, out var open))
            return null;
        using var stream = open();
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    public static string? Text(string name) => Bytes(name) is { } bytes ? Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF') : null;

    static string NameOf(string path) => Path.ChangeExtension(path, null).Replace('\\', '/');
}
