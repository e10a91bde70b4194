using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The adventure's map, from its first story to the way to the next quest.</summary>
public sealed class AdventureMapTests : InWorld
{
    readonly GuiOrganize hub;
    readonly Land land = new();
    readonly List<string> sent = [];
    string? answer = """{"data":"[{\"items\":[{\"itemType\":\"currency\",\"itemID\":\"softCurrency\",\"quantity\":40},{\"itemType\":\"items\",\"itemID\":\"glider\",\"quantity\":4}]}]","error":"","purse":{"purse_count":5,"softCurrency":170,"hardCurrency":30}}""";

    public AdventureMapTests()
    {
        TestMatch.Prepare();
        PHPCommunicator.StandIn = (name, fields) =>
        {
            if (name != OpenAdventureChest.Name)
                return "";
            sent.Add($"{fields["type"]}");
            return answer;
        };
        var account = AccountUserLoginData.Instance;
        (account.offlineMode, account.hard, GameVars.wAdventure) = (false, 30, true);
        hub = new SceneObject("hub").Add(new GuiOrganize { Town = land, Play = _ => { } });
        World.Run(0.5);
    }

    AdventureMap Map => hub.Panel<AdventureMap>();

    public override void Dispose()
    {
        PHPCommunicator.StandIn = null;
        base.Dispose();
    }

    /// <param name="current">The quest that the player is on, from 1. Those of the quest before it haven't been handed out.</param>
    static void Tell(int current, string rewards = "[]", string status = "current")
    {
        var quests = Enumerable.Range(1, 25).Select(id => new Json
        {
            ["quest_id"] = id, ["chapter"] = id % 5 == 1 ? 1 : 0, ["progress_max"] = 2,
            ["status"] = id < current ? "complete" : id == current ? status : "coming", ["quest_rewards"] = Json.Parse(id == current - 1 ? rewards : "[]"),
        });
        var chests = Json.Parse("""[{"type": "free", "deckName": "q"}, {"type": "premium", "deckName": "p", "premiumPriceInHard": 12}]""");
        Records.ReadOver(AccountUserLoginData.Instance.Record.adventure, new Json
        {
            ["quests"] = Json.Array([.. quests]), ["Awards"] = new Json { ["quest"] = chests }
        });
    }

    static void Know(params string[] flags) => Array.ForEach(flags, flag => PrefManager.SetActionFlag(flag, true));

    static void Press(params string[] names)
    {
        foreach (var name in names)
            new Script().Click(name).Wait(1.5f).Finish();
    }

    /// <summary>Else the key would lead home, and next time the story would lie between him and the only thing that can be pressed then.</summary>
    [Fact]
    public void Each_story_goes_with_Escape_before_the_map_does()
    {
        Tell(1);
        Press("battle", "story on");
        Input.Press(Key.Escape);
        World.Run(0.1);
        Input.Release(Key.Escape);
        World.Run(1);
        Assert.True(Map.isDisplayed);
        Press("guide");
    }

    [Fact]
    public void Somebody_new_is_told_what_it_is_about_and_led_to_his_team()
    {
        Tell(1);
        Press("battle", "story on", "story on", "guide");
        Press("quest 2"); // only the one thing that is pointed at can be pressed, and the way back
        Assert.False(Map.GetQuestPopup.isDisplayed);
        Press("back");
        Assert.False(Map.isDisplayed);
        Press("battle", "hero on the stone", "quest button");
        Assert.True(hub.Panel<UnitInventoryPanel>().isDisplayed);

        Press("back", "back", "battle", "quest 2");
        Assert.False(Map.GetQuestPopup.isDisplayed);
        Press("quest 1");
        Assert.True(Map.GetQuestPopup.isDisplayed);
    }

    [Fact]
    public void A_quest_that_is_done_brings_its_chest_and_its_reward_once_and_the_hero_goes_on()
    {
        Know("AdventureIntro_1", "AdventureGuide_1_3", PrefManager.kAdventureCheckpointSelected);
        Tell(3, """[{"type": "currency", "subtype": "soft", "amount": 30}, {"type": "xp", "amount": 10}, {"type": "deck"}]""");
        Press("battle");
        Assert.Equal(1, land.Hero);
        var known = answer;
        answer = null;
        Press("premium", "yes");
        Assert.Equal((30, 1), (AccountUserLoginData.Instance.hard, sent.Count)); // refused, and given back

        answer = known;
        Press("free");
        new Script().Click("box").Wait(4).Click("box").Wait(4).Finish();
        Press("continue", "take glider");
        int Shown() => Map.Below<CurrencyPanelUI>().First().Shown(UICoinHandler.CurrencyType.soft);
        Assert.Equal(140, Shown()); // the quest's own coins are still to be taken
        Press("quest button");
        World.Run(7);
        Assert.Equal(170, Shown());
        Assert.Equal((2, 2, 170), (land.Hero, sent.Count, AccountUserLoginData.Instance.Soft));
        Press("quest 3");
        Assert.True(Map.GetQuestPopup.isDisplayed);

        Press("back", "back", "battle");
        Assert.Equal(2, sent.Count);
        Assert.Null(AccountUserLoginData.Instance.Record.adventure.GetForClaimQuest);
    }

    [Fact]
    public void Who_has_come_to_the_end_can_go_on_fighting_there()
    {
        Know("AdventureIntro_1", "AdventureGuide_1_25", PrefManager.kAdventureCheckpointSelected);
        Tell(26, """[{"type": "currency", "subtype": "soft", "amount": 30}]""");
        Press("battle", "quest button");
        World.Run(7);
        Assert.Equal(24, land.Hero);
        Press("quest 25");
        Assert.DoesNotContain(Map.Below<Label>(), label => label.IsSeen && label.Text.Contains("0/")); // nothing is counted there any more
        Press("quest button");
        Assert.True(hub.Panel<UnitInventoryPanel>().isDisplayed);
    }

    [Fact]
    public void Whoever_goes_without_his_chest_finds_it_behind_the_stone()
    {
        Know("AdventureIntro_1", PrefManager.kAdventureCheckpointSelected);
        Tell(3, """[{"type": "deck"}]""");
        Press("battle", "close chests", "quest 2", "quest button");
        Assert.True(Map.Below<CompletedQuestChestPanel>().Single().isDisplayed);
    }

    /// <summary>He has left while its coins flew, or the account has been read anew since.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_has_been_claimed_already_doesnt_bar_the_road(bool leaves)
    {
        Know("AdventureIntro_1", "AdventureGuide_1_3", PrefManager.kAdventureCheckpointSelected);
        Tell(3, """[{"type": "currency", "subtype": "soft", "amount": 30}]""");
        Press("battle");
        if (leaves)
            new Script().Click("quest button").Wait(0.2f).Click("back").Wait(0.3f).Click("battle").Finish();
        else
        {
            Tell(3);
            Press("quest button");
        }
        World.Run(7);
        Assert.False(Map.GetQuestPopup.isDisplayed);
        Press("quest 3");
        Assert.True(Map.GetQuestPopup.isDisplayed);
    }

    [Fact]
    public void The_record_answers_as_its_words_say()
    {
        Tell(4, """[{"type": "xp"}]""", status: "Current");
        var adventure = AccountUserLoginData.Instance.Record.adventure;
        Assert.Null(adventure.GetCurrentQuest);
        Assert.Equal((3, 5, 5), (adventure.GetForClaimQuest?.quest_id, adventure.GetChaptersNumber, adventure.GetQuestsPerChapter));
        (adventure.quests[5].status, adventure.quests[7].status) = ("current", "current");
        Assert.Equal(8, adventure.GetCurrentQuest?.quest_id);
    }

    [Theory]
    [InlineData("aaa bbb ccc", 10, " aaa bbb | ccc")]
    [InlineData("aaa bbbbbbbbbbbbbbbb c", 10, " aaa | bbbbbbbbbbbbbbbb | c")]
    [InlineData("a b", 0, " a | b")]
    public void Long_speeches_are_cut_between_words(string speech, int most, string parts) =>
        Assert.Equal(parts, string.Join('|', CharacterGuide.segmentMessage(speech, segmented: true, most)));

    /// <summary>A road from the left to the right.</summary>
    sealed class Land : Nowhere, ITown, IRoad
    {
        public IRoad Road => this;
        public float Hero { get; private set; }

        public Vector2? At(float quest, float above) => new(40 + quest * 48, 400 + above * 20);
        public void Place(float quest) => Hero = quest;
        public void Show(IReadOnlyList<AdventureQuestPoint.State> quests) { }
        public void Cheer() { }
        public void Look(float quest, bool isNear, bool atOnce) { }
        public void Drag(float pixels) { }
        public void ShowChests(float quest) { }
        public void TakeChests() { }
    }
}
