using Ruckus.Engine;
using RoomType = Ruckus.Game.GameRoomType.RoomType;

namespace Ruckus.Game;

/// <summary>Players who look for a match. They wait in the arena already, so each gets an answer, whatever happens.</summary>
public sealed partial class MatchQueue : LobbyPart
{
    /// <summary>Seconds that somebody waits at most who wants no bots.</summary>
    const int longestWait = 300;

    /// <summary>Seconds until both of a pair stand in the arena.</summary>
    const int toLoad = 60;

    const double interval = 0.25;

    /// <summary>Why no match begins while the operator looks after the services.</summary>
    internal const string Closed = "maintenance_text";

    readonly List<QueuePlace> places = [];
    readonly List<QueuedMatch> matches = [];

    /// <summary>Players whose accounts are being read. Then they get a place.</summary>
    readonly List<LobbyPlayer[]> entering = [];
    readonly Dictionary<GameModeType, Queue<double>> lastWaits = [];
    double lastLook, nextStart;

    LobbySeats Seats => Get<LobbySeats>()!;
    LobbyEngagements Engagements => Get<LobbyEngagements>()!;

    /// <summary>Whether the player waits.</summary>
    public bool Has(LobbyPlayer player) => entering.Exists(people => people.Contains(player)) || PlaceOf(player) is not null;

    [Message(Sender.Anyone)]
    void RankedGameRequest(int id, int league, RoomType type, GameModeType mode, int accountLevel, LinkPeer from) =>
        Lobby.For(from, player => Enter([player], type, mode, takesBots: true));

    [Message(Sender.Anyone)]
    void RankedGameRequestWoBots(int id, int league, RoomType type, GameModeType mode, int accountLevel, LinkPeer from) =>
        Lobby.For(from, player => Enter([player], type, mode, takesBots: false));

    /// <summary>Only a pair that the lobby has made may come together.</summary>
    [Message(Sender.Anyone)]
    void RankedGameRequestGrouped(int[] ids, int league, RoomType type, GameModeType mode, int accountLevel, LinkPeer from) => Lobby.For(from, owner =>
    {
        if (Get<LobbyDuo>()!.FriendOf(owner) is not { } friend)
            from.CancelNotAllFriendsMadeIt();
        else if (Engagements.WhyNot(friend, LobbyEngagements.Wish.MatchAsPair) is not null)
            from.NotNow("partner_busy"); // nobody is fetched from where he is: he may be in the midst of a fight
        else
            Enter(owner, friend, type, mode);
    });

    /// <summary>Both go into the arena, and wait there for their match.</summary>
    internal void Enter(LobbyPlayer owner, LobbyPlayer friend, RoomType type, GameModeType mode)
    {
        LobbyPlayer[] both = [owner, friend];
        Fetch(both, mode);
        Enter(both, type, mode, takesBots: true);
        Engagements.Changed(both);
    }

    static void Fetch(IEnumerable<LobbyPlayer> people, GameModeType mode) => Tell(people, player =>
    {
        player.FriendSearchesFor(mode);
        player.OnFriendStartSearchingGame();
    });

    /// <summary>He is in town. If his line was dead as his partner set out, he doesn't know yet that he is awaited in the arena.</summary>
    internal void Fetch(LobbyPlayer player)
    {
        if (PlaceOf(player) is { IsDuo: true } place)
            Fetch([player], place.Mode);
    }

    [Message(Sender.Anyone)]
    void CancelRankGameRequest(int id, LinkPeer from) => Lobby.For(from, TurnBack);

    /// <summary>He doesn't look for a match any more, nor goes to one that was found at the same moment.</summary>
    internal void TurnBack(LobbyPlayer player)
    {
        Leave(player);
        if (Seats.IsCalled(player.Id))
            Seats.Release(player.Id);
    }

    /// <summary>He has his seat already, and others see that he comes; or he gives it back.</summary>
    [Message(Sender.Anyone)]
    void RankedInviteResponse(int id, bool accepts, LinkPeer from) => Lobby.For(from, player =>
    {
        if (accepts)
            matches.ForEach(match => match.Accept(player));
        else if (Seats.IsCalled(player.Id))
        {
            TurnBack(player);
            from.CancelInviteToAll(false);
        }
    });

    void Enter(LobbyPlayer[] people, RoomType type, GameModeType mode, bool takesBots)
    {
        // Players in a room or on their way to a match ask too late.
        if (people.Any(player => Seats.IsCalled(player.Id) || Seats.Of(player.Id)?.Seat is { isIn: true, watches: false }
            || entering.Exists(others => others.Contains(player))))
            return;
        if (mode == GameModeType.competitive && people.Select(player => Engagements.WhyNot(player, LobbyEngagements.Wish.Trophies)).FirstOrDefault(why => why is not null) is { } reason)
        {
            Tell(people, player => player.SearchEnded(reason)); // the cup's next round would end it
            return;
        }
        if (people.Select(PlaceOf).FirstOrDefault(place => place is not null) is { } place)
        {
            TellHowLong(place, people);
            return;
        }
        entering.Add(people);
        // The accounts are read anew, for a ban may have begun or ended.
        Lobby.Ask(Task.WhenAll(people.Select(player => Lobby.Backend.Account(player.Id))), accounts =>
        {
            if (!entering.Remove(people))
                return; // they have turned away meanwhile
            for (var i = 0; i < people.Length; i++)
                people[i].Account = accounts?[i] ?? people[i].Account;
            // A new search gives up the seat that waits for the player, as if he had left by choice.
            var haveLeft = people.Count(Desert);
            if (mode is not (GameModeType.casual or GameModeType.competitive) || people.Any(player => !MayPlay(player, mode))
                || haveLeft > 0 && mode == GameModeType.competitive)
            {
                Tell(people, player => player.CancelInviteToAll(false));
                Get<LobbyDuo>()!.Part(people[0]);
                return;
            }
            places.Add(new(people, people[0].RoomsFor(type), mode, takesBots) { IsLast = people.Any(Get<LobbyBans>()!.HasSpoiled) });
            if (people.Length == 1)
                TellHowLong(places[^1], people);
        });
    }

    void TellHowLong(QueuePlace place, LobbyPlayer[] people) => Tell(people, player =>
    {
        if (place.AwaitsRoom)
            player.AwaitFreeRoom();
        else
            player.ReceiveSearchTime(SearchTime(place.Mode));
    });

    /// <summary>Gives up the seat that waits for the player in a match which he has lost.</summary>
    /// <returns>Whether he is banned for it.</returns>
    internal bool Desert(LobbyPlayer player)
    {
        if (Seats.Of(player.Id) is not { } place)
            return false;
        if (place.Seat.watches)
        {
            Seats.Release(player.Id);
            return false;
        }
        var isCompetitive = place.Room is { Mode: GameModeType.competitive, IsReported: false };
        if (isCompetitive)
            Get<LobbyBans>()!.Ban(player.Id);
        Get<LobbyCards>()!.Forgo(player.Id);
        Seats.Release(player.Id);
        return isCompetitive;
    }

    bool MayPlay(LobbyPlayer player, GameModeType mode)
    {
        var isBanned = mode == GameModeType.competitive && player.Account.banSeconds > 0;
        if (isBanned)
            player.Peer?.BannedForTime(player.Account.banSeconds);
        return !isBanned && player.Account.arena_games >= Lobby.Rules.fake_casual_treshold;
    }

    void Leave(LobbyPlayer player)
    {
        if (entering.Find(people => people.Contains(player)) is { } early)
        {
            entering.Remove(early);
            Abandon(early, player);
        }
        if (PlaceOf(player) is not { } place)
            return;
        places.Remove(place);
        Abandon(place.People, player);
    }

    /// <summary>Ends the search of a pair of whom one doesn't play.</summary>
    void Abandon(LobbyPlayer[] people, LobbyPlayer without)
    {
        foreach (var other in people)
            if (other != without && other.IsWaiting)
                other.Peer?.CancelNotAllFriendsMadeIt();
            else if (other != without)
                other.Peer?.CancelMatchMakingByFriend();
        if (people.Length > 1)
            Get<LobbyDuo>()!.Part(without);
    }

    internal override void Gone(LobbyPlayer player) => Leave(player);

    protected override void Step()
    {
        base.Step();
        if (Clock.Now < lastLook + interval)
            return;
        foreach (var place in places)
            place.Pass(Clock.Now - lastLook);
        lastLook = Clock.Now;
        if (!Lobby.Backend.IsOpen)
            TurnAway();
        foreach (var left in places.FindAll(HaveLeft))
        {
            places.Remove(left);
            Abandon(left.People, left.People.First(player => player.Peer is null || !player.IsWaiting));
        }
        foreach (var place in places.Where(place => place is { IsDuo: true, IsReady: true, KnowsHowLong: false }))
        {
            place.KnowsHowLong = true;
            TellHowLong(place, place.People);
        }
        foreach (var kind in Ready.GroupBy(place => (place.Type, place.Mode)).ToArray())
            GoAhead([.. kind]);
        foreach (var late in places.FindAll(place => place is { TakesBots: false, Waited: > longestWait }))
        {
            places.Remove(late);
            Tell(late.People, player => player.CancelInviteToAll(false));
        }
    }

    /// <summary>Nobody waits for a match that doesn't begin.</summary>
    void TurnAway()
    {
        foreach (var place in places)
        {
            Tell(place.People, player =>
            {
                player.SearchEnded(Closed);
                player.CancelInviteToAll(false); // older programs know only this
            });
            Get<LobbyDuo>()!.Part(place.People[0]);
        }
        places.Clear();
    }

    /// <summary>A place is for people who stand in the arena: whoever is elsewhere is free for others. Friends have a while to come there, and so has a lost line.</summary>
    static bool HaveLeft(QueuePlace place) => place.Missing > (place.IsDuo || place.People[0].Peer is null ? toLoad : 0);

    /// <summary>Who can be called. The cup would fetch whoever has said yes to it from the midst of a match for trophies.</summary>
    IEnumerable<QueuePlace> Ready => places.Where(place => place.IsReady
        && (place.Mode != GameModeType.competitive || place.People.All(player => Engagements.WhyNot(player, LobbyEngagements.Wish.Trophies) is null)));

    QueuePlace? PlaceOf(LobbyPlayer player) => places.Find(place => place.People.Contains(player));

    int Limit(GameModeType mode) => mode == GameModeType.competitive ? Lobby.Rules.ranked_start_second : Lobby.Rules.ranked_start_first;

    /// <summary>The mean of the last ten waits.</summary>
    int SearchTime(GameModeType mode) => lastWaits.TryGetValue(mode, out var waits) ? Math.Max(1, (int)Math.Ceiling(waits.Average())) : Limit(mode);

    void Remember(GameModeType mode, IEnumerable<QueuePlace> chosen)
    {
        if (!lastWaits.TryGetValue(mode, out var waits))
            lastWaits[mode] = waits = [];
        foreach (var place in chosen)
            waits.Enqueue(place.Waited);
        while (waits.Count > 10)
            waits.Dequeue();
    }

    static void Tell(IEnumerable<LobbyPlayer> people, Action<LinkPeer> message)
    {
        foreach (var player in people)
            if (player.Peer is { } client)
                message(client);
    }
}
