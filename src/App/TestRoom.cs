using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>The room for developers. It listens on this machine alone, unless somebody says otherwise.</summary>
static class TestRoom
{
    internal static int Run(Options options)
    {
        LoggerManager.Instance.RegisterLogCallback();
        if (!options.Has("for-others"))
            Network.StayOnThisMachine();
        DedicatedRoom.Prepare(options);
        try
        {
            var room = testGameRoom.Open(new() { Options = new() { Players = options.Number("players", 2) } }, options.Number("port", GameRoom.Port));
            Console.WriteLine($"Open at port {Network.Port}. ./play --scene direct goes there.");
            ServicesProcess.Play(() => room.HasEnded || Application.IsQuitting, Cleaning.Use, room.Options.FramesPerSecond);
            Network.Finish();
            return 0;
        }
        catch (IOException error)
        {
            Console.Error.WriteLine($"{error.Message} Choose another one with --port.");
            return 1;
        }
    }
}
