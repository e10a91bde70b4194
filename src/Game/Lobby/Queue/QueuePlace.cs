namespace Ruckus.Game;

/// <summary>Somebody who waits for a match, or a pair of friends.</summary>
public sealed class QueuePlace(LobbyPlayer[] people, GameRoomType.RoomType type, GameModeType mode, bool takesBots)
{
    public LobbyPlayer[] People => people;
    public GameRoomType.RoomType Type => type;
    public GameModeType Mode => mode;

    /// <summary>Bots may fill the seats that nobody has taken.</summary>
    public bool TakesBots => takesBots;
    public bool IsDuo => people.Length > 1;
    public int Points { get; } = people.Sum(one => one.Account.league_points) / people.Length;
    public int League { get; } = people.Sum(one => one.Account.league_level) / people.Length;

    /// <summary>One of them has let a match go lately: others are called first.</summary>
    public bool IsLast { get; init; }

    /// <summary>All is ready for their match but its room.</summary>
    public bool AwaitsRoom { get; set; }

    /// <summary>Friends are told how long it takes once both stand in the arena: before, nobody would read it.</summary>
    public bool KnowsHowLong { get; set; }

    /// <summary>Everybody is reachable and stands in the arena.</summary>
    public bool IsReady => people.All(one => one.Peer is not null && one.IsWaiting);

    /// <summary>Seconds for which they have stood there, and for which one of them has been missing since.</summary>
    public double Waited { get; private set; }
    public double Missing { get; private set; }

    /// <summary>When they heard of the call to their match. Until the store has their seats they don't.</summary>
    internal double CalledAt { get; set; } = double.PositiveInfinity;

    internal void Pass(double seconds) => (Waited, Missing) = IsReady ? (Waited + seconds, 0) : (Waited, Missing + seconds);
}
