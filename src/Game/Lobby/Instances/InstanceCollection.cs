/*
 * Keeps the lobby's list of room records and answers from it who may join or watch which room.
 * Searches by zone walk the list and test each record's own state, while questions and reports
 * about one room look it up by its address first. TryGetInstance and isInstanceAvailable also
 * change what they find: on success they keep a seat, so asking twice is not harmless.
 * InstanceManager passes passwords in already sealed, and adds and removes the records.
 */
using System.Collections;
using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The rooms that the lobby knows, in the order in which they came. Each search takes the first that fits.</summary>
public sealed class InstanceCollection : IEnumerable<GameRoomInstance>
{
    /// <summary>Seconds for which a seat that was given out counts as taken.</summary>
    public const float playerJoinTimeInterval = 5;

    /// <summary>
    /// Line adds the address and the closing bracket, and leaves "open[" unclosed, which is why the
    /// tails given to it begin with "]".
    /// </summary>
    const string lead = "[~] [c] game-room<";

    readonly List<GameRoomInstance> instances = [];

    public bool TryGetInstanceByName(string zoneId, string name) => instances.Exists(one => one.zoneId == zoneId && one.name == name);

    /// <summary>A public room with a free place, which is given out with it. Those who have paid for a league match meet in rooms of their own.</summary>
    public GameRoomInstance? TryGetInstance(string zoneId, bool isLeague = false, LobbyPlayer? player = null)
    {
        Log.Info($"[~] [c] trying to find a suitable match-me game-room. total number of rooms is {instances.Count}");
        foreach (var one in instances)
        {
            // HasPlace also lets some twitch rooms through, so the mode is tested again here.
            // Without a player the test for those sent away is skipped.
            var isSuitable = one.zoneId == zoneId && one.HasPlace && !one.isPrivate && one.Mode == GameModeType.custom && one.Match.isLeague == isLeague
                && !(player is not null && one.Kicked.Contains(player.Id));
            Log.Info(one.Line(lead, isSuitable ? "] is suitable." : "] is not suitable."));
            if (!isSuitable)
                continue;
            // The seat is kept before anybody else can search, so two searches can't both get the
            // last one. KeepSeat may decline to count, as for a player already awaited, and the
            // room is returned all the same.
            one.KeepSeat(player);
            return one;
        }
        return null;
    }

    public bool TryGetInstanceList(string zoneId, out GameRoomInstance[] list) =>
        Collect(one => one.zoneId == zoneId && one.HasPlace, one => one.Line(lead, "] added to join-game list."),
            one => one.Line(lead, "] skipped."), out list);

    public bool TryGetInstanceListAll(string zoneId, out GameRoomInstance[] list) => Collect(one => one.zoneId == zoneId, Added, Skipped, out list);

    /// <summary>
    /// A locked room fails HasPlace, so no room is in this list and in the one for joining at once.
    /// </summary>
    public bool TryGetInstanceListForSpectation(string zoneId, out GameRoomInstance[] list) =>
        Collect(one => one.zoneId == zoneId && one.isSpectable && one.locked, Added, Skipped, out list);

    /// <summary>Whether a player may join now. If so, he counts from here on.</summary>
    public bool isInstanceAvailable(IPEndPoint room, string password, out string message, LobbyPlayer? player = null)
    {
        if (!Open(room, password, "available?", out var one, out message))
            return false;
        // With 4 of 10 seats taken and open false the answer is that it has begun; with 10 of 10,
        // neither locked nor beginning, it is "room full".
        if (!one.HasPlace)
            return No(one, one.HasClosedDoors ? MatchRoom.HasBegun : "room full", out message);
        one.KeepSeat(player);
        return Yes(one, out message);
    }

    public bool isInstanceAvailableForSpectation(IPEndPoint room, string password, out string message) =>
        Open(room, password, "spectatable?", out var one, out message)
        && (one.isSpectable && one.locked ? Yes(one, out message) : No(one, "room not locked", out message));

    public bool setNumberOfPlayersForGameRoom(IPEndPoint room, int players)
    {
        if (Find(room) is not { } one)
            return false;
        Log.Info($"[~] [c] set number of connected players for game-room<{room}> from {one.playerCount} to {players}");
        // Count may keep a higher number than was reported: with 4 counted and 3 reported before
        // playerJoinTime has passed, it stays 4. A number above the maximum is stored too and only
        // logged, so the result here tells just whether the room is known.
        if (!one.Count(players))
            Log.Info($"[~] [i] something went wrong with setting number of players for game-room<{room}>...");
        Log.Info(one.Line("[~] [c] checking game-room<", "]"));
        return true;
    }

    public bool lockSeverInstance(IPEndPoint room)
    {
        if (Find(room) is not { } one)
            return false;
        one.locked = true;
        Log.Info($"[~] [c] locked game-room<{room}>");
        return true;
    }

    public bool allPlayersEnteredArena(IPEndPoint room)
    {
        if (Find(room) is not { } one)
            return false;
        one.isSpectable = true;
        return true;
    }

    public bool TryChangePlayerCountMaxForGameRoom(IPEndPoint room, int most)
    {
        // A limit below the present count is refused like an unknown room: with 6 players, 5 gives
        // false and changes nothing.
        if (instances.Find(one => one.gameRoomEndPoint.Equals(room) && one.playerCount <= most) is not { } one)
            return false;
        one.playerCountMax = most;
        return true;
    }

    public void AddInstance(GameRoomInstance instance) => instances.Add(instance);

    /// <summary>
    /// Equals compares address and port, so an endpoint built anew from a message still finds its
    /// room.
    /// </summary>
    public GameRoomInstance? Find(IPEndPoint room) => instances.Find(one => one.gameRoomEndPoint.Equals(room));

    public void RemoveInstance(string instanceId)
    {
        // None is found when a start failed before its room was added, since
        // InstanceManager.Remove comes here for those as well.
        var removed = instances.RemoveAll(one => one.instanceId == instanceId);
        if (removed == 0)
            Log.Info($"[!] [c] unable to remove Shoalgate instance. found no instance with ID {instanceId}");
        else if (removed > 1)
            Log.Info($"[!] [c] removed multiple Shoalgate instances. found {removed} instances with ID {instanceId}");
    }

    /// <summary>
    /// This walks the live list: adding or removing a room during a loop over it makes the loop's
    /// next step throw.
    /// </summary>
    public IEnumerator<GameRoomInstance> GetEnumerator() => instances.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    static string Added(GameRoomInstance one) => $"{lead}{one.gameRoomEndPoint}> added to spectate-game list.";
    static string Skipped(GameRoomInstance one) => $"{lead}{one.gameRoomEndPoint}> skipped.";

    /// <summary>
    /// The test runs twice for each room, once for the log and once for the list, so it must not
    /// change anything. With no match the list is empty, not null.
    /// </summary>
    bool Collect(Predicate<GameRoomInstance> test, Func<GameRoomInstance, string> added, Func<GameRoomInstance, string> skipped, out GameRoomInstance[] list)
    {
        foreach (var one in instances)
            Log.Info(test(one) ? added(one) : skipped(one));
        list = [.. instances.FindAll(test)];
        return list.Length > 0;
    }

    /// <summary>The room of this address, if the password opens it.</summary>
    bool Open(IPEndPoint room, string password, string question, out GameRoomInstance one, out string message)
    {
        (one, message) = (Find(room)!, MatchRoom.IsGone);
        // The message already says that the room is gone, and one is null here, so callers must
        // not touch it after false.
        if (one is null)
            return false;
        Log.Info(question == "available?" ? one.Line("[~] [c] is game-room<", "] available?") : $"[~] [c] is game-room<{room}> spectatable?");
        if (password == one.password)
            return true;
        message = "bad password";
        Log.Info("[~] [c] no. bad password.");
        return false;
    }

    static bool Yes(GameRoomInstance one, out string message)
    {
        message = "all good";
        Log.Info(one.Line("[~] [c] yes. game-room<", "]"));
        return true;
    }

    static bool No(GameRoomInstance one, string reason, out string message)
    {
        message = reason;
        Log.Info(one.Line("[~] [c] no. game-room<", "]"));
        return false;
    }
}
