/*
 * Plays battles and saves formations against an in-process set of services, and checks what a
 * player is paid and what is stored. A battle runs in a fixed order: GET matching begins it,
 * services.Pass moves the test clock on, and Fight reports the outcome. The answer to the report
 * carries the rewards, while player.Record and services.Set show what the account holds
 * afterwards. Formation tests post a team and look at the status, the purse or the stored units.
 */
using Ruckus.Engine;
using Ruckus.Services;

namespace Ruckus.Tests.Services;

/// <summary>
/// The tests share one fixture, and with it a clock that is moved on and not put back, so each test
/// makes a player of its own and counts time from that player's own matching.
/// </summary>
public sealed class BattleTests(LocalServices services) : IClassFixture<LocalServices>
{
    /// <summary>Units of the auto-battler have no names.</summary>
    static Task<Json> Fight(Player player, string status = "win", bool hasLeft = false) => player.Ask("POST players/single",
        ("battleHistories", Json.Array(new Json { ["playerID"] = $"{player.Id}", ["status"] = status, ["is_leaver"] = $"{hasLeft}", ["hero"] = "grandma" },
            new Json { ["playerID"] = "-1", ["status"] = "lose", ["name"] = "" })));

    [Fact]
    public async Task A_battle_leads_the_adventure_on_and_its_chest_opens_once()
    {
        var player = await services.NewWinner();
        var match = await player.Ask("GET matching", ("userID", player.Id));
        Assert.Equal((1, 7), (match["enemy_formation"].Int, match["my_formation"]["units"].Count));
        // Without this minute the win would count as reported too early and would bring only the
        // small sum, as the test with five seconds shows.
        services.Pass(TimeSpan.FromMinutes(1));
        var reward = (await Fight(player))["player_rewards"][0];
        Assert.Equal($"{player.Id}: {LocalServices.Gold("battle")} gold, 15 trophies", LocalServices.Told(reward));
        var quests = (await player.Record())["adventure"]["quests"];
        Assert.Equal(("complete", 3, "current"), (quests[0]["status"].Text, quests[0]["quest_rewards"].Count, quests[1]["status"].Text));

        // WhenAll starts the three claims before any answer is awaited, so they compete for the
        // same chest.
        var opened = await Task.WhenAll(Enumerable.Range(0, 3)
            .Select(_ => player.Send("POST adventure/deck/claim", ("type", "free"), ("deckName", "quest_chest_free"))));
        // Any of the three may be the one that succeeds, so the statuses are sorted before they
        // are compared.
        Assert.Equal([200, 505, 505], opened.Select(answer => answer.Status).Order());
        Assert.Empty((await player.Record())["adventure"]["quests"][0]["quest_rewards"]);
    }

    /// <summary>Also in the place of one who stands in the team twice.</summary>
    [Fact]
    public async Task The_chosen_hero_fights_along_whoever_was_chosen_before_him()
    {
        var player = await services.NewPlayer();
        var first = (await player.Record())["formation"];
        // This must come before the account is set, because the formation is stored as the text of
        // this object. The changed object is also what the final team is compared with.
        first["units"][0]["typeOfCategory"] = UnitNumbers.CategoryOfHero("hipster");
        await services.Set(player, account => (account.Hero("hipster").GridCount, account.Formation) = (2, $"{first}"));
        Json team = new();
        foreach (var hero in (string[])["thief", "bo_ban", "bo_ban"])
            team = (await player.Ask("POST players/free-hero", ("heroID", hero)))["formation"];
        Assert.Equal($"{team}", $"{(await player.Record())["formation"]}");
        // Units are paired by their place. After three choices just one place differs from the
        // start, so a later choice takes over the place of the earlier one instead of using up
        // another.
        Assert.Single(team["units"].Zip(first["units"]), pair => pair.First["typeOfCategory"].Int != pair.Second["typeOfCategory"].Int);
        await player.Ask("POST formation/save", ("heroes", team)); // the services take it back
    }

    /// <summary>A game that was closed before it heard the answer tells of its battle again, perhaps days later.</summary>
    [Fact]
    public async Task A_report_pays_once_whenever_it_comes_again()
    {
        var player = await services.NewPlayer();
        await player.Ask("GET matching");
        services.Pass(TimeSpan.FromMinutes(1));
        (string, object)[] report = [("deal", "a battle"), ("battleHistories", Json.Array(new Json { ["playerID"] = $"{player.Id}", ["status"] = "win" }))];
        await player.Ask("POST players/single", report);
        services.Pass(TimeSpan.FromDays(1));
        // Another deal comes in between, so the repeated report is no longer the last one the
        // player sent, and a memory of only the latest deal would not be enough to refuse it.
        await player.Ask("POST players/tutorialProgress", ("deal", "something else"), ("tutorialProgress", 1));
        Assert.Equal("NotNow", await player.Refused("POST players/single", report));
    }

    [Fact]
    public async Task The_last_quest_pays_once_and_can_be_fought_again()
    {
        var player = await services.NewPlayer();
        // With two wins already counted, the first battle below completes quest 25, which stands
        // at index 24 of the list.
        await services.Set(player, account => (account.Adventure.Quest, account.Adventure.Wins) = (25, 2));
        // The first round completes the quest with four rewards. Once they are claimed, the quest
        // is current again, and further wins neither complete it nor fill its chest.
        foreach (var (status, rewards) in ((string, int)[])[("complete", 4), ("current", 0), ("current", 0)])
        {
            await player.Ask("GET matching");
            services.Pass(TimeSpan.FromMinutes(3));
            await Fight(player);
            var last = (await player.Record())["adventure"]["quests"][24];
            Assert.Equal($"{status}, with {rewards} rewards", $"{last["status"].Text}, with {last["quest_rewards"].Count} rewards");
            // The status is left unchecked, since only the first round has rewards to claim.
            await player.Send("POST adventure/deck/claim", ("type", "free"), ("deckName", "chapter_chest_free"));
        }
    }

    /// <summary>With all its enemies.</summary>
    sealed class WholeRoad : LocalServices
    {
        /// <summary>
        /// Takes every document from the built-in content, so that the enemies are those of the
        /// full road.
        /// </summary>
        protected override string Read(string file) => Ruckus.Content.Documents.BuiltIn(file);
    }

    [Fact]
    public async Task After_the_last_quest_its_last_six_enemies_come_in_turn_whatever_else_is_played()
    {
        // The test framework starts and stops only the fixture it injects, so this instance has to
        // be initialised and disposed of by hand.
        var town = new WholeRoad();
        await town.InitializeAsync();
        var player = await town.NewPlayer();
        List<int> met = [];
        for (var battle = 0; battle < 7; battle++)
        {
            // Quest 26 lies past the last one. Games grows by six each time, so a turn counted by
            // games would meet the same enemy again and again, while one counted by battles moves
            // on.
            await town.Set(player, account => (account.Adventure.Quest, account.Battles, account.Games) = (26, battle, 6 * battle));
            met.Add((await player.Ask("GET matching"))["enemy_formation"].Int);
        }
        // The enemy is 20 plus the remainder of battles divided by six: 0 gives 20, 5 gives 25,
        // and 6 gives 20 again.
        Assert.Equal([20, 21, 22, 23, 24, 25, 20], met);
        await town.DisposeAsync();
    }

    [Fact]
    public async Task A_booster_adds_to_battles_and_keeps_the_points_of_the_days_first_lost_one()
    {
        var player = await services.NewPlayer();
        await services.Set(player, account => (account.LeaguePoints, account.BoosterUntil) = (50, services.GetUtcNow().UtcDateTime.AddDays(1)));
        // The order matters: the first loss of the day is the one that is kept, and the second one
        // costs trophies.
        foreach (var isKept in (bool[])[true, false])
        {
            var before = (await player.Record())["league_points"].Int;
            await player.Ask("GET matching");
            services.Pass(TimeSpan.FromMinutes(1));
            // The opponent's entry says "lose" as well, so the player's own entry has to decide
            // the outcome.
            var reward = (await Fight(player, "lose"))["player_rewards"][0];
            Assert.True(reward["league_points"].Int > 0, "A lost battle tells the player no trophies that it costs, nor those that his booster has kept");
            Assert.True(reward["booster"]["soft_booster"].Int > 0 && reward["booster"]["card_booster"].Int > 0, $"A booster brings nothing for a battle: {reward["booster"]}");
            // The loss is told as a positive number, hence the subtraction. The first round must
            // leave the 50 trophies as they are, and the second must leave 50 less the number
            // told.
            Assert.Equal($"told that they are kept: {isKept}, and has {before - (isKept ? 0 : reward["league_points"].Int)} trophies",
                $"told that they are kept: {reward["booster"]["trophy_shield"].Bool}, and has {(await player.Record())["league_points"].Int} trophies");
        }
    }

    [Fact]
    public async Task The_sixth_battle_of_a_day_pays_little_and_says_so()
    {
        var player = await services.NewWinner();
        // Both figures come from the settings of the services, so the test follows them when they
        // are changed.
        var (usual, little) = (services.Figure("match/a_day/full_battles"), services.Figure("match/a_day/small_soft"));
        // One battle more than the full ones covers both sides of the limit: battle number "usual"
        // still pays in full, and the next one pays little.
        for (var battle = 1; battle <= usual + 1; battle++)
        {
            await player.Ask("GET matching");
            services.Pass(TimeSpan.FromMinutes(1));
            var reward = (await Fight(player))["player_rewards"][0];
            Assert.Equal($"battle {battle}: {(battle > usual ? little : LocalServices.Gold("battle"))} gold, pays less: {battle > usual}", $"battle {battle}: {reward["soft_sum"].Int} gold, pays less: {reward["pays_less"].Bool}");
        }
    }

    [Fact]
    public async Task A_battle_won_before_its_waves_have_come_leads_nowhere()
    {
        var player = await services.NewPlayer();
        await player.Ask("GET matching");
        // Five seconds are too few for a win to count: the report is accepted and pays the small
        // sum, but the quest stays where it was.
        services.Pass(TimeSpan.FromSeconds(5));
        Assert.Equal(services.Figure("match/a_day/small_soft"), (await Fight(player))["player_rewards"][0]["soft_sum"].Int);
        Assert.Equal("current", (await player.Record())["adventure"]["quests"][0]["status"].Text);
    }

    /// <summary>Whoever leaves is home at any time: nobody asks how long it took.</summary>
    [Fact]
    public async Task A_battle_that_was_left_is_never_won()
    {
        var player = await services.NewPlayer();
        await player.Ask("GET matching");
        await Fight(player, hasLeft: true);
        // Set serves here to read: the assertion runs on the account itself. The report said "win"
        // along with the leaver flag, yet no win was counted.
        await services.Set(player, account => Assert.Equal((1, 0), (account.Adventure.Quest, account.Adventure.Wins)));
    }

    [Fact]
    public async Task Levels_of_the_team_are_paid_one_by_one_and_come_back_with_who_goes_home()
    {
        var player = await services.NewPlayer();
        await services.Set(player, account => (account.Hero("butcher").GridCount, account.Purse[Currency.Soft]) = (2, 700));
        // Saves a team with one hero for each level given, side by side in zone 0, and returns the
        // coins left, or null when the save is refused. The currency values sent along have no
        // part in the balances expected below, which follow from the stored team and the new one.
        async Task<int?> Coins(params int[] levels)
        {
            var team = new Json { ["units"] = Json.Array([.. levels.Select((level, place) => new Json
            {
                ["typeOfActor"] = 0, ["typeOfCategory"] = 1, ["level"] = level, ["quantity"] = 1, ["position"] = Json.Array(0, place),
            })]) };
            var (status, answer) = await player.Send("POST formation/save", ("heroes", team), ("buyCurrencyValue", 0), ("saleCurrencyValue", 999));
            return status == 200 ? Json.Parse(answer)["purse"]["softCurrency"].Int : null;
        }

        // Of his 700 coins a second hero takes as many as a second level, and whoever goes home brings them back.
        Assert.Equal(700, await Coins(1));
        // The first hero at level 1 is free, and one step beyond him costs 180: 700 - 180 = 520.
        Assert.Equal(520, await Coins(1, 1));
        // The second hero's 180 come back and the second level takes 180, so the balance stays the
        // same.
        Assert.Equal(520, await Coins(2));
        // Two steps cost 540 together, the second one 360 after the 180 of the first: 700 - 540 =
        // 160.
        Assert.Equal(160, await Coins(2, 1));
        Assert.Null(await Coins(3, 1)); // too poor
        // The refused save has changed nothing: the team of levels 2 and 1 is still stored.
        Assert.Equal(2, (await player.Record())["formation"]["units"][0]["level"].Int);
        // Everything paid comes back. This also leaves the units list empty, which the replacement
        // of "[]" below relies on.
        Assert.Equal(700, await Coins());

        // He had levels when they cost nothing: he keeps them, but they bring nothing.
        await services.Set(player, account => account.Formation = account.Formation.Replace("[]", """[{"typeOfActor":0,"typeOfCategory":1,"level":4}]"""));
        Assert.Equal(700, await Coins(4));
        // Going down from level 4 to 1 returns nothing, because those levels were not paid for.
        Assert.Equal(700, await Coins(1));
    }

    [Theory]
    [InlineData(25, 200)]
    [InlineData(29, 505)] // it opens at level 3
    public async Task Of_a_plant_that_has_opened_two_may_stand(int category, int status)
    {
        var player = await services.NewPlayer();
        // Two of the same plant stand side by side in zone 1, a zone that is refused to a hero in
        // the test of the grid below.
        var formation = new Json
        {
            ["units"] = Json.Array([.. Enumerable.Range(0, 2).Select(place => new Json
            {
                ["typeOfActor"] = 3, ["typeOfCategory"] = category, ["level"] = 1, ["quantity"] = 1, ["position"] = Json.Array(1, place),
            })]),
        };
        Assert.Equal(status, (await player.Send("POST formation/save", ("heroes", formation))).Status);
    }

    /// <summary>
    /// The first row is a team that is accepted, and each other row departs from it in one respect:
    /// the hero, his position or his level. Place 4 of zone 0 is taken and place 5 is not.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 4, 1, 200)]
    [InlineData(41, 0, 4, 1, 505)] // a hero whom he doesn't own
    [InlineData(3, 0, 4, 1, 505)] // one whom he has placed already
    [InlineData(1, 0, 5, 1, 505)]
    [InlineData(1, 1, 0, 1, 505)]
    [InlineData(1, 0, 4, 9, 505)]
    [InlineData(1, 0, 4, 2, 505)] // a level takes two of him
    public async Task The_grid_takes_what_is_owned_each_in_its_place(int category, int zone, int place, int level, int status)
    {
        var player = await services.NewPlayer();
        Json Unit(int category, int zone, int place, int level) => new()
        {
            ["typeOfActor"] = 0, ["typeOfCategory"] = category, ["skin"] = 0, ["level"] = level, ["quantity"] = 1,
            ["position"] = Json.Array(zone, place), ["price"] = 0,
        };
        // The unit of category 3 at the first place is the same in each case, which is what makes
        // the row with category 3 a duplicate.
        var formation = new Json { ["size"] = Json.Array(8, 8), ["units"] = Json.Array(Unit(3, 0, 0, 1), Unit(category, zone, place, level)) };
        // The unknown field and the negative currency value go along in each case, also in the
        // accepted one, so they are not what causes a refusal.
        Assert.Equal(status, (await player.Send("POST formation/save", ("heroes", formation), ("hack", 1), ("buyCurrencyValue", -500))).Status);
        // An accepted team replaces the stored one with its two units, while a refusal leaves the
        // seven that a new player starts with.
        Assert.Equal(status == 200 ? 2 : 7, (await player.Record())["formation"]["units"].Count);
    }
}
