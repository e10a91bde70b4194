using System.Numerics;
using System.Text.RegularExpressions;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>An automatic battle from the first hero to its result, and what it leaves behind.</summary>
public sealed class BattleRuleTests : InWorld
{
    static GameManager4AutoBattler Battle => GameManager4AutoBattler.Instance!;
    static ActorsDistribution Roster => Battle.actorsDistribution;
    static ActorSpawnManager Spawner => Battle.actorSpawnManager;
    static IEnumerable<HeroInfo> Mine => Roster.GetAllActors.OfType<HeroInfo>().Where(hero => hero.IsHero() && hero.gameTeam == GameVars.GameTeam.TeamA);

    /// <summary>Five heroes of level 1, two plants, and these enemies.</summary>
    static void Begin(params ScheduleUnit[] enemies) => Begin(withPanels: false, enemies);

    static void Begin(bool withPanels, ScheduleUnit[] enemies)
    {
        TestMatch.Prepare();
        (GameVars.wUI, GameVars.wTutorial) = (withPanels, !withPanels); // which stops the time to explain itself
        BattleScene.Register();
        GameVars.autoBattlerConfiguration = null;
        var account = AccountUserLoginData.Instance;
        account.offlineMode = true;
        account.AutoBattlerFormationA = AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation1")!;
        account.AutoBattlerFormationA.units.ForEach(unit => unit.level = 1);
        account.formationSchedule = new() { delay = 1, units = [.. enemies] };
        account.playersForMatch.enemy_formation = 1;
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Scenes.Load(BattleScene.Name);
        World.Run(2.2);
    }

    static ScheduleUnit Minions(int wave, int quantity, float time = 0) => new()
    {
        typeOfActor = GameVars.TypeOfActor.minion, typeOfCategory = GameVars.TypeOfCategory.minion1, level = 1, quantity = quantity, wave = wave, time = time,
    };

    static void FellEnemies()
    {
        foreach (var enemy in Roster.GetAllActors.Where(actor => actor.gameTeam == GameVars.GameTeam.TeamB).ToArray())
            enemy.hit(1e6f, Mine.First(), EffectTypes.Type.shotStrike, 0, DamageType.Pure);
    }

    /// <summary>By the console. Here nobody could send anybody in, nor go home.</summary>
    [Fact]
    public void Whoever_has_switched_the_arenas_panels_off_still_has_those_of_a_battle()
    {
        testArenaVars.Without = [nameof(GameVars.wUI)];
        Begin(Minions(0, 1, time: 100));
        Assert.NotNull(Camera.Main);
        Assert.Contains(World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Button>()), button => button.Name == "home" && button.IsSeen);
    }

    [Fact]
    public void Elixir_suffices_for_four_heroes_and_each_is_dearer()
    {
        Begin(Minions(0, 1, time: 100));
        foreach (var price in (float[])[10, 20, 30, 40])
        {
            Assert.Equal(price, Spawner.Price);
            Assert.True(Spawner.Place(Spawner.Offers[0], default));
        }
        Assert.False(Spawner.Place(Spawner.Offers[0], default));
        Assert.Equal((0, 4), (Roster.ElixirAmount, Mine.Count()));
        Assert.All(Mine, hero => Assert.Equal(5, (hero.meshTransform.Position with { Y = 0 }).Length(), 0.5f));
    }

    /// <summary>Decided, left for the cup, or together with the program, which is killed. One that is only shown never is.</summary>
    [Theory, InlineData("decided"), InlineData("left"), InlineData("killed"), InlineData("decided", 0), InlineData("killed", 0)]
    public void However_a_battle_ends_it_is_booked_once(string end, int enemy = 1)
    {
        var booked = 0;
        Begin(Minions(0, 1, time: 100));
        AccountUserLoginData.Instance.playersForMatch.enemy_formation = enemy;
        Enter();
        Spawner.Place(Spawner.Offers[0], default);
        World.Run(1);
        Assert.Equal(0, booked);
        if (end == "decided")
            Battle.showGameOver(GameVars.GameTeam.TeamA);
        if (end != "killed")
            Scenes.Load(Practice.Name); // in the same moment
        World.Run(4);
        Assert.Equal(end == "killed" ? 0 : enemy, booked);
        World.Reset();
        Enter();
        _ = KeptReports.Instance;
        World.Run(4);
        PHPCommunicator.StandIn = null;
        Assert.Equal(enemy, booked);

        void Enter()
        {
            var account = AccountUserLoginData.Instance;
            (account.offlineMode, account.inicalized, account.Record.userID) = (false, true, 7);
            PHPCommunicator.StandIn = (name, _) =>
            {
                booked += name == ReportOwnMatch.Name ? 1 : 0;
                return """{"player_rewards": []}""";
            };
        }
    }

    [Fact]
    public void After_a_fight_of_single_heroes_the_whole_team_is_there_again()
    {
        TestMatch.Prepare();
        var account = AccountUserLoginData.Instance;
        account.offlineMode = false;
        account.Record.formation = AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation1")!;
        account.AutoBattlerFormationA = new() { units = [new()] };
        account.Transform.Run(account.LoadDemoFormations(1, null));
        World.Run(0.1);
        Assert.Same(account.Record.formation, account.AutoBattlerFormationA);
    }

    /// <summary>The best there is: what each of them gets to buy it with suffices for all six cards.</summary>
    [Fact]
    public void All_of_the_team_come_in_the_gear_that_the_player_has_put_on_them()
    {
        Begin(Minions(0, 1, time: 100));
        CardsParamsCalculator.itemsJson = Json.Parse(Documents.BuiltIn("items.json"));
        var best = CardsParamsCalculator.itemsJson["items"].Where(card => card["rarity"].Text == "epic").DistinctBy(card => card["category"].Text).ToArray();
        foreach (var card in best)
            (card["level"], card["quantity"]) = (7, 1);
        CardsParamsCalculator.ParseOwnedItems(Json.Array(best).ToString());
        CardsParamsCalculator.ParseEuippedItems(Json.Array([.. GameVars.AllHeroes.Select(hero => new Json { ["hero_ID"] = $"{hero}", ["items"] = Json.Array(best) })]).ToString());
        for (var i = 0; i < 3; i++)
            Spawner.Place(Spawner.Offers[0], default);
        World.Run(5.5);
        Assert.All(Mine, hero => Assert.Equal(best.Select(card => (card["itemID"].Text, 7, false)).Order(),
            hero.elixirManager!.GetItems.OfType<AttributeItemServer>().Select(card => (card.Key, card.Level, hero.elixirManager.IsOnOffer(card))).Order()));
    }

    [Theory]
    [InlineData(0, 4)]
    [InlineData(1, 4)]
    [InlineData(2, 5)]
    public void Each_arrangement_of_the_controls_offers_heroes_in_its_own_way(int variant, int offers)
    {
        Begin(Minions(0, 1, time: 100));
        GameVars.InGameUIvariant = variant;
        Spawner.Init(Roster, Battle.autoBattlerFormationA);
        var first = Spawner.Offers[1].Unit;
        Assert.Equal(offers, Spawner.Offers.Count);
        Assert.All(Spawner.Offers, offer => Assert.Equal(GameVars.TypeOfActor.hero, offer.Unit!.typeOfActor));
        Assert.False(Spawner.Plant(default));
        Assert.True(Spawner.Place(Spawner.Offers[1], default));
        Assert.Equal(variant > 0, Spawner.Plant(default));
        if (variant < 2)
            return;
        Assert.False(Spawner.Place(Spawner.Offers[1], default));
        Assert.True(Spawner.Place(Spawner.Offers[2], default));
        World.Run(10.8);
        Assert.False(Spawner.MayPlace(Spawner.Offers[1]));
        World.Run(0.4);
        Assert.Same(first, Spawner.Offers[1].Unit);
        Assert.True(Spawner.MayPlace(Spawner.Offers[1]));
    }

    [Fact]
    public void A_group_comes_one_after_the_other_beginning_at_its_time()
    {
        Begin(Minions(0, 3, time: 5));
        var begins = Clock.Now;
        List<float> came = [];
        Roster.OnAllActorsChanged += actor =>
        {
            if (actor.gameTeam == GameVars.GameTeam.TeamB && !actor.dead)
                came.Add(MathF.Round((float)(Clock.Now - begins), 1));
        };
        Spawner.Place(Spawner.Offers[0], default);
        World.Run(7);
        Assert.Equal([5, 5.7f, 6.4f], came);
    }

    [Fact]
    public void The_first_hero_speaks_for_the_player_and_the_others_are_silent()
    {
        Begin(Minions(0, 1, time: 100));
        Spawner.Place(Spawner.Offers[0], default);
        Spawner.Place(Spawner.Offers[1], default);
        SoundManager.Open(Mine.Select(hero => $"voice_{hero.heroType}_level").Distinct().ToDictionary(name => name, name => (SoundClip[])[new(name, 1, () => [])]));
        foreach (var hero in Mine.Reverse().ToArray())
            hero.myVoice!.playLevelUpSounds();
        var heard = Sound.Voices.Select(voice => voice.Clip.Name).ToArray();
        SoundManager.Open(new Dictionary<string, SoundClip[]>());
        Assert.Equal([$"voice_{Mine.First().heroType}_level"], heard);
    }

    [Fact]
    public void Powers_can_be_used_also_when_the_hero_they_came_with_has_fallen()
    {
        Begin(Minions(0, 1, time: 100));
        AccountUserLoginData.Instance.Record.league_level = 9; // opens all of them
        Spawner.Place(Spawner.Offers[0], default);
        Spawner.Place(Spawner.Offers[1], default);
        Mine.First().hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        World.Run(8);
        List<Weapon> fired = [];
        Roster.OnWeaponFiredActivated += fired.Add;
        Assert.All(Roster.Powers, power => Assert.True(power.Fire(new(1, 0, 1))));
        World.Run(3);
        Assert.Equal(Roster.Powers.Count, fired.Count);
        Assert.All(Roster.Powers, power => Assert.False(power.Fire(new(1, 0, 1))));
    }

    [Fact]
    public void A_level_raises_those_who_fight_and_those_who_come_but_not_the_accounts_unit()
    {
        Begin(Minions(0, 1, time: 100));
        Spawner.Place(Spawner.Offers[0], new(2, 0, 0));
        var hero = Mine.Single();
        var unit = Battle.autoBattlerFormationA.units.Find(unit => unit.typeOfCategory == hero.typeCategory)!;
        Assert.True(Roster.OnHeroLevelControlClicked(unit));
        Assert.Equal((60, 4, 2), (Roster.ElixirAmount, hero.level, unit.level));
        Assert.Equal((4, 0), (hero.weapons[1]!.weaponLevel, hero.weapons[2]!.weaponLevel));
        Assert.All(AccountUserLoginData.Instance.AutoBattlerFormationA.units, own => Assert.Equal(1, own.level));
    }

    [Fact]
    public void Copies_of_a_hero_rise_together_and_only_to_the_highest_level()
    {
        Begin(Minions(0, 1, time: 100));
        AutoBattlerUnit[] copies = [.. Battle.autoBattlerFormationA.units.Where(unit => unit.typeOfActor == GameVars.TypeOfActor.hero)];
        foreach (var copy in copies)
            (copy.typeOfCategory, copy.level) = (GameVars.TypeOfCategory.butcher, 1);
        Roster.elixirUpdate(400);
        Spawner.Place(Spawner.Offers[0], default);
        var presses = copies.Concat(copies).Count(Roster.OnHeroLevelControlClicked);
        Spawner.Place(Spawner.Offers[1], default);
        Assert.Equal((3, 500 - 10 - 30 - 45 - 60 - 20), (presses, Roster.ElixirAmount));
        Assert.All(copies, copy => Assert.Equal(4, copy.level));
        Assert.All(Mine, hero => Assert.Equal(10, hero.level));
    }

    /// <summary>Whichever of them is pressed, it raises both.</summary>
    [Fact]
    public void A_level_costs_what_the_highest_copy_needs()
    {
        Begin(Minions(0, 1, time: 100));
        AutoBattlerUnit[] copies = [.. Battle.autoBattlerFormationA.units.Where(unit => unit.typeOfActor == GameVars.TypeOfActor.hero).Take(2)];
        foreach (var (place, copy) in copies.Index())
            (copy.typeOfCategory, copy.level) = (GameVars.TypeOfCategory.butcher, 1 + 2 * place);
        Assert.Equal([60, 60], copies.Select(Roster.LevelPrice));
        copies[1].level = 4;
        Assert.Equal(30, Roster.LevelPrice(copies[0]));
    }

    [Fact]
    public void A_whole_team_comes_at_once_for_a_side_that_nobody_plays()
    {
        Begin(Minions(0, 1, time: 100));
        Roster.Run(Roster.CreateMyTeam(GameVars.GameTeam.TeamA));
        World.Run(1);
        Assert.Equal(5, Mine.Count());
        Assert.Equal(2, Roster.GetAllActors.Count(actor => actor.IsPlant()));
        Assert.Equal(0, Battle.formationScheduler.currentWave);
        var first = Mine.First();
        Assert.True(Roster.OnHeroLevelControlClicked(first));
        Assert.Equal((70, 4), (Roster.ElixirAmount, first.level));
        foreach (var hero in Mine.ToArray())
            hero.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        Assert.Equal(GameVars.GameTeam.TeamB, GameVars.winnerTeam);
    }

    [Fact]
    public void Waves_begin_with_the_first_hero_and_the_last_one_that_falls_wins()
    {
        Begin(Minions(0, 2), Minions(1, 1));
        List<int> waves = [];
        List<GameVars.GameTeam> winners = [];
        Battle.formationScheduler.OnWaveStarted += waves.Add;
        GameVars.OnGameOver += winners.Add;
        World.Run(3);
        Assert.Empty(waves);

        Spawner.Place(Spawner.Offers[0], default);
        Spawner.Place(Spawner.Offers[1], default);
        World.Run(1.5);
        Assert.Equal([0], waves);
        FellEnemies();
        World.Run(1.9);
        Assert.Equal([0, 1], waves);
        FellEnemies();
        World.Run(0.5);
        FellEnemies();
        World.Run(0.1);
        Battle.showGameOver(GameVars.GameTeam.TeamA);
        GameVars.OnGameOver -= winners.Add;
        Assert.Equal([GameVars.GameTeam.TeamA], winners);
    }

    /// <summary>One of his falls to the third of them. What a wave brings, says and shows, each one does.</summary>
    [Fact]
    public void The_fourth_wave_is_like_the_second()
    {
        SoundManager.Open(Soundbook.Clips.Keys.ToDictionary(name => name, name => (SoundClip[])[new(name, 0.35f, () => [])]));
        Begin(withPanels: true, [.. Enumerable.Range(0, 6).Select(wave => Minions(wave, 2, time: 1))]);
        AccountUserLoginData.Instance.formationSchedule!.delay = 20; // so that a moment of the wave before is long ago
        for (var hero = 0; hero < 3; hero++)
            Spawner.Place(Spawner.Offers[0], default);
        World.Run(0.1);
        AISession.GetInstance()!.PauseAllBOTS();
        List<HashSet<string>> noticed = [];
        for (var wave = 0; wave < 5; wave++)
        {
            for (var left = 300; left > 0 && Roster.GetAllActors.Count(actor => actor.gameTeam == GameVars.GameTeam.TeamB) < 2; left--)
                World.Run(0.1);
            if (wave == 2)
                Mine.Last().hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
            HashSet<string> now = [];
            var elixir = Roster.ElixirAmount;
            FellEnemies();
            for (var time = 0f; time < 1; time += 0.25f)
            {
                World.Run(0.25);
                now.UnionWith([.. Sound.Voices.Where(voice => !voice.Clip.Name.StartsWith("voice_")).Select(voice => $"hears {voice.Clip.Name}"),
                    .. Shown.Words().Select(word => $"reads {Regex.Replace(word, "<[^>]+>|[0-9]+", "")}")]); // heroes speak when they like
            }
            noticed.Add([.. now, $"has {Roster.ElixirAmount - elixir} more elixir"]);
        }
        Found.Nothing([
            .. noticed[0].Except(noticed[1]).Select(what => $"When the first wave is beaten, the player {what}. After the second he doesn't: is something noted as the battle begins that each wave has to note anew?"),
            .. noticed[1].Except(noticed[3]).Select(what => $"When a wave is beaten, the player {what}. After one to which a hero has fallen he never does again: what is remembered of a wave, and not set back with the next one?")]);
    }

    /// <summary>A slip in the balance; else nobody could ever win.</summary>
    [Fact, Provokes("A unit of wave 0")]
    public void Nobody_waits_for_a_unit_that_cant_be_made()
    {
        var nobody = Minions(0, 2);
        nobody.offset = [];
        Begin(nobody);
        Spawner.Place(Spawner.Offers[0], default);
        World.Run(2);
        Assert.Equal(GameVars.GameTeam.TeamA, GameVars.winnerTeam);
    }

    [Fact]
    public void Whoever_has_no_hero_left_has_lost_and_nobody_comes_any_more()
    {
        Begin(Minions(0, 5));
        Spawner.Place(Spawner.Offers[0], default);
        World.Run(1);
        Mine.Single().hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        World.Run(0.1);
        var enemies = Roster.GetAllActors.Count;
        World.Run(3);
        Assert.Equal((GameVars.GameTeam.TeamB, enemies), (GameVars.winnerTeam, Roster.GetAllActors.Count));
    }

    [Theory]
    [InlineData(true, 12)]
    [InlineData(false, -12)]
    public void The_battle_is_reported_once_with_its_opponent(bool wins, int points)
    {
        Begin(Minions(0, 1));
        List<Dictionary<string, object?>> reports = [];
        PHPCommunicator.StandIn = (request, fields) =>
        {
            if (request == ReportOwnMatch.Name)
                reports.Add(fields);
            return """{"player_rewards":[{"playerID":7,"soft_sum":30,"league_points":12}]}""";
        };
        var account = AccountUserLoginData.Instance;
        account.offlineMode = false;
        account.Record.userID = 7;
        account.taskMax = 3;
        account.Record.totalGames = 11;
        account.playersForMatch = new() { enemy_formation = 1, my_points = 40, player = new() { userID = 5, points = 60 } };
        (GameOverInfo? Rewards, bool MayPlayAgain) told = default;
        Battle.OnRewards += (rewards, _, mayPlayAgain) => told = (rewards, mayPlayAgain);

        Spawner.Place(Spawner.Offers[0], default);
        World.Run(1.5);
        if (wins)
            FellEnemies();
        else
            Mine.Single().hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        World.Run(8);
        PHPCommunicator.StandIn = null;
        var report = Assert.Single(reports);
        Assert.Equal((5, 60, 40), (report["opponentId"], report["opponentPoints"], report["points"]));
        Assert.Equal((points, true), (told.Rewards?.league_points, told.MayPlayAgain));
    }

    [Fact]
    public void The_battle_counts_for_the_hero_chosen_in_town_if_he_was_sent()
    {
        Begin(Minions(0, 1, time: 100));
        Spawner.Place(Spawner.Offers[0], default);
        Spawner.Place(Spawner.Offers[0], default);
        World.Run(0.5);
        var (first, second) = (Mine.First(), Mine.Last());
        PrefManager.SetSelectedHero(second.heroType);
        Assert.Equal($"{second.heroType}", Reported());
        PrefManager.SetSelectedHero(GameVars.AllHeroes.Except(Mine.Select(hero => hero.heroType)).First());
        Assert.Equal($"{first.heroType}", Reported());

        static string Reported() => Json.Parse(MatchReport.setBattleHistory()).Single(entry => entry["playerID"].Int == GameVars.playerID)["hero"].Text;
    }

    [Fact]
    public void After_a_rematch_the_result_has_what_both_battles_brought()
    {
        Begin(Minions(0, 1));
        var reports = 0;
        PHPCommunicator.StandIn = (request, _) => request != ReportOwnMatch.Name ? "{}" : $$"""
            {"player_rewards":[{"playerID":7,"soft_sum":30,"league_points":12,
             "deck_info":{"deck_type":"battle{{++reports}}Deck","cards_won":1,"cards_list":[{"itemID":"card{{reports}}"},{"itemType":"currency","itemID":"softCurrency","quantity":20}]},
             "eventRewards":{"eventID":2,"rewardList":[{"currencyType":1,"currencyAmount":{{10 * reports}} }]} }]}
            """;
        var account = AccountUserLoginData.Instance;
        account.offlineMode = false;
        account.Record.userID = 7;
        account.taskMax = 3;
        account.Record.totalGames = 11;

        Fight(wins: false);
        Battle.Rematch();
        World.Run(4);
        var (all, last) = Fight(wins: true);
        PHPCommunicator.StandIn = null;
        Assert.Equal((2, 60, 0, 2, 30), (reports, all!.softSum, all.league_points, all.cardsWon, last!.softSum));
        Assert.Equal(["card1", "softCurrency", "card2", "softCurrency"], Json.Parse(all.cardsJson)["cards_list"].Select(card => card["itemID"].Text));
        Assert.Equal(account.Soft - 40, new BattleResult(Battle, isWon: true).Below<Wallet>().Single()["soft"].Amount); // they come out of the box first

        Assert.Equal(30, Assert.Single(all.eventRewards!.Sums).currencyAmount);
        Assert.Equal(20, Assert.Single(all.eventRewards.rewardList).currencyAmount); // the rest has been paid

        var before = account.Soft;
        var wallet = new Wallet(("soft", before, null));
        new Canvas("test").Children = [wallet, new GameOverRewards(all, isWon: true, wallet, last)];
        Assert.Equal(before + 30 + 20, account.Soft); // with the event's; the first battle's are there since the rematch

        static (GameOverInfo? All, GameOverInfo? Last) Fight(bool wins)
        {
            (GameOverInfo?, GameOverInfo?) told = default;
            Battle.OnRewards += (all, last, _) => told = (all, last);
            Spawner.Place(Spawner.Offers[0], default);
            World.Run(1.5);
            Battle.showGameOver(wins ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA);
            World.Run(8);
            return told;
        }
    }

    /// <summary>Their cards lie in one box, which he would have opened after the last one.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_leaves_after_a_rematch_still_sees_what_the_battles_before_have_brought(bool fights)
    {
        EndOne();
        World.Run(8);
        Battle.Rematch();
        World.Run(6);
        if (fights)
            Spawner.Place(Spawner.Offers[0], default);
        World.Run(1);
        SeesCardsOnHisWayHome();
    }

    [Fact]
    public void Who_leaves_while_the_last_blow_is_shown_still_sees_what_the_battle_has_brought()
    {
        EndOne();
        World.Run(1);
        SeesCardsOnHisWayHome();
    }

    static void EndOne()
    {
        Begin(withPanels: true, [Minions(0, 1, time: 100)]);
        Scenes.Register(WayToMatch.Home, () => { });
        PHPCommunicator.StandIn = (request, _) => request != ReportOwnMatch.Name ? "{}" : """
            {"player_rewards":[{"playerID":7,"soft_sum":30,"deck_info":{"deck_type":"battle1Deck","cards_won":1,"cards_list":[{"itemType":"currency","itemID":"softCurrency","quantity":20}]} }]}
            """;
        var account = AccountUserLoginData.Instance;
        (account.offlineMode, account.Record.userID, account.taskMax, account.Record.totalGames) = (false, 7, 3, 11);
        World.Run(2);
        Spawner.Place(Spawner.Offers[0], default);
        World.Run(1.5);
        Battle.showGameOver(GameVars.GameTeam.TeamA);
    }

    static void SeesCardsOnHisWayHome()
    {
        Battle.HomeButton();
        World.Run(6);
        PHPCommunicator.StandIn = null;
        Assert.Equal(BattleScene.Name, Scenes.Current);
        Assert.Contains(World.Roots.OfType<Canvas>(), canvas => canvas.Below<CardPicksPanel>().Any());
    }

    /// <summary>On most days only victories bring it, and only the first battles of a day.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void A_battle_that_brings_little_doesnt_hide_what_the_event_has_brought_before(bool isWon)
    {
        var streak = new BattleStreak();
        streak.Collect(new("""
            {"eventRewards":{"eventID":4,"victoryRewardProgress":{"victoryProgress":1,"maxVictory":5,
             "rewardList":[{"currencyType":1,"victoryThreshold":1,"currencyAmount":50}]} } }
            """, 0, 0), isWon: true);
        streak.Collect(new("""{"soft_sum":15}""", 0, 0), isWon);
        var told = streak.Rewards!.eventRewards!;
        Assert.Equal((4, 50), (told.eventID, Assert.Single(told.Sums).currencyAmount));
        Assert.Empty(told.Earned(isWon)); // it has been paid
    }

    [Theory]
    [InlineData(null, 1)]
    [InlineData(7, 2)]
    [InlineData(7, 0, true)]
    public void The_battle_is_where_it_was_asked_for_else_where_its_waves_belong(int? asked, int place, bool isDemo = false)
    {
        Begin(Minions(0, 1));
        var account = AccountUserLoginData.Instance;
        account.formationSchedule!.battleLocation = 1;
        (account.BattleLocationIndex, account.Demofight) = (asked, isDemo);
        Assert.Equal(place, GameManager4AutoBattler.LocationOf(places: 3));
    }

    [Fact]
    public void The_next_match_has_its_places_panels_and_gold()
    {
        Begin(Minions(0, 1));
        Spawner.Place(Spawner.Offers[0], default);
        Assert.Equal(128, GameVars.MAX_NUMBER_OF_PLAYERS);
        Scenes.Register("home", () => { });
        Scenes.Load("home");
        World.Run(0.1);
        TestMatch.OfBots();
        World.Run(1);
        Assert.Equal((10, 10, true, true), (GameVars.MAX_NUMBER_OF_PLAYERS, GameVars.heroesList.Count, GameVars.wGold, GameVars.hero_levels));
    }
}
