using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One of the formation's heroes: his level as four marks, how many of him fight, and the price of the next level.</summary>
public class HeroLevelControl : Button
{
    const int levels = 4;

    static readonly Colour levelAddOwned = 0x079200, levelAddAvailable = 0x93AFBE;
    static readonly Surface back = Theme.DarkCard with { Shadow = 0 }, mark = new() { Corner = 4 };

    readonly ActorsDistribution roster;
    protected readonly Image image;
    protected readonly Label countLabel;
    readonly NumberLabel priceLabel;
    readonly Image arrow;
    readonly Row cost;

    public HeroLevelControl(ActorsDistribution roster, AutoBattlerUnit unit)
    {
        (this.roster, Unit) = (roster, unit);
        Name = $"level {unit.typeOfCategory}";
        Size = new(76, 92);
        Back = back;
        Children =
        [
            new Image(Pictures.Find(ActorSpawnControl.PictureOf(unit)))
            {
                Dock = Dock.TopCentre, Position = new(0, -4), Size = new(50), Corner = 11, PassesPointer = true,
            }.As(out image),
            new Label("") { Dock = Dock.TopRight, Position = new(-5, -2), PassesPointer = true, Style = Theme.Number with { Size = 15 } }.As(out countLabel),
            new Row
            {
                Dock = Dock.BottomCentre, Position = new(0, 5), Gap = 2, PassesPointer = true,
                Children = [new Image(Icons.Elixir) { Size = new(18) }, new NumberLabel { Style = Theme.Number with { Size = 16 } }.As(out priceLabel)],
            }.As(out cost),
            UIVariant.Sign(Icons.Up, 0x2C7BE0).As(out arrow),
        ];
        Clicked = Use;
    }

    public AutoBattlerUnit Unit { get; }

    public void Refresh()
    {
        var there = roster.CountOf(Unit.typeOfCategory);
        countLabel.Text = there > 0 ? $"×{there}" : "";
        priceLabel.Value = (int)roster.LevelPrice(Unit);
        cost.Alpha = arrow.Alpha = Unit.level < levels ? 1 : 0;
        Alpha = roster.MayRise(Unit) ? 1 : 0.6f;
    }

    void Use()
    {
        if (roster.OnHeroLevelControlClicked(Unit))
            this.Thank();
        else
            this.Refuse();
    }

    protected override void PaintOver(Brush brush)
    {
        for (var i = 0; i < levels; i++)
            brush.Surface(new(Area.Centre.X + (i - levels / 2f) * 15.5f + 1, Area.Y + 25, 13, 8), mark, i < Unit.level ? levelAddOwned : levelAddAvailable);
    }
}

/// <summary>Stands over the hero's own card, which has his face and his number.</summary>
public sealed class HeroLevelControlV2 : HeroLevelControl
{
    public HeroLevelControlV2(ActorsDistribution roster, AutoBattlerUnit unit) : base(roster, unit)
    {
        Size = new(GlobalPowerDrag.Tile, 40);
        image.SetActive(false);
        countLabel.SetActive(false);
    }
}
