using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Services;

namespace Ruckus.Tests.Services;

public sealed class ClanTests(LocalServices services) : IClassFixture<LocalServices>
{
    readonly List<(int Player, string Hint)> told = [];

    async Task<(Player Owner, Player[] Members, string Clan)> Found(int members)
    {
        var (owner, clan) = (await services.NewPlayer(), $"Toys {Guid.NewGuid():N}"[..20]);
        Assert.True((await owner.Ask("POST clan/create", ("clanName", clan)))[0]["success"].Bool);
        var all = new Player[members];
        for (var i = 0; i < members; i++)
        {
            all[i] = await services.NewPlayer();
            await services.Backend.AskClan(all[i].Id, clan.ToUpperInvariant());
            Assert.Equal((1, 1), ((await owner.Record())["requestCount"].Int, (await owner.LogIn())["requestCount"].Int));
            var request = Assert.Single(await owner.Ask("GET requests"));
            Assert.Equal(("join_clan", all[i].Id), (request["request_type"].Text, request["userID"].Int));
            Assert.Equal(all[i].Id, await services.Backend.Settle(owner.Id, request["requestID"].Text, accepts: true));
        }
        return (owner, all, clan);
    }

    static async Task<string> Roles(Player player) =>
        string.Join(' ', (await player.Ask("GET clan", ("userID", player.Id), ("clanName", "x")))[0]["users"].Select(user =>
            $"{user["playerID"]}:{user["status"].Text}"));

    [Fact]
    public async Task A_clan_lives_as_long_as_it_has_members_and_the_next_in_rank_and_time_leads_it()
    {
        var (anna, all, clan) = await Found(3);
        var (ben, cora, dora) = (all[0], all[1], all[2]);
        async Task Role(Player actor, Player member, string role) => await services.Send("POST index2.php", actor.Token,
            ("RequestName", "changeClanMemberRole"), ("memberPlayerID", member.Id), ("memberRole", role), ("clanName", clan));
        await Role(anna, cora, "admin");
        await Role(cora, dora, "vip");
        await Role(cora, anna, "member"); // may not
        await Role(dora, ben, "admin"); // may not
        Assert.Equal($"{anna.Id}:owner {cora.Id}:admin {dora.Id}:vip {ben.Id}:member", await Roles(ben));
        Assert.Equal("owner", (await anna.Ask("GET clan"))[0]["status"].Text);
        services.Pass(TimeSpan.FromMinutes(5));
        Assert.Contains(await ben.Ask("GET clan/leaderboard", ("type", "global")), row => row["name"].Text == clan && row["countMembers"].Int == 4);
        Assert.Equal("You are an admin of the clan now.", (await cora.Ask("GET notifications"))[0]["descriptions"].Text);
        Assert.Equal(2, (await cora.Record())["notificationsCount"].Int);

        services.Backend.Told += (player, hint, _) => told.Add((player, $"{hint}"));
        await services.Backend.LeaveClan(cora.Id, anna.Id); // may not
        Assert.Empty(told);
        await services.Backend.LeaveClan(cora.Id, ben.Id);
        Assert.Contains((ben.Id, "Removed"), told);
        Assert.DoesNotContain((ben.Id, "Clan"), told);
        Assert.Contains((dora.Id, "Clan"), told);
        Assert.Equal((200, ""), await ben.Send("GET clan"));
        await dora.LogIn(); // after the others, which makes her no admin
        services.Pass(TimeSpan.FromDays(400)); // all others have been away as long
        await anna.LogIn();
        await anna.Send("POST players/delete");
        foreach (var one in all)
            await one.LogIn();
        Assert.True(await Roles(cora) == $"{cora.Id}:owner {dora.Id}:vip",
            $"The owner has gone, and an admin and a VIP are left. One of them has to follow, however long they have been away, and that is the admin, whoever was here last. They are {await Roles(cora)}");
        Assert.Equal([cora.Id], (await services.Backend.Account(dora.Id))!.clanMates);
        await services.Backend.AskClan(ben.Id, clan);
        await services.Backend.Settle(cora.Id, $"clan{ben.Id}", accepts: true);
        services.Pass(TimeSpan.FromDays(400));
        await dora.LogIn();
        await services.Backend.LeaveClan(cora.Id, cora.Id);
        Assert.True(await Roles(dora) == $"{dora.Id}:owner {ben.Id}:member",
            $"The owner has gone. A VIP is left who is here today, and a member who hasn't come for a year: whatever decides it, the clan is the VIP's. They are {await Roles(dora)}");
        await services.Backend.LeaveClan(dora.Id, dora.Id);
        await services.Backend.LeaveClan(ben.Id, ben.Id);
        await ben.LogIn();
        Assert.Equal("UnknownThing", await ben.Refused("GET clan/review", ("clanName", clan)));
        Assert.True((await ben.Ask("POST clan/create", ("clanName", clan)))[0]["success"].Bool);
    }

    /// <summary>Four places decide it, and one that forgets a rank shows a number without a list, or a question that can't be answered.</summary>
    [Fact]
    public async Task Who_may_answer_hears_of_it_counts_it_and_finds_it()
    {
        var ranks = Enum.GetValues<ClanMemberStatus>();
        var (owner, others, clan) = await Found(ranks.Length - 1);
        Player[] all = [owner, .. others];
        await using (var store = await Store.Open(services.Place))
            await store.Change(async change =>
            {
                foreach (var (member, rank) in (await change.Clan(clan))!.Members.Zip(ranks))
                    member.Role = rank;
                return true;
            });
        var asker = await services.NewPlayer();
        services.Backend.Told += (player, hint, _) => told.Add((player, $"{hint}"));
        foreach (var (player, rank) in all.Zip(ranks))
        {
            told.Clear();
            await services.Backend.AskClan(asker.Id, clan);
            await asker.Ask("POST friends/request", ("toUserID", player.Id));
            var (hears, requests, record) = (told.Count(one => one == (player.Id, "Request")), await player.Ask("GET requests"), await player.Record());
            var answers = 0;
            foreach (var request in (string[])[$"{asker.Id}", $"clan{asker.Id}"])
                try
                {
                    answers += await services.Backend.Settle(player.Id, request, accepts: false) == asker.Id ? 1 : 0;
                }
                catch (Refusal) { } // it isn't his to answer
            Assert.True(hears == answers && requests.Count == answers && record["requestCount"].Int == answers, $"""
                Somebody would like to be his friend, and somebody to join the clan. Its {rank} may answer {answers} of the two, hears at once of {hears},
                finds {requests.Count} in his list (GET requests), and reads the number {record["requestCount"].Int} on it (requestCount). All of them have to ask for the same rank.
                """);
            Assert.True(record["notificationsCount"].Int == (await player.Ask("GET notifications")).Count,
                $"Its {rank} has read no notice yet, finds {(await player.Ask("GET notifications")).Count}, and reads the number {record["notificationsCount"].Int} on them (notificationsCount)");
        }
    }

    [Fact]
    public async Task Of_two_who_take_the_last_place_at_once_one_is_in()
    {
        var (owner, admins, clan) = await Found(1);
        await services.Send("POST index2.php", owner.Token, ("RequestName", "changeClanMemberRole"), ("memberPlayerID", admins[0].Id), ("memberRole", "admin"));
        const int nobody = 1_000_000;
        await services.Change(async change =>
        {
            var members = (await change.Clan(clan))!.Members;
            while (members.Count < Clan.MostMembers - 1)
                members.Add(new() { Id = nobody + members.Count });
        });
        Player[] two = [await services.NewPlayer(), await services.NewPlayer()];
        foreach (var one in two)
            await services.Backend.AskClan(one.Id, clan);
        async Task Accept(Player newcomer, Player leader)
        {
            try
            {
                await services.Backend.Settle(leader.Id, $"clan{newcomer.Id}", accepts: true);
            }
            catch (Refusal) { } // the clan is full
        }
        await Task.WhenAll(two.Zip([owner, admins[0]], Accept));
        Assert.Equal([0, 2], new[] { await two[0].Send("GET clan"), await two[1].Send("GET clan") }.Select(answer => Math.Min(2, answer.Text.Length)).Order());
        Assert.Contains("This clan is full.", (await services.Send("POST index2.php", (await services.NewPlayer()).Token, ("RequestName", "joinClan"), ("clanName", clan))).Text);
        services.Pass(TimeSpan.FromDays(400));
        await owner.LogIn();
        foreach (var one in two)
            await Accept(one, owner);
        await services.Change(async change => (await change.Clan(clan))!.Members.RemoveAll(member => member.Id > nobody));
        Assert.True((await Roles(owner)).Contains($"{admins[0].Id}:admin"),
            $"An admin comes home from a long journey. Somebody was to get into his full clan meanwhile, and now he himself isn't its admin any more: who has a rank keeps it, and his place. Its members are {await Roles(owner)}");
    }

    [Fact]
    public async Task Who_has_found_another_clan_meanwhile_cannot_be_accepted_any_more()
    {
        var ((anna, _, toys), (ben, _, dolls)) = (await Found(0), await Found(0));
        var cora = await services.NewPlayer();
        foreach (var clan in (string[])[toys, dolls])
            await services.Backend.AskClan(cora.Id, clan);
        Assert.Equal(cora.Id, await services.Backend.Settle(ben.Id, $"clan{cora.Id}", accepts: true));
        Assert.Equal(0, await services.Backend.Settle(anna.Id, $"clan{cora.Id}", accepts: true));
        Assert.Equal(dolls, (await cora.Record())["clanName"].Text);
    }

    /// <summary>Somebody leaves by mistake, or to look at another clan, and somebody who has never been anywhere asks for the same.</summary>
    [Fact]
    public async Task Who_has_come_and_gone_can_do_whatever_he_could_before()
    {
        var (owner, _, clan) = await Found(0);
        var (back, newcomer) = (await services.NewPlayer(), await services.NewPlayer());
        foreach (var one in (Player[])[back, newcomer])
            await services.Set(one, account => AtOnceTests.Enrich(account, services.Backend.Now));
        await services.Backend.AskClan(back.Id, clan);
        await back.Ask("POST friends/request", ("toUserID", owner.Id));
        foreach (var request in (string[])[$"clan{back.Id}", $"{back.Id}"])
            Assert.Equal(back.Id, await services.Backend.Settle(owner.Id, request, accepts: true));
        await services.Backend.LeaveClan(back.Id, back.Id);
        await back.Ask("POST friends/remove", ("removeUserID", owner.Id));
        List<string> faults = [];
        foreach (var (name, wanted) in services.Backend.RequestNames.Where(name => name.StartsWith("POST") && name != $"POST {DeleteAccount.Name}")
            .SelectMany(name => AtOnceTests.FieldsOf(name).Split('|', StringSplitOptions.TrimEntries), ValueTuple.Create).OrderBy(one => one.Item2.Contains("{new}"))) // who has a clan of his own asks for no other
        {
            if (await Task.WhenAll(Send(back), Send(newcomer)) is [var his, var first] && his.Outcome != first.Outcome)
                faults.Add($"{name} {wanted}: who has been in the clan, and a friend, and has left by himself, is answered {his.Text}, and who has never come {first.Text}");

            async Task<(string Outcome, string Text)> Send(Player one)
            {
                var (status, text) = await one.SendAny(name, Regex.Replace(wanted, "{(theirs|clan)}", clan).Replace("{new}", $"Clan {one.Id}").Replace("{other}", $"{owner.Id}")
                    .Replace("{friend}", $"{owner.Id}").Replace("{asker}", $"{owner.Id}"));
                return ($"{status} {Regex.Match(text, "\"success\":\"?\\w+")}", text);
            }
        }
        Tests.Found.Nothing(faults);
    }

    [Fact]
    public async Task Clans_are_found_by_a_part_of_their_names()
    {
        var (owner, _, clan) = await Found(1);
        var found = await owner.Ask("GET clan/leaderboard", ("type", "global"), ("clanName", clan[6..].ToUpperInvariant()));
        Assert.Equal((clan, 2), (Assert.Single(found)["name"].Text, found[0]["countMembers"].Int));
        Assert.Empty(await owner.Ask("GET clan/leaderboard", ("type", "global"), ("clanName", "%")));
    }

    [Fact]
    public async Task The_older_page_has_the_letters_that_were_written()
    {
        var (owner, _, clan) = await Found(0);
        async Task<string> Ask(string request, string text = "") => (await services.Send("POST index2.php", owner.Token,
            ("RequestName", request), ("clanName", clan), ("newDescription", text))).Text;
        await Ask("changeClanInfo", "Kekse 🍪 für alle");
        Assert.Contains("Kekse 🍪 für alle", await Ask("getClanReview"));
    }

    [Fact]
    public async Task Members_read_what_was_said_and_nobody_else_does()
    {
        var (anna, all, clan) = await Found(1);
        var stranger = await services.NewPlayer();
        for (var i = 1; i <= 202; i++)
            await services.Backend.SayInClan(anna.Id, $"line {i}");
        await services.Send("POST index2.php", all[0].Token, ("RequestName", "storeChatMessage"), ("clan_ID", clan), ("message", "^ffffff_Nobody ^-_ ^left_ at 8%30"));
        Task<(int, string Text)> Lines(Player player) =>
            services.Send("POST index2.php", player.Token, ("RequestName", "getClanChatMessageHistory"), ("clan_ID", clan));
        var lines = Json.Parse((await Lines(anna)).Text);
        Assert.Equal((200, $"^ffffff_Player{anna.Id} ^-_ line 4", $"^ffffff_Player{all[0].Id} ^-_ ^left_ at 8%30"),
            (lines.Count, lines[0]["message"].Text, lines[199]["message"].Text));
        Assert.Contains("NotYours", (await Lines(stranger)).Text);
    }

    /// <summary>Older programs cut the answer at its signs, and show what stands for them in a line.</summary>
    [Fact]
    public async Task A_line_of_the_clan_is_read_as_it_was_written()
    {
        const string line = """Hi all, "ducks": 50% ^_^ {x} [y] \o/ 🍪""";
        var (anna, _, clan) = await Found(0);
        await services.Backend.SayInClan(anna.Id, line);
        var answer = (await services.Send("POST index2.php", anna.Token, ("RequestName", "getClanChatMessageHistory"), ("clan_ID", clan))).Text;
        var told = Ruckus.Game.CityConstructor.parseJSON(answer)[0]!["message"];
        Assert.Equal($"^ffffff_Player{anna.Id} ^-_ Hi all， ＂ducks＂% 50％ ＾＿＾ ｛x｝ ^y_ ＼o/ 🍪", told);
        Assert.EndsWith(line, ReadClanTalk.Line(told.Replace('^', '[').Replace('_', ']').Replace('%', ':'), isOnWay: false));
    }

    [Fact]
    public async Task Accounts_from_before_there_were_boards_get_their_rows()
    {
        var player = await services.NewPlayer();
        await using (var store = await Store.Open(services.Place))
            await store.Change(change => change.Run("delete from people"));
        services.Pass(TimeSpan.FromMinutes(5));
        Assert.Empty((await player.Ask("GET leaderboard", ("leaderboardType", "global")))["players"]);
        await services.StartAnother();
        services.Pass(TimeSpan.FromMinutes(5));
        Assert.Contains((await player.Ask("GET leaderboard", ("leaderboardType", "global")))["players"], row => row["userID"].Int == player.Id);
    }

    [Theory]
    [InlineData("abc")]
    [InlineData("null")]
    [InlineData("No_Clan")]
    [InlineData("Mod\u200berators")]
    [InlineData("\u0410dmin")]
    [InlineData("[red]Toys")]
    public async Task Names_that_mislead_are_refused_with_a_reason(string name)
    {
        var answer = (await (await services.NewPlayer()).Ask("POST clan/create", ("clanName", name)))[0];
        Assert.Equal((false, true), (answer["success"].Bool, answer["message"].Text.Length > 10));
    }

    [Fact]
    public void A_name_without_end_keeps_nobody_waiting()
    {
        var before = Environment.CpuUsage.TotalTime; // however busy the machine is with others
        Assert.False(services.Backend.MayBeCalled(string.Concat(Enumerable.Repeat("\u0316\u0301", 100_000)), out _, out _));
        Assert.InRange((Environment.CpuUsage.TotalTime - before).TotalSeconds, 0, 2);
    }

    [Fact]
    public async Task Boards_tell_everybody_his_place()
    {
        var players = new List<Player>();
        for (var i = 0; i < 20; i++)
        {
            players.Add(await services.NewPlayer());
            await services.Set(players[i], account => (account.LeaguePoints, account.Country) = (1000 - 10 * i, i % 2 == 0 ? "RS" : "FI"));
        }
        services.Pass(TimeSpan.FromMinutes(5));
        var last = players[^1];
        Task<Json> Board(string type) => last.Ask("GET leaderboard", ("leaderboardType", type));
        var all = await Board("global");
        Assert.Equal((players[0].Id, 19), (all["players"][0]["userID"].Int, all["position"].Int));
        Assert.Equal((players[1].Id, 9, 10), ((await Board("regional"))["players"][0]["userID"].Int, (await Board("regional"))["position"].Int,
            (await Board("regional"))["players"].Count));
        Assert.Equal((last.Id, 0), ((await Board("friends"))["players"][0]["userID"].Int, (await Board("clan"))["position"].Int));
        var around = await last.Ask("GET leaderboard/league");
        Assert.Equal((players[4].Id, last.Id, 20), (around["players"][0]["userID"].Int, around["players"][15]["userID"].Int, around["position"].Int));
        Assert.InRange((await last.Ask("GET players/profile"))["ranking"].Double, 0.1, 1);
        // Equals don't share a place, on any board: the oldest of them stands last.
        foreach (var player in players)
            await services.Set(player, account => account.LeaguePoints = player == last ? 1000 : 100);
        services.Pass(TimeSpan.FromMinutes(5));
        Assert.Equal((19, 20), ((await players[0].Ask("GET leaderboard", ("leaderboardType", "global")))["position"].Int,
            (await players[0].Ask("GET leaderboard/league"))["position"].Int));
        Player[] newcomers = [await services.NewPlayer(), await services.NewPlayer()];
        services.Pass(TimeSpan.FromMinutes(5));
        Assert.Equal(1, (await newcomers[0].Ask("GET players/profile"))["ranking"].Double); // who has won nothing isn't among the best
    }

    /// <summary>Whoever of them was there last.</summary>
    [Fact]
    public async Task The_page_of_a_clan_agrees_with_its_members()
    {
        var (anna, all, clan) = await Found(2);
        foreach (var (index, one) in all.Prepend(anna).Index())
        {
            services.Pass(TimeSpan.FromHours(1));
            await one.LogIn();
            await services.Set(one, account => (account.Gold, account.Silver, account.Bronze) = (3 + index, 5 + index, 9 + index));
        }
        var page = (await anna.Ask("GET clan/review", ("clanName", clan)))[0];
        Assert.Equal((12, 18, 30, 3), (page["goldCup"].Int, page["silverCup"].Int, page["bronzeCup"].Int, page["countNumbers"].Int));
        var owner = page["users"].Single(one => one["status"].Text == "owner")["name"].Text;
        var older = Json.Parse((await anna.SendAny("POST index2.php getClanReview", $"clanName={clan}")).Text)[0]["leader"].Text;
        Assert.True((page["leader"].Text, older) == (owner, owner), $"{owner} owns the clan, and its pages say that {page["leader"].Text} and {older} lead it");
    }
}
