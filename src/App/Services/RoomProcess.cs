using System.Diagnostics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>A room as a process of its own. It outlives whoever has started it.</summary>
sealed class RoomProcess : IRoomProcess
{
    readonly Process process;

    RoomProcess(string verb, string[] arguments, string secret)
    {
        process = OwnProgram.Start([verb, .. arguments], start =>
        {
            start.RedirectStandardInput = true;
            SaveMemory(start);
        });
        Tell(secret);
    }

    public bool HasEnded => process.HasExited;

    public void Tell(string line)
    {
        try
        {
            process.StandardInput.WriteLine(line);
            process.StandardInput.Flush();
        }
        catch (IOException)
        {
            // It has ended, and will be found so.
        }
    }

    public void Kill() => process.Kill();

    /// <summary>
    /// A room needs no languages of the system, one pool of memory for all threads, and none that spins while it waits for work.
    /// What the compiler has used at the start goes back to the system at once, which is a quarter of the whole.
    /// Its objects lie in regions of 1 MB: one that can't be moved keeps a whole region from being used again, and that would be 4 MB otherwise.
    /// </summary>
    internal static void SaveMemory(ProcessStartInfo start)
    {
        start.Environment["MALLOC_TRIM_THRESHOLD_"] = "65536";
        start.Environment["MALLOC_MMAP_THRESHOLD_"] = "32768";
        start.Environment["DOTNET_SYSTEM_GLOBALIZATION_INVARIANT"] = "1";
        start.Environment["MALLOC_ARENA_MAX"] = "1";
        start.Environment["DOTNET_GCRegionSize"] = "100000"; // hexadecimal
        start.Environment["DOTNET_ThreadPool_UnfairSemaphoreSpinLimit"] = "0";
    }

    /// <param name="staysHere">Only players on this machine can reach its rooms.</param>
    /// <param name="areTests">They are the developers' own.</param>
    internal static RoomStarter Starter(
        string host, int port, string operatorKey, int most, string address, bool staysHere = false, bool areTests = false) => new()
    {
        Host = host, Port = port, OperatorKey = operatorKey, Most = most, Address = address,
        Start = (arguments, secret) => new RoomProcess(areTests ? "test-room" : "room", staysHere ? [.. arguments, $"-{DedicatedRoom.StaysHere}"] : arguments, secret),
    };

    /// <summary>Runs rooms on this machine for a lobby on another one.</summary>
    internal static int Run(Options options)
    {
        if (options.Text("lobby") is not { Length: > 0 } lobby || Files.Text(ServicesProcess.KeyFile) is not { } key)
        {
            Console.Error.WriteLine($"It takes --lobby ADDRESS, and a copy of that machine's {ServicesProcess.KeyFile} at {Files.PathOf(ServicesProcess.KeyFile)}.");
            return 2;
        }
        ServiceLog.Open("rooms", alsoPrints: true);
        BitStreamCodecHelper.BitStreamCodecInit();
        using var stop = new Signals();
        var parts = lobby.Split(':');
        var port = parts.Length > 1 && int.TryParse(parts[1], out var given) ? given : Lobby.Port;
        var starter = new SceneObject("starter").Add(Starter(parts[0], port, key.Trim(), options.Number("rooms", 20), options.Text("address"),
            areTests: options.Has("test-rooms")));
        ServicesProcess.Play(() => stop.IsAsked);
        var closing = starter.Run(starter.Close());
        ServicesProcess.Play(() => closing.IsDone);
        Network.Finish();
        return 0;
    }
}
