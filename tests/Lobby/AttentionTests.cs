using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Accounts cost nothing, so nobody gets more of the lobby by saying more.</summary>
public class AttentionTests : InWorld
{
    static Link link = null!;

    /// <summary>New messages are found by themselves. One that got past the measure would let a few free accounts halt everybody's saving.</summary>
    [Fact]
    public void No_message_asks_the_store_or_disturbs_others_more_often_than_the_measure_allows()
    {
        const int steps = 60, most = 30, mostForOthers = 10;
        var town = new Town();
        var eve = town.Stranger(BitStreamCodecHelper.BitStreamCodecInit);
        var ann = town.Client(2);
        List<string> loud = [];
        foreach (var (name, number) in LinkLies.Open.Select((name, number) => (name, number)))
        {
            eve.Do(() =>
            {
                link = Link.Join("localhost", Lobby.Port);
                link.Connected += _ => link.Peers[0].SignIn($"token {100 + number}");
            });
            town.Run(0.5);
            ann.Do(() => ClientEnd.Diary.Clear());
            var (forClients, forLobby) = town.Services.Ask(() => (CountedBackend.ForClients, CountedBackend.ForLobby));
            for (var step = 0; step < steps; step++)
            {
                eve.Do(() =>
                {
                    for (var times = 0; times < 5 && link.IsConnected; times++)
                        LinkLies.Tell(link.Peers[0], name);
                });
                town.Run(Clock.StepLength);
            }
            var (heard, own) = town.Services.Ask(() => (CountedBackend.ForClients, CountedBackend.ForLobby));
            if (heard - forClients > most || own - forLobby > most)
                loud.Add($"{name}: {heard - forClients}, {own - forLobby}");
            if (ann.Ask(() => ClientEnd.Diary.Count) is > mostForOthers and var told)
                loud.Add($"{name}: somebody else is told {told} times in two seconds. It wants a RateLimit.");
            eve.Do(() => link.Close(0));
        }
        Found.Nothing(loud);
        Assert.InRange(town.Services.Ask(() => CountedBackend.ForClients), 200, int.MaxValue); // they were heard
    }

    [Fact]
    public void Who_comes_and_goes_takes_the_stores_time_from_his_own()
    {
        var town = new Town();
        town.Run(1);
        var before = town.Services.Ask(() => CountedBackend.ForLobby);
        var eve = town.Stranger(BitStreamCodecHelper.BitStreamCodecInit);
        for (var times = 0; times < 5; times++)
        {
            eve.Do(() =>
            {
                link = Link.Join("localhost", Lobby.Port);
                link.Connected += _ => link.Peers[0].SignIn("token 7");
            });
            town.Run(0.5);
            eve.Do(() => link.Close(0));
            town.Run(0.5);
        }
        Assert.Equal((5, before), town.Services.Ask(() => (Town.Backend.Diary.Count(line => line == "7 has left"), CountedBackend.ForLobby)));
    }

    /// <summary>A question stands over everything else in the town, so whoever can ask as often as he likes locks somebody out.</summary>
    [Fact]
    public void Strangers_question_somebody_only_so_often_and_only_if_they_have_asked_for_something()
    {
        var town = new Town();
        var (eve, bob) = (town.Client(1), town.Client(2));
        town.Run(1);
        for (var times = 0; times < 5; times++)
        {
            eve.Do(() =>
            {
                ClientEnd.Lobby.FriendRequestNotification(1, 2);
                ClientEnd.Lobby.FriendRemoveNotification(1, 2);
            });
            town.Run(1.1);
        }
        Assert.DoesNotContain("Notification(", Town.Told(bob));

        // She asks and takes it back, over and over; then others come, all at once.
        for (var times = 0; times < 100; times++)
        {
            town.Services.Do(() =>
            {
                Town.Backend.Hints.Enqueue(new(2, Hint.Request, 1));
                Town.Backend.Hints.Enqueue(new(2, Hint.Friends, 1));
            });
            town.Run(0.1);
        }
        Assert.Equal((1, 1), (Count("newRequestAvailable"), Count("answerFriendRequestNotification")));
        Assert.InRange(Count("answerFriendRemoveNotification"), 2, 10);
        town.Services.Do(() =>
        {
            for (var asker = 10; asker < 60; asker++)
                Town.Backend.Hints.Enqueue(new(2, Hint.Request, asker));
        });
        town.Run(4);
        Assert.Equal((51, 5), (Count("newRequestAvailable"), Count("answerFriendRequestNotification")));

        // The same with invitations to play along: she calls, and hangs up again.
        foreach (var player in (Peer[])[eve, bob])
            player.Do(() => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.Pregame));
        for (var times = 0; times < 10; times++)
        {
            eve.Do(() => ClientEnd.Lobby.RequestPlayerToPlay(1, 2));
            town.Run(4);
            eve.Do(() => ClientEnd.Lobby.CancelFriendMatchByOwner(1));
        }
        Assert.Equal(1, Count("SendPlayerMatchRequest"));

        int Count(string message) => Town.Told(bob).Split('\n').Count(line => line.StartsWith(message + "("));
    }

    /// <summary>He is ready for their match. She says it too, again and again, and has a room of her own opened meanwhile.</summary>
    [Fact]
    public void A_partner_who_is_never_free_says_so_a_few_times()
    {
        var town = new Town { IsBroken = true };
        var (eve, bob) = (town.Client(1), town.Client(2));
        town.Run(1);
        foreach (var player in (Peer[])[eve, bob])
            player.Do(() => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.Pregame));
        town.Run(1);
        eve.Do(() => ClientEnd.Lobby.RequestPlayerToPlay(1, 2));
        town.Run(1);
        bob.Do(() =>
        {
            ClientEnd.Lobby.OnPlayerAnswerOnFriendsGameRequest(2, true);
            ClientEnd.Lobby.ReadyForMatch(true);
        });
        town.Run(1);
        eve.Do(() => ClientEnd.Lobby.createGameRoomRequest("Evening", "", GameRoomType.RoomType.liveArena));
        for (var times = 0; times < 20; times++)
        {
            town.Run(1);
            eve.Do(() => ClientEnd.Lobby.ReadyForMatch(true));
        }
        Assert.InRange(Town.Told(bob).Split('\n').Count(line => line == "NotNow(partner_busy)"), 1, 3);
    }

    /// <summary>She calls him and hangs up, gives him one role after the other in her clan, and has others ask to join his, who drive each other out of its list.</summary>
    [Fact]
    public void Friends_and_clan_mates_too_ring_only_so_often()
    {
        var town = new Town();
        town.Services.Do(() => Town.Backend[2].friends = [1]);
        var (eve, bob) = (town.Client(1), town.Client(2));
        town.Run(1);
        foreach (var player in (Peer[])[eve, bob])
            player.Do(() => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.Pregame));
        town.Run(1);
        for (var times = 0; times < 20; times++)
        {
            eve.Do(() => ClientEnd.Lobby.RequestPlayerToPlay(1, 2));
            town.Run(4);
            eve.Do(() => ClientEnd.Lobby.CancelFriendMatchByOwner(1));
            town.Services.Do(() =>
            {
                Town.Backend.Hints.Enqueue(new(2, Hint.Notice));
                Town.Backend.Hints.Enqueue(new(2, Hint.Request));
            });
        }
        Assert.Equal(10, Count("SendPlayerMatchRequest"));
        Assert.All((string[])["newNotificationsAvailable", "newRequestAvailable"], news => Assert.InRange(Count(news), 5, 10));

        int Count(string message) => Town.Told(bob).Split('\n').Count(line => line.StartsWith(message + "("));
    }

    /// <summary>What the services have to tell is told in its own words, and each figure of a player stands in its own place.</summary>
    [Fact]
    public void Each_hint_has_its_own_message()
    {
        var town = new Town();
        town.Services.Do(() =>
        {
            var account = Town.Backend[2];
            (account.clanName, account.country, account.league_level, account.league_points, account.arena_games) = ("Toys", "RS", 4, 90, 7);
        });
        var ann = town.Client(2);
        town.Run(1);
        var before = Town.Told(ann).Length;
        foreach (var hint in (int[])[(int)Hint.Request, (int)Hint.Notice, (int)Hint.Friends, (int)Hint.Clan, (int)Hint.Removed])
        {
            town.Services.Do(() => Town.Backend.Hints.Enqueue(new(2, (Hint)hint, 9)));
            town.Run(4);
        }
        Assert.Equal("newRequestAvailable() answerFriendRequestNotification(9) newNotificationsAvailable() answerFriendRemoveNotification(9) answerClanRequest(Toys) removePlayerFromClanRequest()",
            Town.Told(ann)[before..].Trim().ReplaceLineEndings(" "));
        Assert.Equal("Player2 Toys RS 4 90 7", town.Services.Ask(() =>
            Town.Lobby.Find(2)!.Info() is var told ? $"{told.heroName} {told.clanName} {told.country} {told.leagueLevel} {told.leaguePoints} {told.numberOfFinishedGames}" : ""));
    }
}
