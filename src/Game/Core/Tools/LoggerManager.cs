using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Copies every log message of the game server into a file, one block each.</summary>
public sealed class LoggerManager
{
    static readonly string line = new('-', 81);

    static LoggerManager? instance;

    string path = Path.Combine(Files.Logs, NameFor(Clock.Utc.ToLocalTime()));

    public static LoggerManager Instance => instance ??= new();

    /// <summary>Days for which a room's log is kept, and bytes after which it begins anew: yards stand for long.</summary>
    const int daysToKeep = 7;
    const long largest = 20_000_000;

    public void RegisterLogCallback()
    {
        try
        {
            Directory.CreateDirectory(Files.Logs);
            foreach (var old in new DirectoryInfo(Files.Logs).EnumerateFiles())
                if (char.IsAsciiDigit(old.Name[0]) && old.LastWriteTimeUtc < Clock.Utc.AddDays(-daysToKeep))
                    old.Delete();
            while (!TryMake(path))
                path += "+"; // another room has begun in the same second
            Log.Written += HandleLog;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The match is played without a log: {error.Message}");
        }
    }

    static bool TryMake(string path)
    {
        try
        {
            File.Open(path, FileMode.CreateNew).Dispose();
            return true;
        }
        catch (IOException) when (File.Exists(path))
        {
            return false;
        }
    }

    public void UnregisterLogCallback() => Log.Written -= HandleLog;

    public void HandleLog(string message, string stack, LogKind kind)
    {
        Directory.CreateDirectory(Files.Logs);
        if (new FileInfo(path) is { Exists: true, Length: > largest })
            File.Move(path, $"{path}.old", overwrite: true);
        using var file = File.AppendText(path);
        file.WriteLine(line);
        file.WriteLine($"Current: {Clock.Utc.ToLocalTime():t} | Startup: {Span(Clock.Real)} | {Scenes.Current}: {Span(Clock.SinceSceneLoad)}");
        file.WriteLine($"{(kind == LogKind.Info ? "Log" : kind)}: {message}");
        if (kind is LogKind.Error or LogKind.Exception)
            file.WriteLine(stack);
        file.WriteLine(line);
        file.WriteLine();
    }

    /// <summary>Marks the file, with the battle's id for one, and goes on writing to it. What can't stand in a file name is left out.</summary>
    public void ChangePath(string suffix)
    {
        if (!File.Exists(path))
            return;
        var marked = path + string.Concat(suffix.Where(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_'));
        File.Move(path, marked, overwrite: true);
        path = marked;
    }

    static string NameFor(DateTime time) => time.ToString("G", Culture.Device).Replace('/', '-').Replace(':', '-');

    /// <summary>Starts again at 00 after a day.</summary>
    static string Span(double seconds) => $"{TimeSpan.FromSeconds(seconds):hh\\:mm\\:ss}";
}
