namespace Ruckus.Game;

/// <summary>A room's match as it is kept in the store: a lobby that starts anew finds its rooms and their people by it.</summary>
public sealed class LobbyMatch
{
    /// <summary>The room's instance id and its key, which signs the tickets. The key is never logged and leaves the services only to its room.</summary>
    public string instance = "", key = "";

    /// <summary>As the lobby sees the room's machine; empty for the lobby's own.</summary>
    public string address = "";
    public int port;

    /// <summary>A <see cref="GameRoomType.RoomType"/> and a <see cref="GameModeType"/>, as numbers.</summary>
    public int roomType, mode;
    public string name = "", password = "";

    /// <summary>The player who asked for it; 0 when the lobby made it.</summary>
    public int creator;

    /// <summary>The match's players have paid for it.</summary>
    public bool isLeague;

    /// <summary>The heroes are chosen.</summary>
    public bool isLocked;
    public LobbySeat[] seats = [];

    /// <summary>Seats that were given out, one after the other.</summary>
    public int seatsGiven;

    internal bool IsClosed { get; set; }

    /// <summary>Players have asked for this room; the lobby itself has put together all others.</summary>
    internal bool IsOwn => (GameModeType)mode is GameModeType.custom or GameModeType.twitch;

    /// <summary>The connection to the network over which it was opened; empty for one that the lobby wants itself.</summary>
    internal string Opener { get; set; } = "";

    /// <summary>What its players may know of the key.</summary>
    internal string PublicKey => field ??= SeatTickets.RoomKey(key).Public.Text;
}

/// <summary>The people who may be in a match.</summary>
public sealed class LobbySeat
{
    public int player;

    /// <summary>1 or 2; -1 when the room chooses.</summary>
    public int team = -1;

    /// <summary>Which seat of the room it is. His ticket is good for this one.</summary>
    public int number;

    /// <summary>Watches only.</summary>
    public bool watches;

    /// <summary>The player is in the room now, or has been.</summary>
    public bool isIn, wasIn;

    /// <summary>The hero with whom he plays for the tournament.</summary>
    public string staked = "";

    /// <summary>The player has left and doesn't come back. The report still tells of him.</summary>
    public bool isOver;

    /// <summary>He is called home before his match begins: to leave it costs him nothing.</summary>
    internal bool MayLeave { get; set; }
}
