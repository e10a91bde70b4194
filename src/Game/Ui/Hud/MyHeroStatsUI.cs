using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the own hero is worth right now.</summary>
public sealed class MyHeroStatsUI : Row
{
    readonly Label _health, _speed, _healthRegen, _attack, _armour;

    public MyHeroStatsUI()
    {
        Gap = 26;
        Children =
        [
            Figure("health", out _health), Figure("speed", out _speed), Figure("healthregeneration", out _healthRegen),
            Figure("physicalpower", out _attack), Figure("armor", out _armour),
        ];
    }

    public void setData(HeroInfo hero)
    {
        _health.Text = Localization.Number(hero.health, "#,0");
        _speed.Text = Localization.Number(hero.speed, "#,0.##");
        _healthRegen.Text = Localization.Number(hero.HealthRegen.Value, "#,0.##");
        _attack.Text = Localization.Number(hero.weapons[0]?.damage ?? 0, "#,0.##");
        _armour.Text = Localization.Number(hero.armor, "#,0.##");
    }

    static Column Figure(string key, out Label value) => new()
    {
        Gap = 0, Align = Align.Centre,
        Children = [new Label { Key = $"stat_{key}", Style = Theme.Small with { Colour = Theme.Paper, Size = 13 } },
            value = new Label { Style = Theme.Number with { Size = 18 } }],
    };
}
