using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>
/// The hero on the square with six places for gear; for the chosen place every card that there is, and what the chosen card does.
/// In place of the cards all heroes can be shown, to dress another one.
/// </summary>
public sealed class ChooseItemsPanel : HubPage
{
    const float facts = 236, factsBelow = 254, tall = 3 * CardFace.Tall + 104, between = 14, cards = 3 * CardFace.Wide + 2 * 10 + ItemsHolder.Side + 28;

    readonly ItemsWheel itemsWheel;
    readonly ItemsHolder itemsHolder;
    readonly ItemFacts itemFacts;
    readonly Element room, shelf, cardsPlace, factsPlace, grid;
    readonly Label heroPoints, gearScore, heroName;
    readonly Row points;
    readonly Button bestFit;
    readonly EmptyNotice closed = new("toy_colander_of_command", "needs_others");
    GameVars.TypeOfHero selectedHero;
    ItemType selected = ItemType.undefined;
    ItemHolder? marked;

    public ChooseItemsPanel() : base("gear", Quarter.Heroes, TownView.Hero)
    {
        Money.ShowHideDust(true);
        room = Hero(out itemsWheel, out heroName, out gearScore, out var score, out heroPoints, out points, out bestFit);
        shelf = Shelf(out itemsHolder, out itemFacts, out cardsPlace, out factsPlace);
        grid = new() { OwnAlign = Align.Stretch, IsActive = false };
        Body.Children =
        [
            new Row
            {
                Dock = Dock.Fill, Gap = between, Align = Align.Start,
                Children = [new VerticalNavigationController(MainMenu.MenuOptions.heroGear, Leave), room, shelf, grid],
            },
        ];
        (score.Name, points.Name) = ("gear score", "gear points");
        score.Clicked = () => HeroStatsPanel.SetUp(selectedHero, PrefManager.GetSelectedSkin(selectedHero));
        points.Clicked = () =>
        {
            SetEvent(BUTTONCLICKED, [OPENGEARPOINTPANEL, SELECTFROMHEROGEARPANEL]);
            GearPointsPanel.Open(selectedHero, Changed);
        };
    }

    /// <summary>The hero among his six places, and what he is worth.</summary>
    Element Hero(out ItemsWheel wheel, out Label name, out Label score, out Row scorePlate, out Label points, out Row pointsPlate, out Button bestFit)
    {
        var other = new Row
        {
            Name = "other hero", IsWeighty = true, Back = Theme.Plate, Padding = (12, 4), Gap = 10, Clicked = ShowHeroes,
            Children = [new Label { Style = Theme.Heading with { Size = 22 }, Overflow = Overflow.Run }.As(out name), new Image(Icons.Swap) { Size = new(22) }],
        }.Explained("gear_other_hero");
        scorePlate = MainMenuHeroController.Figure(Icons.Sword, "gear_score", out score);
        pointsPlate = MainMenuHeroController.Figure(Icons.Shield, "gear_points", out points);
        bestFit = new Button { Name = "best fit", Key = "best_fit", IsWeighty = true, MinSize = new(190, 50), Style = Theme.Cool, Clicked = BestFit }.Explained("best_fit_about");
        return new()
        {
            Grow = 1, OwnAlign = Align.Stretch, Children =
            [
                new ItemsWheel(Look) { Dock = Dock.MiddleStrip, Height = 300, MaxSize = new(400, 300), Position = new(0, 20) }.As(out wheel),
                new Column
                {
                    Dock = Dock.BottomCentre, Gap = 8, Align = Align.Centre,
                    Children = [other, new Row { Gap = 8, Children = [scorePlate, pointsPlate] }, bestFit],
                },
            ],
        };
    }

    /// <summary>Cards, as high as their rows or as the window allows, and what the chosen one does.</summary>
    Element Shelf(out ItemsHolder holder, out ItemFacts about, out Element cardsPlace, out Element factsPlace)
    {
        var plate = new Element
        {
            Anchor = Anchor.Fill, Pivot = new(0.5f, 1), MaxSize = new(1000, tall), Back = Theme.Plate, Padding = (12, 4, 4, 4),
            Children = [new Scroll { Name = "cards", Dock = Dock.Fill, Content = new ItemsHolder(Choose).As(out holder) }, closed],
        };
        about = new(new(by => Equip(by), Upgrade), TellMore) { Pivot = new(0.5f, 1), MaxSize = new(1000, tall) };
        cardsPlace = new() { Dock = Dock.Fill, Children = [plate] };
        factsPlace = new() { Children = [about] };
        return new() { OwnAlign = Align.Stretch, Children = [cardsPlace, factsPlace] };
    }

    /// <summary>In a window that is nearly square, the facts lie below the cards, or the hero would have no room.</summary>
    void Arrange(bool isNarrow)
    {
        shelf.Width = grid.Width = isNarrow ? cards : cards + between + facts;
        cardsPlace.Margin = isNarrow ? (0, 0, 0, factsBelow + between) : (0, 0, facts + between, 0);
        factsPlace.Dock = isNarrow ? Dock.BottomStrip : Dock.RightStrip;
        factsPlace.Size = isNarrow ? new(Element.Auto, factsBelow) : new(facts, Element.Auto);
        itemFacts.IsBelow = isNarrow;
    }

    [Page]
    static ChooseItemsPanel Example()
    {
        ItemInfoPanel.ItemsForExamples();
        return Opened(new ChooseItemsPanel());
    }

    protected override Element Room => room;

    /// <summary>From the heroes back to the cards, and from there home.</summary>
    public override void Close()
    {
        if (grid.IsActive)
            SelectHero(selectedHero);
        else
            Leave();
    }

    void Leave()
    {
        marked = null;
        base.Close();
    }

    /// <summary>With one of the places chosen.</summary>
    public static void ShowHideHeroGear(ItemType type)
    {
        if (GuiOrganize.instance.OrNull()?.Panel<ChooseItemsPanel>() is not { } panel)
            return;
        panel.selected = type;
        panel.showHide(true);
    }

    /// <summary>At first with a place for which there is something.</summary>
    protected override void Refresh()
    {
        Arrange(HubCanvas.IsNarrow);
        if (selected == ItemType.undefined)
            selected = Array.Find(Slots, HasItemOfType);
        var looked = selectedHero == HeroShopPanel.Shown ? marked?.Card.GetItem().GetCardID() : null;
        SelectHero(HeroShopPanel.Shown);
        if (looked is not null && itemsHolder.Cards.FirstOrDefault(card => card.Card.GetItem().GetCardID() == looked) is { } again)
            Choose(again); // he has only been elsewhere for a moment, such as in the shop
        closed.SetActive(itemsHolder.Cards.Count == 0);
    }

    protected override void Refit()
    {
        Arrange(HubCanvas.IsNarrow);
        Changed();
    }

    /// <summary>What to press next to get to a button of this card, for those who are shown the way.</summary>
    internal Element? WayTo(Iitem item, string deed) =>
        selected != item.GetItemType() ? SlotOf(item)
        : marked?.Card.GetItem().GetCardID() != item.GetCardID() ? itemsHolder.Cards.FirstOrDefault(card => card.Card.GetItem().GetCardID() == item.GetCardID())
        : itemFacts.Below<Button>().FirstOrDefault(button => button.Name == deed);

    internal Element? SlotOf(Iitem item) => itemsWheel.Below<ItemSlotSingle>().FirstOrDefault(slot => slot.Name == $"slot {item.GetItemType()}");

    internal void SelectHero(GameVars.TypeOfHero hero)
    {
        HeroShopPanel.Shown = selectedHero = hero;
        heroName.Key = $"hero_{hero}";
        GuiOrganize.instance.OrNull()?.Town.Show(hero, PrefManager.GetSelectedSkin(hero));
        Look(selected);
    }

    /// <summary>At the cards for this place, also when the heroes were there.</summary>
    void Look(ItemType type)
    {
        shelf.SetActive(true);
        grid.SetActive(false);
        Show(type);
    }

    /// <summary>In place of the cards. Pressed once more, the cards come back.</summary>
    void ShowHeroes()
    {
        if (grid.IsActive)
        {
            Look(selected);
            return;
        }
        shelf.SetActive(false);
        grid.SetActive(true);
        grid.Children =
        [
            new Element
            {
                Dock = Dock.TopStrip, MaxSize = new(1000, 1000), Back = Theme.Plate, Padding = (12, 4, 4, 4), Children =
                [
                    new Scroll
                    {
                        Name = "heroes to dress", Dock = Dock.Fill, Content = new HeroGearGrid(selectedHero, (hero, slot) =>
                        {
                            selected = slot ?? selected;
                            SelectHero(hero);
                        }),
                    },
                ],
            },
        ];
        var plate = grid.Children[0];
        (plate.Anchor, plate.Pivot) = (Anchor.Fill, new(0.5f, 1));
        plate.RiseIn();
    }

    void Show(ItemType type)
    {
        selected = type;
        itemsWheel.SetHero(selectedHero, selected);
        var worn = GetEquippedItem(selectedHero, selected);
        itemsHolder.SetItems(selected, worn);
        marked = null;
        var first = itemsHolder.Cards.FirstOrDefault(card => card.Card.GetItem().GetCardID() == worn)
            ?? itemsHolder.Cards.LastOrDefault(card => ItemHolder.IsOwned(card.Card)) ?? itemsHolder.Cards.FirstOrDefault();
        itemFacts.SetActive(first is not null);
        if (first is not null)
        {
            Choose(first);
            var view = itemsHolder.Above<Scroll>()!;
            view.Place = new(0, 1); // where the signs over the columns are seen
            if (first.Card.GetItem().GetRarity() == ItemRarity.epic)
                view.Show(first, atOnce: true);
        }
        RefreshHeroPoints();
    }

    void Choose(ItemHolder card)
    {
        var isNew = card.Card.GetItem().IsNewCard();
        marked?.IsSelected = false;
        (marked, card.IsSelected) = (card, true);
        if (isNew)
            itemsWheel.SetHero(selectedHero, selected); // one less to look at
        itemFacts.Show(card.Card, selectedHero);
        itemFacts.RiseIn();
    }

    void TellMore() => ItemInfoPanel.Open(marked!.Card, Changed, selectedHero, Equip);

    void Equip(Element by, Action? done = null)
    {
        var item = marked!.Card.GetItem();
        var isWorn = GetEquippedItem(selectedHero, selected) == item.GetCardID();
        if (!isWorn && !CanEquipItem(selectedHero, item))
        {
            by.Refuse();
            points.Thank();
            Hints.Tell(by, "heroPointsMessage", ItemPointsForRarity(item.GetRarity()));
            return;
        }
        var (hero, slot) = (selectedHero, selected);
        if (isWorn)
            UnEquipItem(hero, item, by, Worn);
        else
            EquipItem(hero, item, by, Worn);
        SetEvent(EQUIPITEM, [$"{hero}", item.GetCardID()]);

        void Worn()
        {
            if (this != null && hero == selectedHero)
                Changed(slot);
            done?.Invoke();
        }
    }

    void Upgrade(Element by) => UpgradeItem(marked!.Card, by, raised =>
    {
        if (this == null)
            return;
        Changed();
        if (raised)
            marked?.Put(new Sparks { Dock = Dock.Fill, Rate = 0, Speed = 190, Life = 0.9f, SparkSize = 15 }).Burst(30);
    });

    void BestFit() => BestFitItems(selectedHero, bestFit, () =>
    {
        if (this != null)
            Changed(Slots);
    });

    void Changed() => Changed([]);

    /// <summary>What is worn or owned looks different now, or once more if it was refused.</summary>
    void Changed(params ItemType[] popping)
    {
        itemsWheel.SetHero(selectedHero, selected, popping);
        itemsHolder.Refresh(GetEquippedItem(selectedHero, selected));
        if (marked is not null)
            itemFacts.Show(marked.Card, selectedHero);
        RefreshHeroPoints();
        ClientNetworkManagerNew.Instance.OrNull()?.SendExtraInfoForDuo();
    }

    void RefreshHeroPoints()
    {
        heroPoints.Text = $"{GetEquippedSum(selectedHero)}/{AccountUserLoginData.Instance.item_points.GetTotalItemPointValue(selectedHero)}";
        gearScore.Text = Localization.Number(GetHeroGearScore(selectedHero, true));
        if (grid.IsActive)
            foreach (var heroes in grid.Below<HeroGearGrid>())
                heroes.Refresh();
    }
}
