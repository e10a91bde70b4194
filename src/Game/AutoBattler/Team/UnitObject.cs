/*
 * Shows one unit on the shelf as a tile that can be pressed or dragged into the team. The
 * constructor lays out the pictures and rows and hands presses and drags to the panel, which holds
 * whoever is being carried and changes the team. The panel calls Refresh from its Redraw, so
 * price, strength and fading follow the grid. PaintOver adds the green edge and the dots on top,
 * counting copies in the panel's grid at the time of painting.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Somebody on the shelf: how strong he is, or what one more of him costs, and an arrow when there is something to do for his gear. The dots tell how many of him stand in the team, and how many more may.</summary>
sealed class UnitObject : Button
{
    /// <summary>
    /// The panel derives its shelf from the width: three tiles, two gaps of 8 and 36 more make 316.
    /// </summary>
    public const float Wide = 88, Tall = 108;

    static readonly Colour chosen = 0x7ED957;

    static readonly Surface
        person = new() { Fill = 0x5A83C4, FillBelow = 0x3A5796, Corner = 14, Edge = 0x8AB4F0, EdgeWidth = 2 },
        plant = new() { Fill = 0x6AB35E, FillBelow = 0x3F7A48, Corner = 14, Edge = 0xA2E08A, EdgeWidth = 2 },
        inTeam = new() { Fill = Colour.Clear, Corner = 14, Edge = chosen, EdgeWidth = 3 },
        foot = new() { Fill = 0x7ED957, FillBelow = 0x4FA042, Corner = 12, RoundTop = false }, dot = new() { Corner = 4, Edge = Theme.Ground, EdgeWidth = 1 },
        ready = new() { Fill = 0x8CE878, FillBelow = 0x4F9D55, Corner = 14, Edge = Theme.Ground, EdgeWidth = 2 };

    readonly UnitInventoryPanel panel;
    readonly Label price, strength;
    /// <summary>
    /// Whether these rows are shown doubles as state: Explain reads both to choose its text, and
    /// PaintOver reads next to place the dots.
    /// </summary>
    readonly Row power, next;
    readonly int opensAt;

    /// <param name="opensAt">Level of the account that opens a plant; 0 for a hero.</param>
    public UnitObject(UnitInventoryPanel panel, AutoBattlerUnit unit, bool isOpen, int opensAt)
    {
        var isPlant = unit.typeOfActor == GameVars.TypeOfActor.plant;
        (this.panel, this.opensAt) = (panel, opensAt);
        Unit = unit;
        IsOpen = isOpen;
        Name = $"tile {unit.typeOfCategory}";
        Size = new(Wide, Tall);
        Back = isPlant ? plant : person;
        // A plant has no hero to convert to; undefined makes IsHeroReadyForUpgrade answer false,
        // so its arrow stays hidden.
        var hero = isPlant ? GameVars.TypeOfHero.undefined : GameVars.ConvertCategoryToHero(unit.typeOfCategory);
        Children =
        [
            new Image(Pictures.Find(ActorSpawnControl.PictureOf(unit)))
            {
                Dock = Dock.TopCentre, Position = new(0, isPlant ? -9 : -2), Size = new(Wide - (isPlant ? 18 : 4)), Corner = isPlant ? 0 : 12,
                PassesPointer = true, IsGrey = !isOpen
            },
            new Image(isPlant ? null : HeroStatsUtils.GetRoleSprite(HeroStatsUtils.GetHeroRole(hero)))
            {
                Name = "role", Dock = Dock.BottomLeft, Position = new(3, 27), Size = new(20), PassesPointer = true, IsActive = !isPlant
            },
            new Image(Icons.Lock) { Dock = Dock.BottomRight, Position = new(-5, 5), Size = new(22), PassesPointer = true, IsActive = !isOpen },
            new Row
            {
                Name = "power", Dock = Dock.TopLeft, Position = new(3, -3), Gap = 2, Padding = (3, 0, 6, 0), Height = 20, PassesPointer = true,
                IsActive = isOpen && !isPlant, Back = Theme.Pill with { Fill = Theme.Ground.With(0.75f) }, Children =
                [
                    new Image(Icons.Sword) { Size = new(15) },
                    new Label("") { Style = Theme.Number with { Size = 14 } }.As(out strength),
                ],
            }.As(out power),
            new Row
            {
                Name = "price", Dock = Dock.BottomStrip, Margin = (3, 0, 3, 3), Height = 24, Gap = 3, Along = Align.Centre, PassesPointer = true,
                Back = foot, Children =
                [
                    new Image(Pictures.Find("soft")) { Size = new(20) },
                    new Label("") { Style = Theme.Number with { Size = 16 } }.As(out price),
                ],
            }.As(out next),
            new Image(Icons.Up)
            {
                Name = "gear can rise", Dock = Dock.TopRight, Position = new(5, 5), Size = new(28), Back = ready, PassesPointer = true,
                IsActive = isOpen && UnitInventoryPanel.IsHeroReadyForUpgrade(hero),
            },
        ];
        this.Explained(Explain);
        DragBegan = pointer =>
        {
            // Up and down scrolls the list it lies in.
            var way = pointer.Position - pointer.PressedAt;
            // A pull more than twice as steep as it is wide goes to the list: 10 across and 25
            // down scrolls, 10 across and 15 down lifts the unit. A closed tile can still scroll
            // the list, but nobody is taken from it.
            if (MathF.Abs(way.Y) > 2 * MathF.Abs(way.X) && Above<Scroll>() is { IsUsable: true } list)
                Pointers.HandOver(pointer, list);
            else if (isOpen)
                panel.Take(unit, UnitGrid.Shelf);
        };
        Dragged = panel.Carry;
        // LetGo returns at once when nobody is in hand, so it does no harm after a pull that
        // became scrolling.
        DragEnded = _ => panel.LetGo();
        IsUsable = isOpen;
        Clicked = () => panel.Press(this);
    }

    /// <summary>
    /// The grid stores a copy when somebody joins from the shelf, so levels gained in the team
    /// don't reach this one.
    /// </summary>
    public AutoBattlerUnit Unit { get; }
    public bool IsOpen { get; }

    /// <summary>What the figure on the tile stands for.</summary>
    string Explain()
    {
        var coins = UnitCopies.PriceOfNext(Unit.typeOfCategory, panel.UnitGrid);
        return next.IsActive ? $"{string.Format(Localization.Localize("team_one_more"), Localization.Number(coins))}. {Localization.Localize("team_two_alike")}"
            : !IsOpen && opensAt > 0 ? string.Format(Localization.Localize("team_opens"), opensAt)
            : !IsOpen ? string.Format(Localization.Localize("team_not_yours"), Localization.Localize($"hero_{Unit.typeOfCategory}"), Localization.Localize("heroes"))
            : Localization.Localize(power.IsActive ? "gear_score" : $"{ItemGenerator.getPlantType(Unit.typeOfCategory)}");
    }

    public void Refresh(int chosen, UnitGrid grid)
    {
        // Leans on the order of DropOutcome: everything from OnlyHeroes on is a refusal. With
        // plant place 5 chosen, a hero yields OnlyPlants and fades. Fading doesn't block the
        // press: on NoCopy the panel may still offer another copy.
        Alpha = chosen >= 0 && (!IsOpen || grid.Foresee(Unit, UnitGrid.Shelf, chosen) >= DropOutcome.OnlyHeroes) ? 0.4f : 1;
        if (power.IsActive)
            strength.Text = Localization.Number(CardsParamsCalculator.GetHeroGearScore(GameVars.ConvertCategoryToHero(Unit.typeOfCategory), applyBaseValue: true));
        var coins = UnitCopies.PriceOfNext(Unit.typeOfCategory, grid);
        price.Text = Localization.Number(coins);
        // A price of 0 hides the row, and the tile then explains gear score or plant type instead.
        next.SetActive(IsOpen && coins > 0);
    }

    protected override void PaintOver(Brush brush)
    {
        // Counts places, not levels: two merged into one of level 2 give one dot.
        var copies = panel.UnitGrid.CopiesOf(Unit.typeOfCategory);
        if (copies > 0)
            brush.Surface(Area, inTeam, Colour.White);
        if (!IsOpen || Unit.typeOfActor == GameVars.TypeOfActor.plant)
            return;
        var most = UnitGrid.MostOf(Unit.typeOfCategory);
        // Five dots in steps of 10 span 48, so 20 centres them on a width of 88. With the price
        // row shown they rise to 30, above its top at 27, and start at 26, right of the role
        // picture that ends at 23.
        var (left, low) = next.IsActive ? (26, 30) : (20, 9);
        // With one copy placed and three allowed: one green dot, two white, two dark.
        for (var i = 0; i < UnitGrid.Heroes; i++)
            brush.Surface(new(Area.X + left + i * 10, Area.Y + low, 8, 8), dot,
                i < copies ? chosen : i < most ? Colour.White : Theme.Ground.With(0.55f));
    }
}
