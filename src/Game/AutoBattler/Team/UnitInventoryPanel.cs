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
    readonly Element sendHome;
    readonly Button play;
    readonly FormationKeeper keeper = new();
    List<UnitObject> tiles = [];
    Image? carried;
    AutoBattlerUnit? inHand;
    int from, over = -1;

    public UnitInventoryPanel() : base("formation", Quarter.Heroes)
    {
        for (var place = 0; place < slots.Length; place++)
            slots[place] = new(this, place);
        Body.Children =
        [
            new Row
            {
                Dock = Dock.Fill, Gap = 16, Align = Align.Stretch, PassesPointer = false, Children =
                [
                    new Element
                    {
                        Grow = 1, Children =
                        [
                            new Column
                            {
                                Dock = Dock.Centre, Gap = 34, Align = Align.Centre, Children =
                                [
                                    new Row { Gap = 14, Children = [.. slots.Take(UnitGrid.Heroes)] },
                                    new Row { Gap = 14, Children = [.. slots.Skip(UnitGrid.Heroes)] },
                                ],
                            },
                        ],
                    },
                    new Column
                    {
                        Width = shelf, Gap = 12, Align = Align.Stretch, Children =
                        [
                            new Element
                            {
                                Name = "shelf", Grow = 1, Back = Theme.Plate, Padding = (14, 4, 4, 4), CatchesPointer = true, Dropped = _ => TakeBack(), Children =
                                [
                                    new Scroll { Dock = Dock.Fill, Content = new Column { Gap = 10, Padding = (0, 10, 14, 18) }.As(out inventory) },
                                    new Element
                                    {
                                        Dock = Dock.Fill, Back = new() { Fill = 0x2F6E3C, FillBelow = 0x224C30, Edge = 0x9CF070, EdgeWidth = 3, Corner = 18 },
                                        PassesPointer = true, IsActive = false,
                                        Children = [new Label { Dock = Dock.Centre, Key = "team_home", Width = shelf - 60, Align = Align.Centre, Style = Theme.Heading }],
                                    }.As(out sendHome),
                                ],
                            },
                            new Button
                            {
                                Name = "fight", Key = "battle", Height = 92, Sound = SoundType.MAIN_CLICK_START_BATTLE, Clicked = Fight,
                                Style = Theme.Key with { Text = Theme.Key.Text with { Size = 40 }, Face = Theme.Key.Face with { Corner = 22, LipHeight = 8 } },
                            }.As(out play),
                        ],
                    },
                ],
            },
        ];
        keeper.Refused = () =>
        {
            if (this != null)
                Refresh();
        };
    }

    [Page("Team")] static UnitInventoryPanel Example() => Opened(new UnitInventoryPanel());

    public UnitGrid UnitGrid { get; } = new();

    /// <summary>The free place that waits for whoever is pressed next on the shelf; below 0 for none.</summary>
    internal int Chosen { get; private set; } = -1;

    protected override void Refresh()
    {
        UnitGrid.Load(AccountUserLoginData.IfAny?.Record.formation);
        Chosen = -1;
        tiles = [.. heroes.Select(hero => Tile(hero, PlayerHeroList.IsHeroOwned(ConvertCategoryToHero(hero), 0), 0)),
            .. (autoBattlerConfiguration?.GetAllUnlockUnitsByActor(TypeOfActor.plant) ?? []).Take(5).Select(plant =>
                Tile((TypeOfCategory)plant.typeOfCategory, autoBattlerConfiguration!.IsUnitUnlocked((TypeOfCategory)plant.typeOfCategory), plant.unlock))];
        inventory.Children =
        [
            .. Group("heroes", tile => tile.IsOpen && tile.Unit.typeOfActor == TypeOfActor.hero),
            .. Group("plants", tile => tile.IsOpen && tile.Unit.typeOfActor == TypeOfActor.plant),
            .. Group("team_later", tile => !tile.IsOpen),
        ];
        Redraw();
    }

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
            new Label { Key = title, Width = shelf - 40, Height = 26, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading with { Size = 20 } },
            new Grid { Columns = 3, Gap = 8, Cell = new(UnitObject.Wide), Children = [.. members] },
        ];
    }

    void Redraw(int fresh = -1)
    {
        foreach (var slot in slots)
            slot.Show(UnitGrid[slot.Place], isNew: slot.Place == fresh);
        foreach (var tile in tiles)
            tile.Refresh(Chosen, UnitGrid);
        play.Alpha = UnitGrid.IsGridFull ? 1 : 0.5f;
    }

    /// <summary>A free place waits for somebody; whoever stands on one tells about himself.</summary>
    internal void Choose(int place)
    {
        if (UnitGrid[place] is { } there)
            UnitUnlockPanel.OpenUnitUnlockPanel(there.typeOfActor == TypeOfActor.hero ? UnitUnlockPanel.UnitUnlockType.preparationPanel
                : UnitUnlockPanel.UnitUnlockType.openView, there.typeOfCategory);
        Chosen = Chosen == place || UnitGrid[place] is not null ? -1 : place;
        Redraw();
    }

    /// <summary>To the chosen place, or to the first free one that he fits on.</summary>
    internal void Press(UnitObject tile)
    {
        var place = Chosen >= 0 ? Chosen : Array.FindIndex(slots, slot =>
            UnitGrid[slot.Place] is null && UnitGrid.Foresee(tile.Unit, UnitGrid.Shelf, slot.Place) is DropOutcome.Joins or DropOutcome.NoCopy
                && UnitGrid[slot.Place] is null);
        if (place >= 0)
            Put(tile.Unit, UnitGrid.Shelf, place);
        else
            Hints.Tell(tile, "team_full");
    }

    internal void Take(AutoBattlerUnit unit, int place)
    {
        (inHand, from) = (unit, place);
        carried = Put(new Image(Pictures.Find(UnitSlot.PictureOf(unit))) { Name = "carried", Size = new(150), PassesPointer = true });
        sendHome.SetActive(place != UnitGrid.Shelf);
        foreach (var slot in slots)
            slot.Foresee(UnitGrid.Foresee(unit, place, slot.Place), unit.level);
        if (place != UnitGrid.Shelf)
            slots[place].Carried();
    }

    internal void Carry(Pointer pointer)
    {
        if (carried is null)
            return;
        carried.ScreenPosition = pointer.Position;
        over = Array.FindIndex(slots, slot => slot.Holds(pointer.Position));
        foreach (var slot in slots)
            slot.Hover(slot.Place == over);
    }

    internal void LetGo()
    {
        if (inHand is null)
            return;
        carried?.Destroy();
        (carried, inHand, over) = (null, null, -1);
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
        Changed();
    }

    void Put(AutoBattlerUnit unit, int start, int place)
    {
        var outcome = UnitGrid.Put(unit, start, place);
        if (outcome == DropOutcome.NoCopy)
            OfferCopy(unit, slots[place]);
        else if (outcome >= DropOutcome.OnlyHeroes)
        {
            SoundManager.PlayOneOf("ui_error");
            slots[place].Refuse();
            Hints.Tell(slots[place], $"team_{outcome}".ToLowerInvariant());
        }
        else if (outcome != DropOutcome.Nothing)
        {
            SoundManager.PlaySound(outcome == DropOutcome.Merges ? SoundType.GEAR_CLICK_UPGRADE_CARD : SoundType.GEAR_CLICK_EQUIP_CARD);
            Changed(place);
            if (outcome == DropOutcome.Merges)
                UnitUnlockPanel.OpenUnitUnlockPanel(UnitUnlockPanel.UnitUnlockType.levelUpUnlock, unit.typeOfCategory);
        }
    }

    void Changed(int fresh = -1)
    {
        Chosen = -1;
        Redraw(fresh);
        keeper.SaveFormation(UnitGrid.GetFormation(), play);
    }

    /// <summary>All of this hero whom the player may place stand already: one more can be bought.</summary>
    void OfferCopy(AutoBattlerUnit unit, UnitSlot slot)
    {
        var hero = ConvertCategoryToHero(unit.typeOfCategory);
        if (!UnitCopies.IsOffered(hero))
        {
            slot.Refuse();
            Hints.Tell(slot, "team_nocopy");
            return;
        }
        MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("unlock_unit_copy_title"),
            string.Format(Localization.Localize("unlock_unit_copy"), UnitCopies.PriceOf(hero)), agreed =>
            {
                if (agreed)
                    UnitCopies.Add(hero, slot, () =>
                    {
                        if (this != null && IsActive)
                            Put(unit, UnitGrid.Shelf, slot.Place);
                    });
            });
    }

    void Fight()
    {
        if (UnitGrid.IsGridFull)
        {
            keeper.WhenKept(ChooseGamePanel.AutoBattlerGame);
            return;
        }
        Hints.Tell(play, "team_places_left", UnitGrid.Free);
        foreach (var slot in slots.Where(slot => UnitGrid[slot.Place] is null))
            slot.Refuse();
    }
}
