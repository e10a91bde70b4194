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

    /// <summary>Whatever names nobody is about the next one, or about all: of friends, of those who ask him or his clan, of quests that are done.</summary>
    [Fact]
    public async Task Whoever_answers_all_at_once_passes_nobody_over()
    {
        const int many = 4;
        var me = await services.NewPlayer();
        int[] others = [.. await Task.WhenAll(Enumerable.Range(0, many).Select(async _ => (await services.NewPlayer()).Id))];
        await me.Ask("POST clan/create", ("clanName", "All of them"));
        List<string> wrong = [];
        foreach (var request in services.Backend.RequestNames.Where(name => name.StartsWith("POST") && name != $"POST {DeleteAccount.Name}" && AtOnceTests.FieldsOf(name) == ""))
        {
            await services.Change(async change =>
            {
                var account = await change.Account(me.Id);
                AtOnceTests.Enrich(account, services.Backend.Now);
                (account.Friends, account.Asked, account.AskedBy, (await change.Clan(account.Clan))!.Asking) = ([.. others], [.. others], [.. others], [.. others]);
                foreach (var id in others)
                    if (await change.Account(id) is var other)
                        (other.Friends, other.Asked, other.AskedBy) = ([me.Id], [me.Id], [me.Id]);
                account.Today.Quests = [.. others.Select(id => new Quest { Id = id, Name = "quest_plant", Max = 1, Progress = 1, Reward = 30 })];
            });
            await me.Send(request);
            var left = await services.Read(async read => await read.Account(me.Id) is var account && await read.Clan(account.Clan) is var clan ? new[]
            {
                ("his friends", account.Friends.Count), ("those whom he has asked", account.Asked.Count), ("those who ask him", account.AskedBy.Count),
                ("those who ask his clan", clan?.Asking.Count ?? 0), ("his quests", account.Today.Quests.Count(quest => !quest.IsClaimed)),
            } : []);
            if (string.Join(" and ", left.Where(list => list.Item2 is > 0 and < many - 1).Select(list => $"{list.Item2} of {many} of {list.Item1}")) is { Length: > 0 } some)
                wrong.Add($"{request} leaves {some}. Where one is taken out of a list that is just gone through, the next one is passed over: go through a copy, by ToArray()");
        }
        Found.Nothing(wrong);
    }

    [Fact]
    public async Task Two_who_ask_each_other_at_once_are_friends()
    {
        var (anna, ben) = (await services.NewPlayer(), await services.NewPlayer());
        await Task.WhenAll(anna.Ask("POST friends/request", ("toUserID", ben.Id)), ben.Ask("POST friends/request", ("toUserID", anna.Id)));
        Assert.Equal((ben.Id, true), Assert.Single(await Friends(anna)));
        Assert.Equal((anna.Id, true), Assert.Single(await Friends(ben)));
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
