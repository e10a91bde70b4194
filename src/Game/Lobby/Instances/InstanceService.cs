using System.Net;
using System.Security.Cryptography;
using System.Text;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The lobby's partners: starters, which run rooms on their machines, and the rooms. Each proves itself when it joins the link,
/// a starter by the operator's key and a room by the key that it was started with.
/// </summary>
public sealed class InstanceService(string operatorKey)
{
    const int keyLength = 32;

    /// <summary>Seconds without a word after which a partner may have given up this link, and come by another one. The lobby believes in it for longer.</summary>
    const float silence = 4;

    readonly List<Starter> starters = [];
    readonly Dictionary<string, Room> rooms = [];
    int lastRequest;

    /// <summary>A room whose link has come, perhaps again.</summary>
    public event Action<Room>? RoomJoined;

    /// <summary>A room whose link is gone. It may play on, and come back.</summary>
    public event Action<Room>? RoomLost;

    /// <summary>By this a starter knows that it tells the operator's key to his lobby and to nobody else.</summary>
    public static HostKey LobbyKey(string operatorKey) => new(SHA256.HashData(Encoding.UTF8.GetBytes($"lobby {operatorKey}")));

    /// <summary>What is kept of a room's password. Without the operator's key nobody can try out which one it was.</summary>
    public string Sealed(string password) =>
        password == "" ? "" : Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(operatorKey), Encoding.UTF8.GetBytes(password)));

    /// <summary>Lets partners in: machines that join with values.</summary>
    public Answer Approve(LinkPeer from, Packet values)
    {
        try
        {
            from.Account = values.Read<string>() switch
            {
                "room" => rooms.GetValueOrDefault(values.Read<string>()) is { } room && IsSame(room.Match.key, values.Read<string>()) ? room : null,
                "starter" => IsSame(operatorKey, values.Read<string>()) ? new Starter(from) : null,
                _ => null,
            };
        }
        catch (BadPacketException)
        {
            from.Account = null;
        }
        from.IsTrusted = from.Account is not (null or Room { Peer.Silence: < silence });
        return from.IsTrusted ? Answer.Accept() : Answer.Refuse("This key opens nothing here.");
    }

    public void Join(LinkPeer partner)
    {
        switch (partner.Account)
        {
            case Starter starter:
                starters.Add(starter);
                Log.Info($"{partner.Address} runs rooms from now on.");
                break;
            case Room { Peer: null or { Silence: >= silence } } room:
                room.Peer = partner;
                RoomJoined?.Invoke(room);
                break;
            default: // its key was used twice at the same moment
                partner.Close(0);
                break;
        }
    }

    public void Leave(LinkPeer partner)
    {
        if (partner.Account is Starter starter)
        {
            starters.Remove(starter);
            Log.Info($"{partner.Address} starts no rooms any more.");
        }
        else if (partner.Account is Room room && room.Peer == partner)
        {
            room.Peer = null;
            RoomLost?.Invoke(room);
        }
    }

    /// <summary>Another room can be started.</summary>
    public bool HasPlace => Heard.Any(one => one.Free > 0);

    IEnumerable<Starter> Heard => starters.Where(one => one.Peer.Silence < silence);

    /// <summary>
    /// A connection to the network may have as many rooms as are free beside them: so the last one is for somebody who has none.
    /// Players' own rooms take no more than half of all, and those of one connection no more than a third of that:
    /// the others are for those who search, and for other people's friends.
    /// </summary>
    /// <param name="ended">As if this one had ended.</param>
    public bool HasPlaceFor(LobbyMatch match, LobbyMatch? ended = null)
    {
        LobbyMatch[] running = [.. Running.Where(one => one != ended)];
        var free = Heard.Sum(one => Math.Max(0, one.Free)) + (ended is null ? 0 : 1);
        var most = (running.Length + free + 1) / 2;
        LobbyMatch[] his = match.Opener == "" ? [] : [.. running.Where(one => one.Opener == match.Opener)];
        return free > 0 && his.Length < Math.Max(1, free)
            && (!match.IsOwn || running.Count(one => one.IsOwn) < most && his.Count(one => one.IsOwn) < Math.Max(1, most / 3));
    }

    /// <summary>Of several connections to the network, the one that has the fewest rooms.</summary>
    public string LeastServed(IEnumerable<string> connections) => connections.MinBy(one => Running.Count(match => match.Opener == one))!;

    IEnumerable<LobbyMatch> Running => rooms.Values.Where(room => room.Starter is not null || room.Peer is not null).Select(room => room.Match);

    /// <summary>Asks the starter with the most free places for a room, and gives the number of the request; 0 when there is none for this match.</summary>
    /// <param name="match">Gets its instance id and key here.</param>
    public int StartInstance(LobbyMatch match)
    {
        if (!HasPlaceFor(match) || Heard.MaxBy(one => one.Free) is not { } starter)
            return 0;
        starter.Free--;
        match.instance = $"{(GameRoomType.RoomType)match.roomType}-{RandomNumberGenerator.GetHexString(12, lowercase: true)}";
        match.key = RandomNumberGenerator.GetHexString(2 * keyLength, lowercase: true);
        rooms[match.instance] = new(match) { Starter = starter };
        starter.Peer.StartInstance(++lastRequest, (GameRoomType.RoomType)match.roomType, match.instance, match.key);
        return lastRequest;
    }

    /// <summary>Ends a room's process, whatever it does.</summary>
    public void StopInstance(string instance)
    {
        if (rooms.GetValueOrDefault(instance)?.Starter is { } starter && starters.Contains(starter))
            starter.Peer.StopInstance(instance);
    }

    /// <summary>A room that an earlier lobby has started: it will come with its key.</summary>
    public Room Expect(LobbyMatch match) => rooms[match.instance] = new(match);

    public void Forget(string instance) => rooms.Remove(instance);

    public Room? Find(string instance) => rooms.GetValueOrDefault(instance);

    [Message(Sender.Trusted)]
    void RoomsOffered(int free, LinkPeer from)
    {
        if (from.Account is Starter starter)
            starter.Free = free;
    }

    static bool IsSame(string key, string given) =>
        key != "" && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(given));

    /// <summary>A partner that runs rooms on its machine.</summary>
    public sealed class Starter(LinkPeer peer)
    {
        public LinkPeer Peer => peer;

        /// <summary>Rooms that it takes beside those it runs.</summary>
        public int Free { get; internal set; }
    }

    /// <summary>A room's process.</summary>
    public sealed class Room(LobbyMatch match)
    {
        public LobbyMatch Match => match;

        /// <summary>The partner's link, while it stands.</summary>
        public LinkPeer? Peer { get; internal set; }
        public Starter? Starter { get; internal init; }

        /// <summary>Where its starter wants it to be reached, instead of where the lobby sees it.</summary>
        public IPAddress? Address { get; internal set; }

        /// <summary>The room's place in the lobby's lists, once it is ready.</summary>
        public GameRoomInstance? Record { get; internal set; }
    }
}
