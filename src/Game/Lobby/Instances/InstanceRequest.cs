using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Waits for a new room.</summary>
public sealed class InstanceRequest(ManagerBase owner, LobbyMatch match) : RequestBase(owner)
{
    IPEndPoint? _gameRoomEndPoint, _handoverEndPoint;

    public string zoneId => InstanceManager.ZoneOf((GameRoomType.RoomType)match.roomType);
    public LobbyMatch Match => match;

    /// <summary>Tells the room what match it is, before its first player comes.</summary>
    public required Action<LinkPeer> Introduce { get; init; }

    /// <summary>The room's record, once it is all that was asked for.</summary>
    public GameRoomInstance? Instance { get; internal set; }

    public IPEndPoint GetGameRoomEndPoint() => Told(_gameRoomEndPoint);
    public IPEndPoint GetHandoverEndPoint() => Told(_handoverEndPoint);

    internal void _MakeDone(IPEndPoint gameRoomEndPoint, IPEndPoint handoverEndPoint)
    {
        MakeDoneBase();
        (_gameRoomEndPoint, _handoverEndPoint) = (gameRoomEndPoint, handoverEndPoint);
    }

    protected override string MembersToString() => $"zoneId: {zoneId}";
}
