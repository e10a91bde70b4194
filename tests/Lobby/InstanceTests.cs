using System.Net;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>How the lobby counts its rooms, and whom the queue brings together.</summary>
public class InstanceTests : InWorld
{
    static readonly IPEndPoint place = new(IPAddress.Loopback, 7199);

    static GameRoomInstance Room(string password = "") =>
        new(new(new() { instance = "one", mode = (int)GameModeType.custom }), "liveArena", 10, place,
            new(IPAddress.Loopback, 0)) { open = true, name = "a room", password = password };

    [Fact]
    public void A_room_fills_up_locks_and_is_watched()
    {
        var room = Room("secret");
        var rooms = new InstanceCollection();
        rooms.AddInstance(room);
        Assert.Null(rooms.TryGetInstance("liveArena")); // nobody is brought into a private room
        for (var player = 0; player < 10; player++)
            Assert.True(rooms.isInstanceAvailable(place, "secret", out _));
        Assert.False(rooms.isInstanceAvailable(place, "secret", out var reason));
        Assert.Equal("room full", reason);

        // A count that doesn't know the newest yet takes nobody's seat.
        rooms.setNumberOfPlayersForGameRoom(place, 3);
        Assert.Equal((10, false), (room.playerCount, room.open));
        World.Run(6);
        rooms.setNumberOfPlayersForGameRoom(place, 3);
        Assert.Equal((3, true), (room.playerCount, room.open));
        Assert.False(rooms.TryChangePlayerCountMaxForGameRoom(place, 2));

        Assert.False(rooms.isInstanceAvailableForSpectation(place, "secret", out reason));
        Assert.Equal("room not locked", reason);
        rooms.lockSeverInstance(place);
        Assert.True(rooms.isInstanceAvailableForSpectation(place, "secret", out _));
        Assert.False(rooms.isInstanceAvailable(place, "secret", out _));
    }

    /// <summary>They ask for seats and never come. Those who share a connection with them, and come, aren't kept out either.</summary>
    [Fact]
    public void One_persons_accounts_keep_no_room_full()
    {
        var room = Room();
        var rooms = new InstanceCollection();
        rooms.AddInstance(room);
        for (var player = 1; player <= 40; player++)
            Assert.True(rooms.isInstanceAvailable(place, "", out _, new(new() { userID = player }) { Place = "one" }));
        Assert.True(rooms.isInstanceAvailable(place, "", out _, new(new() { userID = 41 }) { Place = "another" }));
        Assert.Equal(4, room.playerCount);
    }

    /// <summary>Asked for each of thousands by itself, it would take the lobby all its time.</summary>
    [Fact]
    public void Whoever_has_ten_similar_ones_over_ten_connections_is_known_at_once()
    {
        var chance = new Random(1);
        LobbyPlayer Player(int points) => new(new() { league_points = points, league_level = points / 100 + chance.Next(2) }) { Place = $"{chance.Next(40)}" };
        QueuePlace[] waiting = [.. Enumerable.Range(0, 300).Select(i => chance.Next(1000) is var points && i % 5 == 0 ? [Player(points), Player(points + 50)] : (LobbyPlayer[])[Player(points)])
            .Select((people, i) => new QueuePlace(people, default, GameModeType.casual, true) { IsLast = i % 7 == 0 })];
        Configuration rules = new() { ranked_trophys_tolerance = 20, ranked_league_tolerance = 1 };
        var full = waiting.Where(one => !one.IsLast && waiting.Where(other => !other.IsLast && Math.Abs(other.Points - one.Points) <= 20 && Math.Abs(other.League - one.League) <= 1)
            .SelectMany(other => other.People).Select(player => player.Place).Distinct().Count() >= MatchMaker.Places).ToHashSet();
        Assert.InRange(full.Count, 20, 230);
        Assert.Equal(full, MatchMaker.Full(waiting, rules));
    }

    [Fact]
    public void Similar_players_meet_and_friends_stay_together()
    {
        var connections = 0;
        QueuePlace Place(int points, int people = 1) =>
            new([.. Enumerable.Range(0, people).Select(_ => new LobbyPlayer(new() { league_points = points }) { Place = $"{++connections}" })], default, GameModeType.casual, true);
        QueuePlace[] waiting = [.. Enumerable.Range(0, 8).Select(i => Place(i * 10)), Place(5000), Place(30, people: 2), Place(5100)];

        Configuration rules = new() { ranked_trophys_tolerance = 1400, ranked_league_tolerance = 15 };
        Assert.Equal(waiting.Where(one => one.Points < 5000).ToHashSet(), MatchMaker.Full(waiting, rules));
        var teams = Match(waiting);
        Assert.Equal(9, teams.Count);
        Assert.DoesNotContain(teams.Keys, one => one.Points >= 5000);
        Assert.Equal([5, 5], teams.GroupBy(one => one.Value).Select(team => team.Sum(one => one.Key.People.Length)));

        // Five pairs would tear one apart.
        Assert.Equal(4, Match([.. Enumerable.Range(0, 5).Select(_ => Place(0, people: 2))]).Count);

        // A bot's seat isn't nothing: one strong player alone among bots would have three others against him.
        Assert.Equal([2, 2], Match([Place(82), Place(39), Place(36), Place(33)]).CountBy(one => one.Value).Select(side => side.Value));

        static Dictionary<QueuePlace, int> Match(QueuePlace[] waiting)
        {
            Dictionary<QueuePlace, int> teams = [];
            MatchMaker.Join(teams, waiting[..1]);
            MatchMaker.Join(teams, MatchMaker.Followers(waiting[0], teams, waiting[1..]));
            return teams;
        }
    }
}
