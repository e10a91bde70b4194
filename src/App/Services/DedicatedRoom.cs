using System.Runtime.InteropServices;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>A room as a process: without a window, it decides what the players' programs show.</summary>
static class DedicatedRoom
{
    internal const string StaysHere = "stayshere";

    /// <summary>As the lobby's starter calls it, or by hand for a lobby's developer.</summary>
    internal static int Run(string[] arguments)
    {
        var options = RoomOptions.Read(arguments);
        var pass = options.IsAutomated ? Begun() : null;
        LoggerManager.Instance.RegisterLogCallback();
        if (new Options(arguments).Has(StaysHere))
            Network.StayOnThisMachine();
        Prepare(new([]));
        try
        {
            return Play(GameRoom.Open(new() { Options = options, Pass = pass, HasOwnDocuments = true }));
        }
        catch (IOException error)
        {
            Log.Error(error.Message);
            return 1;
        }
    }

    static readonly List<PosixSignalRegistration> ignored = [];

    /// <summary>
    /// The first line that an automated room hears is for it alone. The key that ends its starter in a terminal
    /// reaches the room too, and isn't meant for it: the match goes on.
    /// </summary>
    internal static RoomPass? Begun()
    {
        foreach (var signal in new[] { PosixSignal.SIGINT, PosixSignal.SIGHUP })
            ignored.Add(PosixSignalRegistration.Create(signal, context => context.Cancel = true));
        return RoomPass.Read(Console.ReadLine() ?? "");
    }

    internal static void Prepare(Options options)
    {
        Chance.Seed(Environment.TickCount); // each match other bots
        Sound.IsOn = false;
        Match.Register(options);
        GameVars.wUI = false;
    }

    /// <summary>Steps the world until the room has ended.</summary>
    /// <param name="between">What else there is to do after each step.</param>
    internal static int Play(MatchRoom room, Action? between = null)
    {
        ServicesProcess.Play(() => room.HasEnded || Application.IsQuitting, () =>
        {
            Cleaning.Use();
            between?.Invoke();
        }, room.Options.FramesPerSecond);
        Network.Finish();
        return 0;
    }
}
