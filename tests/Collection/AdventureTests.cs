using Ruckus.Engine;
using Ruckus.Game;
using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Tests;

/// <summary>The way from a hero's page over his map into his book.</summary>
public sealed class AdventureTests : InWorld
{
    readonly GuiOrganize hub;
    string? progress = """{"player":[{"level":7,"quantity":2,"requiredCards":5}]}""";

    public AdventureTests()
    {
        TestMatch.Prepare();
        PHPCommunicator.StandIn = (name, _) => name == ReadStory.Name ? progress : "";
        AccountUserLoginData.Instance.offlineMode = false;
        hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
        PrefManager.SetStoryQuest(Hero.cop, 5);
    }

    public override void Dispose()
    {
        PHPCommunicator.StandIn = null;
        base.Dispose();
    }

    [Fact]
    public void The_hero_walks_to_where_he_has_come_and_his_book_ends_there()
    {
        AdventurePanel.Open(Hero.cop);
        World.Run(0.5);
        new Script().Click("quest 2").Finish(); // while he is on his way nothing opens
        Assert.False(hub.Panel<AdventurePanel>().Below<MarkerInfoPanel>().Single().IsActive);
        World.Run(2.5);
        new Script().Click("continue").Finish(); // he has come into the second chapter
        World.Run(3);
        Assert.Equal(7, PrefManager.GetStoryQuest(Hero.cop));
        Assert.True(hub.Panel<AdventurePanel>().Below<MarkerInfoPanel>().Single().IsActive);

        new Script().Click("read").Wait(1.5f).Click("chapter 2").Wait(1).Finish();
        var book = hub.Panel<HeroBookController>().Below<HeroBook>().Single();
        Assert.Equal((16, 2 * (2 + 7) + 4), (book.currentPage, book.TotalPageCount));
    }

    /// <summary>Otherwise the next leaf would lift itself, and the one before couldn't be taken back meanwhile.</summary>
    [Fact]
    public void Whoever_turns_a_leaf_at_once_is_not_shown_how()
    {
        HeroBookController.Open(Hero.cop, 7, 2);
        var book = hub.Panel<HeroBookController>().Below<HeroBook>().Single();
        World.Run(0.95f);
        new Script().Press("right page").Move(-600, -100, 0.1f).Wait(0.2f).Release().Finish();
        World.Run(2);
        Assert.Equal((4, false), (book.currentPage, book.IsInvited));
    }

    [Fact]
    public void The_services_begin_to_answer_while_the_player_looks_at_the_map()
    {
        var account = AccountUserLoginData.Instance;
        (account.offlineMode, progress) = (true, """{"player":[{"level":5,"quantity":2,"requiredCards":5}]}""");
        AdventurePanel.Open(Hero.cop);
        World.Run(1);
        account.SetUserData(account.PlayerLoginData);
        World.Run(3);
        Assert.Contains(hub.Panel<AdventurePanel>().Below<Label>(), label => label.Text == "5/25");
    }

    [Fact]
    public void What_didnt_arrive_can_be_asked_for_again()
    {
        (var known, progress) = (progress, null);
        AdventurePanel.Open(Hero.cop);
        MessageBox.TakeAllBack();
        World.Run(0.5);
        progress = known;
        new Script().Click("try again").Finish();
        Assert.Single(hub.Panel<AdventurePanel>().Below<MarkerInfoPanel>());
    }

    [Fact]
    public void Whoever_has_come_through_walks_to_a_last_quest_that_is_done()
    {
        progress = """{"player":[{"level":25,"quantity":5,"requiredCards":5}]}""";
        PrefManager.SetStoryQuest(Hero.cop, 24);
        AdventurePanel.Open(Hero.cop);
        World.Run(4);
        var last = hub.Panel<AdventurePanel>().Below<MarkerButton>().Single(marker => marker.ID == 25);
        Assert.Equal((25, false), (PrefManager.GetStoryQuest(Hero.cop), last.Below<Label>().Single().IsActive)); // a tick in place of its number
    }
}
