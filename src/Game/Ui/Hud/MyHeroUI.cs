using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The own hero's face and level, and how far it is to the next one.</summary>
public sealed class MyHeroUI : Row
{
    const float face = 48, bar = 128;

    readonly Image playerIcon;
    readonly NumberLabel level;
    readonly Bar XPSlider;
    readonly Label experience;

    public MyHeroUI()
    {
        Gap = 12;
        Children =
        [
            new Element
            {
                Size = new(face), OwnAlign = Align.Centre, Back = new() { Fill = Theme.Gold, Corner = 11 },
                Children =
                [
                    new Image { Dock = Dock.Fill, Margin = 2, Corner = 9 }.As(out playerIcon),
                    new NumberLabel
                    {
                        Dock = Dock.BottomRight, Position = new(7, -5), Size = new(25), Align = Align.Centre, Style = Theme.Number with { Size = 14 },
                        Back = new() { Fill = Theme.Ground, Corner = 13, Edge = Theme.Gold, EdgeWidth = 2 },
                    }.As(out level),
                ],
            },
            new Column
            {
                Gap = 3, Along = Align.Centre, Width = bar,
                Children =
                [
                    new Label { Key = "stat_experience", Style = Theme.Small with { Colour = Theme.Paper, Size = 13 } },
                    new Bar
                    {
                        Height = 18, Colour = Theme.Gold.Darker(0.2f),
                        Children = [new Label { Dock = Dock.Fill, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = Theme.Number with { Size = 13 } }.As(out experience)],
                    }.As(out XPSlider),
                ],
            },
        ];
    }

    public void setData(HeroInfo hero)
    {
        playerIcon.Sprite = Pictures.Hero(hero.heroType);
        level.Value = (int)hero.level;
        var (value, next) = (hero.Experience.Value, hero.Experience.MaxValue);
        var isAtTop = ActorAttributeUtil.IsLevelMax(hero.level);
        XPSlider.Value = isAtTop || next <= 0 ? 1 : value / next;
        experience.Text = isAtTop ? Localization.Localize("max_level") : $"{value:F0} / {next:F0}";
    }
}
