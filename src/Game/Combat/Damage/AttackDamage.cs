namespace Ruckus.Game;

/// <summary>The damage of one hit on its way through resistances.</summary>
public abstract class AttackDamage(float value)
{
    public float Value { get; private set; } = value;
    public bool IsCritical { get; set; }
    public abstract void RecalculateDamage();
    public void ChangeDamage(float damage) => Value = damage;
}

public sealed class PhisicalAttackDamage(float value, Armor armor, ArmorPenetration? penetration) : AttackDamage(value)
{
    /// <summary>Armour past its full effect stops the hit; it never heals.</summary>
    public override void RecalculateDamage()
    {
        if (penetration is not null)
            ChangeDamage(MathF.Max(0, Value * (1 - armor.Value / 1000 * (1000 - penetration.Value) / 1000)));
    }
}

public sealed class SpellAttackDamage(float value, MagicResistance resistance, MagicPenetration? penetration) : AttackDamage(value)
{
    public override void RecalculateDamage()
    {
        if (penetration is not null)
            ChangeDamage(MathF.Max(0, Value * ((resistance.Calculate() - penetration.Calculate()) / -1000 + 1)));
    }
}

/// <summary>Nothing stands in its way.</summary>
public sealed class PureAttackDamage(float value) : AttackDamage(value)
{
    public override void RecalculateDamage() { }
}

/// <summary>What is left of a blow when armour or resistance have taken their share.</summary>
public static class AttackDamageFactory
{
    /// <summary>No penetrations without an attacker. None for a damage type that doesn't exist.</summary>
    public static AttackDamage? Create(DamageType damageType, float damageValue, Armor armor, ArmorPenetration? armorPenetration,
        MagicResistance magicResistance, MagicPenetration? magicPenetration) => damageType switch
    {
        DamageType.Physical => new PhisicalAttackDamage(damageValue, armor, armorPenetration),
        DamageType.Magic => new SpellAttackDamage(damageValue, magicResistance, magicPenetration),
        DamageType.Bomb or DamageType.Pure or DamageType.True => new PureAttackDamage(damageValue),
        _ => null,
    };
}
