using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Players who find each other, ask each other and talk.</summary>
public sealed class CompanyTests : InWorld
{
    readonly Land land;

    public CompanyTests() => land = new();

    public override void Dispose()
    {
        land.Dispose();
        base.Dispose();
    }

    static string Nick(Peer player) => player.Ask(() => AccountUserLoginData.Instance.nickName);

    /// <summary>The first friend is worth a star. The square says so at once, and not after the next match.</summary>
    [Fact]
    public void What_is_reached_in_the_town_can_be_taken_there()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        var id = Land.IdOf(ann);
        bob.Do(() => FriendsManager.AddFriend(id));
        land.Press(ann, "yes");
        land.RunUntil(() => ann.Ask(() => GuiOrganize.instance!.MainMenu.Below<CountedNotification>().Single(news => news.Name == "news of contests").HasNotifs), within: 5);
    }

    /// <summary>Who doesn't want to be asked isn't, also after he has started the game anew; who does is found, how little he may have played. A friendship is another question.</summary>
    [Theory, InlineData(0), InlineData(5)]
    public void Who_may_be_asked_to_play_along(int games)
    {
        var (ann, bob) = (land.Welcome("ann", games), land.Welcome("bob"));
        var id = Land.IdOf(ann);
        Turn(false);
        ann.Do(World.Reset);
        ann = land.Enter("ann");
        bob.Do(() => ClientNetworkManagerNew.Instance!.GetOnlinePlayers());
        land.Run(4);
        Assert.DoesNotContain(id, Offered());
        var asked = Land.IdOf(bob);
        ann.Do(() => FriendsManager.AddFriend(asked));
        land.RunUntil(() => bob.Ask(() => MessageBox.IsAsking), within: 5);
        Assert.Contains(Nick(ann), bob.Ask(() => MessageBox.message));
        Turn(true);
        land.Run(4);
        Assert.Contains(id, Offered());

        void Turn(bool isOn)
        {
            land.Press(ann, "friends");
            land.Run(1);
            land.Press(ann, "tab play_with", "call me");
            Assert.Equal(isOn, ann.Ask(PrefManager.GetAvailableForSuggestion));
            land.Press(ann, "close");
            land.Run(4);
        }

        int[] Offered() => bob.Ask(() => PlayersOnlineManager.Instance!.OnlinePlayers.Where(one => one.availableForSuggestion).Select(one => one.playerID).ToArray());
    }

    /// <summary>Both read the same, what was said too fast is nobody's, friends may write as soon as they are, and the next partner begins with an empty page.</summary>
    [Fact]
    public void A_pair_talks()
    {
        var (ann, bob, carl) = (land.Welcome("ann"), land.Welcome("bob"), land.Welcome("carl"));
        land.Press(ann, "duo", "call somebody", $"call {Nick(bob)}");
        land.Press(bob, "yes");
        land.Run(2);
        for (var number = 1; number <= 6; number++)
        {
            var name = $"sticker_{number}";
            ann.Do(() => GuiOrganize.instance!.DuoPanel.Below<Button>().First(one => one.Name == name).Clicked!());
            land.Run(0.2);
        }
        land.Run(1);
        Assert.InRange(Lines(bob), 3, 5);
        Assert.Equal(Lines(bob), Lines(ann));
        var asked = Land.IdOf(bob);
        Assert.False(MayWrite(ann));
        ann.Do(() => FriendsManager.AddFriend(asked));
        land.Press(bob, "yes");
        land.Run(4);
        Assert.True(MayWrite(ann) && MayWrite(bob));
        ann.Do(() => GuiOrganize.instance!.DuoPanel.showHide(false));
        Assert.DoesNotContain(asked, carl.Ask(() => PlayersOnlineManager.Instance!.OnlinePlayers.Where(one => one.availableForSuggestion).Select(one => one.playerID).ToArray()));
        bob.Do(() => GuiOrganize.instance!.DuoPanel.Below<Button>().First(one => one.Name == "sticker_1").Clicked!());
        land.Run(1);
        Assert.Equal(1, ann.Ask(() => ClientNetworkManagerNew.Instance!.Duo.Unread));
        ann.Do(() => ClientNetworkManagerNew.Instance!.Duo.AddPlayerForDuo(new() { playerID = asked })); // his card still offers it
        land.Press(ann, "leave duo");
        land.Run(1);
        land.Press(carl, "duo", "call somebody", $"call {Nick(ann)}");
        land.Press(ann, "yes");
        land.Run(2);
        Assert.Equal((0, 0), (Lines(ann), Lines(carl)));

        static int Lines(Peer player) => player.Ask(() => GuiOrganize.instance!.DuoPanel.Below<Scroll>().First(one => one.Name == "talk").Content.Children.Count);
        static bool MayWrite(Peer player) => player.Ask(() => GuiOrganize.instance!.DuoPanel.Below<InputField>().First().IsUsable);
    }

    /// <summary>Also as long as the other one goes on trying things on.</summary>
    [Fact]
    public void New_gear_is_seen_by_the_partner_at_once()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        land.Press(ann, "duo", "call somebody", $"call {Nick(bob)}");
        land.Press(bob, "yes");
        land.Run(1);
        land.Press(ann, "back", "gear");
        var before = Worn();
        land.Press(ann, "equip");
        land.RunUntil(() => Worn() != before, within: 3);

        int? Worn() => bob.Ask(() => ClientNetworkManagerNew.Instance!.Duo.Brings?.equippedSlots);
    }

    /// <summary>A lesson of the town shows one button, and takes all others away.</summary>
    [Fact]
    public void Who_is_called_out_of_a_lesson_can_say_that_he_is_ready_and_finds_it_again()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        ann.Do(() =>
        {
            TutorialMainController.Alone = (new BuildingUpgradeTask(), () => { });
            Scenes.Load(WayToMatch.Home);
        });
        land.RunUntil(IsTaught);
        land.Press(bob, "duo", "call somebody", $"call {Nick(ann)}");
        land.Press(ann, "yes");
        land.Run(1);
        land.Press(ann, "ready", "butcher", "choose", "back");
        land.Run(1);
        land.Press(ann, "ready");
        land.RunUntil(() => bob.Ask(() => ClientNetworkManagerNew.Instance!.Standing.isPartnerReady), within: 3);
        land.Press(ann, "ready", "leave duo");
        land.RunUntil(IsTaught);

        bool IsTaught() => ann.Ask(() => Land.Sees("skip"));
    }

    /// <summary>His partner has chosen another one by him. A match for the tournament would bring whoever was looked at there.</summary>
    [Fact]
    public void Who_is_ready_stays_with_his_hero()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        land.Press(ann, "duo", "call somebody", $"call {Nick(bob)}");
        land.Press(bob, "yes");
        land.Run(1);
        land.Press(ann, "ready", "butcher", "choose", "back");
        land.Run(1);
        land.Press(ann, "ready", "back");
        land.Run(1);
        ann.Do(() =>
        {
            var record = AccountUserLoginData.Instance.Record;
            record.events = new() { eventsList = [new() { eventID = 7, start_date = "2020-01-01", end_date = "2090-01-01" }] };
            record.events_tournament.GetTournamentHero(GameVars.TypeOfHero.grandma)!.owned_for_tournament = 1;
            GuiOrganize.Open<TournamentPanel>();
        });
        land.Press(ann, "grandma", "play");
        land.Run(1);
        Assert.Equal("butcher", ann.Ask(PrefManager.GetSelectedHero));
    }

    /// <summary>She is ready to play for it, and does something in the town meanwhile. If her partner leaves and comes again, it is an ordinary match.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_pair_that_plays_for_the_tournament(bool parts)
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        land.Press(ann, "duo", "call somebody", $"call {Nick(bob)}");
        land.Press(bob, "yes");
        land.Run(1);
        land.Press(ann, "ready", "butcher", "choose", "back", "back");
        ann.Do(() =>
        {
            GuiOrganize.instance!.Play(GameModeType.competitive);
            AccountUserLoginData.Instance.isTournament = true;
        });
        land.Press(ann, "ready");
        land.Run(1);
        land.Press(ann, "back");
        if (!parts)
        {
            ann.Do(() => LoginManager.Instance!.SoftLogin()); // as after whatever brings experience
            land.Run(1);
        }
        else
        {
            bob.Do(() => ClientNetworkManagerNew.Instance!.Duo.CancelSearchForFriend());
            land.Reads(ann, "duo_declined_msg");
            land.Press(bob, "call somebody", $"call {Nick(ann)}");
            land.Press(ann, "yes");
            land.Run(1);
            land.Press(ann, "ready");
        }
        land.Press(bob, "ready");
        land.RunUntil(() => Land.Fights(ann) && Land.Fights(bob));
        var id = Land.IdOf(ann);
        Assert.Equal(!parts, land.Rooms[0].Ask(() => GameVars.playersList.Find(one => one.playerID == id)!.isTournament));
    }

    /// <summary>He hangs from the one that he has chosen, before the eyes of his friends.</summary>
    [Fact]
    public void Another_glider_is_seen_at_once()
    {
        var ann = land.Welcome("ann");
        land.Press(ann, "play", "custom", "rooms_open", "room name");
        ann.Do(() => new Script().Type("Evening"));
        land.Press(ann, "open room");
        land.RunUntil(() => ann.Ask(() => Land.Sees("start")));
        land.Run(1);
        Assert.Equal("glider_skin_0", Gliders());
        ann.Do(() => GameVars.playerInfo!.gliderSkin = 3);
        land.Run(1);
        Assert.Equal("glider_skin_3", Gliders());

        string Gliders() => ann.Ask(() => string.Join(' ', World.Roots.SelectMany(All).Where(one => one.Name.StartsWith("glider_skin")).Select(one => one.Name)));
        static IEnumerable<SceneObject> All(SceneObject one) => one.Transform.Children.SelectMany(child => All(child.Object)).Prepend(one);
    }

    /// <summary>Two change places, and before and after the start each line has its speaker's name once, and ready words are read as words.</summary>
    [Fact]
    public void A_room_talks()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        land.Press(ann, "play", "custom", "rooms_open", "room name");
        ann.Do(() => new Script().Type("Evening"));
        land.Press(ann, "open room");
        land.RunUntil(() => ann.Ask(() => Land.Sees("start")));
        land.Press(bob, "play", "custom", "go to Evening");
        land.Run(1);
        land.Press(ann, $"swap {Nick(ann)}");
        land.Press(bob, "shield"); // people go on choosing meanwhile
        land.Run(1);
        land.Press(ann, $"swap {Nick(bob)}");
        land.Run(1);
        var side = bob.Ask(() => GameVars.gameTeam);
        Assert.Equal(GameVars.GameTeam.TeamA, side);
        if (ann.Ask(() => GameVars.gameTeam) != side)
            land.Press(ann, $"move {Nick(bob)}");
        land.Press(ann, "phrases", "duo_lobby_message_1");
        land.Press(ann, "start");
        land.Run(1);
        land.Press(ann, "yes");
        land.Run(1);
        land.Press(ann, "phrases", "duo_lobby_message_1");
        land.Run(1);
        var hello = $"{Nick(ann)}: {ann.Ask(() => Localization.Localize("duo_lobby_message_1"))}";
        foreach (var player in (Peer[])[ann, bob])
            Assert.Equal([hello, hello], player.Ask(() => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Scroll>()).First(one => one.Name == "room talk")
                .Below<Label>().Select(line => line.Text).ToArray()));
    }

    /// <summary>She takes him to her side, where there can be only one of them. He reads why he has no hero any more, and nobody waits for the end of the clock.</summary>
    [Fact]
    public void Two_friends_come_as_the_same_hero()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        land.Press(ann, "play", "custom", "rooms_open", "room name");
        ann.Do(() => new Script().Type("Evening"));
        land.Press(ann, "open room");
        land.Press(bob, "play", "custom", "go to Evening", "start");
        land.Run(1);
        land.Press(ann, $"move {Nick(bob)}");
        land.Run(1);
        Assert.True(Land.Reads(bob, "duo_btn_hero"));
        Assert.Contains(Nick(ann), bob.Ask(() => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Label>()).First(one => one.Key == "room_hero_taken").Text));
        foreach (var hasHero in (bool[])[true, false])
        {
            land.Press(ann, $"move {Nick(bob)}");
            land.Run(1);
            Assert.Equal(hasHero, !Land.Reads(bob, "duo_btn_hero"));
        }
        land.Press(ann, "start", "yes");
        land.Press(bob, "start", "butcher", "start");
        land.RunUntil(() => Land.Fights(ann) && Land.Fights(bob), within: GameVars.SELECTHEROTIMEOUT / 2);
        Assert.Equal(GameVars.TypeOfHero.butcher, bob.Ask(() => GameVars.gameHero));
    }

    /// <summary>She sends two bots away in a hurry, before she sees that the first one is gone. Her friend, who stands behind them in the list, stays.</summary>
    [Fact]
    public void Bots_are_sent_away_in_a_hurry()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        land.Press(ann, "play", "custom", "rooms_open", "room name");
        ann.Do(() => new Script().Type("Evening"));
        land.Press(ann, "open room", "add foe");
        land.RunUntil(() => ann.Ask(() => Land.Sees("kick BOT 1")));
        land.Press(ann, "add bot");
        land.RunUntil(() => ann.Ask(() => Land.Sees("kick BOT 2")));
        land.Press(bob, "play", "custom", "go to Evening");
        land.RunUntil(() => ann.Ask(() => GameVars.playersList.Count == 4));
        ann.Do(() =>
        {
            foreach (var name in (string[])["kick BOT 1", "kick BOT 2"])
                World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Button>()).First(one => one.Name == name).Clicked!();
        });
        land.Run(2);
        Assert.Equal([Nick(ann), Nick(bob)], ann.Ask(() => GameVars.playersList.Select(player => player.heroName).ToArray()));
    }

    [Fact]
    public void What_was_read_is_no_news_after_the_next_start()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        Say("Good morning");
        ann.Do(() => LobbyChatUI.instance!.ShowChat());
        land.Run(1);
        land.Kill(ann);
        Say("Gone?");
        ann = land.Enter("ann");
        land.Run(2);
        Assert.Equal(1, ann.Ask(() => LobbyChatUI.instance!.Unread));

        void Say(string line)
        {
            bob.Do(() => ClientNetworkManagerNew.Instance!.lobbyCommunicator.Tell(lobby => lobby.resendChatToAll("Global", "", line, GameVars.playerID, "")));
            land.Run(2);
        }
    }

    /// <summary>The board of the best knows at once, and what the clan has said before doesn't take away what the newcomer is writing.</summary>
    [Fact]
    public void A_clan_takes_somebody_in()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        ann.Do(() => PHPCommunicator.Send(new FoundClan { clanName = "Evening" }, _ => LobbyChatUI.instance!.ShowChat()));
        land.Run(2);
        Say(ann, "Good evening");
        land.Press(ann, "send");
        land.Run(2);
        bob.Do(() => GuiOrganize.Open<LeaderBoardUICommon>());
        land.Press(bob, "tab clan");
        land.Run(1);
        Assert.True(Land.Reads(bob, "board_no_clan"));
        bob.Do(() => PHPCommunicator.Send(new JoinClan { clanName = "Evening" }, _ => { }));
        land.Run(2);
        land.Press(ann, "clan", "clan", "who asks", $"accept {Nick(bob)}");
        land.Run(3);
        Assert.True(Land.Reads(bob, Nick(ann)));
        land.Press(bob, "back");
        bob.Do(() => LobbyChatUI.instance!.ShowChat());
        Say(bob, "Hello");
        land.Run(2);
        Assert.Equal((true, "Hello"), (Land.Reads(bob, "Good evening"), bob.Ask(() => Field.Text)));

        // He begins among everybody, and goes to his clan with it.
        static void Say(Peer player, string text) => player.Do(() =>
        {
            Field.SetQuietly(text);
            World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Tabs>()).First(tabs => tabs.Options.Contains("chat_everybody")).Changed!(1);
        });
    }

    /// <summary>The services don't answer as she leaves. She is still in it, and her program knows that.</summary>
    [Fact]
    public void A_clan_is_left_in_vain()
    {
        var ann = land.Welcome("ann");
        ann.Do(() => PHPCommunicator.Send(new FoundClan { clanName = "Evening" }, _ => { }));
        land.Run(2);
        land.Press(ann, "clan", "leave clan");
        land.RunUntil(() => ann.Ask(() => MessageBox.IsAsking));
        ann.Do(() => PHPCommunicator.StandIn = (_, _) => null);
        land.Press(ann, "yes");
        land.Run(1);
        Assert.Equal("Evening", ann.Ask(() => AccountUserLoginData.Instance._clanID));
    }

    /// <summary>His post lies open while somebody asks. Who says yes to the question in front of it isn't asked again there.</summary>
    [Fact]
    public void A_friend_asks_somebody_who_reads_his_post()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        var id = Land.IdOf(ann);
        land.Press(ann, "notices");
        bob.Do(() => FriendsManager.AddFriend(id));
        land.Press(ann, "yes");
        land.Run(1);
        Assert.Equal((1, 0), ann.Ask(() => GuiOrganize.instance!.NotificationsCity is var post
            ? (post.Below<Label>().Count(label => label.Key == "friend_accepted"), post.Below<Button>().Count(button => button.Name.StartsWith("accept"))) : default));
    }

    /// <summary>She is in an automatic battle meanwhile, and isn't asked at home what nobody wants to know any more.</summary>
    [Fact]
    public void A_friend_takes_his_question_back()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        var id = Land.IdOf(ann);
        ann.Do(ChooseGamePanel.AutoBattlerGame);
        land.RunUntil(() => ann.Ask(() => Land.Sees("home")));
        bob.Do(() => FriendsManager.AddFriend(id));
        land.Run(2);
        bob.Do(() => FriendsManager.RemoveFriend(id));
        land.Run(2);
        ann.Do(() => GameManager4AutoBattler.Instance!.HomeButton());
        land.RunUntil(() => ann.Ask(() => ClientNetworkManagerNew.Instance!.At == Whereabouts.Town));
        land.Run(2);
        Assert.False(ann.Ask(() => MessageBox.IsAsking));
    }

    [Fact]
    public void A_friend_leaves_while_the_line_is_dead()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        var id = Land.IdOf(ann);
        bob.Do(() => FriendsManager.AddFriend(id));
        land.Press(ann, "yes");
        land.Run(1);
        Assert.Equal(1, ann.Ask(() => FriendsManager.Friends.Count));
        land.Cut(ann);
        land.Run(30);
        bob.Do(() => FriendsManager.RemoveFriend(FriendsManager.Friends[0].playerID));
        land.Run(1);
        land.Mend(ann);
        land.RunUntil(() => ann.Ask(() => FriendsManager.Friends.Count == 0));
    }

    /// <summary>He has said yes, but there is no place: it waits in his post, and the town tells so.</summary>
    [Fact]
    public void A_friend_finds_no_place()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        var id = Land.IdOf(ann);
        land.FillFriends(ann);
        bob.Do(() => FriendsManager.AddFriend(id));
        land.Press(ann, "yes");
        land.Run(1);
        Assert.Equal(1, ann.Ask(() => AccountUserLoginData.Instance.requestCount));
        land.Press(ann, "ok", "notices", $"accept {Nick(bob)}", "ok");
        Assert.True(ann.Ask(() => GuiOrganize.instance!.NotificationsCity.Below<Button>().Any(button => button.Name.StartsWith("accept"))));
    }

    /// <summary>A question that hasn't arrived isn't called asked: neither among those who were found, nor in a profile.</summary>
    [Fact]
    public void A_friend_is_asked_again()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        var (id, name) = (Land.IdOf(bob), Nick(bob));
        ann.Do(() =>
        {
            var search = GuiOrganize.Open<FriendListUI>()!.Below<InputField>().First();
            search.SetQuietly(name);
            search.Changed!(name);
        });
        var others = Asked(); // the page itself may say that word
        TryInVain($"add {name}");
        ann.Do(() => UserProfile.Open(id));
        TryInVain("add friend");
        land.Press(ann, "add friend");
        land.Run(2);
        Assert.True(Asked() > others && !ann.Ask(() => Land.Sees($"add {name}")));
        land.Press(bob, "yes");
        land.Run(2);
        Assert.Equal((true, others), (ann.Ask(() => FriendsManager.CheckIsAlredyInFriendsList(id)), Asked()));

        int Asked() => ann.Ask(() => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Label>()).Count(label => label.IsSeen && label.Text == Localization.Localize("friend_asked")));

        void TryInVain(string button)
        {
            land.RunUntil(() => ann.Ask(() => Land.Sees(button)));
            ann.Do(() => PHPCommunicator.StandIn = (_, _) => null);
            land.Press(ann, button);
            ann.Do(() => PHPCommunicator.StandIn = null);
            land.Run(1);
            Assert.Equal(others, Asked());
        }
    }

    static InputField Field => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<InputField>()).First(one => one.Name == "message");
}
