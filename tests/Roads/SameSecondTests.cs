using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Two things that happen within the same second. Whichever comes first, nobody is left waiting, and everybody reads what has become of the other one.</summary>
public sealed class SameSecondTests : InWorld
{
    readonly Land land;

    /// <summary>Ann's account is the first. She looks after the game: for her a cup begins at any hour.</summary>
    public SameSecondTests() => land = new("""{"roles": {"1": "admin"}}""");

    public override void Dispose()
    {
        land.Dispose();
        base.Dispose();
    }

    static ClientNetworkManagerNew Client => ClientNetworkManagerNew.Instance!;

    /// <summary>The second thing comes so many steps after the first; or before it.</summary>
    void Together(int offset, Action first, Action second)
    {
        for (var step = Math.Min(0, offset); step <= Math.Max(0, offset); step++)
        {
            if (step == 0)
                first();
            if (step == offset)
                second();
            land.Run(Clock.StepLength);
        }
    }

    bool HasSeat(Peer player)
    {
        var id = Land.IdOf(player);
        return land.Services.Ask(() => World.Only<LobbySeats>()!.Of(id) is not null);
    }

    /// <summary>Nobody else is in her room. He finds a seat there and keeps it, or he reads that it is gone, wherever on his way he hears of it.</summary>
    [Fact]
    public void A_room_that_is_left_as_somebody_joins()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        var ways = "";
        foreach (var offset in (int[])[-14, -7, -1, 6])
        {
            ann.Do(() => Client.sendCreateGameRequest($"Noon {offset + 50}", "", GameRoomType.RoomType.liveArena));
            land.RunUntil(() => ann.Ask(() => Land.Sees("start")));
            land.Run(1);
            bob.Do(() =>
            {
                Client.availableServers = null;
                Client.sendListOfAvailableServersRequest(GameRoomType.RoomType.liveArena);
            });
            land.RunUntil(() => bob.Ask(() => Client.availableServers is { Length: > 0 }));
            Together(offset, () => ann.Do(() => GameManager.Instance!.HomeButton()),
                () => bob.Do(() => Client.sendJoinGameServerRequest(Client.availableServers![0].serverEndPoint, "")));
            land.Run(15);
            var isIn = bob.Ask(() => Network.IsConnected);
            ways += isIn ? "in " : "out ";
            Assert.Equal((isIn, false), (HasSeat(bob), HasSeat(ann)));
            if (isIn)
                bob.Do(() => GameManager.Instance!.HomeButton());
            else
            {
                Assert.Equal(bob.Ask(() => Localization.Localize("This room is gone.")), bob.Ask(() => MessageBox.message), ignoreCase: true);
                land.Press(bob, "ok");
            }
            land.ComeHome(bob);
            land.ComeHome(ann);
        }
        Assert.Equal("in out out out ", ways);
    }

    /// <summary>He thinks better of it at the door of her room, before he has a seat there. None is kept for him, and nobody asks him later whether he goes back.</summary>
    [Fact]
    public void A_room_that_he_turns_away_from()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        ann.Do(() => Client.sendCreateGameRequest("Noon", "", GameRoomType.RoomType.liveArena));
        land.RunUntil(() => ann.Ask(() => Land.Sees("start")));
        land.Press(bob, "play", "custom", "go to Noon");
        land.RunUntil(() => bob.Ask(() => Network.IsConnected && GameManager.Instance.OrNull() is not null));
        bob.Do(() => GameManager.Instance!.HomeButton());
        land.Run(5);
        Assert.False(HasSeat(bob));
    }

    /// <summary>He presses twice before he sees that she is being asked. Nobody tells him that she can't come.</summary>
    [Fact]
    public void A_call_that_is_pressed_twice()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        var id = Land.IdOf(ann);
        Together(2, Call, Call);
        land.Run(1);
        Assert.False(bob.Ask(() => MessageBox.instance.OrNull() is { IsActive: true }));
        land.Press(ann, "yes");
        land.RunUntil(() => bob.Ask(() => Client.Standing.isTogether), within: 3);

        void Call() => bob.Do(() => Client.Duo.AddPlayerForDuo(new() { playerID = id }));
    }

    /// <summary>He calls her just before she flies off. He isn't left waiting for her, and she reads it at home.</summary>
    [Fact]
    public void A_call_as_she_sets_out()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        var (id, name) = (Land.IdOf(ann), bob.Ask(() => AccountUserLoginData.Instance.nickName));
        Together(4, () => bob.Do(() => Client.Duo.AddPlayerForDuo(new() { playerID = id })), () => ann.Do(ChooseGamePanel.AutoBattlerGame));
        land.Reads(bob, "duo_declined_msg", within: 10);
        land.RunUntil(() => ann.Ask(() => Land.Sees("home")));
        ann.Do(() => GameManager4AutoBattler.Instance!.HomeButton());
        land.RunUntil(() => ann.Ask(() => MessageBox.instance.OrNull() is { IsActive: true } && MessageBox.message == string.Format(Localization.Localize("invite_missed"), name)));
    }

    /// <summary>Both are ready, but she doesn't hear that he sets out. He waits in the arena, and she follows as soon as her line is back.</summary>
    [Fact]
    public void A_partner_who_is_ready_as_her_line_dies()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        var id = Land.IdOf(ann);
        bob.Do(() => Client.Duo.AddPlayerForDuo(new() { playerID = id }));
        land.Press(ann, "yes");
        land.Run(1);
        ann.Do(() => Client.SetReady(true));
        land.Run(0.5);
        Together(1, () => land.Cut(ann), () => bob.Do(() => Client.SetReady(true)));
        land.Run(40);
        land.Mend(ann);
        land.RunUntil(() => Land.Fights(ann) && Land.Fights(bob), within: 60);
    }

    /// <summary>Both are ready, and one of them thinks better of it as they set out. He stays at home, and nobody flies alone.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_pair_that_is_left_as_it_sets_out(bool byOwner)
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        var id = Land.IdOf(ann);
        bob.Do(() => Client.Duo.AddPlayerForDuo(new() { playerID = id }));
        land.Press(ann, "yes");
        land.Run(1);
        ann.Do(() => Client.SetReady(true));
        land.Run(0.5);
        var (leaver, other) = byOwner ? (bob, ann) : (ann, bob);
        Together(1, () => bob.Do(() => Client.SetReady(true)), () => leaver.Do(() => Client.Duo.CancelSearchForFriend()));
        land.Reads(other, "duo_match_canceled_message");
        land.RunUntil(() => leaver.Ask(() => Client.At == Whereabouts.Town) && other.Ask(() => Client.At == Whereabouts.Town), within: 20);
        land.Run(5);
        Assert.Equal("title title", $"{leaver.Ask(() => Scenes.Current)} {other.Ask(() => Scenes.Current)}");
    }

    /// <summary>Their match is ready, and one of them turns back before it begins. The other one is called home, at no cost, and a stranger plays it.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_pair_that_is_left_as_its_match_is_ready(bool isThere)
    {
        var (ann, bob, eve) = (land.Welcome("ann"), land.Welcome("bob"), land.Welcome("eve"));
        var id = Land.IdOf(ann);
        bob.Do(() => Client.Duo.AddPlayerForDuo(new() { playerID = id }));
        land.Press(ann, "yes");
        land.Run(1);
        foreach (var player in (Peer[])[ann, bob])
            player.Do(() => Client.SetReady(true));
        eve.Do(() => GuiOrganize.instance!.Play(GameModeType.competitive));
        land.RunUntil(() => HasSeat(bob) && bob.Ask(() => Network.IsConnected) == isThere);
        bob.Do(() => GameManager.Instance!.HomeButton());
        land.Reads(ann, "duo_match_canceled_message");
        land.RunUntil(() => Land.Fights(eve));
        Assert.True(ann.Ask(() => Client is { At: Whereabouts.Town, SecondsOfBan: 0 }));
        Assert.Equal((false, false), (HasSeat(ann), HasSeat(bob)));
    }

    /// <summary>Her machine says nothing for a while, just as their match is found. She comes into it, or she misses it and is free for her friends.</summary>
    [Theory, InlineData(6, true), InlineData(12, false)]
    public void A_pair_of_whom_one_is_silent_as_their_match_is_found(double seconds, bool isAwaited)
    {
        var (ann, bob, eve) = (land.Welcome("ann"), land.Welcome("bob"), land.Welcome("eve"));
        var id = Land.IdOf(ann);
        bob.Do(() => Client.Duo.AddPlayerForDuo(new() { playerID = id }));
        land.Press(ann, "yes");
        land.Run(1);
        foreach (var player in (Peer[])[ann, bob])
            player.Do(() => Client.SetReady(true));
        land.RunUntil(() => HasSeat(bob));
        land.Sleep(ann, seconds);
        land.RunUntil(() => Land.Fights(bob));
        if (isAwaited)
            land.RunUntil(() => Land.Fights(ann), within: 5);
        else
        {
            land.Reads(ann, "search_ended");
            land.Run(2);
            eve.Do(() => Client.Duo.AddPlayerForDuo(new() { playerID = id }));
            land.Press(ann, "yes");
            land.RunUntil(() => eve.Ask(() => Client.Standing.isTogether), within: 3);
        }
    }

    /// <summary>She is there first and goes home at once, while he is on his way. His match begins all the same.</summary>
    [Theory, InlineData(0), InlineData(0.1), InlineData(0.3)]
    public void Somebody_who_leaves_as_another_one_follows(double after)
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        land.Press(ann, "play", "casual");
        land.Run(3);
        land.Press(bob, "play", "casual");
        land.RunUntil(() => HasSeat(bob));
        land.Run(after);
        ann.Do(() => GameManager.Instance!.HomeButton());
        land.RunUntil(() => Land.Fights(bob), within: 20);
    }

    /// <summary>Her seat is ready, and he still waits. Both play.</summary>
    [Fact]
    public void Services_that_begin_anew_as_a_match_is_found()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        land.Press(ann, "play", "casual");
        land.Run(5);
        land.Press(bob, "play", "casual");
        land.RunUntil(() => HasSeat(ann));
        land.Restart();
        land.RunUntil(() => Land.Fights(ann) && Land.Fights(bob), within: 90);
    }

    /// <summary>Her machine says nothing for a while, just as she is called to her match. As soon as she searches again she finds the next one.</summary>
    [Fact]
    public void A_match_that_is_missed()
    {
        foreach (var seconds in (int[])[18, 25])
        {
            var ann = land.Welcome($"ann {seconds}");
            land.Press(ann, "play", "casual");
            land.RunUntil(() => HasSeat(ann));
            land.Sleep(ann, seconds);
            land.Reads(ann, "search_ended");
            land.Press(ann, "play", "casual");
            land.RunUntil(() => Land.Fights(ann), within: 45);
            land.Kill(ann);
        }
    }

    /// <summary>Her machine sleeps just as she sets out for her match. Awake again she isn't left in an arena in which nothing moves.</summary>
    [Fact]
    public void A_match_that_begins_as_her_machine_falls_asleep()
    {
        var ann = land.Welcome("ann");
        land.Press(ann, "play", "casual");
        land.RunUntil(() => HasSeat(ann));
        land.Run(0.5);
        land.Sleep(ann, 35);
        land.Reads(ann, "room_lost", within: 6);
        land.Press(ann, "yes");
        land.RunUntil(() => Land.Fights(ann), within: 20);
    }

    /// <summary>She has searched for a match, which is found as the cup's first round begins. She plays that, and nobody takes her for being in town.</summary>
    [Fact]
    public void A_match_that_is_found_as_the_cup_begins()
    {
        var ann = land.Welcome("ann");
        land.LetCupCall(after: 5);
        ann.Do(() => TournamentMode.instance!.SendTournamentRequest());
        land.RunUntil(() => ann.Ask(() => Land.Sees("accept")));
        ann.Do(() => GuiOrganize.instance!.Play(GameModeType.casual));
        land.RunUntil(() => ann.Ask(() => Client.PlayerStatus == LobbyPlayerInfo.Status.Search));
        land.Run(4.2); // that match is found after 15 seconds, and the round begins 10 seconds after her yes
        land.Press(ann, "accept");
        land.RunUntil(() => ann.Ask(() => GameVars.gameMode == GameModeType.tournament && Network.IsConnected), within: 25);
        land.Run(10);
        Assert.Equal("tournament True Loading", ann.Ask(() => $"{GameVars.gameMode} {Network.IsConnected} {Client.PlayerStatus}"));
    }

    /// <summary>Her program ends in a match. Back in town she is asked whether she returns to it, and he calls her. She gives the match up, and comes along.</summary>
    [Fact]
    public void A_call_right_after_a_killed_program()
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        land.Press(ann, "play", "casual");
        land.RunUntil(() => Land.Fights(ann), within: 90);
        land.Kill(ann);
        ann = land.Begin("ann");
        land.RunUntil(() => ann.Ask(() => MessageBox.IsAsking), within: 25);
        land.Run(1);
        var id = Land.IdOf(ann);
        bob.Do(() => Client.Duo.AddPlayerForDuo(new() { playerID = id }));
        land.Run(1);
        land.Press(ann, "no", "yes");
        land.RunUntil(() => bob.Ask(() => Client.Standing.isTogether), within: 5);
    }
}
