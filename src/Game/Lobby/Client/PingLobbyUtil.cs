/*
 * Measures the way to the lobby and back with the client's own clock. The routine Ping calls
 * PingToServer every three seconds, which sends the present clock reading; PingLobbyReply gets
 * that reading back and subtracts it from the time now, so no list of open pings is needed.
 * Started has to join the communicator's listeners for the reply to arrive here. When more than
 * nine seconds have passed since the last reply, Ping writes a fixed 1000 milliseconds in place of
 * a measured value.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Measures how long the lobby takes to answer, every three seconds.</summary>
public sealed class PingLobbyUtil : Component
{
    const float refreshRate = 3, silence = 9;
    const int pingsCount = 3;

    readonly List<float> pings = [];
    int pingInMilisec;
    float pingAverage;
    double lastUpdate;
    bool pingSent;
    Routine? pingRoutine;

    public static PingLobbyUtil? Instance => World.Only<PingLobbyUtil>();

    /// <summary>Half of the last way there and back.</summary>
    public int PingLobbyMS => pingInMilisec / 2;

    /// <summary>A third of the mean of the last three.</summary>
    public int PingAverageInMS => (int)(pingAverage * 1000);

    protected override void Started()
    {
        base.Started();
        Get<ClientLobbyCommunicator>()!.Listen(this);
        StartPinging();
    }

    public void StartPinging()
    {
        // Ends a routine that may still run, so that calling this twice doesn't leave two of them
        // pinging.
        StopPinging();
        pingRoutine = Run(Ping());
    }

    public void StopPinging()
    {
        Stop(pingRoutine);
        pingSent = false;
    }

    public void PingToServer()
    {
        pingSent = true;
        Get<ClientLobbyCommunicator>()!.Tell(lobby => lobby.PingLobby((float)Clock.Real));
    }

    [Message(Sender.Server)]
    public void PingLobbyReply(float sent)
    {
        var took = (float)Clock.Real - sent;
        (lastUpdate, pingInMilisec) = (Clock.Real, (int)(took * 1000));
        pings.Add(took);
        if (pings.Count > pingsCount)
            pings.RemoveAt(0);
        pingAverage = pings.Average() / 3;
    }

    IEnumerator<Wait> Ping()
    {
        while (true)
        {
            if (pingSent && Clock.Real - lastUpdate > silence)
                pingInMilisec = 1000;
            PingToServer();
            yield return Wait.Seconds(refreshRate);
        }
    }
}
