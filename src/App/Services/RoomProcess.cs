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

    /// <summary>For firewalls, which have to let these through.</summary>
    const string usualPorts = "14300-14399";

    /// <param name="lobby">Where it is, and where players reach this machine.</param>
    /// <param name="staysHere">Only players on this machine can reach its rooms.</param>
    /// <param name="asksFirst">The accounts are on another machine, and may be out of reach.</param>
    internal static RoomStarter Starter(Options options, (string Host, int Port) lobby, string operatorKey, string address, bool staysHere = false,
        bool asksFirst = false) => new()
    {
        AsksFirst = asksFirst,
        Host = lobby.Host, Port = lobby.Port, OperatorKey = operatorKey, Most = options.Whole("rooms", 20), Address = address,
        FreePort = staysHere ? RoomStarter.AnyPort : PortsOf(options.Text("room-ports", usualPorts)),
        Start = (arguments, secret) => new RoomProcess(options.Has("test-rooms") ? "test-room" : "room", // the developers' own
            staysHere ? [.. arguments, $"-{DedicatedRoom.StaysHere}"] : arguments, secret),
    };

    static Func<int> PortsOf(string written) =>
        written.Split('-') is [var first, var last] && ushort.TryParse(first, out var from) && ushort.TryParse(last, out var to) && from > 0 && from <= to
            ? RoomStarter.PortOf(from, to) : throw new IOException($"--room-ports takes two numbers, such as {usualPorts}, not \"{written}\".");

    /// <summary>Runs rooms on this machine for a lobby on another one.</summary>
    internal static int Run(Options options)
    {
        RoomStarter starter;
        try
        {
            options.Allow("lobby", "rooms", "room-ports", "address", "test-rooms");
            var key = Files.Text(ServicesProcess.KeyFile);
            if (options.Text("lobby") is not { Length: > 0 } lobby || key is null)
                throw new IOException($"It takes --lobby ADDRESS, and a copy of that machine's {ServicesProcess.KeyFile} at {Files.PathOf(ServicesProcess.KeyFile)}.");
            // Some write the address of the accounts: the lobby is on the same machine.
            var place = Uri.TryCreate(lobby.Contains("://") ? lobby : $"lobby://{lobby}", UriKind.Absolute, out var address) ? address : null;
            if (place is null or { Host: "" })
                throw new IOException($"\"{lobby}\" is no address. It looks like game.example, or game.example:{Lobby.Port}.");
            ServiceLog.Open("rooms", alsoPrints: true);
            starter = Starter(options, (place.Host, place.Scheme == "lobby" && place.Port > 0 ? place.Port : Lobby.Port), key.Trim(), options.Text("address"),
                asksFirst: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(error.Message);
            return 2;
        }
        BitStreamCodecHelper.BitStreamCodecInit();
        using var stop = new Signals();
        new SceneObject("starter").Add(starter);
        ServicesProcess.Play(() => stop.MayEnd(starter, () => starter.IsClosing = true));
        var closing = starter.Run(starter.Close());
        ServicesProcess.Play(() => closing.IsDone);
        Network.Finish();
        return 0;
    }
}
