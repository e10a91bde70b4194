using System.Globalization;
using Ruckus.Engine;
using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Game;

/// <summary>Five figures of a hero, one below the other.</summary>
public sealed class HeroFigures : Column
{
    static readonly string[] shown = ["stat_health", "stat_armor", "stat_speed", "stat_physicalpower", "stat_healthregeneration"];

    readonly Label[] values;

    public HeroFigures(TextStyle style)
    {
        values = [.. shown.Select(_ => new Label { Style = style with { Weight = Weight.Black } })];
        Children = [.. shown.Zip(values, (key, value) => new Row
        {
            Gap = 8,
            Children = [new Label { Key = key, Grow = 1, Height = 19, Fits = true, Overflow = Overflow.Run, Style = style }, value],
        })];
    }

    public void Show(Hero hero)
    {
        decimal[] figures =
        [
            FakeData.GetHeroHealth(hero), FakeData.GetHeroArmor(hero), FakeData.GetHeroSpeed(hero), FakeData.GetHeroDamage(hero),
            FakeData.GetHeroRegen(hero),
        ];
        foreach (var (label, figure) in values.Zip(figures))
            label.Text = figure.ToString(CultureInfo.InvariantCulture);
    }
}
