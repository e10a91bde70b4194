using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>From the first press to being home again: each road once to its end, and once with a line that breaks and comes back.</summary>
public sealed class RoadTests : InWorld
{
    readonly Land land;

    /// <summary>Once the test has its own data folder: the accounts lie there.</summary>
    public RoadTests() => land = new();

    public override void Dispose()
    {
        land.Dispose();
        base.Dispose();
    }

    /// <summary>Alone with bots. The services may be away when it ends, and the game be closed before they are back: it counts all the same, and once.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void First_match(bool breaks)
    {
        var ann = land.Welcome("ann", games: 0);
        land.Press(ann, "play", "casual", "accept", "lock");
        land.RunUntil(() => Land.Fights(ann));
        if (breaks)
            land.Cut(ann);
        Land.Win(ann, ann);
        if (breaks)
        {
            land.Reads(ann, "no_connection_skip_cards");
            ann.Do(World.Reset);
            land.Mend(ann);
            ann = land.Begin("ann");
            land.Reads(ann, "cards_taken");
            land.ComeHome(ann);
        }
        else
            land.ReadResult(ann);
        Assert.Equal((1, "win"), land.Past(ann));
    }

    /// <summary>Her line is dead for a moment as the hall falls. She sees what the match has brought all the same: it is in her purse once, and no box at home tells it anew.</summary>
    [Fact]
    public void A_result_that_comes_a_little_late()
    {
        var ann = land.Welcome("ann", games: 0);
        land.Press(ann, "play", "casual", "accept", "lock");
        land.RunUntil(() => Land.Fights(ann));
        Land.Win(ann, ann);
        land.Cut(ann);
        land.Run(2.5);
        land.Mend(ann);
        land.RunUntil(() => ann.Ask(() => Scenes.Current == WayToMatch.Result), within: 30);
        land.Run(5); // until the coins have flown
        var (shown, owned) = ann.Ask(() => (World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Wallet>()).First()["soft"].Amount, AccountUserLoginData.Instance.Soft));
        Assert.Equal(owned, shown);
        land.ComeHome(ann);
        Assert.Equal("", Land.BoxBefore(ann));
    }

    /// <summary>Whoever follows the arrow into the adventure has his first matches still before him, and the others behind them.</summary>
    [Fact]
    public void Three_automatic_battles_and_then_the_first_match()
    {
        var ann = land.Welcome("ann", games: 0);
        for (var battle = 0; battle < 3; battle++)
        {
            FightByItself(ann);
            land.ComeHome(ann);
        }
        Assert.Equal((3, "win"), land.Past(ann));
        Assert.Equal((3, false), ann.Ask(() => (FakeCasualParams.Left, AccountUserLoginData.Instance.IsPlayerFinishedWithFC)));
        land.Press(ann, "play", "casual", "accept", "choice lock");
        land.RunUntil(() => Land.Fights(ann));
        Assert.Equal(GameModeType.fakeCasual, ann.Ask(() => GameVars.gameMode));
        Assert.Equal(2, ann.Ask(() => GameVars.WALLSCRUMBLEAFTER));
        Land.Win(ann, ann);
        land.ReadResult(ann);
        Assert.Equal((2, 4), ann.Ask(() => (FakeCasualParams.Left, GameVars.WALLSCRUMBLEAFTER)));
    }

    /// <summary>He steps out of the shadow, also for whoever ends the game before that, and then never again.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_third_match_brings_the_promised_hero(bool breaks)
    {
        var ann = land.Welcome("ann", games: 2);
        land.Press(ann, "play", "casual", "accept", "lock");
        land.RunUntil(() => Land.Fights(ann));
        Land.Win(ann, ann);
        land.ReadResult(ann);
        if (breaks)
        {
            ann.Do(World.Reset);
            ann = land.Enter("ann");
        }
        MeetHero(ann);
        Assert.True(ann.Ask(() => PlayerHeroList.IsHeroOwned(GameVars.TypeOfHero.thief)));
        ann.Do(World.Reset);
        ann = land.Enter("ann");
        Assert.False(ann.Ask(() => Land.Sees("go")));
    }

    /// <summary>The promised one is his own from now on.</summary>
    void MeetHero(Peer player)
    {
        land.Press(player, "go");
        land.Run(1);
        land.Press(player, "go");
    }

    /// <summary>A laptop that was closed for a while: the question comes at once, and one press leads back.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void For_fun(bool breaks)
    {
        var ann = land.Welcome("ann");
        land.Press(ann, "play", "casual");
        land.RunUntil(() => Land.Fights(ann));
        if (breaks)
        {
            land.Sleep(ann, 40);
            land.RunUntil(() => ann.Ask(() => MessageBox.IsAsking), within: 3);
            GoBack(ann);
        }
        Assert.Equal("", Land.Favoured(land.Rooms[0]));
        Land.Win(land.Rooms[0], ann);
        land.ReadResult(ann);
        Assert.Equal((6, "win"), land.Past(ann));
        Assert.Contains(ann.Logged, line => line.Contains("FPS stats sent.")); // how fluent it was
    }

    /// <summary>The line is lost just when he wants to see what the match has brought, or somebody starts anew. He sees his cards all the same, or reads where they lie.</summary>
    [Theory]
    [InlineData("4", "click_to_open")]
    [InlineData("10", "click_to_open")]
    [InlineData("40", "cards_taken")]
    [InlineData("services", "cards_taken")]
    [InlineData("program", "cards_taken")]
    public void His_cards_wait_for_the_line(string breaks, string reads)
    {
        var ann = land.Welcome("ann");
        land.Press(ann, "play", "casual");
        land.RunUntil(() => Land.Fights(ann));
        Land.Win(land.Rooms[0], ann);
        land.Press(ann, "continue");
        land.Run(4);
        if (breaks == "program")
        {
            land.Kill(ann);
            ann = land.Begin("ann");
        }
        else if (breaks == "services")
        {
            land.Restart();
            land.Press(ann, "go on");
        }
        else
        {
            land.Cut(ann);
            land.Press(ann, "go on");
            if (breaks == "40")
                land.Reads(ann, "no_connection_skip_cards"); // and goes home
            land.Run(double.Parse(breaks));
            land.Mend(ann);
        }
        land.RunUntil(() => Land.Reads(ann, reads), within: 45);
    }

    /// <summary>His line is dead for a while at every other card, from just before he takes it or just after that. He pays what its button says, or nothing, and his purse tells it.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Each_card_costs_what_its_button_says(bool hasAsked)
    {
        var ann = land.Welcome("ann");
        land.Press(ann, "play", "casual");
        land.RunUntil(() => Land.Fights(ann));
        Land.Win(land.Rooms[0], ann);
        land.Press(ann, "continue", "go on");
        land.RunUntil(() => Land.Reads(ann, "click_to_open"));
        ann.Do(() => new Script().Click("box").Wait(2).Click("box"));
        land.Run(4);
        var (closed, prices) = (Enumerable.Range(1, 6).ToList(), new List<int>());
        for (var turn = 0; !Land.Reads(ann, "that_was_all"); turn++)
        {
            Assert.True(turn < 12, $"Still not all, after {string.Join(' ', prices)}");
            var (breaks, before) = (turn % 2 == 0, land.PurseOf(ann));
            var card = closed[0];
            var price = ann.Ask(() => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<PriceButton>())
                .FirstOrDefault(one => one.Name == $"buy {card}") is { } button ? int.Parse(button.Below<Label>().Last().Text) : 0);
            ann.Do(() => new Script().Click($"card {card}"));
            if (price > 0)
            {
                land.Run(1);
                if (breaks && !hasAsked)
                    land.Cut(ann);
                land.Press(ann, "buy card");
            }
            land.Run(0.04); // his question is on its way
            if (breaks)
            {
                land.Cut(ann);
                land.Run(7);
                land.Mend(ann);
            }
            land.Run(4);
            var isHis = ann.Ask(() => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Label>())
                .Any(label => label.IsSeen && label.Text.StartsWith(Localization.Localize("that_was_one"))));
            ann.Do(() => new Script().Click("box")); // lays it back
            land.Run(1);
            var (hard, soft) = land.PurseOf(ann);
            Assert.Equal((hard, soft), ann.Ask(() => (AccountUserLoginData.Instance.hard, AccountUserLoginData.Instance.Soft)));
            Assert.Equal(breaks && !hasAsked ? 0 : price, before.Hard - hard);
            prices.Add(price);
            if (!breaks || isHis)
                closed.Remove(card);
        }
        Assert.Equal([3, 4, 5], prices.Where(price => price > 0).Distinct());
    }

    /// <summary>The services don't hear that he has turned the last one.</summary>
    [Fact]
    public void Nobody_reads_of_cards_that_he_has_seen()
    {
        var ann = land.Welcome("ann", games: 0);
        land.Press(ann, "play", "casual", "accept", "lock");
        land.RunUntil(() => Land.Fights(ann));
        Land.Win(ann, ann);
        land.ComeHome(ann, reads: "pick_cards");
        land.Cut(ann);
        land.ComeHome(ann, reads: "that_was_all");
        land.Mend(ann);
        land.ComeHome(ann, reads: "cards_taken");
        Assert.False(Land.Reads(ann, "cards_taken"));
    }

    void GoBack(Peer player)
    {
        land.Run(1);
        land.Press(player, "yes");
        land.RunUntil(() => Land.Fights(player) && player.Ask(() => GameVars.heroesList.Exists(hero => hero.isMyHero())), within: 15);
        land.Run(1);
    }

    /// <summary>Who doesn't want to go back knows what it costs, and pays at once. Nobody plays on for him alone, and the next match begins at the first press.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void For_trophies(bool breaks)
    {
        var ann = land.Welcome("ann");
        land.Press(ann, "play", "competitive");
        land.RunUntil(() => Land.Fights(ann));
        if (!breaks)
        {
            Land.Win(land.Rooms[0], ann);
            land.ReadResult(ann);
            Assert.Equal((6, "win"), land.Past(ann));
            return;
        }
        land.Cut(ann);
        land.Run(40);
        land.Mend(ann);
        var ban = Json.Parse(Ruckus.Content.Documents.BuiltIn("config.json"))["ban_time"].Int;
        Assert.Contains(ann.Ask(() => string.Format(Localization.Localize("away_wait"), ban / 60)), ann.Ask(() => MessageBox.message));
        land.Press(ann, "no");
        land.ComeHome(ann);
        Assert.InRange(ann.Ask(() => ClientNetworkManagerNew.Instance!.SecondsOfBan), ban - 100, ban);
        Assert.True(land.Rooms[0].Ask(() => GameRoom.Instance!.HasEnded));
        Assert.Equal((6, "unfinished"), land.Past(ann));
        ann.Do(() => TournamentMode.instance!.SendTournamentRequest());
        land.Run(2);
        land.Reads(ann, "bannedMessageDescription");
        land.Press(ann, "play", "casual");
        land.RunUntil(() => Land.Fights(ann));
    }

    /// <summary>It brings little. He reads why, and nothing is for sale that isn't there.</summary>
    [Fact]
    public void One_more_after_a_long_day()
    {
        var ann = land.Welcome("ann", games: 25, today: Json.Parse(Ruckus.Content.Documents.BuiltIn("economy.json"))["match"]["a_day"]["full_matches"].Int);
        land.Press(ann, "play", "casual");
        land.RunUntil(() => Land.Fights(ann));
        Land.Win(land.Rooms[0], ann);
        land.ComeHome(ann, reads: "little_for_long_days");
        Assert.True(Land.Reads(ann, "little_for_long_days"));
        land.ComeHome(ann, reads: "that_was_one");
        Assert.True(Land.Reads(ann, "that_was_one"));
    }

    /// <summary>Practice moves neither quests nor his hero's book. He reads where they go on.</summary>
    [Fact]
    public void Alone()
    {
        var ann = land.Welcome("ann");
        land.Press(ann, "play", "singlePlayer", "lock");
        land.RunUntil(() => Land.Fights(ann));
        Land.Win(ann, ann);
        land.ComeHome(ann, reads: "little_for_practice");
        Assert.True(Land.Reads(ann, "little_for_practice"));
    }

    /// <summary>One opens a match, the other finds it there; a third one watches. Whose game is killed is asked when he starts it again.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Among_friends(bool breaks)
    {
        var (ann, bob, cleo) = (land.Welcome("ann"), land.Welcome("bob"), land.Welcome("cleo"));
        if (!breaks)
            BecomeFriends(ann, bob, cleo);
        land.Press(ann, "play", "custom", "rooms_open", "room name");
        ann.Do(() => new Script().Type("Evening"));
        land.Press(ann, "open room", "start", "leave question"); // too early: nobody else is there yet
        land.Press(bob, "play", "custom", "go to Evening");
        land.Press(ann, "start", "yes");
        land.RunUntil(() => Land.Fights(ann) && Land.Fights(bob));
        land.Press(cleo, "play", "spectate", "go to Evening");
        land.RunUntil(() => cleo.Ask(() => GameVars.heroesList.Count == 10));
        land.Run(2);
        if (breaks)
        {
            land.Kill(bob);
            land.RunUntil(() => ann.Ask(() => Reads("gone_lost")), within: 8);
            bob = land.Begin("bob");
            land.RunUntil(() => bob.Ask(() => MessageBox.IsAsking), within: 15);
            GoBack(bob);
            Assert.True(ann.Ask(() => Reads("gone_back")));
        }
        Assert.Equal("", Land.Favoured(land.Rooms[0]));
        Land.Win(land.Rooms[0], ann);
        land.ReadResult(ann);
        land.ReadResult(bob, land.Rooms[0].Ask(() => GameVars.playersList.Where(one => one.playerID > 0).DistinctBy(one => one.gameTeam).Count() == 1));
        land.ComeHome(cleo);

        static bool Reads(string key) => GameVars.playersList.Exists(player => player.playerID > 0 && InGameUtils.GetInGameGUI()!.Below<Label>()
            .Any(label => label.IsSeen && label.Text == string.Format(Localization.Localize(key), player.heroName)));
    }

    /// <summary>New players can't search together yet. The same press leads them to where they can play at once.</summary>
    [Fact]
    public void Two_newcomers_who_came_for_each_other()
    {
        var (ann, bob) = (land.Welcome("ann", games: 0), land.Welcome("bob", games: 0));
        land.Press(ann, "duo", "yes", "rooms_open", "room name");
        ann.Do(() => new Script().Type("Evening"));
        land.Press(ann, "open room");
        land.Press(bob, "duo", "yes", "go to Evening");
        land.Press(ann, "start", "yes");
        land.RunUntil(() => Land.Fights(ann) && Land.Fights(bob));
        Land.Win(land.Rooms[0], ann);
        land.ReadResult(ann);
        Assert.Equal(3, ann.Ask(() => FakeCasualParams.Left));
    }

    /// <summary>Three easy matches, and then those with others, whose bots are still gentle. He has lost it, and reads why, and what is next.</summary>
    [Fact]
    public void Whoever_wants_the_arena_isnt_left_alone_there()
    {
        var ann = land.Welcome("ann", games: 2);
        land.Press(ann, "play", "casual", "accept", "choice lock");
        land.RunUntil(() => Land.Fights(ann));
        Land.Win(ann, ann);
        land.ReadResult(ann);
        MeetHero(ann);
        land.ComeHome(ann);
        land.Press(ann, "play", "casual");
        land.RunUntil(() => Land.Fights(ann));
        var (id, room) = (Land.IdOf(ann), land.Rooms[0]);
        Assert.Equal(-0.8f, room.Ask(() => BalanceIndexCalculator.CalculateBalanceForTeam(GameVars.playersList,
            GameVars.playersList.Find(one => one.playerID == id)!.gameTeam == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA)));
        room.Do(() => Land.FellHall(id, isOwn: true));
        land.ComeHome(ann, reads: "decided");
        Assert.NotEqual("", ann.Ask(() => MatchResult.Last.Decision));
        land.ComeHome(ann);
        Assert.Equal((4, "lose"), land.Past(ann));
    }

    /// <summary>Two ask in the same second, and each has his question.</summary>
    void BecomeFriends(Peer asked, params Peer[] askers)
    {
        var id = Land.IdOf(asked);
        foreach (var asker in askers)
            asker.Do(() => FriendsManager.AddFriend(id));
        foreach (var _ in askers)
        {
            land.RunUntil(() => asked.Ask(() => MessageBox.IsAsking), within: 5);
            land.Run(1);
            land.Press(asked, "yes");
        }
        land.Run(1);
        foreach (var asker in askers)
        {
            var other = Land.IdOf(asker);
            Assert.True(asked.Ask(() => FriendsManager.checkIsAlredyFriend(other)));
        }
    }

    /// <summary>The friend who was called knows that it is for trophies.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void As_a_pair(bool breaks)
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        land.Press(ann, "duo", "call somebody", $"call {bob.Ask(() => AccountUserLoginData.Instance.nickName)}");
        land.Press(bob, "yes");
        land.Run(1);
        land.Press(ann, "ready", "butcher", "choose", "back"); // both have the same hero at first
        land.Run(1);
        land.Press(ann, "ready");
        land.Press(bob, "ready");
        land.RunUntil(() => Land.Fights(ann) && Land.Fights(bob));
        land.Press(bob, "open menu", "leave");
        Assert.Contains(bob.Ask(() => Localization.Localize("away_if")), bob.Ask(() => MessageBox.message));
        land.Press(bob, "no");
        if (breaks)
        {
            land.Sleep(bob, 40);
            land.RunUntil(() => bob.Ask(() => MessageBox.IsAsking), within: 3);
            GoBack(bob);
        }
        Assert.Equal(ann.Ask(() => GameVars.gameTeam == GameVars.GameTeam.TeamA ? "TeamB" : "TeamA"), Land.Favoured(land.Rooms[0]));
        Land.Win(land.Rooms[0], ann);
        land.ReadResult(ann);
        land.ReadResult(bob);
        Assert.Equal(((6, "win"), (6, "win")), (land.Past(ann), land.Past(bob)));
    }

    /// <summary>One can't play his hero, or turns back while both wait: each reads why there is no match, and nobody is left waiting.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_pair_that_doesnt_come_about(bool hasHero)
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        if (!hasHero)
            bob.Do(() => PrefManager.SetSelectedHero(GameVars.AllHeroes.First(hero => !PlayerHeroList.CanPlay(hero))));
        land.Press(ann, "duo", "call somebody", $"call {bob.Ask(() => AccountUserLoginData.Instance.nickName)}");
        if (hasHero)
        {
            land.Press(bob, "yes");
            land.Run(1);
            land.Press(ann, "ready", "butcher", "choose", "back");
            land.Run(1);
            land.Press(ann, "ready");
            land.Press(bob, "ready");
            land.RunUntil(() => Waits(ann) && Waits(bob));
            land.Run(2); // until the clouds are gone
            land.Press(bob, "leave");
            land.Reads(ann, "duo_match_canceled_message");
            land.ComeHome(ann);
        }
        else
            land.Reads(bob, "hero_unavailable");
        land.Run(1);
        Assert.False(ann.Ask(() => ClientNetworkManagerNew.Instance!.Duo.IsPlayerInFriendGameMode));

        static bool Waits(Peer player) => player.Ask(() => ClientNetworkManagerNew.loadingLevel && GameVars.gameState == GameVars.GameState.InGame);
    }

    /// <summary>Whoever sits with a friend meanwhile, watches his match or looks for another one is fetched from there.</summary>
    [Theory, InlineData("custom"), InlineData("spectate"), InlineData("casual")]
    public void A_cup_that_goes_on(string meanwhile)
    {
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        land.LetCupCall(after: 60);
        land.Press(ann, "contests", "cup", "join");
        land.Press(bob, "play", "custom", "rooms_open", "room name");
        bob.Do(() => new Script().Type("Evening"));
        land.Press(bob, "open room", "start");
        if (meanwhile == "spectate")
        {
            land.Press(bob, "start", "yes");
            land.RunUntil(() => Land.Fights(bob));
        }
        land.RunUntil(() => ann.Ask(() => Land.Sees("accept")));
        land.Press(ann, "accept");
        land.Run(1);
        land.ComeHome(ann);
        land.Press(ann, "play", meanwhile);
        if (meanwhile != "casual")
        {
            land.Press(ann, "go to Evening");
            land.RunUntil(() => ann.Ask(() => Network.IsConnected), within: 5);
        }
        land.RunUntil(() => Land.Fights(ann), within: 120);
        Assert.Equal(GameModeType.tournament, ann.Ask(() => GameVars.gameMode));
        Assert.DoesNotContain(true, land.Services.Ask(() => World.Only<Lobby>()!.Players.Select(World.Only<MatchQueue>()!.Has).ToArray()));
    }

    /// <summary>A won battle counts, also when nobody was there to hear of it.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_automatic_battle(bool breaks)
    {
        var ann = land.Welcome("ann");
        FightByItself(ann, breaks);
        if (breaks)
        {
            land.Run(20);
            land.Mend(ann);
        }
        land.ComeHome(ann, toMap: !breaks, reads: breaks ? "cards_taken" : null);
        if (breaks)
            land.Reads(ann, "cards_taken");
        land.ComeHome(ann, toMap: true);
        Assert.Equal((6, "win"), land.Past(ann));
    }

    /// <summary>The services haven't had the time to say what it brings.</summary>
    [Fact]
    public void An_automatic_battle_that_is_left_in_the_moment_of_victory()
    {
        var ann = land.Welcome("ann");
        ann.Do(ChooseGamePanel.AutoBattlerGame);
        land.RunUntil(() => ann.Ask(() => Scenes.Current == GameVars.SCENE_AUTOBATTLER && Land.Sees("home")));
        land.RunUntil(() => ann.Ask(PlacesHero));
        land.Run(20);
        ann.Do(() =>
        {
            GameManager4AutoBattler.Instance!.showGameOver(GameVars.GameTeam.TeamB);
            GameManager4AutoBattler.Instance.HomeButton();
        });
        land.Reads(ann, "cards_taken");
        Assert.Equal((6, "win"), land.Past(ann));
    }

    /// <summary>Somebody fights for him there, so he is asked first, and has lost it; also if he ends the program.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void An_automatic_battle_that_is_left(bool endsProgram)
    {
        var ann = land.Welcome("ann");
        ann.Do(ChooseGamePanel.AutoBattlerGame);
        land.RunUntil(() => ann.Ask(() => Scenes.Current == GameVars.SCENE_AUTOBATTLER && Land.Sees("home")));
        land.RunUntil(() => ann.Ask(PlacesHero));
        if (endsProgram)
        {
            ann.Do(Application.Quit);
            land.Kill(ann);
            ann = land.Begin("ann");
            land.Reads(ann, "report_taken");
        }
        else
            land.Press(ann, "home", "yes");
        land.ComeHome(ann);
        Assert.Equal((6, "unfinished"), land.Past(ann));
    }

    /// <summary>Until he reads what it has brought.</summary>
    /// <param name="breaks">His line is dead when it is won.</param>
    void FightByItself(Peer player, bool breaks = false)
    {
        player.Do(ChooseGamePanel.AutoBattlerGame);
        land.RunUntil(() => player.Ask(() => Scenes.Current == GameVars.SCENE_AUTOBATTLER && Land.Sees("home")));
        land.RunUntil(() => player.Ask(PlacesHero));
        land.Run(20);
        if (breaks)
            land.Cut(player);
        player.Do(() => GameManager4AutoBattler.Instance!.showGameOver(GameVars.GameTeam.TeamB));
        if (breaks)
            land.Reads(player, "no_connection_skip_cards");
        land.RunUntil(() => player.Ask(() => Land.Sees("continue")), within: 30);
    }

    /// <summary>With him the battle begins, as soon as there is elixir for him.</summary>
    static bool PlacesHero()
    {
        var spawning = GameManager4AutoBattler.Instance!.actorSpawnManager;
        return spawning.Offers.FirstOrDefault(spawning.MayPlace) is { } offer && spawning.Place(offer, new(-3, 0, 0));
    }
}
