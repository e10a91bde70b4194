using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Copies every log message of the game server into a file, one block each.</summary>
public sealed class LoggerManager
{
    static readonly string line = new('-', 81);

    static LoggerManager? instance;

    string path = Path.Combine(Files.Logs, NameFor(Clock.Utc.ToLocalTime()));

    public static LoggerManager Instance => instance ??= new();

    public void RegisterLogCallback() => Log.Written += HandleLog;
    public void UnregisterLogCallback() => Log.Written -= HandleLog;

    public void HandleLog(string message, string stack, LogKind kind)
    {
        Directory.CreateDirectory(Files.Logs);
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
