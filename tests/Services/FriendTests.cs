using Ruckus.Engine;
using Ruckus.Services;

namespace Ruckus.Tests.Services;

public sealed class FriendTests(LocalServices services) : IClassFixture<LocalServices>
{
    static async Task<(int Id, bool IsFriend)[]> Friends(Player player) =>
        [.. (await player.Ask("GET friends/list", ("userID", player.Id))).Select(friend => (friend["playerID"].Int, friend["isFriend"].Bool))];

    [Fact]
    public async Task Who_is_asked_and_agrees_is_a_friend_on_both_sides_until_one_ends_it()
    {
        var (anna, ben) = (await services.NewPlayer(), await services.NewPlayer());
        await ben.Ask("POST players/set-player-info", ("nickname", "Ben & Co!"), ("gender", "MALE"), ("country", "de"));
        var found = await anna.Ask("GET players/search", ("nickname", "n & c"));
        Assert.Contains(found, player => player["id"].Int == ben.Id);
        Assert.Empty(await anna.Ask("GET players/search", ("nickname", "%%%")));

        await anna.Ask("POST friends/request", ("fromUserID", 1), ("toUserID", ben.Id));
        await anna.Ask("POST friends/request", ("toUserID", ben.Id));
        Assert.Equal([(ben.Id, false)], await Friends(anna));
        Assert.Equal(1, (await ben.Record())["requestCount"].Int);
        var request = Assert.Single(await ben.Ask("GET requests"));
        Assert.Equal((anna.Id, ben.Id, "friend_request"), (request["userID"].Int, request["toUserID"].Int, request["request_type"].Text));

        Assert.Equal(0, await services.Backend.Settle(anna.Id, request["requestID"].Text, accepts: true));
        Assert.Equal(anna.Id, await services.Backend.Settle(ben.Id, request["requestID"].Text, accepts: true));
        Assert.Equal($"{ben.Id}", (await anna.Ask("GET notifications"))[0]["playerID"].Text); // it is he who has said yes
        Assert.Contains("\"title\":\"Ben & Co!\"", (await services.Send("POST index2.php", anna.Token, ("RequestName", "getMyNotifications"))).Text);
        Assert.Equal((ben.Id, true), Assert.Single(await Friends(anna)));
        Assert.Equal((anna.Id, true), Assert.Single(await Friends(ben)));
        Assert.Equal([ben.Id], (await services.Backend.Account(anna.Id))!.friends);

        services.Pass(TimeSpan.FromHours(2));
        var leaves = GameClock.Text(services.Backend.Now);
        await services.Backend.HasLeft(anna.Id);
        Assert.InRange((await ben.Ask("GET friends/list"))[0]["last_played"].Text, leaves, GameClock.Text(services.Backend.Now));

        var told = 0;
        services.Backend.Told += (_, _, _) => told++;
        await ben.Ask("POST friends/remove", ("removeUserID", anna.Id));
        Assert.Empty(await Friends(anna));
        Assert.Empty(await Friends(ben));
        Assert.Equal(2, told);
        await ben.Ask("POST friends/remove", ("removeUserID", anna.Id));
        Assert.Equal(2, told); // her program needn't read its list anew for it
    }

    /// <summary>Whoever asks for it: what counts for a day is never that of his last visit.</summary>
    [Fact]
    public async Task Who_has_been_away_is_met_as_of_today()
    {
        var (anna, ben) = (await services.NewPlayer(), await services.NewPlayer());
        services.Pass(TimeSpan.FromDays(3));
        await anna.Ask("POST friends/request", ("toUserID", ben.Id));
        await services.Set(ben, account => Assert.Equal(services.Backend.Now.Date, account.Today.Day));
    }

    [Fact]
    public async Task Two_who_ask_each_other_at_once_are_friends()
    {
        var (anna, ben) = (await services.NewPlayer(), await services.NewPlayer());
        await Task.WhenAll(anna.Ask("POST friends/request", ("toUserID", ben.Id)), ben.Ask("POST friends/request", ("toUserID", anna.Id)));
        Assert.Equal((ben.Id, true), Assert.Single(await Friends(anna)));
        Assert.Equal((anna.Id, true), Assert.Single(await Friends(ben)));
    }

    /// <summary>Half of them are easily passed over while the list grows shorter; with a single one it works.</summary>
    [Fact]
    public async Task What_names_nobody_is_done_with_all_or_with_none()
    {
        var me = await services.NewPlayer();
        List<int> friends = [], asked = [], askedBy = [];
        foreach (var (mine, theirs) in new[] { (friends, nameof(Account.Friends)), (asked, nameof(Account.AskedBy)), (askedBy, nameof(Account.Asked)) })
            for (var i = 0; i < 3; i++)
            {
                var one = await services.NewPlayer();
                mine.Add(one.Id);
                await services.Set(one, account => ((List<int>)typeof(Account).GetProperty(theirs)!.GetValue(account)!).Add(me.Id));
            }
        await services.Set(me, account => (account.Friends, account.Asked, account.AskedBy) = (friends, asked, askedBy));
        await me.Ask("POST clan/create", ("clanName", "Toys"));
        foreach (var one in askedBy)
            await services.Backend.AskClan(one, "Toys");
        List<string> faults = [];
        foreach (var name in services.Backend.RequestNames.Where(name => name.StartsWith("POST") && name != $"POST {DeleteAccount.Name}" && AtOnceTests.FieldsOf(name) is "" or "of={clan}"))
        {
            await me.SendAny(name, "");
            var asking = await services.Read(async read => (await read.Clan("Toys"))?.Asking ?? []);
            await services.Set(me, account => faults.AddRange(new[] { account.Friends, account.Asked, account.AskedBy, asking }.Where(list => list.Count is 1 or 2)
                .Select(list => $"{name} names nobody, and of three people {list.Count} are left: a list that grows shorter is gone through as a copy, .ToArray()")));
        }
        Tests.Found.Nothing(faults.Take(1));
    }

    /// <summary>Accounts cost nothing, nor does what makes one look as if it had been played.</summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("203.0.113.7", 20)]
    public async Task New_accounts_can_shut_nobodys_door(string from, int xp)
    {
        var (anna, known, friend) = (await services.NewPlayer(), await services.NewPlayer(), await services.NewPlayer());
        await services.Set(known, account => account.Xp = 20);
        await known.Ask("POST friends/request", ("toUserID", anna.Id));
        for (var i = 0; i < 60; i++)
        {
            var stranger = await services.NewPlayer(from);
            await services.Set(stranger, account => account.Xp = xp);
            await stranger.Send("POST friends/request", ("toUserID", anna.Id));
        }
        await friend.Ask("POST friends/request", ("toUserID", anna.Id));
        var asking = (await anna.Ask("GET requests")).Select(request => request["userID"].Int).ToList();
        Assert.Equal(50, asking.Count);
        Assert.Contains(known.Id, asking);
        Assert.Contains(friend.Id, asking);
    }

    [Fact]
    public async Task A_deleted_account_is_gone_everywhere()
    {
        var (anna, ben) = (await services.NewPlayer(), await services.NewPlayer());
        await ben.Ask("POST friends/request", ("toUserID", anna.Id));
        await anna.Ask("POST friends/request", ("toUserID", ben.Id)); // which is told to him in her name
        var (status, sentence) = await anna.Send("POST players/delete");
        Assert.Equal((200, "Your account is deleted."), (status, sentence));
        Assert.Empty(await Friends(ben));
        Assert.Equal((await ben.Ask("GET notifications")).Count, (await ben.Record())["notificationsCount"].Int);
        Assert.Equal(401, (await anna.Send("GET players/info")).Status);
        foreach (var nobody in (int[])[anna.Id, 0])
            Assert.Equal("UnknownPlayer", await ben.Refused("GET players/profile", ("userID", nobody)));
        var id = anna.Id;
        await anna.LogIn();
        Assert.NotEqual(id, anna.Id);
    }
}
