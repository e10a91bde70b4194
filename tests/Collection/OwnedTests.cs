using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using static Ruckus.Game.CardsParamsCalculator;
using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Tests;

/// <summary>What a player does with all he owns, on the pages where he does it, with a backend that answers as it is told.</summary>
public sealed class OwnedTests : InWorld
{
    const string socks = "odd_socks", progress = """{"xp": 70, "item_points": 7, "account_level": 2}""";

    readonly List<string> asked = [];
    readonly AccountUserLoginData account;
    string? answer = progress;

    public OwnedTests()
    {
        Documents.Add();
        Pictures.Find = _ => Icons.Star;
        GameVars.configVarsFromJSON(Documents.BuiltIn("vars.json"));
        itemsJson = Json.Parse(Documents.BuiltIn("items.json"));
        account = AccountUserLoginData.Instance;
        account.offlineMode = false;
        account.Soft = 300;
        account.hard = 100;
        account.dustCommon = 100;
        account.item_points.usersItemPointsAccount = 2;
        ParseOwnedItems("""
            [{"itemID": "odd_socks", "category": "boots", "rarity": "common", "level": 1, "quantity": 3, "attributes": [{"type": "attackspeed", "valuePerLevel": 35, "unlockOnLevel": 1}]},
             {"itemID": "spring_heels", "category": "boots", "rarity": "rare", "level": 1, "quantity": 1, "attributes": [{"type": "attackspeed", "valuePerLevel": 52, "unlockOnLevel": 1}]},
             {"itemID": "onion_ring", "category": "ring", "rarity": "common", "level": 1, "quantity": 1, "attributes": []}]
            """);
        ParseEuippedItems("[]");
        PHPCommunicator.StandIn = (name, _) =>
        {
            asked.Add(name);
            return name == "cards/get-items-equipped" ? """[{"hero_ID": "grandma", "items": [{"itemID": "odd_socks"}]}, {"hero_ID": "butcher", "items": [{"itemID": "odd_socks"}]}]""" : answer;
        };
    }

    public override void Dispose()
    {
        PHPCommunicator.StandIn = null;
        itemsJson = null;
        ParseOwnedItems("[]");
        ParseEuippedItems("[]");
        base.Dispose();
    }

    static T Open<T>(params string[] clicks) where T : HubPage, new()
    {
        var page = new Canvas("hub").Put(new T());
        page.showHide(true);
        World.Run(1);
        var hand = new Script();
        foreach (var element in clicks)
            hand.Click(element).Wait(0.3f);
        hand.Finish();
        return page;
    }

    (int Level, int Copies, int Gold) Socks => (GetCardObject(socks)!.GetItem().GetLevel(), GetCardObject(socks)!.GetCardNumber(), account.Soft);

    /// <summary>In the first arena boxes also hold the rare and epic cards that come first.</summary>
    [Theory]
    [InlineData("onion_ring", 0)]
    [InlineData("paper_crown", 2)]
    [InlineData("disco_afro", 0)]
    [InlineData("bubblegum_diamond", 4)]
    [InlineData("halo_on_a_stick", 0)]
    public void A_card_tells_from_which_arena_on_boxes_hold_it(string card, int arena) =>
        Assert.Equal(arena, ItemHolder.FactsOf(Slots.SelectMany(GetCatalogue).Single(one => one.GetItem().GetCardID() == card)).Arena);

    /// <summary>Another hero has been chosen since the page was open, and the services don't answer.</summary>
    [Fact]
    public void Below_a_hero_lie_his_own_powers()
    {
        answer = "[]";
        var page = Open<SuperPowersPanel>();
        page.Close();
        answer = null;
        PrefManager.SetSelectedHero(Hero.cop);
        page.showHide(true);
        Assert.Equal(["copsp0", "copsp1", "copsp2"], page.Below<ItemHolder>().Select(card => card.Card.GetItem().GetCardID()));
    }

    [Fact]
    public void A_card_is_raised_by_one_press_and_paid_once()
    {
        Open<ChooseItemsPanel>("slot boots", $"{socks}", "upgrade");
        Assert.Equal((2, 1, 280), Socks);
        Assert.Single(asked, "cards/upgrade");
        Assert.Equal((70, 2), (account.playerXP, account.account_level));
    }

    /// <summary>Who dresses a hero place by place presses the same spot each time: there must be no price under it.</summary>
    [Fact]
    public void The_button_that_puts_on_stays_where_it_is_from_card_to_card()
    {
        var page = Open<ChooseItemsPanel>("slot boots", socks);
        var before = Place("equip");
        foreach (var card in (string[])["equip", "spring_heels", "slot ring", "slot boots", "upgrade"])
        {
            new Script().Click(card).Wait(0.6f).Finish();
            Assert.Equal(before, Place("equip"), 0.1f);
        }

        float Place(string button) => page.Below<Button>().Single(one => one.Name == button).ScreenPosition.Y;
    }

    [Fact]
    public void The_chosen_card_has_as_much_room_in_a_window_that_was_wide_before()
    {
        Vector2 narrow = new(1024, 768);
        Assert.Equal(RoomAfter(narrow), RoomAfter(new(1280, 720)), 1f);

        float RoomAfter(Vector2 window)
        {
            Canvas.Window = window;
            var page = Open<ChooseItemsPanel>("slot boots", socks);
            Canvas.Window = narrow;
            World.Run(0.1);
            var room = page.Below<Button>().Single(button => button.Name == "equip").Width;
            page.Canvas!.DestroyNow();
            return room;
        }
    }

    [Fact]
    public void After_a_refusal_card_and_gold_are_as_before()
    {
        answer = null;
        Open<ChooseItemsPanel>("slot boots", $"{socks}", "upgrade");
        Assert.Equal((1, 3, 300), Socks);
        answer = progress;
        new Script().Click("upgrade").Finish();
        Assert.Equal((2, 1, 280), Socks);
    }

    /// <summary>The button has turned into the one that takes it off by then.</summary>
    [Fact]
    public void A_double_click_puts_a_card_on()
    {
        Open<ChooseItemsPanel>("slot boots", socks);
        OnceTests.Press("equip", times: 2);
        Assert.Contains("cards/equip", asked);
        Assert.DoesNotContain("cards/unequip", asked);
    }

    [Fact]
    public void What_is_put_on_stays_on_unless_it_is_refused_or_too_heavy()
    {
        Open<ChooseItemsPanel>("slot boots", $"{socks}", "equip");
        Assert.Equal(socks, GetEquippedItem(Hero.grandma, ItemType.boots));

        answer = null;
        new Script().Click("equip").Finish();
        Assert.Equal(socks, GetEquippedItem(Hero.grandma, ItemType.boots));

        // Of two points one is taken by the ring: another pair of shoes may take no more than the other one.
        ParseEuippedItems("""[{"hero_ID": "grandma", "items": [{"itemID": "odd_socks"}, {"itemID": "onion_ring"}]}]""");
        asked.Clear();
        new Script().Click("spring_heels").Click("equip").Finish();
        Assert.Empty(asked);
        account.item_points.usersItemPointsAccount = 3;
        Assert.True(CanEquipItem(Hero.grandma, GetCardObject("spring_heels")!.GetItem()));
    }

    /// <summary>The program has cards of its own for who never had an answer.</summary>
    [Fact]
    public void While_nobody_answers_he_has_and_wears_what_he_had()
    {
        ParseEuippedItems("""[{"hero_ID": "grandma", "items": [{"itemID": "odd_socks"}]}]""");
        account.playerHeroList.heroes = [new() { hero_ID = "butcher", owned = true }];
        var before = Own();
        PHPCommunicator.StandIn = (_, _) => null;
        LoadItems(null);
        account.LoadHeroData(null);
        Assert.Equal(before, Own());

        string[] Own() => [.. GetAllOwnedItems().Select(card => card.GetItem().GetCardID()), .. Slots.Select(slot => GetEquippedItem(Hero.grandma, slot)),
            .. account.playerHeroList.heroes.Select(hero => hero.hero_ID)];
    }

    [Fact]
    public void A_gear_point_that_is_bought_beside_a_card_makes_it_light_enough()
    {
        account.item_points.currencyItemPoints = [new() { heroID = "grandma", possition = 1, price = 80, currencyID = 3 }];
        ParseEuippedItems("""[{"hero_ID": "grandma", "items": [{"itemID": "onion_ring"}]}]""");
        var equip = Open<ChooseItemsPanel>("slot boots", "spring_heels").Below<Button>().Single(button => button.Name == "equip");
        Assert.True(equip.Alpha < 1);
        new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        new Script().Wait(0.5f).Click("gear points").Wait(0.5f).Click("buy gear point").Wait(0.5f).Click("yes").Finish();
        Assert.Equal(1, equip.Alpha);
    }

    [Fact]
    public void Nobody_pays_for_more_gear_points_than_the_dearest_cards_take()
    {
        account.item_points.currencyItemPoints = [new() { heroID = "grandma", possition = 1, price = 80, currencyID = 3 }];
        new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        Assert.Equal([true, false], new[] { MostPoints - 1, MostPoints }.Select(points =>
        {
            account.item_points.usersItemPointsAccount = points;
            GearPointsPanel.Open(Hero.grandma);
            return World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<PriceButton>()).Last(button => button.Name == "buy gear point").IsActive;
        }));
    }

    /// <summary>One order may have overtaken the other: only the services know what is left of both.</summary>
    [Fact]
    public void After_the_best_set_too_the_services_say_what_he_wears()
    {
        Open<ChooseItemsPanel>("best fit");
        Assert.Equal((socks, ""), (GetEquippedItem(Hero.grandma, ItemType.boots), GetEquippedItem(Hero.grandma, ItemType.ring)));
    }

    [Fact]
    public void Two_cards_that_give_the_same_add_up_in_the_heros_figures()
    {
        ParseOwnedItems("""
            [{"itemID": "odd_socks", "category": "boots", "rarity": "common", "level": 1, "quantity": 1, "attributes": [{"type": "criticalstrike", "valuePerLevel": 30, "unlockOnLevel": 1}]},
             {"itemID": "hot_pants", "category": "legs", "rarity": "common", "level": 1, "quantity": 1, "attributes": [{"type": "criticalstrike", "valuePerLevel": 20, "unlockOnLevel": 1}]}]
            """);
        ParseEuippedItems("""[{"hero_ID": "grandma", "items": [{"itemID": "odd_socks"}, {"itemID": "hot_pants"}]}]""");
        var lines = new SceneObject("figures").Add(new HeroStatsUtils()).GetHeroInfoStat(HeroStatsUtils.StatsClass.Utility, Hero.grandma, 1);
        Assert.Equal(50 * GetAtributeFactor(1, ItemRarity.common), lines.Single(line => line.type == HeroStatsUtils.Stat.criticalstrike).gearBonus, 0.01f);
    }

    [Fact]
    public void A_copy_that_was_bought_counts_also_when_the_cards_are_read_anew_meanwhile()
    {
        static string Read(int copies) => $$"""[{"itemID": "odd_socks", "category": "boots", "rarity": "common", "level": 1, "quantity": {{copies}}}]""";
        PHPCommunicator.StandIn = (name, _) =>
        {
            if (name == OwnedCards.Name)
                return Read(4);
            ParseOwnedItems(Read(3)); // the answer to an earlier question
            return progress;
        };
        BuyCardForDust(GetCardObject(socks)!, new Canvas("hub").Put(new Button()), () => { });
        Assert.Equal(4, Socks.Copies);
    }

    /// <summary>After a lost line, or at midnight, the account is read anew in the midst of it.</summary>
    [Fact]
    public void Cards_that_are_read_anew_are_those_that_the_page_shows()
    {
        Open<ChooseItemsPanel>("slot boots", socks);
        ParseOwnedItems("""[{"itemID": "odd_socks", "category": "boots", "rarity": "common", "level": 1, "quantity": 4}]""");
        new Script().Click("upgrade").Finish();
        Assert.Equal((2, 2, 280), Socks);
    }

    [Theory, InlineData(1280, 720), InlineData(1024, 768)]
    public void No_heros_places_lie_over_those_of_another(int wide, int tall)
    {
        Canvas.Window = new(wide, tall);
        var names = GameVars.AllHeroes.SelectMany(hero => Slots.Select(slot => $"{hero} {slot}")).ToHashSet();
        Button[] places = [.. Open<ChooseItemsPanel>("other hero").Below<Button>().Where(button => names.Contains(button.Name))];
        Assert.Equal(names.Count, places.Length);
        var at = Array.ConvertAll(places, place => place.ToScreen(place.Area.Centre));
        var size = places[0].Width * Math.Min(wide / 1280f, tall / 720f);
        Assert.All(at, one => Assert.Single(at, other => Vector2.Distance(one, other) < size - 1));
    }

    [Fact]
    public void Gear_takes_the_form_of_another_window_while_it_is_looked_at()
    {
        var page = Open<ChooseItemsPanel>("slot boots");
        Assert.True(IsBeside());
        Canvas.Window = new(1024, 768);
        World.Run(0.2);
        Assert.False(IsBeside()); // the hero would have no room there

        bool IsBeside()
        {
            var (cards, deed) = (page.Below<Scroll>().First(one => one.Name == "cards"), page.Below<Button>().First(one => one.Name == "equip"));
            return deed.ToScreen(deed.Area.Centre).X > cards.ToScreen(cards.Area.Max).X;
        }
    }

    /// <summary>While the heroes are there in place of the cards, the chosen one can still be dressed, and leads back to his cards.</summary>
    [Fact]
    public void The_heroes_to_dress_show_what_is_done_beside_them()
    {
        var page = Open<ChooseItemsPanel>("other hero");
        var before = Marks();
        new Script().Click("best fit").Wait(0.3f).Finish();
        Assert.NotEqual(before, Marks());
        new Script().Click("slot ring").Wait(0.3f).Click("onion_ring").Finish();
        new Script().Click("other hero").Wait(0.3f).Click("other hero").Wait(0.3f).Click("onion_ring").Finish();

        Sprite?[] Marks() => [.. page.Below<Button>().Where(mark => mark.Name.StartsWith("grandma ")).Select(mark => mark.Below<Image>().First().Sprite)];
    }

    [Fact]
    public void What_a_card_gives_only_later_is_shown_with_its_level()
    {
        ParseOwnedItems("""
            [{"itemID": "odd_socks", "category": "boots", "rarity": "common", "level": 1, "quantity": 1, "attributes": [{"type": "attackspeed", "valuePerLevel": 35, "unlockOnLevel": 1},
              {"type": "attackspeed", "valuePerLevel": 10, "unlockOnLevel": 2}, {"type": "armor", "valuePerLevel": 5, "unlockOnLevel": 4}]}]
            """);
        var canvas = new Canvas();
        ItemInfoPanel.Open(GetCardObject(socks)!, over: canvas.Put(new Button()));
        Assert.Equal(["attackspeed 35.00 +14.50", "armor card_level"],
            canvas.Below<ValueRow>().Select(row => string.Join(' ', row.Below<Label>().Select(label => label.Text))));
    }

    [Fact]
    public void A_look_at_a_new_card_takes_the_news_from_its_place()
    {
        GetCardObject(socks)!.GetItem().SetCardAsNew();
        var page = Open<ChooseItemsPanel>("slot boots");
        Assert.Equal(1, News());
        new Script().Click(socks).Finish();
        Assert.Equal(0, News());
        Assert.Single(asked, SeeCard.Name);

        int News() => page.Below<ItemSlotSingle>().Single(slot => slot.Name == "slot boots")
            .Below<NotificationUIImplementation>().Sum(badge => badge.priorityNotifsCount);
    }

    /// <summary>
    /// Whatever a hero owns and wears: afterwards he is at least as strong, nothing is left that would still fit, and choosing again changes nothing.
    /// No dear card takes the points from other places.
    /// </summary>
    [Fact]
    public void The_best_set_makes_no_hero_weaker_and_leaves_no_place_empty()
    {
        var random = new Random(5);
        foreach (var hero in GameVars.AllHeroes)
            for (var turn = 0; turn < 40; turn++)
            {
                account.item_points.usersItemPointsAccount = random.Next(1, 19);
                ParseOwnedItems(Json.Array([.. itemsJson!["items"].Where(_ => random.Next(3) == 0)]).ToString());
                foreach (var card in GetAllOwnedItems())
                    card.GetItem().SetLevel(random.Next(1, 11));
                List<Icard> worn = [];
                Wear(hero, worn);
                var (left, places) = (account.item_points.GetTotalItemPointValue(hero), 0);
                foreach (var points in GetAllOwnedItems().GroupBy(card => card.GetItem().GetItemType()).Select(cards => cards.Min(Points)).Order())
                    places += (left -= points) >= 0 ? 1 : 0;
                Assert.Equal(places, GetBestFit(hero).Count);
                foreach (var card in GetAllOwnedItems().OrderBy(_ => random.Next()).Take(6).Where(card => CanEquipItem(hero, card.GetItem())))
                {
                    worn.RemoveAll(other => other.GetItem().GetItemType() == card.GetItem().GetItemType());
                    worn.Add(card);
                    Wear(hero, worn);
                }
                var before = GetHeroGearScore(hero, true);
                var best = GetBestFit(hero);
                Wear(hero, best);
                Assert.Equal(best, GetBestFit(hero));
                Assert.True(GetHeroGearScore(hero, true) >= before, $"The best set makes {hero} weaker: {before} was his score, and {GetHeroGearScore(hero, true)} it is");
                Assert.True(GetEquippedSum(hero) <= account.item_points.GetTotalItemPointValue(hero),
                    $"The best set of {hero} takes {GetEquippedSum(hero)} gear points, and he has {account.item_points.GetTotalItemPointValue(hero)}");
                Found.Nothing(GetAllOwnedItems().Select(card => card.GetItem()).Where(item => !HeroEquippedItems.IsCard(GetEquippedItem(hero, item.GetItemType())) && CanEquipItem(hero, item))
                    .Select(item => $"The best set of {hero} leaves the place for {item.GetItemType()} empty, and he could wear {item.GetCardID()}"));
            }

        static int Points(Icard card) => ItemPointsForRarity(card.GetItem().GetRarity());

        static void Wear(Hero hero, List<Icard> cards) => ParseEuippedItems(Json.Array(new Json
        {
            ["hero_ID"] = $"{hero}", ["items"] = Json.Array([.. cards.Select(card => new Json { ["itemID"] = card.GetItem().GetCardID() })]),
        }).ToString());
    }

    /// <summary>The time for a choice may be up before the question is answered.</summary>
    [Fact]
    public void Who_is_asked_what_a_hero_shall_wear_has_chosen_him_already()
    {
        account.playerHeroList.heroes = [new() { hero_ID = "butcher", owned = true }];
        ParseEuippedItems("""[{"hero_ID": "grandma", "items": [{"itemID": "odd_socks"}]}]""");
        LocalMatch.Seat(new(), []);
        var panel = new Canvas("hub").Put(new ChooseHeroPanelUINew());
        panel.Open(() => { });
        new Script().Wait(0.6f).Click("butcher").Wait(0.6f).Finish();
        Assert.Equal((Hero.butcher, false), (GameVars.playerInfo!.heroType, HasItemsEquipped(Hero.butcher)));
        new Script().Click("best fit").Wait(0.6f).Finish();
        Assert.Equal((Hero.butcher, true), (GameVars.playerInfo!.heroType, HasItemsEquipped(Hero.butcher)));
        Assert.Empty(panel.Canvas!.Below<Sheet>());
    }

    [Fact]
    public void Who_thinks_of_leaving_until_his_time_is_up_is_not_asked_any_more()
    {
        ParseEuippedItems("""[{"hero_ID": "grandma", "items": [{"itemID": "odd_socks"}]}]""");
        LocalMatch.Seat(new(), []);
        var panel = new Canvas("hub") { Children = [new MessageBox()] }.Put(new ChooseHeroPanelUINew());
        panel.Open(() => { });
        new Script().Wait(0.6f).Click("leave choice").Finish();
        Assert.True(MessageBox.IsAsking);
        panel.LockHero();
        Assert.False(MessageBox.IsAsking);
    }

    /// <summary>The cup calls him while he chooses. Until its room answers he can press what he likes, and his time may be up.</summary>
    [Fact]
    public void Who_is_called_away_chooses_nothing_any_more()
    {
        account.playerHeroList.heroes = [new() { hero_ID = "butcher", owned = true }];
        LocalMatch.Seat(new(), []);
        var panel = new Canvas("hub").Put(new ChooseHeroPanelUINew());
        panel.Open(() => Assert.Fail("There is no such match any more."));
        GameVars.resetData();
        panel.LockHero();
        World.Run(3);
        Assert.Null(GameVars.playerInfo);
    }

    [Fact]
    public void Plants_are_raised_unlocked_and_change_places_and_a_refusal_undoes_it()
    {
        account.Record.plantShop = Records.Read<PlantShopBase>(Documents.BuiltIn("plants.json"));
        PlantShopItem Plant(int id) => account.Record.plantShop.plants.Find(plant => plant.plantID == id)!;
        PrefManager.SetActionFlag(PrefManager.keyIsPlantUpgraded, true);
        PrefManager.SetActionFlag(PrefManager.keyIsPlantUnlocked, true);
        var (first, locked) = (TownVisit.FirstPlants, TownVisit.LaterPlants[0]);

        answer = null;
        Open<PlantShopPanel>(first[0].Name, "upgrade plant", "cancel", locked.Name, "unlock plant");
        Assert.Equal((1, false, 300, 100), (Plant(first[0].Id).level, Plant(locked.Id).unlock, account.Soft, account.hard));

        answer = ""; // no record of plants: what was booked holds until there is one
        new Script().Click("unlock plant").Wait(0.3f).Click($"place of {first[1].Name}").Finish();
        Assert.Equal((40, true, false), (account.hard, Plant(locked.Id).equipped, Plant(first[1].Id).equipped));
        Assert.Equal([first[0].Name, locked.Name, first[2].Name], account.Record.plantShop.Equipped.Select(plant => plant.name));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_page_follows_the_account_while_the_player_looks_at_it(bool wasAlone)
    {
        account.offlineMode = wasAlone;
        var page = Open<PlantShopPanel>();
        account.Record.plantShop = Records.Read<PlantShopBase>(Documents.BuiltIn("plants.json"));
        if (wasAlone)
            account.SetUserData(account.PlayerLoginData);
        else
            account.RefreshUserData(account.PlayerLoginData, withEvent: true);
        World.Run(0.5);
        Assert.Contains(page.Below<Button>(), tile => tile.Name == TownVisit.FirstPlants[0].Name && tile.IsSeen);
    }

    [Fact]
    public void The_last_star_of_a_hero_leaves_no_other_row_of_stars_beside_it()
    {
        static HeroMasteryList Stars(int level) =>
            new() { heroes = [new() { data = new() { hero = "grandma", currentLevel = level, maxLevel = 9, priceForPurchaseLevel = 20 } }] };
        account.Record.master_quests = Stars(8);
        answer = Records.Write(Stars(9)).ToString();
        var town = new GuiOrganize { Town = new Nowhere(), Play = _ => { } };
        new SceneObject("hub").Add(town);
        World.Run(1);
        HeroMasteryPanel.OpenHeroMastery(Hero.grandma, () => { });
        new Script().Wait(0.5f).Click("buy star").Wait(0.8f).Finish();
        Input.Press(Key.Escape); // means the question, not the sheet below it
        World.Run(0.1f);
        Input.Release(Key.Escape);
        new Script().Wait(0.5f).Click("buy star").Wait(0.5f).Click("yes").Wait(0.5f).Finish();
        Assert.Equal(80, account.hard);
        Assert.Single(town.MainMenu.Canvas!.Below<Sheet>().Single().Below<Stars>());
    }

    /// <summary>Rows of the table count from their level on. A hero whom nobody knows has nothing.</summary>
    [Fact]
    public void Gear_points_add_up_from_level_mastery_and_dust()
    {
        var points = new ItemPointsBase
        {
            usersItemPointsAccount = 5, masterQuestItemPoints =
            [
                new() { levels = 3, points = 1 }, new() { levels = 9, points = 2 }, new() { levels = 6, points = 1 }
            ],
            currencyItemPoints = [new() { heroID = "cop", possition = 1, price = 100, currencyID = 3 }],
        };
        Assert.Equal([0, 1, 2, 4], new[] { 2, 3, 8, 9 }.Select(points.GetMasteryPointByLevel));
        points.UpdateMasteryQuestsPointsLevel(Hero.cop, 2);
        points.UpdateCurrencyItemPoints(new() { heroID = "cop", itemPoints = 1 });
        Assert.Equal((8, 5), (points.GetTotalItemPointValue(Hero.cop), points.GetTotalItemPointValue(Hero.ninja)));
        Assert.Equal((100, null), (points.GetBonusPointsPrice(Hero.cop, 1)?.price, points.GetBonusPointsPrice(Hero.cop, 2)));
    }
}
