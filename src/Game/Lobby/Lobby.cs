using System.Collections.Concurrent;
using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Where players meet: knows who is there, hands out documents, puts matches together and has their rooms started.
/// Its parts sit beside it on one object; each takes the messages of its task.
/// </summary>
public sealed class Lobby : Component
{
    public const int Port = 14285;

    /// <summary>Seconds for which a player whose link is lost keeps his place.</summary>
    const double patience = 60;

    /// <summary>What one machine may have of links that nobody has signed in on, and for how many seconds. Players need a few of them.</summary>
    const int mostStrangers = 200;
    const double toSignIn = 60;

    /// <summary>Messages that may wait while somebody signs in.</summary>
    const int mostWaiting = 50;

    readonly ConcurrentQueue<Action> answers = [];
    readonly Attention attention = new();
    readonly RateLimit failures = new(1, 60);
    readonly Dictionary<int, LobbyPlayer> players = [];
    readonly Dictionary<LinkPeer, List<Action<LobbyPlayer>>> signingIn = [];
    readonly PriorityQueue<LobbyPlayer, double> lost = new();
    LobbyPart[] parts = [];

    public required Link Link { get; init; }
    public required IBackend Backend { get; init; }
    public required InstanceService Service { get; init; }
    public required Configuration Rules { get; init; }

    /// <summary>Players that are here, or whose link was lost within the last minute.</summary>
    public IReadOnlyCollection<LobbyPlayer> Players => players.Values;
    public LobbyPlayer? Find(int player) => players.GetValueOrDefault(player);

    /// <summary>Matches as the store has them.</summary>
    public MatchLedger Matches => field ??= new(this);

    /// <summary>This machine, for those who look for it from elsewhere.</summary>
    public required HostAddress Address { get; init; }

    /// <summary>Opens the lobby.</summary>
    /// <param name="operatorKey">Proves starters of rooms.</param>
    /// <param name="address">How others reach this machine; null finds it out for each.</param>
    public static Lobby Open(IBackend backend, string operatorKey, int port = Port, IPAddress? address = null, int limit = 20_000)
    {
        BitStreamCodecHelper.BitStreamCodecInit();
        var rules = Records.Read<Configuration>(backend.Configuration("localhost"));
        var (link, service) = (Link.Host(port, limit, InstanceService.LobbyKey(operatorKey)), new InstanceService(operatorKey));
        var place = new SceneObject("Lobby") { Survives = true };
        var lobby = place.Add(new Lobby { Link = link, Backend = backend, Service = service, Address = new(address), Rules = rules });
        place.Add(new StartInstanceManager { Link = link, Service = service });
        place.Add(new WaitForGameRoomManager { Link = link, Service = service });
        place.Add(new GetPlayerCountManagerLobby { Link = link });
        place.Add(new InstanceManager { Link = link, Service = service });
        place.Add(new LobbyDocuments { Lobby = lobby });
        place.Add(new LobbyPresence { Lobby = lobby });
        place.Add(new LobbyEngagements { Lobby = lobby });
        place.Add(new LobbySeats { Lobby = lobby });
        place.Add(new LobbyRooms { Lobby = lobby });
        place.Add(new RoomReports { Lobby = lobby });
        place.Add(new LobbyBans { Lobby = lobby });
        place.Add(new MatchQueue { Lobby = lobby });
        place.Add(new LobbyDuo { Lobby = lobby });
        place.Add(new LobbyCards { Lobby = lobby });
        place.Add(new LobbyChat { Lobby = lobby });
        place.Add(new LobbyFriends { Lobby = lobby });
        place.Add(new LobbyTournaments { Lobby = lobby });
        lobby.parts = [.. place.GetAll<LobbyPart>()];
        return lobby;
    }

    protected override void Created()
    {
        base.Created();
        Link.ForStrangers = (mostStrangers, toSignIn);
        Link.Spares = peer => peer.Account is LobbyPlayer player && Get<LobbySeats>()!.Of(player.Id) is { Seat: { isIn: true, watches: false } };
        Link.Hears = attention.Has;
        Backend.Asker = () => Asker is { } client ? Addresses.SubscriberOf(client.Address.Address) : "";
        Link.Approve = (peer, values) => values.Left > 0 ? Service.Approve(peer, values) : Answer.Accept();
        Link.Joined += peer => { if (peer.IsTrusted) Service.Join(peer); };
        Link.Left += Leave;
        Link.Listen(Service);
    }

    protected override void Step()
    {
        base.Step();
        while (answers.TryDequeue(out var answer))
            answer();
        while (lost.TryPeek(out var player, out var since) && Clock.Now - since > patience)
        {
            lost.Dequeue();
            if (player.Peer is null && player.LostAt == since)
                Forget(player);
        }
    }

    /// <summary>The client because of whose words the lobby does what it does just now; null for all that it does by itself, or for a room.</summary>
    LinkPeer? Asker => answered ?? (Link.Speaker is { IsTrusted: false } client ? client : null);
    LinkPeer? answered;

    /// <summary>Goes on with the backend's answer, in a step of the world. A failure is logged and counts as no answer.</summary>
    public void Ask<T>(Task<T> question, Action<T?> then)
    {
        var asker = Asker;
        if (asker is not null)
            attention.Ask(asker);
        if (question.IsCompletedSuccessfully)
            Answer();
        else
            question.ContinueWith(_ => answers.Enqueue(Answer), TaskContinuationOptions.ExecuteSynchronously);

        void Answer()
        {
            if (asker is not null)
                attention.Answer(asker);
            // While the store is away all fail alike: one of a minute tells it.
            if (question.Exception?.GetBaseException() is { } error && failures.Allows(error.GetType()))
                Log.Failure("Backend", error);
            var before = answered;
            answered = asker;
            try
            {
                then(question.IsCompletedSuccessfully ? question.Result : default);
            }
            finally
            {
                answered = before;
            }
        }
    }

    /// <summary>Nobody waits for the outcome, but a failure is logged.</summary>
    public void Tell(Task notice, Action? then = null)
    {
        Ask(Done(), _ => then?.Invoke());

        async Task<bool> Done()
        {
            await notice;
            return true;
        }
    }

    // ---- who is asking

    /// <summary>Does something for the player whose connection this is, once he has signed in. What others ask is dropped without a word.</summary>
    internal void For(LinkPeer from, Action<LobbyPlayer> action)
    {
        if (signingIn.TryGetValue(from, out var waiting))
        {
            if (waiting.Count < mostWaiting)
                waiting.Add(action);
        }
        else if (from.Account is LobbyPlayer player && player.Peer == from)
            action(player);
    }

    /// <summary>From now on this connection is the player whose token it is. What it asks meanwhile waits. An unknown token changes nothing.</summary>
    internal void SignIn(LinkPeer from, string token)
    {
        if (from.IsTrusted || !signingIn.TryAdd(from, []))
            return;
        Ask(Backend.PlayerOf(token), id =>
        {
            if (id == 0)
                Settle(from, null);
            else
                Ask(Backend.Account(id), account => Settle(from, account));
        });
    }

    void Settle(LinkPeer from, LobbyAccount? account)
    {
        if (!signingIn.Remove(from, out var waiting))
            return; // he has left meanwhile
        if (account is not null)
            Enter(from, account);
        foreach (var action in waiting)
            For(from, action);
    }

    void Enter(LinkPeer from, LobbyAccount account)
    {
        if (from.Account is LobbyPlayer before && before.Id != account.userID)
            Leave(from);
        if (!players.TryGetValue(account.userID, out var player))
            players[account.userID] = player = new(account);
        player.Account = account;
        if (player.Peer == from)
            return;
        if (player.Peer is { } other)
        {
            other.DisconnectPlayerFromLobby();
            other.Close();
        }
        (player.Peer, from.Account) = (from, player);
        from.Know();
        foreach (var part in parts)
            part.Arrived(player);
    }

    void Leave(LinkPeer peer)
    {
        signingIn.Remove(peer);
        if (peer.IsTrusted)
            Service.Leave(peer);
        else if (peer.Account is LobbyPlayer player && player.Peer == peer)
        {
            (player.Peer, player.LostAt) = (null, Clock.Now);
            foreach (var part in parts)
                part.Lost(player);
            if (peer.HasClosed)
                Forget(player); // his program has ended: nobody waits for him
            else
                lost.Enqueue(player, Clock.Now);
        }
    }

    /// <summary>Nobody meets the player here again: his account is no more.</summary>
    internal void Dismiss(LobbyPlayer player)
    {
        if (player.Peer is { } peer)
        {
            (player.Peer, peer.Account) = (null, null);
            foreach (var part in parts)
                part.Lost(player);
        }
        if (players.GetValueOrDefault(player.Id) == player)
            Forget(player);
        Get<LobbySeats>()!.Release(player.Id);
    }

    void Forget(LobbyPlayer player)
    {
        players.Remove(player.Id);
        foreach (var part in parts)
            part.Gone(player);
    }
}
