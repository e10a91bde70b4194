using System.Text;

namespace Ruckus.Engine;

/// <summary>The program's own files. Each is written whole: after a crash there is the old one or the new one, never half of one.</summary>
public static class Files
{
    /// <summary>What RUCKUS_DATA in the environment says; empty when it says nothing.</summary>
    static readonly string chosen = Environment.GetEnvironmentVariable("RUCKUS_DATA") ?? "";

    /// <summary>The data folder. Tests, and a second player on the same machine, choose another; so does RUCKUS_DATA in the environment.</summary>
    public static string Folder { get; set; } = chosen == "" ? Usual : chosen;

    /// <summary>Of whoever uses this machine.</summary>
    public static string Usual => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Ruckus", "Data");

    /// <summary>Beside the usual data folder; within a chosen one, for whoever has it may write nowhere else, and others may have theirs beside it.</summary>
    public static string Logs => Beside("Logs");

    /// <summary>For what nobody misses; in the same place.</summary>
    public static string Cache => Beside("Cache");

    static string Beside(string name) => Path.GetFullPath(Path.Combine(Folder, chosen == "" ? ".." : "", name));

    /// <summary>The full path of a file in the data folder. A name that leads out of it is refused, as names may come from elsewhere.</summary>
    public static string PathOf(string name)
    {
        var folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(Folder)) + Path.DirectorySeparatorChar;
        var path = Path.GetFullPath(name.TrimStart('/', '\\'), folder);
        return path.StartsWith(folder, StringComparison.Ordinal) ? path : throw new ArgumentException($"{name} lies outside of the data folder.");
    }

    public static bool Has(string name) => File.Exists(PathOf(name));

    /// <summary>Null when there is no such file.</summary>
    public static string? Text(string name) => Has(name) ? File.ReadAllText(PathOf(name)) : null;
    public static byte[]? Bytes(string name) => Has(name) ? File.ReadAllBytes(PathOf(name)) : null;

    public static void Write(string name, string text) => Write(name, Encoding.UTF8.GetBytes(text));

    /// <param name="name">A path in the data folder; missing folders are made.</param>
    /// <param name="isPrivate">Readable by this user alone.</param>
    public static void Write(string name, ReadOnlySpan<byte> bytes, bool isPrivate = false)
    {
        var path = PathOf(name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (isPrivate && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(path + ".new", options))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        File.Move(path + ".new", path, overwrite: true);
    }

    /// <summary>For whoever reads a file and writes it anew: other programs wait until this is disposed of.</summary>
    public static IDisposable Lock(string name)
    {
        const int tries = 30, pause = 10;
        var path = PathOf(name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var options = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.ReadWrite, Share = FileShare.None };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        for (var left = tries; ; left--)
            try
            {
                return new FileStream(path, options);
            }
            catch (IOException) when (left > 0)
            {
                Thread.Sleep(pause);
            }
    }

    public static void Delete(string name) => File.Delete(PathOf(name));
}
