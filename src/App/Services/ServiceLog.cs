using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>Writes what a service logs to a file beside the data folder. A full one is kept once, then begins anew.</summary>
static class ServiceLog
{
    const long largest = 20_000_000;

    internal static void Open(string name, bool alsoPrints)
    {
        try
        {
            Directory.CreateDirectory(Files.Logs);
        }
        catch (UnauthorizedAccessException error)
        {
            // Users made for a service often have no home.
            throw new IOException($"{error.Message} RUCKUS_DATA=FOLDER in the environment names a folder in which this user may write.", error);
        }
        var path = Path.Join(Files.Logs, $"{name}.log");
        var file = new FileInfo(path);
        var writer = Append();
        if (!alsoPrints)
            Log.Output = null;
        // The log calls one at a time.
        Log.Written += (message, stack, kind) =>
        {
            if (writer.BaseStream.Length > largest)
            {
                writer.Dispose();
                File.Move(path, $"{path}.old", overwrite: true);
                writer = Append();
            }
            writer.WriteLine($"{DateTime.UtcNow:yyyy-MM-dd HH:mm:ss.fff} {kind}: {message}{(stack == "" ? "" : "\n")}{stack}");
        };

        StreamWriter Append() => new(new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete)) { AutoFlush = true };
    }
}
