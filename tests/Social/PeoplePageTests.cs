using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Pages about people, with services that answer as they are told.</summary>
public sealed class PeoplePageTests : InWorld
{
    readonly GuiOrganize hub;
    readonly List<string> searches = [];
    string changed = "";

    public PeoplePageTests()
    {
        TestMatch.Prepare();
        PHPCommunicator.StandIn = (name, fields) => name switch
        {
            "checkClanStatus" => "Crumbs",
            "getMyClanReview" => "[{status:owner,users:!#%name%^%Zed%&%goldCup%^%0%&%silverCup%^%0%&%bronzeCup%^%11%&%status%^%member%&%playerID%^%2%$@}]",
            "changeClanMemberRole" => changed = $"{fields["memberPlayerID"]} {fields["memberRole"]}",
            DescribeClan.Name => changed = $"{fields["newDescription"]}",
            OpenRequests.Name => """[{"description":"Zed","requestID":"7","request_type":"friend_request"},{"description":"Pia","requestID":"8"}]""",
            ReadClan.Name => """[{"status":"owner","clanName":"Crumbs","descriptions":"Bring snacks.","users":[]}]""",
            ReadFriends.Name => Json.Array([.. Enumerable.Range(1, 30).Select(id => new Json
            {
                ["isFriend"] = true, ["playerID"] = id, ["nickName"] = $"Friend {id}", ["account_level"] = 12, ["league_level"] = 3, ["league_points"] = 530,
            })]).ToString(),
            ReadProfile.Name => """{"userID":2,"nickname":"Zed","league_level":3,"ranking":0.001,"win_rate":0.5}""",
            SearchPlayers.Name => Found($"{fields[nameof(SearchPlayers.nickname)]}"),
            _ => "no_requests",
        };
        hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.2);
    }

    public override void Dispose()
    {
        PHPCommunicator.StandIn = null;
        base.Dispose();
    }

    static string[] TextsOf(Element element) => [.. element.Below<Label>().Where(label => label.IsActiveInScene && label.Text != "").Select(label => label.Text)];

    [Fact]
    public void An_answered_request_keeps_its_name_and_the_next_one_its_place()
    {
        var account = AccountUserLoginData.Instance;
        hub.NotificationsCity.showHide(true);
        World.Run(1);
        Assert.Equal(2, account.requestCount); // they lie open where nothing else is new, and looking at them answers nobody
        var (first, second) = (Row("Zed"), Row("Pia"));
        var place = second.ToScreen(second.Area.Centre);
        new Script().Click("accept Zed").Finish();
        World.Run(3);
        Assert.Equal(["A new friend?", "Do you want Zed as a friend?", "Accepted"], TextsOf(first));
        Assert.Equal(place, second.ToScreen(second.Area.Centre));

        Row Row(string name) => hub.NotificationsCity.Below<Row>().Single(row => row.Name == $"request of {name}");
    }

    /// <summary>It isn't called empty, and a press asks again.</summary>
    [Fact]
    public void Post_that_didnt_arrive()
    {
        var (known, post) = (PHPCommunicator.StandIn, hub.NotificationsCity);
        post.showHide(true);
        World.Run(0.5);
        Assert.Contains(Localization.Localize("notices_offline_desc"), TextsOf(post));
        post.showHide(false);
        AccountUserLoginData.Instance.offlineMode = false;
        PHPCommunicator.StandIn = (_, _) => null;
        post.showHide(true);
        World.Run(0.5);
        Assert.DoesNotContain(Localization.Localize("notices_none"), TextsOf(post));
        PHPCommunicator.StandIn = known;
        new Script().Click("try again").Wait(0.5f).Finish();
        Assert.Contains("Do you want Zed as a friend?", TextsOf(post));
    }

    /// <summary>Both are players' numbers: the own one in its place would be sent as readily.</summary>
    [Fact]
    public void Friends_are_made_and_lost_with_whom_the_player_means()
    {
        GameVars.playerID = 2;
        List<string> sent = [];
        PHPCommunicator.StandIn = (_, fields) =>
        {
            sent.Add($"{fields.GetValueOrDefault(nameof(AskForFriendship.toUserID)) ?? fields.GetValueOrDefault(nameof(EndFriendship.removeUserID))}");
            return "{}";
        };
        FriendsManager.AddFriend(9);
        FriendsManager.RemoveFriend(7);
        Assert.Equal(["9", "7"], sent);
    }

    /// <summary>Nobody has heard that he wants to part from one of them.</summary>
    [Fact]
    public void Who_is_parted_from_in_vain_stays_a_friend()
    {
        AccountUserLoginData.Instance.offlineMode = false;
        new SceneObject("net").Add(new FriendsManager()).readFriends();
        PHPCommunicator.StandIn = (_, _) => null;
        FriendsManager.RemoveFriend(15);
        Assert.Equal(Enumerable.Range(1, 30), FriendsManager.Friends.Select(friend => friend.playerID));
    }

    [Fact]
    public void The_older_clan_house_gives_roles_too()
    {
        GameVars.playerID = 1;
        var house = hub.MainMenu.Canvas!.Put(new ClanPanel());
        house.showFunctionality();
        World.Run(0.5);
        Assert.Contains("Clan Building (Crumbs)", TextsOf(house));
        Assert.Equal("Crumbs", AccountUserLoginData.Instance._clanID); // its other pages ask for that one
        new Script().Click("tab older_more").Click("moderate Zed").Click("Guest of honour").Click("save role").Finish();
        Assert.Equal("2 vip", changed);
    }

    [Fact]
    public void A_clan_can_be_described_on_its_plate_or_not()
    {
        var page = GuiOrganize.Open<ClanPanelUI>()!;
        World.Run(1);
        var before = TextsOf(page);
        Assert.Contains("Bring snacks.", before);
        new Script().Click("describe").Finish();
        Assert.Contains("Crumbs", TextsOf(page));
        Assert.DoesNotContain("Bring snacks.", TextsOf(page));
        new Script().Click("keep description").Finish();
        Assert.Equal(before, TextsOf(page));
        new Script().Click("describe").Type("Quack.").Type(TextKey.Enter).Finish();
        Assert.Equal("Quack.", changed);
    }

    /// <summary>Each is opened twice, by players whose own figures are others.</summary>
    [Fact]
    public void What_is_told_of_others_is_the_same_for_everybody_who_looks()
    {
        Documents.Add();
        LoadVars.loadVars();
        PictureBook.Open();
        var gallery = new Gallery();
        List<string> problems = [];
        foreach (var page in Gallery.Pages.Where(page => page.Subsystem == "Social" && !page.Name.StartsWith("Own ")))
        {
            var (one, other) = (Look(page, 1), Look(page, 4));
            problems.AddRange(one.Zip(other).Where(both => both.First != both.Second).Select(both =>
                $"The page \"{page.Name}\" says \"{both.First}\" to one player, and \"{both.Second}\" to another one whose own account has other figures: take them from the record of whom it is about. If it is the player's own page, call it \"Own ...\""));
        }
        Tests.Found.Nothing(problems);

        List<string> Look(Page page, int more)
        {
            AccountUserLoginData.IfAny?.Object.Destroy();
            World.Run(0.1);
            var account = AccountUserLoginData.Instance;
            account.offlineMode = true;
            foreach (var field in account.Record.GetType().GetFields())
                if (field.FieldType == typeof(int))
                    field.SetValue(account.Record, (int)field.GetValue(account.Record)! + more);
                else if (field.FieldType == typeof(string))
                    field.SetValue(account.Record, $"Somebody {more}");
            gallery.Open(page);
            World.Run(0.2);
            return [.. gallery.Below<Label>().Where(label => label is { IsActiveInScene: true, Text: not "" } && label.Above<CurrencyPanelUI>() is null).Select(label => label.Text.ReplaceLineEndings(" "))];
        }
    }

    string Found(string name)
    {
        searches.Add(name);
        return "[]";
    }

    /// <summary>Friends come and go, and begin matches: who reads further down stays there, and sees it.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void A_list_that_is_read_stays_where_it_is(bool isPage)
    {
        var online = OpenFriends(isPage);
        var list = List();
        list.Place = new(0, 0.4f);
        World.Run(0.2);
        var place = list.Place;
        online.ReceivedOnlinePlayers([new() { playerID = 15, heroName = "Friend 15", status = LobbyPlayerInfo.Status.InGame }]);
        World.Run(0.2);
        Assert.True(List().Below<Label>().Any(label => label.Text == "Friend 15"), "Friend 15 has begun a match, and isn't in the list any more: whatever friends do, all of them stand there");
        Assert.Equal(place.Y, List().Place.Y, 0.001f);
        Assert.Contains(Localization.Localize("in_match"), List().Below<Label>().Select(label => label.Text));
        online.ReceivedOnlinePlayers([new() { playerID = 15, heroName = "Friend 15", status = LobbyPlayerInfo.Status.Pregame }]);
        World.Run(0.2);
        Assert.False(List().Below<Label>().Any(label => label.Text == Localization.Localize("in_match")), "Friend 15 is back from his match, and stands where he stood in the list: it still shows him in a match, for it compares something else than what it shows");

        Scroll List() => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Scroll>()).Last(one => one.Name == "people");
    }

    /// <summary>It is drawn anew only when it notices a change.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void A_list_that_lies_open_says_what_it_says_to_who_opens_it_now(bool isPage)
    {
        var client = ClientNetworkManagerNew.Make();
        AccountUserLoginData.Instance.offlineMode = false;
        var friend = Records.Write(new Friend { isFriend = true, playerID = 15, nickName = "Ann", last_played = "2026-01-01 12:00:00" });
        PHPCommunicator.StandIn = (name, _) => name == ReadFriends.Name ? Json.Array([friend]).ToString() : "no_requests";
        Open();
        List<string> problems = [];
        var partner = new PlayerStanding { isTogether = true, partner = new() { playerID = 15, heroName = "Ann" } };
        var tell = typeof(ClientNetworkManagerNew).GetMethod("TellStanding", System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!;
        foreach (var (what, change) in friend.Keys.Except([nameof(Friend.isFriend), nameof(Friend.playerID), nameof(Friend.last_played)]).Select(key => (key, (Action)(() => friend[key] = 7))).Append(("the partner", () => tell.Invoke(client, [partner]))))
        {
            change();
            client.Friends.readFriends();
            World.Run(0.5);
            var open = Row();
            Open();
            if (Row() != open)
                problems.Add($"A row tells of {what}, and that has changed. The list that lies open still shows \"{open}\". Opened now it shows \"{Row()}\": PeopleList.Show draws only what differs from its text \"now\", so that has to tell of it too");
        }
        Tests.Found.Nothing(problems);

        void Open()
        {
            foreach (var old in World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<FriendListUI>()).ToArray())
                old.DestroyNow();
            if (isPage)
                GuiOrganize.Open<FriendListUI>();
            else
                PanelTabController.Open(PanelTabController.PanelType.friendsTab);
            World.Run(1);
        }

        static string Row() => string.Join(' ', World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<PersonRow>()).Last().Below<Element>().Where(one => one.IsActiveInScene)
            .Select(one => one is Label label ? label.Text : one is Image ? "*" : "").Where(text => text != ""));
    }

    /// <summary>On their page, or in the drawer.</summary>
    static PlayersOnlineManager OpenFriends(bool isPage)
    {
        AccountUserLoginData.Instance.offlineMode = false;
        var net = new SceneObject("net");
        var online = net.Add(new PlayersOnlineManager());
        net.Add(new FriendsManager()).readFriends();
        if (isPage)
            GuiOrganize.Open<FriendListUI>();
        else
            PanelTabController.Open(PanelTabController.PanelType.friendsTab);
        World.Run(1);
        return online;
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_friend_who_is_here_is_counted_whatever_he_does(bool isPage)
    {
        var online = OpenFriends(isPage);
        var league = AccountUserLoginData.Instance.Record.league_level;
        var (free, unwilling, fighting) = (With(FriendState.online), With(FriendState.unavailable), With(FriendState.onlineInGame));
        Assert.True(free == unwilling && free == fighting, $"""
            With a friend who could come along the page says "{free}", with one who doesn't want to "{unwilling}", and with one in a match "{fighting}". All three are here: only {nameof(FriendState)}.{FriendState.offline} isn't.
            If just those are meant who could come along, the text has "free" in its key, such as friends_free, or the switch in its name.
            """);

        string With(FriendState state)
        {
            online.ReceivedOnlinePlayers([new()
            {
                playerID = 15, heroName = "Friend 15", leagueLevel = league, availableForSuggestion = state != FriendState.unavailable,
                status = state == FriendState.onlineInGame ? LobbyPlayerInfo.Status.InGame : LobbyPlayerInfo.Status.Pregame,
            }]);
            Assert.Equal(state, PersonState.StateOf(15));
            World.Run(0.2);
            return string.Join(", ", [.. Shown<Label>().Where(label => label.Values?.Any(value => value is int) == true && label.Key?.Contains("free") != true && label.Above<Countdown>() is null)
                .Select(label => label.Text), .. Shown<Toggle>().Where(one => !one.Name.Contains("free")).Select(Chosen)]);
        }

        static string Chosen(Toggle one)
        {
            one.IsOn = !one.IsOn;
            World.Run(0.2);
            var people = Shown<PersonRow>().Length;
            one.IsOn = !one.IsOn;
            return $"{one.Name}: {people}";
        }

        static T[] Shown<T>() where T : Element => [.. World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<T>()).Where(one => one.IsActiveInScene)];
    }

    [Fact]
    public void Who_leaves_while_his_card_lies_open_was_here_a_moment_ago()
    {
        AccountUserLoginData.Instance.offlineMode = false;
        Culture.Device = new("ar-SA"); // its calendar begins in 1900
        var net = new SceneObject("net");
        var online = net.Add(new PlayersOnlineManager());
        net.Add(new FriendsManager()).readFriends();
        online.ReceivedOnlinePlayers([new() { playerID = 15 }]);
        PlayerInfoPanel.Open(FriendsManager.Friends.First(friend => friend.playerID == 15));
        World.Run(1);
        online.ReceivedOnlinePlayers([]);
        Assert.Contains("Last here: 0s ago", World.Roots.OfType<Canvas>().SelectMany(TextsOf));
    }

    /// <summary>What counts matches in a row begins with the last one, and that comes first. Who has left a match hasn't won it.</summary>
    [Fact]
    public void What_stands_above_the_last_matches_praises_nobody_for_what_he_has_not_won()
    {
        var (wonLately, wonBefore) = (Above("win", "win", "lose"), Above("lose", "win", "win"));
        Assert.True(Sum(wonLately) + Sum(Above("lose", "lose", "win")) >= Sum(wonBefore) + Sum(Above("win", "lose", "lose")),
            $"Above his last matches somebody who has lost after two victories reads \"{wonBefore}\", and who has won twice since his defeat \"{wonLately}\": SetHistory gets the newest match first");
        var (won, lost, left) = (Above("win", "win", "win"), Above("lose", "lose", "lose"), Above("unfinished", "unfinished", "unfinished"));
        Assert.False(left == won && left != lost && Sum(won) >= Sum(lost),
            $"Above his last matches somebody who has left all three reads \"{left}\", as if he had won them: a match is won, lost or \"unfinished\", so ask for \"win\"");

        static int Sum(string text) => System.Text.RegularExpressions.Regex.Matches(text, @"\d+").Sum(figure => int.Parse(figure.Value));

        // All but the lines of the matches themselves.
        static string Above(params string[] results)
        {
            const string figures = "3 / 1 / 2";
            var history = new Canvas("test").Put(new MatchHistory());
            history.SetHistory([.. results.Select(status => new Dictionary<string, string>
            {
                ["status"] = status, ["kills"] = "3", ["deaths"] = "1", ["assist"] = "2", ["minion_kills"] = "20", ["battleTime"] = "600",
            })]);
            return string.Join(", ", history.Below<Label>().Where(label => label.IsActiveInScene && !label.Parent!.Children.OfType<Label>().Any(one => one.Text == figures)).Select(label => label.Text));
        }
    }

    /// <summary>One of a thousand players.</summary>
    [Fact]
    public void The_best_of_all_is_among_the_best_hundredth()
    {
        UserProfile.Open(2);
        World.Run(0.2);
        Assert.Equal(["50%", "1%"], World.Roots.OfType<Canvas>().SelectMany(TextsOf).Where(text => text.EndsWith('%')));
    }

    [Fact]
    public void A_friend_has_his_own_league_and_level()
    {
        AccountUserLoginData.Instance.offlineMode = false;
        new SceneObject("net").Add(new FriendsManager()).readFriends();
        World.Run(0.2);
        var friend = FriendsManager.Friends[0];
        Assert.Equal((12, 3, 530), (friend.accountLevel, friend.leagueLevel, friend.leaguePoints));
    }

    /// <summary>A letter every half second, for a minute: the services answer thirty searches in that time.</summary>
    [Fact]
    public void Whoever_writes_slowly_is_answered_too()
    {
        var field = GuiOrganize.Open<FriendListUI>()!.Below<InputField>().First();
        Assert.True(field.HasFocus);
        for (var letters = 3; letters < 120; letters++)
        {
            var part = new string('x', letters % 12 + 3);
            field.SetQuietly(part);
            field.Changed!(part);
            World.Run(0.5);
        }
        World.Run(3);
        Assert.InRange(searches.Count, 10, 30);
        Assert.Equal(field.Text, searches[^1]);
    }
}
