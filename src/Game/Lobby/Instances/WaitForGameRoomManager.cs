/*
 * Pairs a room's ready message with the request that waits for it, whichever comes first. An early
 * message can leave its endpoints in a dictionary until WaitForGameRoomReady takes them out; a
 * later one completes the listed request. GiveUp clears both sides for a room that has ended.
 */
using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Waits until a room that was started says that it is ready.</summary>
public sealed class WaitForGameRoomManager : ManagerBase
{
    /// <summary>Rooms that were ready before anybody waited for them.</summary>
    readonly Dictionary<string, (LinkPeer room, IPEndPoint gameRoom, IPEndPoint handover)> early = [];

    public required InstanceService Service { get; init; }

    public WaitForGameRoomRequest WaitForGameRoomReady(string instanceId)
    {
        var request = new WaitForGameRoomRequest(this, instanceId);
        // Listed even if the room is ready already, because _MakeDone takes the request off the
        // list and would otherwise cause a warning.
        AddRequest(request);
        if (early.Remove(instanceId, out var ready))
            request._MakeDone(ready.room, ready.gameRoom, ready.handover);
        else
            request.FailAfter(StartInstanceManager.Patience);
        return request;
    }

    /// <summary>The room has ended before it was ready.</summary>
    internal void GiveUp(string instance)
    {
        early.Remove(instance);
        FindRequest<WaitForGameRoomRequest>(one => one.instanceId == instance)?.Fail();
    }

    [Message(Sender.Trusted)]
    void InstanceReady(string instance, int port, int handoverPort, LinkPeer from)
    {
        // A room can report only the instance of its own match, so it can't complete another
        // room's request.
        if (from.Account is not InstanceService.Room room || room.Match.instance != instance)
        {
            Log.Warning($"{from} is not the room {instance}.");
            return;
        }
        var address = room.Address ?? from.Address.Address;
        var (gameRoom, handover) = (new IPEndPoint(address, port), new IPEndPoint(address, handoverPort));
        // Without a request the endpoints are kept only while the room has no Record; a repeated
        // message then replaces the earlier entry.
        if (FindRequest<WaitForGameRoomRequest>(one => one.instanceId == instance) is { } pending)
            pending._MakeDone(from, gameRoom, handover);
        else if (room.Record is null)
            early[instance] = (from, gameRoom, handover);
        else
            Log.Error($"Unable to find pending WaitForGameRoomRequest with instance ID {instance}.");
    }
}

public sealed class WaitForGameRoomRequest(ManagerBase owner, string instance) : RequestBase(owner)
{
    LinkPeer? _lobbyPeer;
    IPEndPoint? _gameRoomEndPoint, _handoverEndPoint;

    public string instanceId => instance;

    /// <summary>
    /// After a failure these three return null despite their types, as isDone is set but nothing
    /// was stored: check HasFailed first.
    /// </summary>
    public LinkPeer GetLobbyPeer() => Told(_lobbyPeer);
    public IPEndPoint GetGameRoomEndPoint() => Told(_gameRoomEndPoint);
    public IPEndPoint GetHandoverEndPoint() => Told(_handoverEndPoint);

    internal void _MakeDone(LinkPeer lobbyPeer, IPEndPoint gameRoomEndPoint, IPEndPoint handoverEndPoint)
    {
        MakeDoneBase();
        (_lobbyPeer, _gameRoomEndPoint, _handoverEndPoint) = (lobbyPeer, gameRoomEndPoint, handoverEndPoint);
    }

    protected override string MembersToString() => $"instanceId: {instance}";
}
