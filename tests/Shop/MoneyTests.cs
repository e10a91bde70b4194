/*
 * Checks money from two sides: the account, which changes at once, and the currency panel, whose
 * numbers follow as the coins fly. The constructor gives each test 500 soft and 100 hard, a panel,
 * and a button that coins can leave or reach. Some tests send coins and let World.Run pass the
 * time; others hand TakePurse an answer of the services and look at what the account makes of it.
 */
using Ruckus.Engine;
using Ruckus.Game;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Tests;

/// <summary>Coins that fly, and what the player sees in his purse meanwhile.</summary>
public sealed class MoneyTests : InWorld
{
    readonly AccountUserLoginData account;
    readonly CurrencyPanelUI money;
    readonly MoneyButton thing;

    public MoneyTests()
    {
        account = AccountUserLoginData.Instance;
        (account.Soft, account.hard) = (500, 100);
        var canvas = new Canvas();
        money = canvas.Put(new CurrencyPanelUI());
        thing = MoneyButton.Of(canvas.Put(new Button()));
    }

    /// <summary>
    /// 25 makes ten coins: nine of 25 / 10 = 2, and a last one with the remaining 7. With 5 there
    /// are only five coins, and as 5 / 10 is 0 the last one carries it all.
    /// </summary>
    [Theory]
    [InlineData(25, false, "2 2 2 2 2 2 2 2 2 7")]
    [InlineData(5, false, "0 0 0 0 5")]
    [InlineData(10, false, "1 1 1 1 1 1 1 1 1 1")]
    [InlineData(7, true, "0 0 0 0 0 0 7")]
    public void A_reward_arrives_coin_by_coin_and_the_account_has_it_at_once(int amount, bool isCounted, string coins)
    {
        List<int> landed = [];
        var arrived = 0;
        thing.sendCoin = (part, _) => landed.Add(part);
        var purse = money.GetMoneyButton(CurrencyType.soft)!;
        purse.ClickDelayEvent = () => arrived++;
        // The account is credited before the coins start, yet the panel has to show 500 until they
        // land.
        account.AddSoft(amount);
        Assert.True(UICoinHandler.SpendMoney(thing, purse, amount, CurrencyType.soft, forceAmount: isCounted));
        Assert.Equal(500, money.Shown(CurrencyType.soft));
        World.Run(3);
        Assert.Equal((coins, 1, 500 + amount), (string.Join(' ', landed), arrived, money.Shown(CurrencyType.soft)));
    }

    [Fact]
    public void Too_little_money_stays_where_it_is()
    {
        var purse = money.GetMoneyButton(CurrencyType.hard)!;
        // 101 is one more than he has. The refusal must leave the 100 untouched, or the next line
        // could not spend them to the last one.
        Assert.False(UICoinHandler.SpendMoney(purse, thing, 101, CurrencyType.hard));
        Assert.True(UICoinHandler.SpendMoney(purse, thing, 100, CurrencyType.hard));
        Assert.Null(money.GetMoneyButton(CurrencyType.xp));
    }

    [Fact]
    public void A_page_that_closes_in_mid_flight_loses_nothing()
    {
        var page = money.Canvas!.Put(new FriendListUI());
        page.showHide(true);
        var purse = page.Below<CurrencyPanelUI>().Single();
        account.AddSoft(40);
        // The coins fly to the page's own purse, and the page is closed 0.3 seconds into the
        // flight. Its number must then jump to 500 + 40.
        purse.Take(thing.Element, 40, CurrencyType.soft);
        World.Run(0.3f);
        page.showHide(false);
        World.Run(0.1f);
        Assert.DoesNotContain(money.Canvas!.Children, pane => pane.Name == "coins"); // nor do they fly on over the next one
        Assert.Equal(540, purse.Shown(CurrencyType.soft));
    }

    /// <summary>Most pages deal in coins and gems alone, and give other things all the same.</summary>
    [Fact]
    public void What_is_won_is_seen_to_arrive()
    {
        Assert.False(money[CurrencyType.commonDust].IsActive);
        money.Take(thing.Element, 20, CurrencyType.commonDust);
        Assert.True(money[CurrencyType.commonDust].IsActive);
        money.HoldBack(30, CurrencyType.soft);
        // 0.05 seconds is too short for a number to run down, so 470 shows that it was set at
        // once.
        World.Run(0.05f);
        Assert.Equal(470, money[CurrencyType.soft].Below<NumberLabel>().Single().Value); // nothing has been taken from him: it doesn't run down
    }

    /// <summary>Two deals are under way, and their answers come in the other order.</summary>
    [Fact]
    public void The_newest_word_of_the_services_holds()
    {
        // The higher purse_count wins: 8 came first, so the 400 told under 7 is ignored. The purse
        // is found inside a list as well as in a bare object, and text that is no JSON changes
        // nothing.
        account.TakePurse("""[{"purse": {"purse_count": 8, "softCurrency": 300, "hardCurrency": 70}}]""");
        account.TakePurse("""{"purse": {"purse_count": 7, "softCurrency": 400, "hardCurrency": 70}}""");
        account.TakePurse("a plain word");
        Assert.Equal((300, 70), (account.Soft, account.hard));
    }

    /// <summary>The services have credited it with the log-in, and a box was opened before the player takes it.</summary>
    [Fact]
    public void The_days_present_comes_into_the_purse_once()
    {
        new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        (account.ShowRewardsPanel, account.CurrentDayRetention) = (true, 1);
        account.retentionModel.days.Add(new() { day = 1, type = "soft", count = 100 });
        // While the present waits to be taken, its 100 are kept out of the 600 that the services
        // tell, which leaves 500. Pressing "continue" adds them, and the same answer once more
        // must not add them again.
        account.TakePurse("""{"purse": {"purse_count": 8, "softCurrency": 600}}""");
        Assert.Equal(500, account.Soft);
        RetentionView.Open()!.Below<Button>().First(button => button.Name == "continue").Clicked!();
        Assert.Equal(600, account.Soft);
        account.TakePurse("""{"purse": {"purse_count": 8, "softCurrency": 600}}""");
        Assert.Equal(600, account.Soft);
    }

    [Fact]
    public void A_quest_that_is_done_in_town_is_done_at_once()
    {
        // Quest 31 is completed by its 1. The 0 for quest 32 leaves its progress at 1, so the
        // number told doesn't simply replace the old one.
        account.dailyQuestData.Quests = [new() { id = 31, progress = 0, status = "in_progress" }, new() { id = 32, progress = 1, max = 2, status = "in_progress" }];
        account.TakePurse("""{"purse": {"purse_count": 1, "quests": {"31": 1, "32": 0}}}""");
        Assert.Equal([(1, "completed"), (1, "in_progress")], account.dailyQuestData.Quests.Select(quest => (quest.progress, quest.status)));
    }
}
