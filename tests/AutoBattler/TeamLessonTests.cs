using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using static Ruckus.Game.GameVars;

namespace Ruckus.Tests;

/// <summary>The lessons of the team's page, for players who do as they are told and for those who don't.</summary>
public sealed class TeamLessonTests : InWorld
{
    readonly AccountUserLoginData account;
    readonly PlayerOwnedHero butcher;

    public TeamLessonTests()
    {
        TestMatch.Prepare();
        PHPCommunicator.StandIn = (name, _) => name == SaveTeam.Name || name == BuyCopy.Name ? "{}" : "";
        (spectateMode, wTutorial) = (false, true);
        autoBattlerConfiguration = Records.Read<AutoBattlerConfiguration>(Documents.Read("autobattler.json"));
        autoBattlerConfiguration.unitsUnlockableCurrency = Currency.Soft.Id();
        account = AccountUserLoginData.Instance;
        account.offlineMode = false;
        account.Soft = 1000;
        butcher = new() { hero_ID = "butcher", owned = true, maxGridCount = 1 };
        account.playerHeroList.heroes = [butcher, new() { hero_ID = "cop", owned = true, maxGridCount = 1 }];
        account.Record.formation = AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation1")!;
        account.Record.formation.units.RemoveAll(unit => unit.typeOfCategory == TypeOfCategory.hipster);
        new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
    }

    public override void Dispose()
    {
        PHPCommunicator.StandIn = null;
        base.Dispose();
    }

    static GuidePointer? Pointer => GuiOrganize.instance!.MainMenu.Canvas!.Children.OfType<GuidePointer>().FirstOrDefault(pointer => !pointer.IsDestroyed);

    UnitInventoryPanel Open(int games)
    {
        account.Record.totalGames = games;
        var page = GuiOrganize.Open<UnitInventoryPanel>()!;
        World.Run(1);
        return page;
    }

    /// <summary>Presses whatever there is but for one thing.</summary>
    static void PressAllBut(string name)
    {
        foreach (var other in (string[])["place 0", "place 5", "tile butcher", "tile cop", "score", "units", "fight"])
            if (other != name)
                new Script().Click(other).Wait(0.2f).Finish();
    }

    [Fact]
    public void One_more_of_a_hero_is_had_on_his_page()
    {
        var page = Open(games: 3);
        Assert.Equal("tile butcher", Pointer?.Target.Name);
        new Script().Click("tile butcher").Wait(2).Click("guide").Wait(0.3f).Finish();
        Assert.Equal("add copy", Pointer?.Target.Name);
        new Script().Click("add copy").Wait(1).Finish();
        Assert.Equal((2, "close unit"), (butcher.maxGridCount, Pointer?.Target.Name));
        new Script().Click("close unit").Wait(2).Click("guide").Wait(0.3f).Finish();
        Assert.Equal("tile butcher", Pointer?.Target.Name); // he is to be given a place, too
        var before = page.UnitGrid.CopiesOf(GameVars.TypeOfCategory.butcher);
        new Script().Click("tile butcher").Wait(1).Finish();
        Assert.Equal((before + 1, null), (page.UnitGrid.CopiesOf(GameVars.TypeOfCategory.butcher), Pointer));
    }

    void FillTeam(int level)
    {
        TypeOfCategory[] team = [TypeOfCategory.butcher, TypeOfCategory.cop, TypeOfCategory.grandma, TypeOfCategory.thief, TypeOfCategory.ninja];
        account.Record.formation.units =
        [
            .. team.Index().Select(one => new AutoBattlerUnit { typeOfActor = TypeOfActor.hero, typeOfCategory = one.Item, level = level, quantity = 1, position = [0, one.Index] })
        ];
    }

    /// <summary>Else the mayor would have had him pay for room that he can't use.</summary>
    [Fact]
    public void In_a_beginners_full_team_one_more_takes_a_place()
    {
        FillTeam(level: 1);
        var page = Open(games: 3);
        new Script().Click("tile butcher").Wait(2).Click("guide").Wait(0.3f).Click("add copy").Wait(1).Click("close unit").Wait(2).Click("guide").Wait(0.3f).Finish();
        Assert.Equal("tile butcher", Pointer?.Target.Name);
        new Script().Click("tile butcher").Wait(1).Finish();
        Assert.Equal(2, page.UnitGrid.CopiesOf(TypeOfCategory.butcher));
    }

    /// <summary>Nobody stronger is sent home for whoever comes, nor for a new friend: the player decides that, and is shown the place once it is free.</summary>
    [Fact]
    public void One_more_waits_while_the_team_is_full()
    {
        FillTeam(level: 2);
        account.playerHeroList.heroes.Add(new() { hero_ID = "hipster", owned = true, maxGridCount = 1 });
        PrefManager.SetUnlockUnitActionFlag(TypeOfCategory.hipster, true);
        var page = Open(games: 3);
        new Script().Click("tile butcher").Wait(2).Click("guide").Wait(0.3f).Click("add copy").Wait(1).Click("close unit").Wait(2).Finish();
        var says = GuiOrganize.instance!.MainMenu.Canvas!.Below<CharacterGuide>().Single(guide => guide.IsSeen).Below<Label>().Select(label => label.Text);
        Assert.Contains(Localization.Localize("tutorial_team_is_full"), says);
        new Script().Click("guide").Wait(1).Finish();
        Assert.DoesNotContain(GuiOrganize.instance!.MainMenu.Canvas!.Below<CharacterGuide>(), guide => guide.IsSeen);
        page.showHide(false); // he looks round in the town
        page = Open(games: 3);
        new Script().Drag("place 3", "tile cop").Wait(2).Click("guide").Wait(0.3f).Finish();
        Assert.Equal("tile butcher", Pointer?.Target.Name);
        new Script().Click("tile butcher").Wait(1).Finish();
        Assert.Equal(TypeOfCategory.butcher, page.UnitGrid[3]?.typeOfCategory);
    }

    [Fact]
    public void Whoever_leaves_a_hero_before_he_has_heard_why_he_came_is_led_there_again()
    {
        Open(games: 3);
        new Script().Click("tile butcher").Wait(2).Finish();
        GuiOrganize.instance!.Panel<UnitUnlockPanel>().showHide(false);
        World.Run(1);
        Assert.Equal("tile butcher", Pointer?.Target.Name);
    }

    [Fact]
    public void A_lesson_waits_until_whoever_has_risen_was_celebrated()
    {
        AutoBattlerUnit Butcher(int place) => new()
        {
            typeOfActor = TypeOfActor.hero, typeOfCategory = TypeOfCategory.butcher, level = 1, quantity = 1, position = [0, place],
        };
        (butcher.maxGridCount, account.Record.formation.units) = (2, [Butcher(0), Butcher(1)]);
        Open(games: 3);
        Assert.Null(Pointer); // whoever has two already isn't taught how
        PrefManager.SetUnlockUnitActionFlag(TypeOfCategory.cop, true);
        new Script().Drag("place 0", "place 1").Wait(1.5f).Finish();
        Assert.DoesNotContain(GuiOrganize.instance!.MainMenu.Canvas!.Below<CharacterGuide>(), guide => guide.IsSeen);
        new Script().Click("claim unit").Wait(2.8f).Click("guide").Wait(0.3f).Finish();
        Assert.Equal("tile cop", Pointer?.Target.Name);
    }

    /// <summary>To any that is free. Nothing comes between him and the glove that shows it. A press brings him there, too.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void A_new_friend_is_pulled_to_his_place(bool isPulled)
    {
        PrefManager.SetActionFlag("isPreparationLevelUpOpen", true);
        PrefManager.SetUnlockUnitActionFlag(TypeOfCategory.cop, true);
        var page = Open(games: 5);
        World.Run(1);
        new Script().Click("guide").Wait(0.3f).Finish();
        Assert.Equal("tile cop", Pointer?.Target.Name);
        var stands = Pointer!.Target.ToScreen(Pointer.Target.Area.Centre);
        new Script().MoveTo("tile cop", 0.3f).Then(() => Input.Turn(new(0, -2))).Wait(0.5f).Finish();
        Assert.Equal(stands, Pointer.Target.ToScreen(Pointer.Target.Area.Centre));
        var free = Enumerable.Range(0, UnitGrid.Heroes).Last(place => page.UnitGrid[place] is null);
        new Script().Press("tile cop").MoveTo("score", 0.3f).Release().Wait(0.3f).Finish();
        Assert.Equal((0, "tile cop"), (page.UnitGrid.CopiesOf(TypeOfCategory.cop), Pointer?.Target.Name));
        (isPulled ? new Script().Drag("tile cop", $"place {free}") : new Script().Click("tile cop")).Wait(0.5f).Finish();
        Assert.Equal((1, null, false), (page.UnitGrid.CopiesOf(TypeOfCategory.cop), Pointer, GuiOrganize.instance!.Panel<UnitUnlockPanel>().isDisplayed));
    }

    /// <summary>Does what he is shown, whatever it is, until nothing is shown any more.</summary>
    static List<string> Follow()
    {
        var way = new List<string>();
        for (var i = 0; i < 20; i++)
        {
            while (GuiOrganize.instance!.MainMenu.Canvas!.Children.OfType<CharacterGuide>().Any(guide => !guide.IsDestroyed))
                new Script().Click("guide").Wait(1).Finish();
            if (Pointer?.Target is not { } target)
                break;
            way.Add(target.Name);
            var at = target.ToScreen(target.Area.Centre);
            new Script().Then(() => Input.Move(0, at)).Then(() => Input.Press(0, at)).Wait(0.1f).Then(() => Input.Release(0, at)).Wait(1.5f).Finish();
        }
        return way;
    }

    /// <summary>The page, with something good for a hero's hand.</summary>
    void OpenWithGear(string worn = "")
    {
        CardsParamsCalculator.itemsJson = Json.Parse(Documents.Read("items.json"));
        CardsParamsCalculator.ParseOwnedItems(Documents.Read("itemsOwnedOffline.json"));
        CardsParamsCalculator.ParseEuippedItems($$"""[{"hero_ID": "butcher", "items": [{{worn}}]}]""");
        PHPCommunicator.StandIn = (name, _) =>
        {
            if (name == "cards/equip")
                worn = """{"itemID": "salsa_dip_briar_thorn"}""";
            return name == "cards/get-items-equipped" ? $$"""[{"hero_ID": "butcher", "items": [{{worn}}]}]"""
                : name == "cards" ? Documents.Read("itemsOwnedOffline.json") : "{}";
        };
        account.item_points.usersItemPointsAccount = 9;
        Open(games: 2);
        World.Run(1);
    }

    /// <summary>The hero has no gear. The page has just said so.</summary>
    void LookForGear()
    {
        OpenWithGear();
        new Script().Click("guide").Wait(0.5f).Click("tile butcher").Wait(1).Finish();
    }

    /// <summary>After each battle the page is a new one.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("""{"itemID": "bacon_vest"}""", false)]
    public void Only_of_a_hero_without_gear_the_mayor_speaks_again(string worn, bool speaksAgain)
    {
        static bool Speaks() => GuiOrganize.instance!.MainMenu.Canvas!.Below<CharacterGuide>().Any(guide => guide.IsSeen);
        OpenWithGear(worn);
        Assert.True(Speaks());
        GuiOrganize.instance!.Object.Destroy();
        World.Run(0.1);
        new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
        Open(games: 2);
        World.Run(1);
        Assert.Equal(speaksAgain, Speaks());
    }

    [Fact]
    public void A_hero_without_gear_gets_his_first_good_thing_and_it_is_raised()
    {
        LookForGear();
        Assert.Equal(["gear", "slot weapons", "", "equip", "tell more", "upgrade card", "close", "back"], Follow());
        Assert.Equal("salsa_dip_briar_thorn", CardsParamsCalculator.GetEquippedItem(TypeOfHero.butcher, CardsParamsCalculator.ItemType.weapons));
        Assert.True(GuiOrganize.instance!.Panel<UnitInventoryPanel>().isDisplayed);
    }

    [Fact]
    public void Whoever_has_something_else_in_mind_than_gear_is_let_go()
    {
        LookForGear();
        Assert.Equal("gear", Pointer?.Target.Name);
        PressAllBut("gear");
        Assert.Null(Pointer);
        new Script().Click("close unit").Wait(0.5f).Drag("place 0", "place 1").Wait(0.5f).Finish();
        Assert.Null(Pointer);
    }

    [Fact]
    public void The_chest_of_the_day_is_shown_once()
    {
        (account.taskMax, account.taskProgress, account.taskClaim) = (3, 3, false);
        PHPCommunicator.StandIn = (name, _) => name == OpenDailyPack.Name
            ? """[{"items":[{"itemType":"currency","itemID":"softCurrency","quantity":40}]}]""" : "{}";
        var page = Open(games: 2);
        new Script().Wait(1.6f).Click("guide").Wait(0.5f).Finish();
        Assert.IsType<DailyQuestBanner>(Pointer?.Target);
        new Script().Click("daily_deck").Wait(4).Click("box").Wait(4).Click("continue").Wait(1).Finish();
        Assert.Equal((true, 0), (page.isDisplayed, page.Below<DailyQuestBanner>().Count()));
        Assert.True(PrefManager.GetActionFlag("isWinnerDeckOpen"));
    }

    [Theory]
    [InlineData(3, "tile butcher")]
    [InlineData(0, "fight")]
    public void Nobody_is_held_who_presses_everything_but_the_right_thing(int games, string right)
    {
        account.Record.formation = AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation1")!;
        var page = Open(games);
        Assert.Equal(right, Pointer?.Target.Name);
        new Script().Click("back").Wait(0.2f).Finish();
        Assert.Equal((false, null), (page.isDisplayed, Pointer));
        Open(games);
        Assert.Equal(right, Pointer?.Target.Name);
        PressAllBut(right);
        Assert.Null(Pointer);
        GuiOrganize.instance!.restartUI();
        World.Run(0.5);
        Open(games);
        Assert.Equal(right, Pointer?.Target.Name);
    }

    /// <summary>Who has said that he knows his way buys room for one more, and nobody points at the battle again.</summary>
    [Fact]
    public void Whoever_was_let_go_is_not_held_again_after_he_has_got_one_more()
    {
        account.Record.formation = AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation1")!;
        Open(games: 0);
        for (var presses = 0; presses < 3; presses++)
            new Script().Click("units").Wait(0.2f).Finish();
        new Script().Drag("tile butcher", "place 4").Wait(1).Click("yes").Wait(1).Click("add copy").Wait(1).Click("close unit").Wait(1).Finish();
        Assert.Equal((2, null), (butcher.maxGridCount, Pointer));
    }
}
