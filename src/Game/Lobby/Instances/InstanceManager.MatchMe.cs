using Ruckus.Engine;

namespace Ruckus.Game;

// Players who want any room.
partial class InstanceManager
{
    /// <summary>Players who wait for a room of one kind, and how many such rooms are being started.</summary>
    sealed class MatchMe
    {
        public readonly List<LinkPeer> matchMePlayerQueue = [];
        public int numberOfStartingMatchMeInstances;
    }

    readonly Dictionary<(string zone, bool isLeague), MatchMe> waiting = [];

    /// <summary>Hands a seat in a room to somebody who has waited for one.</summary>
    public Action<GameRoomInstance, LinkPeer> Seat { get; set; } = (_, _) => { };

    /// <summary>Tells one who waits that no room can be had.</summary>
    public Action<LinkPeer> Refuse { get; set; } = _ => { };

    /// <summary>A room that takes the player at once; or false, and he waits for a new one.</summary>
    public bool GetInstance(string zoneId, LinkPeer client, out GameRoomInstance? instance, bool isLeague = false)
    {
        Log.Info("[~] [i] trying to find a suitable existing game-room...");
        instance = _instanceCollection.TryGetInstance(zoneId, isLeague, client.Account as LobbyPlayer);
        if (instance is not null)
        {
            Log.Info("[~] [i] suitable existing game-room instance found.");
            return true;
        }
        if (!waiting.TryGetValue((zoneId, isLeague), out var search))
            waiting[(zoneId, isLeague)] = search = new();
        if (!search.matchMePlayerQueue.Contains(client))
            search.matchMePlayerQueue.Add(client);
        Log.Info($"[~] [i] didn't find a suitable existing game-room. added client to queue. queue count={search.matchMePlayerQueue.Count}.");
        if ((search.matchMePlayerQueue.Count - 1) / playerCountMax < search.numberOfStartingMatchMeInstances)
            Log.Info("[~] [i] didn't find a suitable existing game-room, but it's on its way...");
        else
        {
            Log.Info("[~] [i] didn't find a suitable existing game-room. starting a new one...");
            search.numberOfStartingMatchMeInstances++;
            Run(StartMatchMeInstance(zoneId, isLeague, search));
        }
        return false;
    }

    IEnumerator<Wait> StartMatchMeInstance(string zoneId, bool isLeague, MatchMe search)
    {
        InstanceRequest request = null!;
        for (var tries = 2; tries > 0 && request?.Instance is null; tries--)
        {
            Log.Info("[~] [i] starting a new match-me game-room...");
            var match = new LobbyMatch { roomType = (int)Enum.Parse<GameRoomType.RoomType>(zoneId), mode = (int)GameModeType.custom, isLeague = isLeague };
            // He who has waited longest has opened it, unless his connection to the network has rooms enough.
            foreach (var client in search.matchMePlayerQueue)
            {
                match.Opener = Addresses.SubscriberOf(client.Address.Address);
                if (Service.HasPlaceFor(match))
                    break;
            }
            request = new(this, match)
            {
                Introduce = room =>
                {
                    if (isLeague)
                        room.receiveLeagueStatus();
                    room.SetGameAsCustom();
                },
            };
            yield return Run(Start(request, "[~] [i] waiting for new the match-me game-room to be ready...", null, ""));
        }
        search.numberOfStartingMatchMeInstances--;
        search.matchMePlayerQueue.RemoveAll(client => !IsHere(client));
        if (request.Instance is not { } instance)
        {
            foreach (var client in TakeFirst(search.matchMePlayerQueue))
                Refuse(client);
            yield break;
        }
        Log.Info("[~] [i] new match-me game-room is ready.");
        instance.open = true;
        var k = 0;
        foreach (var client in TakeFirst(search.matchMePlayerQueue))
        {
            instance.KeepSeat(client.Account as LobbyPlayer);
            Log.Info($"[~] [i] {{{k++}}} informing client<{GameVars.ExtractPeerID(client)}> to join match-me game-room<{instance.gameRoomEndPoint}>");
            Seat(instance, client);
        }
        if (k < playerCountMax)
            Log.Info("[~] [i] no more players to join.");
    }

    /// <summary>As many as a room takes.</summary>
    static LinkPeer[] TakeFirst(List<LinkPeer> queue)
    {
        LinkPeer[] first = [.. queue.Take(playerCountMax)];
        queue.RemoveRange(0, first.Length);
        return first;
    }

    bool IsHere(LinkPeer client) => client.Account is LobbyPlayer player && player.Peer == client;

    /// <summary>Asks a room how many there are, and tells those who have it in a list.</summary>
    public IEnumerator<Wait> UpdatePlayerCount(GameRoomInstance instance, bool tellClients)
    {
        if (instance.lobbyPeer is not { } room)
            yield break;
        var request = _getPlayerCountManager.GetPlayerCount(room);
        yield return request.WaitUntilDone();
        if (request.HasFailed)
            yield break;
        if (!instance.Count(request.GetPlayerCount()))
            Log.Info("[~] [i] something went wrong with update-player-count...");
        if (tellClients)
            Counted?.Invoke(instance);
    }

    /// <summary>The number of players in a room is known anew.</summary>
    public event Action<GameRoomInstance>? Counted;
}
