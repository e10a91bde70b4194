using Ruckus.Engine;
using Ruckus.Game;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Tests;

/// <summary>Whatever costs something, with a backend that answers as it is told.</summary>
public sealed class DealTests : InWorld
{
    readonly AccountUserLoginData account;
    readonly Element button;
    string? answer = "";
    int asked;

    public DealTests()
    {
        (account, button) = (AccountUserLoginData.Instance, new Canvas().Put(new Button()));
        account.dustRare = 100;
        PHPCommunicator.StandIn = (_, _) =>
        {
            asked++;
            Assert.False(Buy()); // the player presses on while the answer is awaited
            return answer;
        };
    }

    public override void Dispose()
    {
        PHPCommunicator.StandIn = null;
        base.Dispose();
    }

    bool Buy(Action<bool>? book = null) => Deal.Make(new BuyCard { itemID = "toaster" }, 60, CurrencyType.rareDust, button, book: book);

    [Fact]
    public void However_often_the_button_is_pressed_the_price_is_paid_once()
    {
        Assert.True(Buy());
        Assert.Equal((1, 40), (asked, account.Purse(CurrencyType.rareDust)));
        World.Run(1);
        Assert.False(Buy()); // too poor now: nobody is asked
        Assert.Equal((1, 40), (asked, account.Purse(CurrencyType.rareDust)));
    }

    /// <summary>The answer is there before the second press.</summary>
    [Fact]
    public void A_double_click_buys_one()
    {
        account.dustRare = 500;
        Assert.True(Buy());
        World.Run(0.1);
        Assert.False(Buy());
        World.Run(0.5);
        Assert.True(Buy());
        Assert.Equal((2, 380), (asked, account.Purse(CurrencyType.rareDust)));
    }

    /// <summary>He has pressed once more because nothing seemed to happen.</summary>
    [Fact]
    public void A_press_just_as_the_answer_comes_buys_no_second_one()
    {
        PHPCommunicator.StandIn = (_, _) =>
        {
            World.Run(0.7);
            return "";
        };
        account.dustRare = 500;
        Assert.True(Buy());
        Assert.False(Buy());
        World.Run(0.5);
        Assert.True(Buy());
    }

    /// <summary>Another answer comes first, which was given later: the price has left that purse already.</summary>
    [Fact]
    public void An_answer_that_was_overtaken_doesnt_cost_twice()
    {
        PHPCommunicator.StandIn = (_, _) =>
        {
            account.TakePurse("""{"purse": {"purse_count": 8, "rare_dust": 30}}""");
            return """{"purse": {"purse_count": 7, "rare_dust": 40}}""";
        };
        Assert.True(Buy());
        Assert.Equal(30, account.Purse(CurrencyType.rareDust));
    }

    /// <summary>He buys a hero while his heroes are being read: that answer comes last, and knows nothing of it.</summary>
    [Fact]
    public void What_was_told_before_a_deal_takes_nothing_back()
    {
        var isOwned = false;
        PHPCommunicator.StandIn = (name, _) =>
        {
            if (name == new BuyCard { itemID = "" }.Request)
            {
                isOwned = true;
                return "";
            }
            var told = isOwned ? "true" : "false";
            if (!isOwned)
                Buy();
            return $$"""{"heroes": [{"hero_ID": "cop", "owned": {{told}}}]}""";
        };
        account.LoadHeroData(null);
        World.Run(1);
        Assert.True(PlayerHeroList.IsHeroOwned(GameVars.TypeOfHero.cop));
    }

    /// <summary>He has pressed nothing.</summary>
    [Fact]
    public void What_the_program_reads_by_itself_in_vain_opens_no_box()
    {
        (PHPCommunicator.StandIn, GameVars.BASE_URL, Http.IsPrompt) = (null, "http://127.0.0.1:9/", true);
        (account.offlineMode, var isOver) = (false, false);
        button.Canvas!.Put(new MessageBox());
        account.LoadAchievements(() => isOver = true);
        for (var i = 0; i < 600 && !isOver; i++)
            World.Run(0.1);
        GameVars.BASE_URL = "";
        Assert.Equal((true, false), (isOver, MessageBox.instance!.IsActive));
    }

    [Fact]
    public void After_a_refusal_all_is_as_before()
    {
        answer = null;
        List<bool> shown = [];
        Assert.True(Buy(shown.Add));
        Assert.Equal([true, false], shown);
        Assert.Equal(100, account.Purse(CurrencyType.rareDust));
        answer = "";
        Assert.True(Buy());
    }
}
