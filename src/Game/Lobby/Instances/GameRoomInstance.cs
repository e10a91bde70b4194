using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A room's process, as the lobby counts it.</summary>
public sealed class GameRoomInstance(InstanceService.Room room, string zone, int most, IPEndPoint gameRoom, IPEndPoint handover)
{
    public string zoneId => zone;
    public string instanceId => Match.instance;

    /// <summary>The room's own link; null while it is broken.</summary>
    public LinkPeer? lobbyPeer => room.Peer;

    /// <summary>Where clients connect, as the lobby sees it.</summary>
    public IPEndPoint gameRoomEndPoint => gameRoom;
    public IPEndPoint handoverEndPoint => handover;
    public int playerCountMax = most;

    /// <summary>With seats that were given out and aren't taken yet.</summary>
    public int playerCount;

    /// <summary>The room takes players.</summary>
    public bool open;

    /// <summary>The heroes are chosen: nobody joins any more, and others may watch.</summary>
    public bool locked;
    public bool isSpectable = true;
    public double playerJoinTime = Clock.Now;

    /// <summary>Seats that are kept at a time for all who share a connection to the network. Else one person's accounts would keep the room full.</summary>
    const int mostAwaited = 3;

    /// <summary>Players for whom a seat is kept until they come, each with his connection.</summary>
    readonly Dictionary<int, string> awaited = [];
    public string name = "";

    public string password
    {
        get;
        init => (field, isPrivate) = (value, value != "");
    } = "";
    public bool isPrivate { get; private init; }

    public LobbyMatch Match => room.Match;

    internal double Since { get; } = Clock.Now;

    /// <summary>All have entered the arena, and fight.</summary>
    public bool HasBegun { get; internal set; }

    /// <summary>The side that is losing, 1 or 2; 0 for none.</summary>
    internal int Behind { get; set; }

    /// <summary>Rewards have come: the match is over.</summary>
    public bool IsReported { get; internal set; }

    /// <summary>The room has closed by itself.</summary>
    public bool HasClosed { get; internal set; }

    /// <summary>Nothing has been heard of it for long. It may still play, and report.</summary>
    public bool IsSilent { get; internal set; }

    /// <summary>Players whom the administrator has sent away.</summary>
    public HashSet<int> Kicked { get; } = [];

    public GameModeType Mode => (GameModeType)Match.mode;

    /// <summary>The first to come is the administrator, so others wait for the one who asked for the room.</summary>
    public bool CreatorIsIn { get; internal set; }

    /// <summary>Anybody may come, not only those for whom the lobby has made the match.</summary>
    public bool IsPublic => Mode is GameModeType.custom or GameModeType.twitch && (Match.creator == 0 || CreatorIsIn);
    public bool HasPlace => IsPublic && playerCount < playerCountMax && !locked && open && !IsBeginning;

    /// <summary>The room itself says that it takes nobody any more: the heroes are being chosen.</summary>
    public bool IsBeginning { get; internal set; }

    /// <summary>It takes nobody any more, though it has places.</summary>
    internal bool HasClosedDoors => locked || IsBeginning || !open && playerCount < playerCountMax;

    /// <summary>Keeps a seat for a player until he comes, for a few seconds. More of one connection find a place if there still is one then.</summary>
    public void KeepSeat(LobbyPlayer? player)
    {
        if (player is not null && (awaited.Values.Count(place => place == player.Place) >= mostAwaited || !awaited.TryAdd(player.Id, player.Place)))
            return;
        CountIn();
        playerJoinTime = Clock.Now + InstanceCollection.playerJoinTimeInterval;
    }

    /// <summary>He has come.</summary>
    internal void Welcome(int player) => awaited.Remove(player);

    /// <summary>He doesn't come.</summary>
    internal void GiveUpOn(int player)
    {
        if (awaited.Remove(player))
            CountOut();
    }

    /// <summary>Counts a seat that is given out.</summary>
    public void CountIn()
    {
        playerCount++;
        if (playerCount == playerCountMax)
            open = false;
    }

    /// <summary>A seat that was given out stays empty, or is empty again.</summary>
    public void CountOut()
    {
        open |= playerCount == playerCountMax;
        playerCount = Math.Max(0, playerCount - 1);
    }

    /// <summary>Players are there in this number; false when it can't be. A player who has just got a seat may still be on his way.</summary>
    public bool Count(int players)
    {
        playerCount = Clock.Now < playerJoinTime ? Math.Max(players, playerCount) : players;
        if (players <= playerCountMax)
            open = playerCount < playerCountMax;
        return players <= playerCountMax;
    }

    public override string ToString() =>
        $"{nameof(GameRoomInstance)} {{zoneId: {zoneId}, instanceId: {instanceId}, lobbyPeer: {lobbyPeer}, gameRoomEndPoint: {gameRoomEndPoint}, "
        + $"handoverEndPoint: {handoverEndPoint}, playerCountMax: {playerCountMax}, playerCount: {playerCount}}}";

    /// <summary>A line for the log.</summary>
    internal string Line(string lead, string tail) => $"{lead}{gameRoomEndPoint}> [{playerCount}/{playerCountMax}] locked[{locked}] open[{open}{tail}";
}
