namespace Ruckus.Engine;

public enum LogKind { Error, Assert, Warning, Info, Exception }

/// <summary>The engine's log. Listeners get message, stack and kind, one at a time.</summary>
public static class Log
{
    static readonly Lock gate = new();
    static bool writing;

    public static bool IsOn { get; set; } = true;

    /// <summary>Where lines are printed; null prints nothing.</summary>
    public static TextWriter? Output { get; set; } = Console.Error;

    /// <summary>Whether notes are printed too; players only read what goes wrong.</summary>
    public static bool PrintsNotes { get; set; } = true;

    public static event Action<string, string, LogKind>? Written;

    /// <summary>How many notes this thread has written, and whether it leaves out the next ones.</summary>
    [field: ThreadStatic] internal static int Notes { get; private set; }
    [field: ThreadStatic] internal static bool IsHushed { get; set; }

    public static void Info(string message)
    {
        if (IsHushed)
            return;
        Notes++;
        Write(message, LogKind.Info);
    }

    public static void Warning(string message) => Write(message, LogKind.Warning);
    public static void Error(string message) => Write(message, LogKind.Error);

    /// <summary>An exception that was caught so that the rest could go on.</summary>
    public static void Failure(string where, Exception error) =>
        Write($"{where}: {error.GetType().Name}: {error.Message}", LogKind.Exception, error.StackTrace ?? "");

    public static void Write(string message, LogKind kind, string stack = "")
    {
        lock (gate)
        {
            if (!IsOn || writing)
                return;
            writing = true;
            try
            {
                if (kind != LogKind.Info)
                    Print($"{kind}: {message}");
                else if (PrintsNotes)
                    Print(message);
                if (stack != "")
                    Print(stack);
                Written?.Invoke(message, stack, kind);
            }
            catch (Exception error)
            {
                Print($"A log listener failed: {error.Message}");
            }
            finally
            {
                writing = false;
            }
        }
    }

    static void Print(string line)
    {
        try
        {
            Output?.WriteLine(line);
        }
        catch (IOException)
        {
            Output = null; // the terminal has been closed, and the program goes on
        }
    }
}
