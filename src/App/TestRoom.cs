using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>
/// The room for developers. It listens on this machine alone, unless somebody says otherwise, and takes the switches of <see cref="DedicatedRoom"/>
/// too: with them a lobby's starter can run it.
/// </summary>
static class TestRoom
{
    internal static int Run(string[] arguments)
    {
        var written = new Options(arguments);
        string[] switches = written.Has("players") ? [.. arguments, "-NUMBEROFPLAYERS", $"{written.Whole("players", 1, 10, least: 1)}"] : arguments;
        var options = RoomOptions.Read(switches);
        var pass = options.IsAutomated ? DedicatedRoom.Begun() : null;
        LoggerManager.Instance.RegisterLogCallback();
        if (pass is null ? !written.Has("for-others") : written.Has(DedicatedRoom.StaysHere))
            Network.StayOnThisMachine();
        DedicatedRoom.Prepare(new([]));
        try
        {
            var room = testGameRoom.Open(new() { Options = options, Pass = pass }, written.Whole("port", MatchRoom.Port, ushort.MaxValue));
            Console.WriteLine($"Open at port {Network.Port} for {options.Players}. ./play --scene direct goes there, and Enter begins with those who have come.");
            var console = pass is null ? new RoomConsole() : null;
            return DedicatedRoom.Play(room, () => console?.Obey(room));
        }
        catch (IOException error) when (error is not SlipException)
        {
            Console.Error.WriteLine($"{error.Message} Choose another one with --port.");
            return 1;
        }
    }
}
