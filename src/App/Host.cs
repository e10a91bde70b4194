using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>A room that somebody opens for his friends: it waits until all have come.</summary>
static class Host
{
    internal const int Port = 7300;

    internal static int Run(Options options)
    {
        (NetworkSettings.MinLatency, NetworkSettings.MaxLatency) = (options.Number("delay", 0), options.Number("delay", 0));
        LoggerManager.Instance.RegisterLogCallback();
        DedicatedRoom.Prepare(options);
        var scene = options.Text("scene", Arena3Lanes.Name);
        // In the yard everybody plays as soon as he comes.
        var people = scene == Practice.Name ? 0 : options.Number("players", 1);
        try
        {
            var room = GameRoom.Open(new() { Options = new() { Players = people }, Scene = scene, IsPatient = true }, options.Number("port", Port));
            Console.WriteLine($"Open at port {Network.Port}. Players come in with ./play --join and this machine's address.");
            GameVars.OnGameOver += winner => Console.WriteLine($"{winner} has won.");
            return DedicatedRoom.Play(room);
        }
        catch (IOException error)
        {
            Console.Error.WriteLine($"{error.Message} Choose another one with --port.");
            return 1;
        }
    }
}
