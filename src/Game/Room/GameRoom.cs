using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The room of one match: lets players in, begins when they are there, has bots play for those who are away, reports who has won, and ends.
/// Its other end is <see cref="ClientRoomCommunicator"/>. Its files go with a match: who has a seat (Seats), the choice of heroes
/// (Selection), who is away and back (Absence). The rest is in <see cref="MatchRoom"/>.
/// </summary>
public sealed partial class GameRoom : MatchRoom
{
    public static GameRoom? Instance => World.Only<GameRoom>();

    /// <summary>The room waits for its people, however long that takes.</summary>
    public bool IsPatient { get; init; }

    /// <summary>Ten bots play, and whoever comes can watch.</summary>
    public bool IsForBots { get; init; }

    /// <summary>The room reads its configuration on this machine, where its owner can change it.</summary>
    public bool HasOwnDocuments { get; init; }

    /// <summary>For a window that shows who is there: comes with each step.</summary>
    public event Action? UpdateGui;

    public override bool IsOpen => IsReady;

    /// <summary>Opens a room in this process. One with a lobby loads its arena when it has all documents, others at once.</summary>
    public static GameRoom Open(GameRoom room, int port = Port)
    {
        if (Instance.OrNull() is { HasEnded: false } other)
            return other; // a process has one match
        room.Open(port, room.Options.Lobby);
        GameVars.SELECTHEROTIMEOUT = room.Options.ToSelect; // until the configuration says it
        if (room.lobby is not null)
            return room;
        if (room.HasOwnDocuments)
            room.loadLocalConfig();
        room.Prepare();
        return room;
    }

    protected override void Created()
    {
        base.Created();
        Network.HeardAgain += Welcome;
    }

    protected override void Destroyed()
    {
        Network.HeardAgain -= Welcome;
        base.Destroyed();
    }

    protected override void Step()
    {
        base.Step();
        if (HasEnded)
            return;
        UpdateGui?.Invoke();
        if (!IsPatient)
            CloseIfNobodyComes();
        if (!IsReady)
            return;
        if (IsForBots && !game_started)
            BeginAlone();
        else if (!IsClosed)
            CloseAdmissionInTime();
        else if (!game_started)
            BeginInTime();
        else
        {
            MindAbsent();
            TellWhoIsBehind();
        }
    }

    int behind;

    /// <summary>One tower less may still be made good.</summary>
    void TellWhoIsBehind()
    {
        const int most = 1;
        var felled = GameStateController.Instance.OrNull()?.Score ?? default;
        var lead = felled.A - felled.B;
        var side = lead > 0 ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;
        var team = Math.Abs(lead) <= most ? 0 : People.FirstOrDefault(player => player.gameTeam == side)?.teamID ?? 0;
        if (team == behind)
            return;
        behind = team;
        lobby?.Tell(lobby => lobby.IsBehind(team));
    }

    internal override void Prepare() => loadLevel(() =>
    {
        if (!IsClosed && firstCameAt is null)
            GameVars.gameState = GameVars.GameState.InGame;
    });

    // ---- what the match's place in the leagues means for its units

    /// <summary>The factor for the average arena of the human players.</summary>
    public static float ArenaFactor(float[] factors) => factors[Math.Clamp(CalculateAverageGameArena(), 1, factors.Length) - 1];

    /// <summary>The whole-number mean of the human players' account levels, at least 1.</summary>
    public static int CalculateAverageGameArena()
    {
        var humans = GameVars.playersList.FindAll(player => !player.isBot);
        return humans.Count == 0 ? 1 : Math.Max(1, humans.Sum(player => player.currentAccountLevel) / humans.Count);
    }

    /// <summary>0 without human players.</summary>
    public static int CalculateAverageGameTrophy()
    {
        var humans = GameVars.playersList.FindAll(player => !player.isBot);
        return humans.Count == 0 ? 0 : humans.Sum(player => player.currentTrophy) / humans.Count;
    }
}
