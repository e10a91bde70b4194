using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What is left of a blow, step by step: reflected, armoured, critical, with peppers, stolen, shielded, and only then felt.</summary>
public class HitTests : TwoHeroes
{
    /// <summary>Of blows of 100 at 1000 health; armour and critical chance in tenths of a percent, the rest in percent.</summary>
    [Theory]
    // kind, armour, resistance, critical, peppers, steals, reflects, shield -> victim's health, shield left, attacker's health
    [InlineData(DamageType.Physical, 0, 0, 0, 0, 0, 0, 0, 900, 0, 1000)]
    [InlineData(DamageType.Physical, 300, 900, 0, 0, 0, 0, 0, 930, 0, 1000)]
    [InlineData(DamageType.Physical, 1200, 0, 0, 0, 0, 0, 0, 1000, 0, 1000)]
    [InlineData(DamageType.Magic, 900, 300, 1000, 50, 0, 50, 0, 903, 0, 1000)]
    [InlineData(DamageType.Pure, 900, 900, 0, 0, 0, 50, 0, 900, 0, 1000)]
    [InlineData(DamageType.Physical, 0, 0, 1000, 0, 0, 0, 0, 800, 0, 1000)]
    [InlineData(DamageType.Physical, 500, 0, 1000, 50, 0, 0, 0, 850, 0, 1000)]
    [InlineData(DamageType.Physical, 0, 0, 0, 0, 0, 0, 40, 940, 0, 1000)]
    [InlineData(DamageType.Physical, 0, 0, 0, 0, 0, 0, 250, 1000, 150, 1000)]
    [InlineData(DamageType.Physical, 500, 0, 0, 0, 20, 50, 20, 970, 0, 960)]
    public void A_blow_passes_everything_in_order(DamageType kind, float armour, float resistance, float critical,
        float peppers, float steals, float reflects, float shield,
        float health, float shieldLeft, float attackersHealth)
    {
        const float damage = 100;
        victim.armor = armour;
        victim.magicResistance = resistance;
        attacker.criticalStrike = critical - 1;
        attacker.lifeSteal = steals;
        attacker.GetPepperDamageIncreasePercent.SetIncreaseDamagePercent(peppers);
        if (shield > 0)
            victim.AddShield(shield);
        if (reflects > 0)
            victim.SetReflectPercent(reflects);
        victim.hit(damage, attacker, EffectTypes.Type.shotStrike, 0, kind);
        Assert.Equal((health, shieldLeft, attackersHealth), (MathF.Round(victim.health, 2), victim.GetCurrentShieldValue(), MathF.Round(attacker.health, 2)));
    }

    /// <summary>Of 100, a victim who suffers a fifth less takes 80, and from a weakened attacker three quarters of that.</summary>
    [Fact]
    public void Some_abilities_take_a_share_of_the_damage_away()
    {
        victim.GetTemporaryDamageReduction.IncreaseDamageReductionPercent(0.2f);
        victim.hit(100, attacker, default, 0, DamageType.Physical);
        attacker.WeakenedBlows.IncreaseDamageReductionPercent(0.25f);
        victim.hit(100, attacker, default, 0, DamageType.Magic);
        Assert.Equal(1000 - 80 - 60, victim.health, 0.01f);
    }

    /// <summary>Sums of what blows have taken leave a tiny rest.</summary>
    [Fact]
    public void The_bubble_goes_with_the_last_shield()
    {
        for (var way = 0; way < 200; way++)
        {
            var (shields, another, isShown) = (new ShieldDamage(), 80 + way * 0.37f, false);
            shields.Activated += isOn => isShown = isOn;
            shields.AddShieldValue(300);
            shields.AddShieldValue(another);
            shields.UseShield(33.3f + way * 0.71f);
            shields.UseShield(47.77f);
            shields.BackShieldValue(300);
            shields.BackShieldValue(another);
            Assert.False(isShown);
        }
    }
}
