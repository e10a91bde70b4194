using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The lobby's rooms: has them started, keeps their records, and brings players who want any room into one.</summary>
public sealed partial class InstanceManager : ManagerBase
{
    StartInstanceManager _startInstanceManager = null!;
    WaitForGameRoomManager _waitForGameRoomManager = null!;
    GetPlayerCountManagerLobby _getPlayerCountManager = null!;

    readonly InstanceCollection _instanceCollection = [];
    readonly HashSet<(string zone, string name)> reserved = [];
    double _nextPollPlayerCountTime;
    const double _nextPollPlayerCountInterval = 10;

    /// <summary>Places in each room that is started here.</summary>
    const int playerCountMax = 10;

    public required InstanceService Service { get; init; }

    public IEnumerable<GameRoomInstance> Instances => _instanceCollection;

    /// <summary>A room is in the list.</summary>
    public event Action<GameRoomInstance>? Added;

    /// <summary>A room has left the list: its process has ended, or will.</summary>
    public event Action<GameRoomInstance>? Removed;

    /// <summary>The same, also for one that never was ready.</summary>
    public event Action<InstanceService.Room>? Ended;

    public static string ZoneOf(GameRoomType.RoomType type) => type.ToString();

    protected override void Created()
    {
        base.Created();
        _startInstanceManager = Get<StartInstanceManager>()!;
        _waitForGameRoomManager = Get<WaitForGameRoomManager>()!;
        _getPlayerCountManager = Get<GetPlayerCountManagerLobby>()!;
    }

    protected override void Step()
    {
        base.Step();
        if (Clock.Now < _nextPollPlayerCountTime)
            return;
        _nextPollPlayerCountTime = Clock.Now + _nextPollPlayerCountInterval;
        RefreshListOfGameRooms();
    }

    // ---- starting

    /// <summary>Nobody has this name yet, nor will have it soon.</summary>
    public bool TryCreateInstance(string zoneId, string name)
    {
        var isTaken = _instanceCollection.TryGetInstanceByName(zoneId, name) || reserved.Contains((zoneId, name));
        Log.Info(isTaken ? "[~] [i] suitable existing game-room instance found." : "[~] [i] suitable existing game-room instance was not found.");
        return !isTaken;
    }

    /// <summary>Starts a room and completes the request with it, once it is ready, has heard what match it is, and has its arena.</summary>
    /// <param name="name">Null for a room that nobody looks for by its name.</param>
    public IEnumerator<Wait> CreateInstance(InstanceRequest request, string? name, string password)
    {
        reserved.Add((request.zoneId, name ?? ""));
        Log.Info("[~] [i] starting a new game-room...");
        yield return Run(Start(request, "[~] [i] waiting for the new game-room to be ready...", name, Service.Sealed(password)));
        if (request.Instance is { } instance)
        {
            Log.Info("[~] [i] new game-room is ready.");
            instance.open = true;
            request._MakeDone(instance.gameRoomEndPoint, instance.handoverEndPoint);
        }
        else
            request.Fail();
        reserved.Remove((request.zoneId, name ?? ""));
    }

    IEnumerator<Wait> Start(InstanceRequest request, string waiting, string? name, string password)
    {
        var started = _startInstanceManager.StartInstance(request.zoneId, request.Match);
        yield return started.WaitUntilDone();
        if (started.HasFailed)
        {
            Stop(request.Match.instance); // else it would count as one of those that run
            yield break;
        }
        Log.Info(waiting);
        var ready = _waitForGameRoomManager.WaitForGameRoomReady(started.GetInstanceId());
        yield return ready.WaitUntilDone();
        if (!ready.HasFailed && Service.Find(request.Match.instance) is { Peer: not null } room)
        {
            var instance = Add(room, ready.GetGameRoomEndPoint(), ready.GetHandoverEndPoint(), name, password);
            if (instance.lobbyPeer is { } link)
            {
                request.Introduce(link);
                // Its answer proves that it has heard all this.
                var count = _getPlayerCountManager.GetPlayerCount(link, StartInstanceManager.Patience);
                yield return count.WaitUntilDone();
                if (!count.HasFailed)
                    request.Instance = instance;
            }
        }
        if (request.Instance is null)
            Stop(request.Match.instance);
    }

    /// <summary>Puts a room into the list, at its start or when an earlier lobby had started it.</summary>
    /// <param name="password">As it is kept.</param>
    internal GameRoomInstance Add(InstanceService.Room room, IPEndPoint gameRoom, IPEndPoint handover, string? name, string password)
    {
        var instance = new GameRoomInstance(room, ZoneOf((GameRoomType.RoomType)room.Match.roomType), playerCountMax, gameRoom, handover)
        {
            name = name ?? $"auto@{gameRoom}",
            password = password,
        };
        (room.Record, room.Match.port) = (instance, gameRoom.Port);
        room.Match.address = IPAddress.IsLoopback(gameRoom.Address) ? "" : gameRoom.Address.ToString();
        (room.Match.name, room.Match.password) = (instance.name, password);
        _instanceCollection.AddInstance(instance);
        Added?.Invoke(instance);
        return instance;
    }

    // ---- asking

    public bool IsPasswordOf(GameRoomInstance room, string password) => Service.Sealed(password) == room.password;

    public bool isInstanceAvailable(IPEndPoint room, string password, out GameRoomType.RoomType type, out string message, LobbyPlayer? player = null)
    {
        type = GameRoomType.RoomType.liveArena;
        return _instanceCollection.isInstanceAvailable(room, Service.Sealed(password), out message, player);
    }

    public bool isInstanceAvailableForSpectation(IPEndPoint room, string password, out GameRoomType.RoomType type, out string message)
    {
        type = GameRoomType.RoomType.liveArena;
        return _instanceCollection.isInstanceAvailableForSpectation(room, Service.Sealed(password), out message);
    }

    public GameRoomInstance[] GetInstanceList(string zoneId) => Tell(_instanceCollection.TryGetInstanceList(zoneId, out var list), list);
    public GameRoomInstance[] GetInstanceListAll(string zoneId) => Tell(_instanceCollection.TryGetInstanceListAll(zoneId, out var list), list);
    public GameRoomInstance[] GetInstanceListForSpectation(string zoneId) =>
        Tell(_instanceCollection.TryGetInstanceListForSpectation(zoneId, out var list), list);

    static GameRoomInstance[] Tell(bool isFound, GameRoomInstance[] list)
    {
        Log.Info(isFound ? "[~] [i] list of suitable game-rooms found." : "[~] [i] didn't find any suitable game-room.");
        return list;
    }

    // ---- what rooms report

    public bool setNumberOfPlayersForGameRoom(IPEndPoint room, int players) => _instanceCollection.setNumberOfPlayersForGameRoom(room, players);
    public bool lockSeverInstance(IPEndPoint room) => _instanceCollection.lockSeverInstance(room);
    public bool allPlayersEnteredArena(IPEndPoint room) => _instanceCollection.allPlayersEnteredArena(room);
    public bool TryChangeMaxPlayerCountForGameRoom(IPEndPoint room, int most) => _instanceCollection.TryChangePlayerCountMaxForGameRoom(room, most);

    public void RefreshListOfGameRooms()
    {
        foreach (var instance in _instanceCollection)
            Run(UpdatePlayerCount(instance, true));
    }

    // ---- the end

    /// <summary>Ends a room that nobody needs.</summary>
    public void Stop(string instance)
    {
        Service.StopInstance(instance);
        Remove(instance);
    }

    /// <summary>Forgets a room that is gone. It says so itself, then its starter does, and then its link has been silent for a minute.</summary>
    internal void Remove(string instance)
    {
        if (Service.Find(instance) is not { } room)
            return;
        Service.Forget(instance);
        _instanceCollection.RemoveInstance(instance);
        if (room.Record is { } record)
            Removed?.Invoke(record);
        Ended?.Invoke(room);
    }

    [Message(Sender.Trusted)]
    void Shoalgate_OnInstanceStopped(string instance, LinkPeer from)
    {
        if (from.Account is not InstanceService.Starter)
            return;
        Log.Info($"[~] [i] Shoalgate instance<{instance}> stopped.");
        _waitForGameRoomManager.GiveUp(instance);
        Remove(instance);
    }

    [Message(Sender.Trusted)]
    void Shoalgate_OnError(int request, string error, LinkPeer from)
    {
        if (from.Account is InstanceService.Starter)
            Log.Error($"[~] [i] Shoalgate Error: {error}");
    }
}
