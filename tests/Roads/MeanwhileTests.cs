using Ruckus.Content;
using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What has changed while a player was elsewhere, and whoever comes home hears of it.</summary>
public sealed class MeanwhileTests : InWorld
{
    readonly Land land;
    public MeanwhileTests() => land = new();

    public override void Dispose()
    {
        land.Dispose();
        base.Dispose();
    }

    /// <summary>Two friends side by side, each with a hero of his own.</summary>
    (Peer ann, Peer bob) Pair()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        land.Press(ann, "duo", "call somebody", $"call {bob.Ask(() => AccountUserLoginData.Instance.nickName)}");
        land.Press(bob, "yes");
        land.Run(1);
        land.Press(ann, "ready", "butcher", "choose", "back");
        land.Run(1);
        return (ann, bob);
    }

    /// <summary>He has said that he is ready while she fought. Home again, where her account is read anew, she needs to say only the same.</summary>
    [Fact]
    public void A_partner_who_was_ready_meanwhile()
    {
        var (ann, bob) = Pair();
        land.Press(ann, "back");
        ann.Do(ChooseGamePanel.AutoBattlerGame);
        land.RunUntil(() => ann.Ask(() => Land.Sees("home")));
        land.Press(bob, "ready");
        land.Reads(bob, "partner_busy");
        ann.Do(() => GameManager4AutoBattler.Instance!.HomeButton());
        land.ComeHome(ann);
        land.Press(ann, "duo", "ready");
        land.RunUntil(() => Land.Fights(ann) && Land.Fights(bob), within: 90);
    }

    /// <summary>She has looked at whom she could watch, and plays instead. While she waits for her match she can leave it, as always.</summary>
    [Fact]
    public void A_match_that_was_only_looked_at()
    {
        var (ann, bob) = Pair();
        var cleo = land.Welcome("cleo");
        cleo.Do(() => ClientNetworkManagerNew.Instance!.sendCreateGameRequest("Morning", "", GameRoomType.RoomType.liveArena));
        land.Press(cleo, "start", "yes");
        land.RunUntil(() => Land.Fights(cleo));
        ann.Do(() => GuiOrganize.instance!.JoinRoomPanelUI.Open(watches: true));
        land.RunUntil(() => ann.Ask(() => Land.Sees("go to Morning")));
        foreach (var player in (Peer[])[ann, bob])
            player.Do(() => ClientNetworkManagerNew.Instance!.SetReady(true));
        land.RunUntil(() => ann.Ask(() => Scenes.Current == GameVars.SCENE_GAME && Land.Sees("leave")), within: 20);
    }

    /// <summary>His line was dead while both looked for a match. Back, he reads at once that there is none.</summary>
    [Fact]
    public void A_search_that_has_ended_meanwhile()
    {
        var (ann, bob) = Pair();
        land.Press(ann, "ready");
        land.Press(bob, "ready");
        land.RunUntil(() => bob.Ask(() => ClientNetworkManagerNew.loadingLevel && GameVars.gameState == GameVars.GameState.InGame));
        land.Run(3);
        land.Cut(bob);
        land.Run(100);
        land.Mend(bob);
        land.Reads(bob, "search_ended");
    }

    /// <summary>He has left, and she plays it to its end. Then he sees in the town what it has cost him.</summary>
    [Fact]
    public void A_match_that_he_has_left()
    {
        var (ann, bob) = Pair();
        land.Press(ann, "ready");
        land.Press(bob, "ready");
        land.RunUntil(() => Land.Fights(ann) && Land.Fights(bob), within: 90);
        land.GiveTrophies(bob, 100);
        bob.Do(() => GameManager.Instance!.HomeButton());
        land.ComeHome(bob);
        Assert.Equal(100, Trophies());
        Land.Win(land.RoomOf(ann), ann);
        land.ReadResult(ann);
        land.RunUntil(() => Trophies() < 100, within: 5);

        int Trophies() => bob.Ask(() => AccountUserLoginData.Instance.leaguePoints);
    }

    /// <summary>Her program ends just before the hall falls. He still looks at the result when she is back, and she reads that it is over.</summary>
    [Fact]
    public void A_match_that_was_won_meanwhile()
    {
        var (ann, bob) = Pair();
        land.Press(ann, "ready");
        land.Press(bob, "ready");
        land.RunUntil(() => Land.Fights(ann) && Land.Fights(bob), within: 90);
        land.Kill(ann);
        Land.Win(land.RoomOf(bob), bob);
        land.Run(3);
        ann = land.Begin("ann");
        land.Reads(ann, "match_gone");
    }

    /// <summary>Her program ends while both look for a match, and then while she does alone. He reads it as soon as she is back, and she is free each time.</summary>
    [Fact]
    public void A_search_that_her_program_knows_nothing_of()
    {
        var (ann, bob) = Pair();
        var id = Land.IdOf(ann);
        land.Press(ann, "ready");
        land.Press(bob, "ready");
        for (var times = 0; times < 2; times++)
        {
            land.RunUntil(() => ann.Ask(() => ClientNetworkManagerNew.Instance!.PlayerStatus == LobbyPlayerInfo.Status.Search));
            land.Kill(ann);
            ann = land.Enter("ann");
            if (times == 0)
                land.Reads(bob, "duo_match_canceled_message", within: 1);
            Assert.False(land.Services.Ask(() => World.Only<MatchQueue>()!.Has(World.Only<Lobby>()!.Find(id)!)));
            ann.Do(() => GuiOrganize.instance!.Play(GameModeType.casual));
        }
    }

    /// <summary>Her program ends while she watches him. Back, she is free at once.</summary>
    [Fact]
    public void A_match_that_her_program_no_longer_watches()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        bob.Do(() => ClientNetworkManagerNew.Instance!.sendCreateGameRequest("Noon", "", GameRoomType.RoomType.liveArena));
        land.Press(bob, "start", "yes");
        land.RunUntil(() => Land.Fights(bob));
        ann.Do(() => GuiOrganize.instance!.JoinRoomPanelUI.Open(watches: true));
        land.Press(ann, "go to Noon");
        land.RunUntil(() => ann.Ask(() => GameVars.spectateMode && Network.IsConnected && !Network.IsPaused));
        land.Run(2);
        var id = Land.IdOf(ann);
        land.Kill(ann);
        land.Enter("ann");
        Assert.True(land.Services.Ask(() => World.Only<LobbySeats>()!.Of(id) is null));
    }

    /// <summary>His line was dead for so long that the lobby has parted them.</summary>
    [Fact]
    public void A_pair_that_has_come_apart_meanwhile()
    {
        var (_, bob) = Pair();
        land.Cut(bob);
        land.Run(100);
        land.Mend(bob);
        land.Reads(bob, "pair_lost");
    }

    /// <summary>She turns back at the very moment at which her match is found: nothing of it is left, and nobody looks for another one.</summary>
    [Fact]
    public void A_match_that_is_found_as_she_leaves()
    {
        var ann = land.Welcome("ann");
        land.Press(ann, "play", "competitive");
        land.RunUntil(() => ann.Ask(() => ClientRoomCommunicator.Instance.OrNull() is not null));
        ann.Do(() => GameManager.Instance!.HomeButton());
        land.Run(20);
        Assert.Equal((WayToMatch.Square, false, false), ann.Ask(() =>
            (Scenes.Current, ClientRoomCommunicator.Instance.OrNull() is not null, ClientNetworkManagerNew.Instance!.Standing.isAwaited)));
    }

    /// <summary>She opens a room, and sets out for a battle before it is ready. Its scene comes last, and stays.</summary>
    [Fact]
    public void A_room_that_is_ready_while_she_is_on_her_way_elsewhere()
    {
        var ann = land.Welcome("ann");
        ann.Do(() =>
        {
            ClientNetworkManagerNew.Instance!.sendCreateGameRequest("Evening", "", GameRoomType.RoomType.liveArena);
            ChooseGamePanel.AutoBattlerGame();
        });
        land.RunUntil(() => ann.Ask(() => Network.IsConnected && !Network.IsPaused));
        land.Run(5);
        Assert.Equal((GameVars.SCENE_GAME, true), ann.Ask(() => (Scenes.Current, Network.IsConnected)));
    }

    /// <summary>She has waited long enough. When it is ready all the same she isn't fetched there; and she can still open another one.</summary>
    [Fact]
    public void A_room_that_she_has_given_up()
    {
        var ann = land.Welcome("ann");
        ann.Do(() =>
        {
            Open("Evening");
            ClientNetworkManagerNew.Instance!.GiveUpRoom();
        });
        land.Run(15);
        Assert.Equal((WayToMatch.Square, false), ann.Ask(() => (Scenes.Current, Network.IsConnected)));
        ann.Do(() => Open("Night"));
        land.RunUntil(() => ann.Ask(() => Land.Sees("start")));

        static void Open(string name) => ClientNetworkManagerNew.Instance!.sendCreateGameRequest(name, "", GameRoomType.RoomType.liveArena);
    }

    /// <summary>
    /// She is sent out of his room. Home from a battle later, nobody asks her whether she goes back there. When she tries it much later, lobby and room
    /// agree whether she may.
    /// </summary>
    [Fact]
    public void A_room_that_she_was_sent_out_of()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        bob.Do(() => ClientNetworkManagerNew.Instance!.sendCreateGameRequest("Noon", "", GameRoomType.RoomType.liveArena));
        land.RunUntil(() => bob.Ask(() => Land.Sees("start")));
        ann.Do(() => GuiOrganize.instance!.JoinRoomPanelUI.Open(watches: false));
        land.Press(ann, "go to Noon");
        land.RunUntil(() => ann.Ask(() => Network.IsConnected && Land.Sees("leave")));
        land.Run(2); // until the clouds are gone
        land.Press(bob, $"kick {ann.Ask(() => AccountUserLoginData.Instance.nickName)}", "yes");
        land.Reads(ann, "kicked_message");
        ann.Do(ChooseGamePanel.AutoBattlerGame);
        land.RunUntil(() => ann.Ask(() => Land.Sees("home")));
        ann.Do(() => GameManager4AutoBattler.Instance!.HomeButton());
        land.ComeHome(ann);
        Assert.False(ann.Ask(() => MessageBox.IsAsking));
        land.Run(600);
        ann.Do(() => GuiOrganize.instance!.JoinRoomPanelUI.Open(watches: false));
        land.Press(ann, "go to Noon");
        land.RunUntil(() => Land.Reads(ann, "kicked_message") || ann.Ask(() => Land.Sees("leave")));
    }

    /// <summary>Her program ends in her own room, before she has begun. She played for trophies last, and yet nothing is at stake there; and she flies again. Gone once more, she isn't thought to be there for long.</summary>
    [Fact]
    public void A_room_that_has_not_begun()
    {
        var ann = land.Welcome("ann");
        ann.Do(() => WayToMatch.LastMode = GameVars.gameMode = GameModeType.competitive);
        for (var times = 0; times < 2; times++)
        {
            if (times == 0)
                ann.Do(() => ClientNetworkManagerNew.Instance!.sendCreateGameRequest("Noon", "", GameRoomType.RoomType.liveArena));
            else
            {
                ann.Do(World.Reset);
                ann = land.Begin("ann");
                land.RunUntil(() => ann.Ask(() => MessageBox.IsAsking), within: 25);
                Assert.Equal(ann.Ask(() => Localization.Localize("return_question")), ann.Ask(() => MessageBox.message));
                land.Run(1);
                land.Press(ann, "yes");
            }
            land.RunUntil(() => ann.Ask(() => Land.Sees("start")));
            Assert.True(ann.Ask(() => World.Roots.Any(one => one.Name == "flight")));
        }
        var id = Land.IdOf(ann);
        ann.Do(World.Reset);
        land.RunUntil(() => land.Services.Ask(() => World.Only<LobbySeats>()!.Of(id) is not { Seat.isIn: true }), within: 45);
    }

    /// <summary>She counts the free seats while he comes. He is sent out when the heroes are being chosen, and has no part in the match.</summary>
    [Fact]
    public void A_room_that_is_about_to_begin()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        ann.Do(() => ClientNetworkManagerNew.Instance!.sendCreateGameRequest("Noon", "", GameRoomType.RoomType.liveArena));
        land.Press(ann, "start");
        bob.Do(() => GuiOrganize.instance!.JoinRoomPanelUI.Open(watches: false));
        land.Press(bob, "go to Noon");
        land.RunUntil(() => ann.Ask(() => MessageBox.title == string.Format(Localization.Localize("seats_free"), 8)));
        land.Press(ann, "no");
        land.Run(1);
        land.Press(ann, $"kick {bob.Ask(() => AccountUserLoginData.Instance.nickName)}", "yes");
        land.Reads(bob, "kicked_message");
        land.RunUntil(() => Land.Fights(ann));
        Assert.Equal(["", "BOT 1"], ann.Ask(() => GameVars.playersList.Select(player => player.isBot ? player.heroName : "").ToArray()));
    }

    /// <summary>The services stand still for a moment, and her program ends in a match. She is asked whether she goes back, and reads nothing else before.</summary>
    [Fact]
    public void A_match_that_was_not_heard_for_a_while()
    {
        var ann = land.Welcome("ann");
        land.Press(ann, "play", "competitive");
        land.RunUntil(() => Land.Fights(ann));
        land.Sleep(land.Services, 12);
        ann.Do(World.Reset);
        ann = land.Begin("ann");
        land.RunUntil(() => ann.Ask(() => MessageBox.instance.OrNull() is { IsActive: true }), within: 20);
        Assert.Equal(ann.Ask(() => Localization.Localize("return_title")), ann.Ask(() => MessageBox.title));
        land.Run(1);
        land.Press(ann, "yes");
        Assert.Equal(ann.Ask(() => Localization.Localize("joining")), ann.Ask(() => MessageBox.message)); // she sees that something happens
        land.RunUntil(() => Land.Fights(ann));
        Assert.False(ann.Ask(() => MessageBox.instance!.IsActive));
    }

    /// <summary>Her program ends in a match, and the lobby is away when she is back. Nobody tells her that it is over: as soon as the lobby is there, she may go on.</summary>
    [Fact]
    public void A_match_of_which_nobody_can_tell()
    {
        var ann = land.Welcome("ann");
        land.Press(ann, "play", "competitive");
        land.RunUntil(() => Land.Fights(ann));
        ann.Do(World.Reset);
        ann = land.Begin("ann");
        land.Cut(ann);
        land.RunUntil(() => ann.Ask(() => ClientNetworkManagerNew.Instance is { HasArrived: true }));
        land.Run(3);
        Assert.False(ann.Ask(() => MessageBox.instance.OrNull() is { IsActive: true }));
        land.Mend(ann);
        land.RunUntil(() => Land.Reads(ann, "return_title"));
    }

    (Peer Ann, Peer Bob) AnnOpensAMatchAndBobJoins()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        ann.Do(() => ClientNetworkManagerNew.Instance!.sendCreateGameRequest("Noon", "", GameRoomType.RoomType.liveArena));
        land.RunUntil(() => ann.Ask(() => Land.Sees("start")));
        bob.Do(() => GuiOrganize.instance!.JoinRoomPanelUI.Open(watches: false));
        land.Press(bob, "go to Noon");
        land.RunUntil(() => ann.Ask(() => GameVars.playersList.Count == 2));
        return (ann, bob);
    }

    /// <summary>His program ends while heroes can still be chosen there, and she begins. Nobody asks him whether he goes back: it has no place for him.</summary>
    [Fact]
    public void A_room_that_begins_without_him()
    {
        var (ann, bob) = AnnOpensAMatchAndBobJoins();
        land.Kill(bob);
        land.RunUntil(() => ann.Ask(() => GameVars.playersList.Count == 1));
        land.Press(ann, "start", "yes");
        land.RunUntil(() => Land.Fights(ann), within: 90);
        bob = land.Enter("bob");
        Assert.False(bob.Ask(() => MessageBox.IsAsking));
    }

    /// <summary>His program ends after she has begun, while heroes are still chosen. The room keeps his place, and he may go back to it.</summary>
    [Fact]
    public void A_room_that_has_begun_with_him()
    {
        var (ann, bob) = AnnOpensAMatchAndBobJoins();
        land.Press(ann, "start", "yes");
        land.Run(0.5);
        land.Kill(bob);
        land.RunUntil(() => Land.Fights(ann), within: 90);
        bob = land.Begin("bob");
        land.RunUntil(() => Land.Reads(bob, "return_title"));
    }

    /// <summary>She begins while he is on his way there. He reads that it has begun, and nobody asks him whether he goes back.</summary>
    [Fact]
    public void A_room_that_begins_before_he_is_there()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        ann.Do(() => ClientNetworkManagerNew.Instance!.sendCreateGameRequest("Noon", "", GameRoomType.RoomType.liveArena));
        land.Press(ann, "start");
        bob.Do(() => GuiOrganize.instance!.JoinRoomPanelUI.Open(watches: false));
        land.Press(bob, "go to Noon");
        land.RunUntil(() => bob.Ask(() => ClientRoomCommunicator.Instance.OrNull() is not null));
        ann.Do(() => MessageBox.instance!.AnswerYES());
        land.RunUntil(() => Land.Reads(bob, "This match has begun."), within: 30);
        land.Run(1);
        land.Press(bob, "ok");
        land.Run(3);
        var id = Land.IdOf(bob);
        Assert.True(bob.Ask(() => !MessageBox.IsAsking) && land.Services.Ask(() => World.Only<LobbySeats>()!.Of(id) is null));
    }

    /// <summary>He calls her, and thinks better of it as she says yes: just after that, or just before.</summary>
    [Fact]
    public void A_yes_that_comes_too_late()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        var id = Land.IdOf(ann);
        foreach (var (early, news) in new[] { (0, "duo_declined_msg"), (Clock.StepLength, "invite_over") })
        {
            bob.Do(() => ClientNetworkManagerNew.Instance!.Duo.AddPlayerForDuo(new() { playerID = id }));
            land.RunUntil(() => ann.Ask(() => MessageBox.IsAsking));
            land.Run(1);
            bob.Do(() => ClientNetworkManagerNew.Instance!.Duo.CancelSearchForFriend());
            land.Run(early);
            ann.Do(() => MessageBox.instance!.AnswerYES());
            land.Reads(ann, news, within: 2);
        }
    }

    /// <summary>She doesn't answer him. Both read what has become of it, each his own side.</summary>
    [Fact]
    public void A_call_that_nobody_answers()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        var (id, name) = (Land.IdOf(ann), bob.Ask(() => AccountUserLoginData.Instance.nickName));
        bob.Do(() => ClientNetworkManagerNew.Instance!.Duo.AddPlayerForDuo(new() { playerID = id }));
        land.Reads(bob, "invite_unanswered", within: 70);
        Assert.Equal((false, string.Format(ann.Ask(() => Localization.Localize("invite_missed")), name)), ann.Ask(() => (MessageBox.IsAsking, MessageBox.message)));
    }

    /// <summary>He calls her and hangs up, again and again. She needn't press it away as often.</summary>
    [Fact]
    public void A_friend_who_calls_and_hangs_up()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        var (id, friend) = (Land.IdOf(ann), Land.IdOf(bob));
        land.Services.Do(() => World.Only<Lobby>()!.Find(id)!.Account.friends = [friend]);
        for (var times = 0; times < 3; times++)
        {
            bob.Do(() => ClientNetworkManagerNew.Instance!.RequestPlayerToPlay(id));
            land.Run(4);
            bob.Do(() => ClientNetworkManagerNew.Instance!.CancelFriendMatchByOwner());
            land.Run(1);
        }
        land.Press(ann, "ok");
        land.Run(2);
        Assert.False(ann.Ask(() => MessageBox.instance is { IsActive: true }));
    }

    /// <summary>She opens a match for her audience, and nobody knows her channel. Whatever she plays next has no audience.</summary>
    [Fact]
    public void An_audience_that_there_is_none_of()
    {
        var ann = land.Welcome("ann");
        ann.Do(() =>
        {
            TwitchPlayUser.BeginGame("channel");
            ClientNetworkManagerNew.Instance!.lobbyCommunicator.SendCreateTwitchPlayRoomRequest("Noon", "", "channel", GameRoomType.RoomType.liveArena);
        });
        land.RunUntil(() => ann.Ask(() => MessageBox.instance is { IsActive: true }), within: 5);
        Assert.False(ann.Ask(() => TwitchPlayUser.TwitchPlayGameStarted));
    }

    /// <summary>She has called him, and is called herself. Both say yes at the same moment: he comes along with her, and the third one isn't left waiting.</summary>
    [Fact]
    public void Three_who_call_each_other()
    {
        var (ann, bob, cleo) = (land.Welcome("ann"), land.Welcome("bob"), land.Welcome("cleo"));
        void Call(Peer caller, Peer called)
        {
            var id = Land.IdOf(called);
            caller.Do(() => ClientNetworkManagerNew.Instance!.Duo.AddPlayerForDuo(new() { playerID = id }));
            land.RunUntil(() => called.Ask(() => MessageBox.IsAsking));
        }
        Call(ann, bob);
        Call(cleo, ann);
        land.Run(1);
        bob.Do(() => MessageBox.instance!.AnswerYES());
        land.Run(Clock.StepLength);
        ann.Do(() => MessageBox.instance!.AnswerYES());
        land.Reads(cleo, "duo_declined_msg", within: 2);
        int Partner(Peer player) => player.Ask(() => ClientNetworkManagerNew.Instance!.Standing.partner?.playerID ?? 0);
        Assert.Equal((Land.IdOf(bob), Land.IdOf(ann), 0), (Partner(ann), Partner(bob), Partner(cleo)));
    }

    /// <summary>She leaves her match against bots. Until the town stands it goes on behind the clouds.</summary>
    [Fact]
    public void A_match_that_goes_on_behind_her()
    {
        var ann = land.Welcome("ann");
        ann.Do(() => GuiOrganize.instance!.Play(GameModeType.singlePlayer));
        land.Press(ann, "lock");
        land.RunUntil(() => ann.Ask(() => World.FindAll<ObjectActor>().Any(one => one.IsMinion())));
        land.Run(0.9); // the next one is about to follow
        ann.Do(() => GameManager.Instance!.HomeButton());
        land.ComeHome(ann);
        Assert.DoesNotContain(ann.Logged, line => !line.StartsWith("Info"));
    }

    /// <summary>She has typed the name of a developers' scene into the chat. Her seat in the match is free then, and home again she finds another one.</summary>
    [Fact]
    public void A_match_that_she_left_by_a_word()
    {
        var ann = land.Welcome("ann");
        land.Press(ann, "play", "casual");
        land.RunUntil(() => Land.Fights(ann), within: 90);
        ann.Do(() =>
        {
            Trials.Register();
            CommandLine.command("empty");
        });
        land.RunUntil(() => ann.Ask(() => Land.Sees("quit")));
        land.Press(ann, "quit");
        land.ComeHome(ann);
        land.Press(ann, "play", "casual");
        land.RunUntil(() => Land.Fights(ann), within: 90);
    }

    /// <summary>She has asked for battles that don't come about. Her next match is with others all the same.</summary>
    [Theory, InlineData("fight butcher nobody"), InlineData("demo 99")]
    public void A_battle_that_she_mistyped(string word)
    {
        var ann = land.Welcome("ann");
        ann.Do(() =>
        {
            AccountUserLoginData.Instance.role = "admin";
            CommandLine.command(word);
        });
        land.Run(1);
        if (ann.Ask(() => Land.Sees("ok")))
            land.Press(ann, "ok");
        land.Press(ann, "play", "casual");
        land.RunUntil(() => Land.Fights(ann), within: 90);
        Assert.Single(land.Rooms);
    }

    /// <summary>She has chosen a lesson to see it once more. Leaving it leaves out nothing else.</summary>
    [Fact]
    public void A_lesson_that_she_leaves()
    {
        var ann = land.Welcome("ann");
        ann.Do(() =>
        {
            LevelOne.Register();
            TrainingPorgressPanel.Begin(1);
        });
        land.RunUntil(() => ann.Ask(() => Land.Sees("skip level")));
        land.Run(1); // until the clouds are gone
        land.Press(ann, "skip level");
        land.Run(1);
        Assert.Equal(ann.Ask(() => Localization.Localize("leave_lesson")), ann.Ask(() => MessageBox.message));
        land.Press(ann, "yes");
        land.ComeHome(ann);
    }

    /// <summary>The last level is a whole match, but none that anybody else goes on with.</summary>
    [Fact]
    public void A_lesson_in_which_she_ends_the_program()
    {
        var ann = land.Welcome("ann");
        ann.Do(() =>
        {
            LevelThree.Register();
            TrainingPorgressPanel.Begin(3);
        });
        land.RunUntil(() => ann.Ask(() => GameVars.playersReadyToPlay));
        Assert.False(ann.Ask(WayToMatch.TakeUnfinished));
    }

    /// <summary>Her line was dead when she said yes. They are friends as soon as it is back.</summary>
    [Fact]
    public void A_friend_who_was_accepted_meanwhile()
    {
        var (ann, cleo) = (land.Welcome("ann"), land.Welcome("cleo"));
        var (own, other) = (Land.IdOf(ann), Land.IdOf(cleo));
        cleo.Do(() => FriendsManager.AddFriend(own));
        land.RunUntil(() => ann.Ask(() => MessageBox.IsAsking), within: 5);
        land.Cut(ann);
        land.RunUntil(() => ann.Ask(() => ClientNetworkManagerNew.Instance!.lobbyCommunicator.Peer is null));
        land.Press(ann, "yes");
        land.Mend(ann);
        land.RunUntil(() => ann.Ask(() => FriendsManager.CheckIsAlredyInFriendsList(other)), within: 30);
    }

    /// <summary>She has begun to play while the services were away, and they have found her in the town. Nobody else thinks that she is in a match.</summary>
    [Fact]
    public void A_town_that_was_open_before_the_services()
    {
        var ann = land.Welcome("ann");
        var own = Land.IdOf(ann);
        land.Kill(ann);
        land.Run(100); // the lobby has forgotten her
        ann = land.Begin("ann");
        land.Cut(ann);
        land.RunUntil(() => ann.Ask(() => AccountUserLoginData.IsOffline && Scenes.Current == WayToMatch.Square), within: 120);
        land.Mend(ann);
        land.RunUntil(() => ann.Ask(() => !AccountUserLoginData.IsOffline), within: 120);
        land.Run(5);
        Assert.Equal(LobbyPlayerInfo.Status.Pregame, land.Services.Ask(() => World.Only<Lobby>()!.Find(own)!.Status));
        MeetsWhoComes(ann);
    }

    void MeetsWhoComes(Peer ann)
    {
        var cleo = Land.IdOf(land.Welcome("cleo"));
        land.RunUntil(() => ann.Ask(() => PlayersOnlineManager.Instance!.FindPlayerByID(cleo) is not null), within: 10);
    }

    /// <summary>The services have begun anew while she looks who is there, and somebody comes.</summary>
    [Fact]
    public void A_town_that_fills_after_a_restart()
    {
        var ann = land.Welcome("ann");
        land.Restart();
        land.Run(30);
        MeetsWhoComes(ann);
    }

    /// <summary>He has asked her during her match, and has chosen a name since.</summary>
    [Fact]
    public void A_friend_who_has_another_name_meanwhile()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        var own = Land.IdOf(ann);
        land.Press(ann, "play", "casual");
        land.RunUntil(() => Land.Fights(ann));
        bob.Do(() => FriendsManager.AddFriend(own));
        land.Run(2);
        bob.Do(() => PHPCommunicator.Send(new Register { avatarID = "avatar_1", gender = Genders.HIDDEN, nickname = "Robert the Bold", country = "GB" },
            _ => AccountUserLoginData.Instance.SendLobbyPlayerInfo(reconnectingLobby: true)));
        land.Run(2);
        ann.Do(() => GameManager.Instance!.HomeButton());
        land.RunUntil(() => ann.Ask(() => MessageBox.IsAsking && MessageBox.message.Contains("Robert the Bold")));
    }

    static int readings;

    /// <summary>Her laptop was closed for the afternoon. She is in the town at midnight, and has the new day's quests.</summary>
    [Fact]
    public void A_day_that_begins_after_a_sleep()
    {
        var ann = land.Welcome("ann");
        ann.Do(() =>
        {
            AccountUserLoginData.Instance.OnLoginDataRefreshed += () => readings++;
            var now = TimeUtils.GetCurrentCET();
            Clock.Utc += now.Date.AddDays(1).AddSeconds(11) - now;
        });
        land.RunUntil(() => ann.Ask(() => readings > 0), within: 5);
    }

    /// <summary>Her battle stands still while it explains something. The lobby is found again all the same.</summary>
    [Fact]
    public void A_line_that_is_back_while_a_battle_stands_still()
    {
        var ann = land.Welcome("ann");
        ann.Do(ChooseGamePanel.AutoBattlerGame);
        land.RunUntil(() => ann.Ask(() => Land.Sees("home")));
        ann.Do(() => Clock.Scale = 0);
        land.Cut(ann);
        land.Run(40);
        land.Mend(ann);
        land.RunUntil(() => ann.Ask(() => ClientNetworkManagerNew.Instance!.lobbyCommunicator.Peer is not null), within: 30);
    }

    /// <summary>Nobody could tell her, and the room is gone. She reads why she is home.</summary>
    [Fact]
    public void A_match_that_ends_while_her_line_is_dead()
    {
        var ann = land.Welcome("ann");
        land.Press(ann, "play", "casual");
        land.RunUntil(() => Land.Fights(ann));
        land.Cut(ann);
        Land.Win(land.RoomOf(ann), ann);
        land.Run(40);
        land.Mend(ann);
        land.RunUntil(() => ann.Ask(() => ClientNetworkManagerNew.Instance!.lobbyCommunicator.Peer is not null), within: 30);
        land.Press(ann, "yes");
        land.RunUntil(() => ann.Ask(() => Scenes.Current == WayToMatch.Square));
        land.Reads(ann, "This room is gone.");
    }

    /// <summary>She is asked whether she goes back to her match, and somebody wants to be her friend: two questions, two answers. The price of the first one is named each time.</summary>
    [Fact]
    public void A_question_that_comes_second()
    {
        var (ann, cleo) = (land.Welcome("ann"), land.Welcome("cleo"));
        land.Press(ann, "play", "competitive");
        land.RunUntil(() => Land.Fights(ann));
        for (var times = 0; times < 2; times++)
        {
            ann.Do(World.Reset);
            ann = land.Begin("ann");
            land.RunUntil(() => ann.Ask(() => MessageBox.IsAsking), within: 25);
            Assert.Contains(ann.Ask(() => Localization.Localize("away_if")), ann.Ask(() => MessageBox.message));
        }
        var id = Land.IdOf(ann);
        cleo.Do(() => FriendsManager.AddFriend(id));
        land.Run(3);
        land.Press(ann, "yes");
        land.RunUntil(() => Land.Fights(ann), within: 20);
    }

    /// <summary>The cup fetches her from a match for trophies: she hasn't left it, but a match that she is losing is lost. Until the next round she gets no other one.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_cup_that_calls_during_a_match_for_trophies(bool isLosing)
    {
        var ann = land.Welcome("ann");
        land.LetCupCall(after: 60);
        ann.Do(() => TournamentMode.instance!.SendTournamentRequest());
        land.Run(1);
        land.Press(ann, "play", "competitive");
        land.RunUntil(() => Land.Fights(ann));
        var (room, id) = (land.RoomOf(ann), Land.IdOf(ann));
        if (isLosing)
            room.Do(() => Land.FellTowers(id));
        land.RunUntil(() => ann.Ask(() => Land.Sees("accept")));
        land.Press(ann, "accept");
        land.RunUntil(() => ann.Ask(() => GameVars.gameMode == GameModeType.tournament && Network.IsConnected && !Network.IsPaused) && Land.Fights(ann), within: 120);
        Assert.Equal((isLosing ? (6, "unfinished") : (5, ""), 0), (land.Past(ann), ann.Ask(() => ClientNetworkManagerNew.Instance!.SecondsOfBan)));
        Land.Win(land.RoomOf(ann), ann);
        land.Run(3);
        ann.Do(() => WayToMatch.AfterMatch(left: true));
        land.RunUntil(() => ann.Ask(() => ClientNetworkManagerNew.Instance!.At == Whereabouts.Town));
        ann.Do(() => GuiOrganize.instance!.Play(GameModeType.competitive));
        land.Reads(ann, "engaged_cup");
    }

    /// <summary>She has left a match for trophies. Both read that they have to wait, and stay in town and together.</summary>
    [Fact]
    public void A_partner_who_has_to_wait_for_trophies()
    {
        var (ann, bob) = Pair();
        var id = Land.IdOf(ann);
        land.Services.Do(() => World.Only<Lobby>()!.Backend.Ban(id, 300).Wait());
        land.Press(ann, "ready");
        land.Press(bob, "ready");
        land.Reads(ann, "pair_banned", within: 5);
        land.Reads(bob, "pair_banned", within: 5);
        Assert.True(bob.Ask(() => Land.Sees("leave duo")));
    }

    /// <summary>She is in the cup. Each reads what keeps them from playing: she her cup, he that she has no time.</summary>
    [Fact]
    public void A_partner_who_plays_in_the_cup()
    {
        var (ann, bob) = Pair();
        land.LetCupCall(after: 5);
        ann.Do(() => TournamentMode.instance!.SendTournamentRequest());
        land.RunUntil(() => ann.Ask(() => Land.Sees("accept")));
        land.Press(ann, "accept");
        land.Run(1);
        foreach (var player in (Peer[])[ann, bob])
            player.Do(() => ClientNetworkManagerNew.Instance!.SetReady(true));
        land.Reads(ann, "engaged_cup", within: 5);
        land.Reads(bob, "partner_busy", within: 5);
    }

    /// <summary>He takes her hero though she was ready with it. She takes another one, and has to wait for trophies by now: she can be ready all the same, and take it back.</summary>
    [Fact]
    public void A_partner_who_takes_the_same_hero()
    {
        var (ann, bob) = Pair();
        land.Press(ann, "ready");
        land.Run(1);
        land.Press(bob, "back", "heroes", "butcher", "choose", "back", "duo");
        land.Run(1);
        land.Press(ann, "ready", "grandma", "choose", "back");
        var id = Land.IdOf(ann);
        land.Services.Do(() => World.Only<Lobby>()!.Find(id)!.Peer!.SetRemainigBanTime(300));
        foreach (var isReady in (bool[])[true, false])
        {
            land.Press(ann, "ready");
            land.Run(1);
            Assert.Equal((isReady, isReady), (ann.Ask(() => QuickPlayBanner.GetCurrentState == QuickPlayBanner.State.Ready),
                bob.Ask(() => ClientNetworkManagerNew.Instance!.Standing.isPartnerReady)));
        }
    }

    /// <summary>She says yes beside a box that she hasn't opened yet. First she sees what is in it, then her partner.</summary>
    [Fact]
    public void A_call_beside_a_closed_box()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        land.Press(ann, "free_chest");
        land.RunUntil(() => ann.Ask(() => !Land.Sees("battle")));
        land.Press(bob, "duo", "call somebody", $"call {ann.Ask(() => AccountUserLoginData.Instance.nickName)}");
        land.Press(ann, "yes");
        land.Run(1);
        Assert.False(ann.Ask(() => Land.Sees("leave duo")));
        ann.Do(() => new Script().Click("box"));
        land.Run(0.5);
        ann.Do(() => ClientNetworkManagerNew.Instance!.Bell.Tell("partner_busy"));
        for (var clicks = 0; clicks < 40 && !ann.Ask(() => Land.Sees("continue")); clicks++)
        {
            Assert.False(ann.Ask(() => Land.Sees("ok")));
            ann.Do(() => new Script().Click("box"));
            land.Run(0.5);
        }
        land.Press(ann, "ok");
        land.Press(ann, "continue");
        land.RunUntil(() => ann.Ask(() => Land.Sees("leave duo")), within: 5);
    }

    /// <summary>She reads it in her match, and if that ends by itself, at home.</summary>
    [Fact]
    public void An_account_that_is_played_elsewhere()
    {
        var ann = land.Welcome("ann");
        ann.Do(ChooseGamePanel.AutoBattlerGame);
        land.RunUntil(() => ann.Ask(() => Land.Sees("home")));
        land.Enter("ann");
        Assert.True(Reads());
        ann.Do(() => GameManager4AutoBattler.Instance!.HomeButton());
        land.RunUntil(() => ann.Ask(() => Scenes.Current == WayToMatch.Square));
        land.Run(1);
        Assert.True(Reads());

        bool Reads() => ann.Ask(() => MessageBox.instance is { IsActive: true } && MessageBox.message == Localization.Localize("other_device_text"));
    }

    static int battles;

    /// <summary>Each battle that is loaded takes seconds, and the player waits for all of them.</summary>
    [Fact]
    public void Several_presses_before_the_answer_lead_into_one_battle()
    {
        var ann = land.Welcome("ann");
        ann.Do(() => Scenes.Register(BattleScene.Name, () => battles++));
        for (var press = 0; press < 3; press++)
            ann.Do(ChooseGamePanel.AutoBattlerGame);
        land.Run(15);
        Assert.Equal(1, ann.Ask(() => battles));
    }

    /// <summary>
    /// Other services know her by another secret, and she begins there as on the first day; at home all is as she has left it. How the game sounds and is steered
    /// is the machine's.
    /// </summary>
    [Fact]
    public void Two_accounts_on_one_machine()
    {
        const string root = "DEVICE_ROOT", visitor = "0123456789abcdef0123456789abcdef";
        var ann = land.Enter("ann");
        var own = ann.Ask(() => Preferences.GetSecret(root));
        ann.Do(() =>
        {
            PrefManager.SetSelectedHero(GameVars.TypeOfHero.cop);
            PrefManager.SetLastLeague(4);
            Settings.ChooseAll(0.25f);
        });
        land.Run(1);
        var settings = ann.Ask(Settings.Chosen);

        land.Kill(ann);
        ann = land.Begin("ann");
        ann.Do(() => Preferences.SetSecret(root, visitor));
        land.RunUntil(() => ann.Ask(() => MessageBox.IsAsking));
        land.Press(ann, "yes");
        land.ComeHome(ann);
        Assert.Equal((2, "grandma", 0), Kept());
        Found.Nothing(ann.Ask(Settings.Chosen).Except(settings).Select(one => $"With another account there is {one}, and what she has chosen is gone. How the game looks, sounds and is steered belongs to the machine: "
            + "AccountPreferences has the name of its tag, too"));

        land.Kill(ann);
        ann = land.Begin("ann");
        ann.Do(() => Preferences.SetSecret(root, own));
        land.ComeHome(ann);
        Assert.Equal((1, "cop", 4), Kept());

        (int, string, int) Kept() => ann.Ask(() => (AccountUserLoginData.Instance.playerID, PrefManager.GetSelectedHero(), PrefManager.GetLastLeague()));
    }
}
