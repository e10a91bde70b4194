/*
 * Checks the way from the services' JSON about a finished match to what the player gets and reads.
 * GameOverInfo parses the text, and GameOverRewards shows it and at the same time books it into
 * AccountUserLoginData, so building that element is enough to change the purse. MatchDecision is
 * tested apart from these: it gets the bare figures of a match and answers with a sentence.
 * Several tests share the sample in entry, and a figure changed there changes what they expect.
 */
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What a match brings, and how the player learns of it.</summary>
public sealed class ResultTests : InWorld
{
    /// <summary>
    /// The totals include the booster's share: 150 gold with 50 of it from the booster, and 4 cards
    /// with 1, which is why a label can read 100 (+50) or 3 (+1). The deck's type is spelt with
    /// other capitals than the enum's battle2Deck and must be read all the same, and the second
    /// reward has nothing but its id.
    /// </summary>
    const string entry = """
        {"playerID":7,"is_mvp":false,"soft_sum":150,"league_points":-8,"deck_info":{"deck_type":"BATTLE2deck","cards_won":4,"cards_list":[1]},
         "reward_list":[{"reward_id":"a","reward_level":2,"reward_soft":40},{"reward_id":"b"}],
         "booster":{"soft_booster":50,"trophy_shield":true,"card_booster":1},"booster_on":true}
        """;

    [Fact]
    public void A_result_is_read_and_added_up()
    {
        GameOverInfo info = new(entry, 7, 12), nothing = new("", 7, 12);
        Assert.Equal((150, 4, -8, CardsParamsCalculator.DeckType.battle2Deck), (info.softSum, info.cardsWon, info.league_points, info.deckType));
        Assert.Equal((true, 50, true, 1), (info.isPremium, info.soft_booster, info.trophy_shield, info.card_booster));
        Assert.Contains("cards_list", info.cardsJson);
        Assert.Equal("softSum: 150, league points: -8, rewards count: 2", $"{info}");
        // An empty reply is no error: the sums stay 0, the cards null, and mvp2ID is the third
        // argument of the constructor.
        Assert.Equal((0, null, 12), (nothing.softSum, nothing.cardsJson, nothing.mvp2ID));

        // Win adds the other result's sums, 150 + 150 and -8 + -8. The copy holds the same reward
        // list as info, so the two rewards joined to themselves make four in info as well.
        var copy = new GameOverInfo(info).Win(info);
        Assert.Equal((300, -16, 4), (copy.softSum, copy.league_points, info.rewardList.Count)); // the rewards are one list
        Assert.Equal(-8, copy.Lose(info).league_points);
        // This deck has a number of cards but neither a type nor a list, and reading it ends in a
        // FormatException instead of a deck made up of defaults.
        Assert.Throws<FormatException>(() => new GameOverInfo("""{"deck_info":{"cards_won":3}}""", 1, 2));
    }

    /// <summary>Whatever seat he has had.</summary>
    [Fact]
    public void The_own_hero_stands_in_the_middle_of_his_team()
    {
        LocalMatch.Begin(GameVars.TypeOfHero.cop, GameVars.GameTeam.TeamB);
        foreach (var (hero, team) in new[] { (GameVars.TypeOfHero.amy, GameVars.GameTeam.TeamA), (GameVars.TypeOfHero.ninja, GameVars.GameTeam.TeamB),
            (GameVars.TypeOfHero.grandma, GameVars.GameTeam.TeamB) })
            LocalMatch.AddBot(hero, team);
        // The player was seated first, before the bots. Reversed, he is the last in the list, so
        // playersList[^1] is he, and a screen that simply put the first one in the middle would
        // fail.
        GameVars.playersList.Reverse();
        (GameVars.gameTeam, GameVars.playerID) = (GameVars.GameTeam.TeamB, GameVars.playersList[^1].playerID);
        GameOverTransitionScreen.Show(isWon: false);
        var stage = World.Roots.OfType<Canvas>().Single();
        float? Place(string hero) => stage.Below<Element>().FirstOrDefault(one => one.Name == $"{hero}_skin_0")?.ScreenPosition.X - Canvas.Window.X / 2;
        // Place measures from the middle of the window and gives null for a hero who isn't shown.
        // So cop stands at 0, amy of the other team is missing, and a product below zero means
        // that ninja and grandma stand on different sides of him.
        Assert.Equal((0, null, true), (Place("cop"), Place("amy"), Place("ninja") * Place("grandma") < 0));
        GameOverTransitionScreen.CloseGameOver();
    }

    /// <summary>As the town's header does.</summary>
    [Fact]
    public void Who_has_come_to_the_last_level_reads_his_experience_alone()
    {
        Documents.Add();
        LoadVars.loadVars();
        AccountUserLoginData.Instance.UpdateAccountXP(new XpData { account_level = 30, xp = 51234 });
        MatchRewards.Take(new(entry, 7, 12));
        var screen = new Canvas("result").Put(new GameOver_UI(new(IsWon: true, 754, 3, 1)));
        World.Run(2);
        Assert.Contains("51,234", screen.Below<GainBar>().Select(bar => bar.Below<Label>().Single().Text));
        MatchRewards.Forget();
        var account = AccountUserLoginData.Instance;
        (account.leagueJson, account.leagueLevel, account.leaguePoints) = (Resources.Text("leagues") ?? "", 14, 3300);
        // The league's bar is the first GainBar within the rewards, and it must show the account's
        // points without a goal beside them.
        var league = new GameOverRewards(new(entry, 7, 12), isWon: true, new Wallet(("soft", 0, null))).Below<GainBar>().First();
        Assert.Equal("3,300", league.Below<Label>().Single().Text); // and so he does in the last league
    }

    [Theory]
    [InlineData(true, "-8", "+100 <color=#11b0e6>(+50)</color>", "x 3 <color=#11b0e6>(+1)</color>", true)]
    [InlineData(false, "-8", "+100", "x 4", false)]
    public void What_a_booster_added_stands_apart_and_a_kept_loss_is_struck_out(bool hasBooster, string points, string gold, string cards, bool isStruck)
    {
        AccountUserLoginData.Instance.Record.booster = hasBooster;
        var wallet = new Wallet(("soft", 0, null));
        var rewards = new GameOverRewards(new(entry, 7, 12), isWon: false, wallet);
        new Canvas("test").Children = [wallet, rewards];
        // Labels named "number" come in the order of the screen: league points, gold, cards.
        Assert.Equal([points, gold, cards], rewards.Below<Label>().Where(label => label.Name == "number").Select(label => label.Text));
        Assert.Equal(isStruck, rewards.Below<Element>().Any(part => part.Name == "crossed out"));
        // The purse gets the whole soft_sum in both cases, whatever the label beside the gold
        // says.
        Assert.Equal(150, AccountUserLoginData.Instance.Soft);
    }

    /// <summary>After the first battles of a day a booster adds nothing, and nobody is told that it does.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Where_a_booster_adds_nothing_it_is_not_spoken_of(bool hasBooster)
    {
        AccountUserLoginData.Instance.Record.booster = hasBooster;
        var wallet = new Wallet(("soft", 0, null));
        // In a string that begins with $$, double braces enclose an inserted value. The space
        // between the last two braces keeps the JSON's own from being taken for the end of one.
        var info = new GameOverInfo($$"""{"pays_less":true,"soft_sum":5,"booster":{"card_booster":0},"booster_on":{{(hasBooster ? "true" : "false")}},"deck_info":{"deck_type":"battle1Deck","cards_won":1} }""", 0, 0);
        var rewards = new GameOverRewards(info, isWon: true, wallet);
        new Canvas("test").Children = [wallet, rewards];
        // The reply has no league points, so gold and cards alone have a number.
        Assert.Equal(["+5", "x 1"], rewards.Below<Label>().Where(label => label.Name == "number").Select(label => label.Text));
        Assert.Empty(rewards.Below<BoosterBadge>());
        Assert.False(info.IsForBooster);
    }

    /// <summary>Towers, then heroes, the own side's first, and how much was left of the winners' town hall.</summary>
    [Theory]
    [InlineData(true, 5, 1, 20, 10, 0.2f, "20\u00A0%")]
    [InlineData(true, 3, 4, 20, 10, 1, "3 to 4")]
    [InlineData(false, 4, 3, 10, 20, 1, "4 to 3")]
    [InlineData(false, 1, 5, 10, 20, 1, "Towers, 1 to 5")]
    [InlineData(true, 4, 3, 20, 10, 1, "20 to 10")]
    [InlineData(false, 3, 4, 10, 11, 1, "last push")]
    [InlineData(true, 8, 3, 20, 10, 1, "march: 3", 3, 4)]
    [InlineData(false, 3, 8, 10, 20, 1, "4 towers behind", 1, 4)]
    public void A_sentence_tells_what_decided_the_match(bool isWon, int towers, int theirs, int heroes, int theirHeroes, float hall, string part,
        int march = 0, int behind = 0)
    {
        Documents.Add();
        Localization.Open();
        // Of the rows above, 1 to 5 towers is a clear lead and is named. At 4 to 3 the heroes, 20
        // to 10, are named instead, and at 3 to 4 with 10 to 11 heroes neither is, but the last
        // push. When the losers had more towers, that is told even though they lead by one. The
        // test looks for a part of the sentence, so the other words can be changed freely.
        Assert.Contains(part, MatchDecision.Of(isWon, (towers, theirs), (heroes, theirHeroes), hall, march, behind));
    }

    /// <summary>Whoever tries a new sentence wins, and reads his own side's figures.</summary>
    [Fact]
    public void Winners_and_losers_read_the_same_figures()
    {
        Documents.Add();
        Localization.Open();
        // Six values for each of the four counts and two each for hall, march and behind make 6 *
        // 6 * 6 * 6 * 8 = 10,368 matches, each read from both sides. The losers' call swaps the
        // pairs, but passes the last three unchanged, as they tell of the match and not of the
        // reader.
        int[] some = [0, 1, 3, 5, 8, 20];
        // Order sorts the characters of each sentence, so "5 to 3" and "3 to 5" count as equal,
        // while another digit or another wording doesn't. Distinct then folds the many matches
        // that lead to the same pair of sentences into one line.
        Found.Nothing((from towers in some
                      from theirs in some
                      from heroes in some
                      from theirHeroes in some
                      from hall in (float[])[0.2f, 1]
                      from march in (int[])[0, 3]
                      from behind in (int[])[0, 4]
                      let won = MatchDecision.Of(true, (towers, theirs), (heroes, theirHeroes), hall, march, behind)
                      let lost = MatchDecision.Of(false, (theirs, towers), (theirHeroes, heroes), hall, march, behind)
                      where !won.Order().SequenceEqual(lost.Order())
                      select $"Of the same match the winners read \"{won}\", and the losers \"{lost}\": a sentence about the winners has their figures, whoever reads it").Distinct());
    }

    /// <summary>The services tell the whole purse a moment later, before the player looks at the event's own page.</summary>
    [Fact]
    public void What_the_event_adds_comes_into_the_purse_with_the_result()
    {
        var info = new GameOverInfo("""
            {"soft_sum": 30, "eventRewards": {"eventID": 3, "rewardList": [{"currencyType": 2, "currencyAmount": 1}], "victoryRewardProgress":
                {"victoryProgress": 3, "maxVictory": 5, "rewardList": [{"victoryThreshold": 3, "currencyType": 2, "currencyAmount": 5}]}}}
            """, 7, 12);
        var account = AccountUserLoginData.Instance;
        // The element is thrown away at once: its constructor alone books the rewards.
        _ = new GameOverRewards(info, isWon: true, new Wallet(("soft", 0, null)));
        // The 6 are the event's own 1 and the 5 for the third victory, whose threshold the
        // progress of 3 has just reached. Both have currencyType 2, which goes into hard.
        Assert.Equal((30, 6), (account.Soft, account.hard));
    }

    [Fact]
    public void An_event_pays_what_this_match_has_earned_and_nothing_twice()
    {
        // With a victory at progress 3 the threshold of 3 is new, while that of 1 was passed in an
        // earlier match. A defeat brings nothing although the progress is the same, and a track
        // that was full already pays nothing even where threshold and progress are both 5.
        Assert.Equal([3], Earned(isVictory: true, progress: 3, isFull: false));
        Assert.Empty(Earned(isVictory: false, progress: 3, isFull: false));
        Assert.Empty(Earned(isVictory: true, progress: 5, isFull: true));

        static IEnumerable<int> Earned(bool isVictory, int progress, bool isFull)
        {
            var track = new VictoryProgress
            {
                victoryProgress = progress, maxVictory = 5, maxValue = isFull,
                rewardList = [.. new[] { 1, 3, 5 }.Select(wins => new VictoryProgressReward { victoryThreshold = wins })]
            };
            new GameEventsRewardsBase { victoryRewardProgress = track }.Settle(isVictory);
            return track.rewardList.Where(reward => reward.animate && reward.victoryThreshold <= progress).Select(reward => reward.victoryThreshold);
        }
    }
}
