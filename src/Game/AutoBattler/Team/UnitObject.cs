using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Somebody on the shelf: how strong he is, or what one more of him costs, and an arrow when there is something to do for his gear. The dots tell how many of him stand in the team, and how many more may.</summary>
sealed class UnitObject : Button
{
    public const float Wide = 88;

    static readonly Surface
        person = new() { Fill = 0x5A83C4, FillBelow = 0x3A5796, Corner = 14, Edge = 0x8AB4F0, EdgeWidth = 2 },
        plant = new() { Fill = 0x6AB35E, FillBelow = 0x3F7A48, Corner = 14, Edge = 0xA2E08A, EdgeWidth = 2 },
        inTeam = new() { Fill = Colour.Clear, Corner = 14, Edge = 0x18FF09, EdgeWidth = 4 }, dot = new() { Corner = 4, Edge = Theme.Ground, EdgeWidth = 1 },
        ready = new() { Fill = 0x8CE878, FillBelow = 0x4F9D55, Corner = 14, Edge = Theme.Ground, EdgeWidth = 2 };

    readonly UnitInventoryPanel panel;
    readonly Label price;
    readonly Row power, next;

    /// <param name="opensAt">Level of the account that opens a plant; 0 for a hero.</param>
    public UnitObject(UnitInventoryPanel panel, AutoBattlerUnit unit, bool isOpen, int opensAt)
    {
        var isPlant = unit.typeOfActor == GameVars.TypeOfActor.plant;
        this.panel = panel;
        Unit = unit;
        IsOpen = isOpen;
        Name = $"tile {unit.typeOfCategory}";
        Size = new(Wide);
        Back = isPlant ? plant : person;
        var hero = isPlant ? GameVars.TypeOfHero.undefined : GameVars.ConvertCategoryToHero(unit.typeOfCategory);
        Children =
        [
            new Image(Pictures.Find(ActorSpawnControl.PictureOf(unit)))
            {
                Dock = Dock.Fill, Margin = isPlant ? 9 : 2, Corner = isPlant ? 0 : 12, PassesPointer = true, IsGrey = !isOpen
            },
            new Image(isPlant ? null : HeroStatsUtils.GetRoleSprite(HeroStatsUtils.GetHeroRole(hero)))
            {
                Name = "role", Dock = Dock.BottomLeft, Position = new(2, 3), Size = new(22), PassesPointer = true, IsActive = !isPlant
            },
            new Image(Icons.Lock) { Dock = Dock.BottomRight, Position = new(-5, 5), Size = new(22), PassesPointer = true, IsActive = !isOpen },
            Figure("power", Icons.Sword, out var strength).As(out power), Figure("price", Pictures.Find("soft"), out price).As(out next),
            new Image(Icons.Up)
            {
                Name = "gear can rise", Dock = Dock.TopRight, Position = new(5, 5), Size = new(28), Back = ready, PassesPointer = true,
                IsActive = isOpen && UnitInventoryPanel.IsHeroReadyForUpgrade(hero),
            },
        ];
        strength.Text = isPlant ? "" : Localization.Number(CardsParamsCalculator.GetHeroGearScore(hero, applyBaseValue: true));
        this.Explained(Explain);
        DragBegan = pointer =>
        {
            // Up and down scrolls the list it lies in.
            var way = pointer.Position - pointer.PressedAt;
            if (MathF.Abs(way.Y) > 2 * MathF.Abs(way.X) && Above<Scroll>() is { } list)
                Pointers.HandOver(pointer, list);
            else if (isOpen)
                panel.Take(unit, UnitGrid.Shelf);
        };
        Dragged = panel.Carry;
        DragEnded = _ => panel.LetGo();
        Clicked = () =>
        {
            if (isOpen)
                panel.Press(this);
            else if (isPlant)
                Hints.Tell(this, "team_opens", opensAt);
            else
                UnitUnlockPanel.OpenUnitUnlockPanel(UnitUnlockPanel.UnitUnlockType.heroShop, unit.typeOfCategory);
        };
    }

    public AutoBattlerUnit Unit { get; }
    public bool IsOpen { get; }

    static Row Figure(string name, Sprite? picture, out Label figure) => new()
    {
        Name = name, Dock = Dock.BottomRight, Position = new(-3, 3), Gap = 3, Padding = (4, 0, 7, 0), PassesPointer = true,
        Back = Theme.Pill with { Fill = Theme.Ground.With(0.9f) },
        Children = [new Image(picture) { Size = new(18) }, new Label("") { Style = Theme.Number with { Size = 15 } }.As(out figure)],
    };

    /// <summary>What the figure on the tile stands for.</summary>
    string Explain()
    {
        var coins = UnitCopies.PriceOfNext(Unit.typeOfCategory, panel.UnitGrid);
        return next.IsActive ? $"{string.Format(Localization.Localize("team_one_more"), Localization.Number(coins))}. {Localization.Localize("team_two_alike")}"
            : Localization.Localize(power.IsActive ? "gear_score" : $"{(Unit.typeOfActor == GameVars.TypeOfActor.hero ? $"hero_{Unit.typeOfCategory}" : ItemGenerator.getPlantType(Unit.typeOfCategory))}");
    }

    public void Refresh(int chosen, UnitGrid grid)
    {
        Alpha = chosen >= 0 && (!IsOpen || grid.Foresee(Unit, UnitGrid.Shelf, chosen) >= DropOutcome.OnlyHeroes) ? 0.4f : 1;
        var coins = UnitCopies.PriceOfNext(Unit.typeOfCategory, grid);
        price.Text = Localization.Number(coins);
        next.SetActive(IsOpen && coins > 0);
        power.SetActive(IsOpen && coins == 0 && Unit.typeOfActor == GameVars.TypeOfActor.hero);
    }

    protected override void PaintOver(Brush brush)
    {
        var copies = panel.UnitGrid.CopiesOf(Unit.typeOfCategory);
        if (copies > 0)
            brush.Surface(Area, inTeam, Colour.White);
        if (!IsOpen || Unit.typeOfActor == GameVars.TypeOfActor.plant)
            return;
        var most = UnitGrid.MostOf(Unit.typeOfCategory);
        for (var i = 0; i < UnitGrid.Heroes; i++)
            brush.Surface(new(Area.X + 7 + i * 10, Area.Max.Y - 14, 8, 8), dot,
                i < copies ? (Colour)0x18FF09 : i < most ? Colour.White : Theme.Ground.With(0.55f));
    }
}
