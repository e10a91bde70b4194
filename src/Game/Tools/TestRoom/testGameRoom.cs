using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A room for developers: players choose their heroes against the clock, in the room itself, and the empty places are bots'. It needs no
/// lobby and no accounts, but a lobby's starter can run it too. Its files go with a match: who comes in (Admission) and the heroes
/// (Selection). All else it has in common with <see cref="GameRoom"/>, and players' programs know no difference.
/// </summary>
public sealed partial class testGameRoom : MatchRoom
{
    const float checkForConnectionsInterval = 3;

    double checkForConnectionsTime;
    bool hasDocuments;

    public testGameRoom() => customBOTID = -11; // up to -10 they sit in places that nobody has taken

    public static testGameRoom? Instance => World.Only<testGameRoom>();

    public override bool IsOpen => hasDocuments;

    /// <summary>Opens the room in this process, which has one at most.</summary>
    public static testGameRoom Open(testGameRoom room, int port = Port)
    {
        if (Instance is { HasEnded: false } other)
            return other;
        room.Open(port, room.Pass is null ? "" : room.Options.Lobby);
        if (room.Pass is not null)
            return room;
        room.GameMode = GameModeType.custom;
        room.loadLocalConfig();
        room.Prepare();
        return room;
    }

    internal override void Prepare() => hasDocuments = true;

    protected override void Step()
    {
        base.Step();
        if (HasEnded)
            return;
        if (Pass is not null)
            CloseIfNobodyComes();
        CloseIfAllHaveLeft();
        if (!IsClosed)
            CloseAdmissionInTime();
        else if (MayEnter && !game_started)
            BeginInTime();
    }

    /// <summary>The room has no reason to go on without players, unless it still reports what they have done.</summary>
    void CloseIfAllHaveLeft()
    {
        if (firstCameAt is null || sendingStatistics || Clock.Now < checkForConnectionsTime)
            return;
        checkForConnectionsTime = Clock.Now + checkForConnectionsInterval;
        if (Network.Players.Count > 0)
            return;
        Log.Info("[~] All players are disconnected.");
        Close("Nobody is left.");
    }

    internal override void forceShutdownRoom(bool full) => Close("Somebody wants it so.");
}
