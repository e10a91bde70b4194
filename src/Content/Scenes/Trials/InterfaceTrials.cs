using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Pieces of the interface that a match moves.</summary>
static class InterfaceTrials
{
    static readonly Surface wall = new() { Fill = 0x5A4C86, FillBelow = 0x2F5E8C, Corner = 0 };

    /// <summary>Actions that are still free have their place here.</summary>
    public static void Nothing()
    {
        var panel = new TrialPanel(GameVars.SCENE_EMPTY);
        foreach (var free in (testKey2Action[])[new testTimeScale(), new testStartGlider(), new testBasicAttack(), new testElixirAmount(),
            new testGameOver(), new testHyperAttack(), new testSpawnBOTPlayer(), new testTwitchEvent(), new testWeaponEffect(), new testWeaponLevel(),
            new testDisconnectFromServer(), new LobbyDisconnect(), new testReloadScene(), new testPlantCatapult()])
            panel.With(free.GetType().Name, panel.Add(free).Execute);
    }

    /// <summary>From the first quest, as if it had just been won.</summary>
    public static void Road()
    {
        static AdventureMap Map() => GuiOrganize.instance!.Panel<AdventureMap>();
        LoadVars.loadVars();
        HubScene.Build(_ => { }).After(1, () =>
        {
            AccountUserLoginData.Instance.Record.adventure.quests = [.. Enumerable.Range(1, 4).Select(quest => new AdventureQuest
            {
                quest_id = quest, progress_max = 1, status = quest == 1 ? "complete" : quest == 2 ? "current" : "coming",
                quest_rewards = quest == 1 ? [new() { type = "xp", amount = 5 }] : [],
            })];
            Map().showHide(true);
        });
        new TrialPanel("road").With("hop on", () => Map().Transform.Run(Map().animateHeroStepped())).With("chests", () =>
        {
            GuiOrganize.instance!.Town.Road!.ShowChests(4);
            var panel = Map().Put(new CompletedQuestChestPanel());
            panel.Init([new() { type = "free", soft = 40, commonCards = 4 }, new() { type = "premium", soft = 120, commonCards = 10, rareCards = 3, gliderChance = 3, premiumPriceInHard = 12 }], isChapter: false);
            panel.showHide(true);
            panel.DidClose += _ => GuiOrganize.instance!.Town.Road!.TakeChests();
        });
    }

    public static void Places()
    {
        var grid = new UnitGrid();
        var panel = new TrialPanel("team-places") { Back = wall };
        panel.With("somebody comes", () =>
        {
            if (grid.GetRandomFreeSlot() is not { } place)
                return;
            var isHero = place < UnitGrid.Heroes;
            var team = grid.GetFormation();
            team.units.Add(new()
            {
                typeOfActor = isHero ? GameVars.TypeOfActor.hero : GameVars.TypeOfActor.plant, level = 1, quantity = 1,
                typeOfCategory = isHero ? Chance.Pick([GameVars.TypeOfCategory.butcher, GameVars.TypeOfCategory.cop]) : GameVars.TypeOfCategory.plant_range,
                position = isHero ? [0, place] : [1, place - UnitGrid.Heroes],
            });
            grid.Load(team);
        }).With("two heroes become one", () =>
        {
            if (grid.GetLevelableSlots(2, 1, GameVars.TypeOfActor.hero) is [var from, var to])
                grid.Put(grid[from]!, from, to);
        });
        panel.Telling(() => string.Join('\n', Enumerable.Range(0, UnitGrid.Places).Select(place =>
            grid[place] is { } unit ? $"{place + 1}: {unit.typeOfCategory}, level {unit.level}" : $"{place + 1}: free")));
    }

    public static void Growth()
    {
        var panel = new TrialPanel("growth") { Back = wall };
        panel.Put(new BalancePanel { Dock = Dock.Centre, Position = new(-120, 0) });
        panel.WithKeys("a value, what is added, by how much that grows; = shows twelve levels");
    }

    public static void States()
    {
        var test = new SceneObject("states").Add<HSMTest>();
        var panel = new TrialPanel("states") { Back = wall };
        panel.WithKeys("1: A to B", "2: M to C", "3: B to N", "4: L to M", "5: M to N", "6: N to L", "7: N to M", "space: go on")
            .With("say something in two seconds", () => _ = new Test2());
        panel.Put(new Label { Dock = Dock.Left, Position = new(60, 0), Style = Theme.Heading }).Add(new Told { Test = test });
    }

    sealed class Told : Component
    {
        public required HSMTest Test { get; init; }

        protected override void Frame() =>
            ((Label)Object).Text = $"{Test.machine.GetCurrentStateDeep()?.ToString() ?? "space begins, twice"}\n\n{string.Join('\n', Test.Told)}";
    }

    public static void Bars()
    {
        var ground = HeroTrials.Ground("bars").Object;
        var panel = new TrialPanel("bars");
        var walker = ground.Child("walker", new(-6, 0, 4));
        walker.Prop("barrel");
        walker.Add(new testMoveActorAround { stepRange = 0.05f });
        walker.Add(new testHPbars { HealthBarsHolder = panel.Put(new Element { Name = "bars", Dock = Dock.Fill, PassesPointer = true }, order: 0) });

        var place = panel.Put(new Element { Dock = Dock.Centre, Position = new(-120, 60), Scale = new(2) });
        var bar = place.Put(new HealthBarController());
        bar.show(true);
        bar.setHealth(60, 100);
        var field = new InputField { Name = "step", Text = "3" };
        var marks = place.Add(new testMarksHpBars
        {
            hpBar = bar, progressInput = field, basicMarks = [() => new(Icons.Bolt), () => new(Icons.Flame), () => new(Icons.Sword)],
        });
        var items = panel.Put(new FeaturedItems { Dock = Dock.BottomLeft, Position = new(30, 40), Width = 900 });
        var hiding = place.Add(new testHiding { objects = [.. items.Below<Column>().Take(5)] });
        panel.With("add a mark", marks.Add).With("remove a mark", marks.Remove)
            .With("add steps", marks.AddProgress).With("remove steps", marks.RemoveProgress).With(field).With("set steps", marks.UpdateProgress)
            .With("add a clock", marks.AddProgressFill).With("remove the clock", marks.RemoveProgressFill).With("hide the next", hiding.OnHide)
            .With("write down the pictures", place.Add<clearTextures>().clearScene);
        hiding.hideButton = panel.Find("hide the next") as Element;

        // Its marks stand ten times as far apart as the pixels that they count.
        var edge = panel.Put(new Element { Name = "ruler marks", Dock = Dock.TopLeft, Scale = new(0.1f / panel.ScaleFactor), PassesPointer = true });
        var ruler = place.Add(new Ruler { holder = edge, unit = () => new Element { Dock = Dock.TopLeft, Size = new(20, 200), Back = Theme.Panel } });
        panel.With("a mark for each 100 pixels", ruler.SetupRuler);
    }

    public static void Pieces()
    {
        var map = HeroTrials.Ground("pieces");
        var panel = new TrialPanel("pieces");
        var fan = panel.Put(new Element { Dock = Dock.Centre, Position = new(-120, -40) });
        fan.Add(new TestBuildingButton
        {
            holder = fan, testButton = () => new Element { Children = [new Button("•") { Position = new(0, 110), Size = new(54, 54) }] },
        });
        var helper = map.Object.Child("helper", Vector3.Zero);
        helper.Prop("coin");
        var flight = map.Object.Add(new testFlyingCoinToUI { helper = helper.Transform, UIlocation = fan });
        var dealer = map.Add<TestDrawingCards>();
        var card = "";
        panel.With("draw cards as after a match", () =>
        {
            CardsParamsCalculator.itemsJson ??= Json.Parse(Resources.Text("items") ?? "{}");
            var table = new Canvas("cards") { Order = Theme.OverAll + 1 };
            table.Put(new CardPicksPanel(null, DrawingCardsManager.Read("""{"cards_to_draw": 1, "cards_for_sale": 5, "deck_type": "battle2Deck"}""")!, table.Destroy));
        }).With("draw a card", () => card = TestDrawingCards.DrawCard()).With("draw one more", () => card = TestDrawingCards.DrawCardExtra())
            .Telling(() => card == "" ? $"{dealer.cm.drawOrder.Count} cards" : card[..Math.Min(card.Length, 160)]);
        panel.With("a coin flies", () =>
        {
            var coin = map.Object.Child("coin", Vector3.Zero);
            coin.Prop("coin");
            coin.Add(new TestCoinToShop { target = new(0.1f, 0.9f) });
            coin.Destroy(afterSeconds: 4);
        }).With("a coin at its place", flight.FlyToUI);
    }
}
