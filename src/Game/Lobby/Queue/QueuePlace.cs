using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Somebody who waits for a match, or a pair of friends.</summary>
public sealed class QueuePlace(LobbyPlayer[] people, GameRoomType.RoomType type, GameModeType mode, bool takesBots)
{
    public LobbyPlayer[] People => people;
    public GameRoomType.RoomType Type => type;
    public GameModeType Mode => mode;

    /// <summary>Bots may fill the seats that nobody has taken.</summary>
    public bool TakesBots => takesBots;
    public double Since { get; init; } = Clock.Now;
    public bool IsDuo => people.Length > 1;
    public int Points { get; } = people.Sum(one => one.Account.league_points) / people.Length;
    public int League { get; } = people.Sum(one => one.Account.league_level) / people.Length;

    /// <summary>The player had a seat before and didn't come; he gets a second one, and no third.</summary>
    public bool HasMissed { get; init; }

    /// <summary>One of them has let a match go: until then others play with each other first.</summary>
    public double LastUntil { get; init; }
    public bool IsLast => Clock.Now < LastUntil;

    /// <summary>All is ready for their match but its room.</summary>
    public bool AwaitsRoom { get; set; }

    /// <summary>Friends are told how long it takes once both stand in the arena: before, nobody would read it.</summary>
    public bool KnowsHowLong { get; set; }

    /// <summary>Everybody is reachable and stands in the arena.</summary>
    public bool IsReady => people.All(one => one.Peer is not null && one.IsWaiting);
    public double Waited => Clock.Now - Since;
}
