using System.Numerics;
using Ruckus.Engine;
using static Ruckus.Game.GameVars;

namespace Ruckus.Game;

/// <summary>
/// Where the team for automatic battles is put together: seven places, and a shelf with all who could stand there.
/// Each change is sent to the services at once; what they refuse is taken back.
/// </summary>
public sealed class UnitInventoryPanel : HubPage
{
    const float shelf = 3 * UnitObject.Wide + 2 * 8 + 36;

    static readonly TypeOfCategory[] heroes =
    [
        TypeOfCategory.butcher, TypeOfCategory.joffrey, TypeOfCategory.grandma, TypeOfCategory.hipster, TypeOfCategory.chimney, TypeOfCategory.invalidos,
        TypeOfCategory.fisherman, TypeOfCategory.thief, TypeOfCategory.mimi, TypeOfCategory.bo_ban, TypeOfCategory.amy, TypeOfCategory.cop,
        TypeOfCategory.ninja, TypeOfCategory.foodini, TypeOfCategory.zedu,
    ];

    readonly UnitSlot[] slots = new UnitSlot[UnitGrid.Places];
    readonly Column inventory;
    readonly Element sendHome, room, chest;
    readonly Label sumGridScore, unitsAmount, homeText;
    readonly Button play;
    readonly FormationTutorial lessons;
    readonly FormationKeeper keeper = new();
    List<UnitObject> tiles = [];
    Image? carried;
    Label? caption;
    AutoBattlerUnit? inHand;
    int from, over = -1;

    /// <summary>For whom one more is wanted, and where he shall stand.</summary>
    (AutoBattlerUnit Unit, UnitSlot Slot)? unitMaxRequest;

    public UnitInventoryPanel() : base("formation", Quarter.Heroes, TownView.Squad)
    {
        for (var place = 0; place < slots.Length; place++)
            slots[place] = new(this, place);
        room = Field(out sumGridScore, out unitsAmount, out chest);
        var shelves = new Column { Width = shelf, Gap = 12, Align = Align.Stretch, Children = [Shelf(out inventory, out sendHome, out homeText), FightKey().As(out play)] };
        Body.Children = [new Row { Dock = Dock.Fill, Gap = 16, Align = Align.Stretch, PassesPointer = false, Children = [room, shelves] }];
        play.Pressed += _ => AskForMore();
        lessons = Add<FormationTutorial>();
        keeper.Refused = () =>
        {
            if (this.OrNull() is { IsActive: true }) // else it is read anew when it is opened
                Refresh();
        };
        WhileSeen(() => { }, () => ClientNetworkManagerNew.Instance.OrNull()?.ForgetBattle());
    }

    /// <summary>The places, and above them what the team is worth.</summary>
    Element Field(out Label score, out Label units, out Element chest) => new()
    {
        Grow = 1, Children =
        [
            .. slots,
            new Row
            {
                Dock = Dock.TopCentre, Gap = 10,
                Children = [Figure("score", Icons.Sword, "account_level_unit_score", out score),
                    Figure("units", Icons.Friends, "account_level_max_heroes", out units)],
            },
            new Element { Dock = Dock.BottomLeft }.As(out chest),
        ],
    };

    /// <summary>Who can be placed. While somebody is carried, it takes him home.</summary>
    Element Shelf(out Column inventory, out Element sendHome, out Label homeText) => new()
    {
        Name = "shelf", Grow = 1, Back = Theme.Plate, Padding = (14, 4, 4, 4), CatchesPointer = true, Dropped = _ => TakeBack(), Children =
        [
            new Scroll { Dock = Dock.Fill, Content = new Column { Gap = 10, Padding = (0, 10, 14, 18) }.As(out inventory) },
            new Element
            {
                Dock = Dock.Fill, Back = new() { Fill = 0x2F6E3C, FillBelow = 0x224C30, Edge = 0x9CF070, EdgeWidth = 3, Corner = 18 },
                PassesPointer = true, IsActive = false,
                Children = [new Label("") { Dock = Dock.Centre, Width = shelf - 60, Align = Align.Centre, Style = Theme.Heading }.As(out homeText)],
            }.As(out sendHome),
        ],
    };

    Button FightKey() => new()
    {
        Name = "fight", Key = "battle", Height = 92, Sound = SoundType.MAIN_CLICK_START_BATTLE, Clicked = Fight,
        Style = Theme.Key with { Text = Theme.Key.Text with { Size = 40 }, Face = Theme.Key.Face with { Corner = 22, LipHeight = 8 } },
    };

    /// <summary>Whoever comes back later sees whom he can place, and not where he has looked last.</summary>
    public override void Close()
    {
        base.Close();
        inventory.Above<Scroll>()!.Place = new(0, 1);
    }

    [Page("Team")] static UnitInventoryPanel Example() => Opened(new UnitInventoryPanel());

    public UnitGrid UnitGrid { get; } = new();

    /// <summary>The free place that waits for whoever is pressed next on the shelf; below 0 for none.</summary>
    internal int Chosen { get; private set; } = -1;

    protected override Element Room => room;

    /// <summary>Somebody is being carried.</summary>
    internal bool IsCarrying => inHand is not null;

    internal Button PlayButton => play;

    /// <summary>The chest of the day, if it can be opened.</summary>
    internal Element? Chest => chest.Children.FirstOrDefault();
    internal IReadOnlyList<UnitObject> Tiles => tiles;

    /// <summary>Something that he wears can have its next level, or he could carry more.</summary>
    public static bool IsHeroReadyForUpgrade(TypeOfHero hero)
    {
        if (hero == TypeOfHero.undefined || CardsParamsCalculator.GetAllOwnedItems().Count == 0 || AccountUserLoginData.IfAny is not { } account)
            return false;
        Icard[] worn =
        [
            .. CardsParamsCalculator.Slots.Select(slot => CardsParamsCalculator.GetCardObject(CardsParamsCalculator.GetEquippedItem(hero,
                slot))).OfType<Icard>()
        ];
        return worn.Any(ItemHolder.CanUpgrade)
            || worn.Sum(card => CardsParamsCalculator.ItemPointsForRarity(card.GetItem().GetRarity())) < account.item_points.GetTotalItemPointValue(hero);
    }

    /// <summary>Where he could stand, if the player has the coins for it: on a free place, or else on that of the weakest; of equals, not of whom the player has made room for, nor of the friend who has only just come.</summary>
    internal UnitSlot? PlaceFor(AutoBattlerUnit unit) =>
        slots.Where(slot => UnitGrid.Foresee(unit, UnitGrid.Shelf, slot.Place) is DropOutcome.Joins or DropOutcome.Replaces
                && PriceOf(unit, UnitGrid.Shelf, slot.Place) <= (AccountUserLoginData.IfAny?.Soft ?? 0))
            .MinBy(slot => UnitGrid[slot.Place] is { } there
                ? (there.level, UnitGrid.MostOf(there.typeOfCategory), Tiles.TakeWhile(tile => tile.Unit.typeOfCategory != there.typeOfCategory).Count()) : default);

    static Button Figure(string name, Icon icon, string about, out Label figure)
    {
        var button = new Button
        {
            Name = name, Back = Theme.Pill, Height = 44, MinSize = new(110, 44), Sound = SoundType.GLOBAL_CLICK_INFO_BUTTON
        };
        button.Children =
        [
            new Row
            {
                Dock = Dock.Fill, Margin = (14, 0, 18, 0), Gap = 8, PassesPointer = true, Along = Align.Centre, Children =
                    [new Image(icon) { Size = new(28) }, new Label("0") { Style = Theme.Number with { Size = 24 } }.As(out figure)],
            },
        ];
        button.Clicked = () => Hints.Tell(button, about);
        return button;
    }

    protected override void Refresh()
    {
        LetGo(); // whoever is being carried comes from a shelf that is made anew
        UnitGrid.Load(AccountUserLoginData.IfAny?.Record.formation);
        Chosen = -1;
        tiles = [.. heroes.Select(hero => Tile(hero, IsThere(ConvertCategoryToHero(hero)), 0)),
            .. (autoBattlerConfiguration?.GetAllUnlockUnitsByActor(TypeOfActor.plant) ?? []).Take(5).Select(plant =>
                Tile((TypeOfCategory)plant.typeOfCategory, autoBattlerConfiguration!.IsUnitUnlocked((TypeOfCategory)plant.typeOfCategory), plant.unlock))];
        inventory.Children =
        [
            .. Group("hero", tile => tile.IsOpen && tile.Unit.typeOfActor == TypeOfActor.hero),
            .. Group("plant", tile => tile.IsOpen && tile.Unit.typeOfActor == TypeOfActor.plant),
            .. Group("other", tile => !tile.IsOpen),
        ];
        chest.Children = DailyQuestBanner.IsDailyClaimable ? [new DailyQuestBanner()] : [];
        unitMaxRequest = null;
        Redraw();
        lessons.Begin(isCelebrated: UnitUnlockPanel.ShowUnlockUnitPanel() is not null); // better gear may have brought the account's next level
    }

    /// <summary>Whether the hero is the player's, or promised for after the first matches.</summary>
    static bool IsThere(TypeOfHero hero) => PlayerHeroList.IsHeroOwned(hero, 0) || PlayerHeroList.IsPresent(hero) || AccountUserLoginData.IsOffline;

    UnitObject Tile(TypeOfCategory category, bool isOpen, int opensAt)
    {
        var actor = ConvertCategoryToActor(category);
        return new(this, new()
        {
            typeOfActor = actor, typeOfCategory = category, level = 1, quantity = 1, position = [0, 0],
            skin = actor == TypeOfActor.hero && isOpen ? PrefManager.GetSelectedSkin(ConvertCategoryToHero(category)) : 0,
        }, isOpen, opensAt);
    }

    Element[] Group(string title, Func<UnitObject, bool> belongs)
    {
        var members = tiles.Where(belongs).ToArray();
        return members.Length == 0 ? [] :
        [
            new Label { Key = $"unit_inventory_group_title_{title}", Width = shelf - 40, Height = 26, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading with { Size = 20 } },
            new Grid { Columns = 3, Gap = 8, Cell = new(UnitObject.Wide, UnitObject.Tall), Children = [.. members] },
        ];
    }

    void Redraw(int fresh = -1)
    {
        foreach (var slot in slots)
            slot.Show(UnitGrid[slot.Place], isNew: slot.Place == fresh);
        foreach (var tile in tiles)
            tile.Refresh(Chosen, UnitGrid);
        play.IsUsable = UnitGrid.IsGridFull;
        UpdateText();
    }

    void UpdateText()
    {
        sumGridScore.Text = Localization.Number(UnitGrid.GetSumPower());
        var most = autoBattlerConfiguration?.GetUnitsDistribution(AccountUserLoginData.IfAny?.account_level ?? 1)?.units ?? -1;
        unitsAmount.Text = most < 1 ? "0/0" : $"<color=#FFFFFF>{UnitGrid.GetUnitsCount()}</color><color=#FFCC00><size=16>/{most}</size></color>";
    }

    /// <summary>A free place waits for somebody; whoever stands on one tells about himself.</summary>
    internal void Choose(int place)
    {
        if (UnitGrid[place] is { } there)
            TellAbout(there);
        Chosen = Chosen == place || UnitGrid[place] is not null ? -1 : place;
        Redraw();
    }

    /// <summary>From here a hero can be dressed: the pages about him follow.</summary>
    void TellAbout(AutoBattlerUnit unit)
    {
        unitMaxRequest = null; // who was wanted somewhere has been given up
        var isHero = unit.typeOfActor == TypeOfActor.hero;
        if (isHero)
            HeroShopPanel.Shown = ConvertCategoryToHero(unit.typeOfCategory);
        UnitUnlockPanel.OpenUnitUnlockPanel(isHero ? UnitUnlockPanel.UnitUnlockType.preparationPanel : UnitUnlockPanel.UnitUnlockType.openView,
            unit.typeOfCategory);
    }

    /// <summary>Sends the unit to the chosen place, or to the one that the glove shows. Without one it tells about itself.</summary>
    internal void Press(UnitObject tile)
    {
        int? place = Chosen >= 0 ? Chosen : lessons.ShowsHowToPull ? PlaceFor(tile.Unit)?.Place : null;
        if (place is { } goal)
            Put(tile.Unit, UnitGrid.Shelf, goal);
        else
        {
            TellAbout(tile.Unit);
            lessons.Told(tile);
        }
    }

    internal void Take(AutoBattlerUnit unit, int place)
    {
        (inHand, from) = (unit, place);
        carried = Put(new Image(Pictures.Find(UnitSlot.PictureOf(unit))) { Name = "carried", Size = new(150), PassesPointer = true });
        caption = carried.Put(new Label
        {
            Dock = Dock.TopCentre, Position = new(0, 30), MaxSize = new(330, 90), Align = Align.Centre, Padding = (16, 6, 16, 7), PassesPointer = true,
            Back = Theme.Pill with { Fill = Theme.Ground.With(0.94f), Corner = 16 }, IsActive = false,
            Style = Theme.Body with { Size = 17, Weight = Weight.Black },
        });
        sendHome.SetActive(place != UnitGrid.Shelf);
        foreach (var slot in slots)
            slot.Foresee(UnitGrid.Foresee(unit, place, slot.Place), unit.level, PriceOf(unit, place, slot.Place));
        if (place == UnitGrid.Shelf)
            return;
        slots[place].Carried();
        homeText.Text = Localization.Localize("team_home") + UnitSlot.Coins(PriceOf(unit, place, UnitGrid.Shelf));
    }

    internal void Carry(Pointer pointer)
    {
        if (carried is null)
            return;
        carried.ScreenPosition = pointer.Position;
        over = Array.FindLastIndex(slots, slot => slot.Holds(pointer.Position));
        foreach (var slot in slots)
            slot.Hover(slot.Place == over);
        var told = over < 0 ? null : slots[over].Foretell();
        caption!.SetActive(told is not null);
        caption.Text = told ?? "";
    }

    internal void LetGo()
    {
        if (inHand is null)
            return;
        carried?.Destroy();
        carried = null;
        caption = null;
        inHand = null;
        over = -1;
        sendHome.SetActive(false);
        Redraw();
    }

    internal void Drop(UnitSlot slot)
    {
        if (inHand is not { } unit)
            return;
        LetGo();
        Put(unit, from, slot.Place);
    }

    void TakeBack()
    {
        if (inHand is null || from == UnitGrid.Shelf)
            return;
        var place = from;
        LetGo();
        UnitGrid.SendHome(place);
        SoundManager.PlaySound(SoundType.GLOBAL_CURRENCY_CLAIM);
        Changed(slots[place]);
    }

    /// <summary>What the team costs once he is let go there; below 0 what comes back. Where there is no room for him yet, what he costs with that.</summary>
    int PriceOf(AutoBattlerUnit unit, int start, int place) => place != UnitGrid.Shelf && UnitGrid.Foresee(unit, start, place) == DropOutcome.NoCopy
        ? UnitCopies.PriceOfNext(unit.typeOfCategory, UnitGrid) : keeper.PriceOf(UnitGrid.Foreseen(unit, start, place));

    void Put(AutoBattlerUnit unit, int start, int place)
    {
        if (UnitGrid.Foresee(unit, start, place) != DropOutcome.NoCopy && PriceOf(unit, start, place) > (AccountUserLoginData.IfAny?.Soft ?? 0))
        {
            slots[place].Refuse();
            LackOfFunds.Tell(UICoinHandler.CurrencyType.soft, slots[place]);
            return;
        }
        var outcome = UnitGrid.Put(unit, start, place);
        if (outcome == DropOutcome.NoCopy)
            OfferCopy(unit, slots[place]);
        else if (outcome == DropOutcome.TooHigh)
            TellThatNoMoreFit(slots[place]);
        else if (outcome >= DropOutcome.OnlyHeroes)
        {
            slots[place].Refuse();
            Hints.Tell(slots[place], $"team_{outcome}".ToLowerInvariant());
        }
        else if (outcome != DropOutcome.Nothing)
        {
            SoundManager.PlaySound(outcome == DropOutcome.Merges ? SoundType.GEAR_CLICK_UPGRADE_CARD : SoundType.GEAR_CLICK_EQUIP_CARD);
            Changed(slots[place], place);
            if (outcome == DropOutcome.Merges)
                UnitUnlockPanel.OpenUnitUnlockPanel(UnitUnlockPanel.UnitUnlockType.levelUpUnlock, unit.typeOfCategory);
        }
    }

    static void TellThatNoMoreFit(UnitSlot slot)
    {
        slot.Refuse();
        MessageBox.Show(MessageBox.Type.Info, "", Localization.Localize("unit_level_max"));
    }

    /// <param name="by">Where coins go, or come back from.</param>
    void Changed(Element by, int fresh = -1)
    {
        Chosen = -1;
        Redraw(fresh);
        keeper.SaveFormation(UnitGrid.GetFormation(), by);
        lessons.GoOn();
    }

    /// <summary>All of this hero whom the player may place stand already: one more can be bought.</summary>
    void OfferCopy(AutoBattlerUnit unit, UnitSlot slot)
    {
        var hero = ConvertCategoryToHero(unit.typeOfCategory);
        var (price, toStand) = (UnitCopies.PriceOf(hero), UnitGrid.PriceOfNext(unit.typeOfCategory));
        if (!UnitCopies.IsOffered(hero))
        {
            TellThatNoMoreFit(slot);
            lessons.KnowsHisTeam();
            return;
        }
        var coins = UnitCopies.CoinsOf(hero) + toStand;
        if (AccountUserLoginData.Instance.Soft < coins)
        {
            slot.Refuse();
            Money[UICoinHandler.CurrencyType.soft].Refuse();
            Hints.Tell(slot, "team_one_more", Localization.Number(coins));
            return;
        }
        if (!UnitCopies.IsHeroUnitLevelable(hero))
        {
            slot.Refuse();
            LackOfFunds.Tell(UnitCopies.Currency, slot);
            return;
        }
        MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("unlock_unit_copy_title"),
            string.Format(Localization.Localize(UnitCopies.About), price, toStand), agreed =>
            {
                if (!agreed)
                    return;
                TellAbout(unit);
                unitMaxRequest = (unit, slot);
            });
        lessons.maxUnitAddTutorialOpen(hero);
    }

    /// <summary>For a hero.</summary>
    internal int? FreePlace => Array.Find(slots, slot => slot.Place < UnitGrid.Heroes && UnitGrid[slot.Place] is null)?.Place;

    /// <summary>Another copy of the unit may stand here: it goes where the player wanted it.</summary>
    internal void OnUnitMaxAdded(TypeOfCategory category)
    {
        if (unitMaxRequest is { } wanted && wanted.Unit.typeOfCategory == category)
            Put(wanted.Unit, UnitGrid.Shelf, (UnitGrid[wanted.Slot.Place]?.typeOfCategory == category ? FreePlace : null) ?? wanted.Slot.Place);
        else
            lessons.AddOneMore(category);
        unitMaxRequest = null;
        Redraw();
    }

    /// <summary>The answer may take a while: nobody is called back into battle who has left since, or has sent somebody home.</summary>
    void Fight() => keeper.WhenKept(() =>
    {
        if (this.OrNull() is { IsActive: true } && UnitGrid.IsGridFull)
            ChooseGamePanel.AutoBattlerGame();
    });

    /// <summary>Pressed too early, the button tells what is missing.</summary>
    void AskForMore()
    {
        if (UnitGrid.IsGridFull)
            return;
        Hints.Tell(play, "team_places_left", UnitGrid.Free);
        foreach (var slot in slots.Where(slot => UnitGrid[slot.Place] is null))
            slot.Refuse();
    }
}
