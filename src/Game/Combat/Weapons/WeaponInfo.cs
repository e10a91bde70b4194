using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a weapon is, whatever happens to it.</summary>
public sealed class WeaponInfo
{
    public string Name = "", NameLocalizationKey = "", NamePassive = "", Description = "", DescriptionLocalizationKey = "", DescriptionPassive = "";
    public string WeaponImage = "", WeaponImageForTriggeredWeapon = "";
    public int Index, AnimationIndex;
    public GameVars.TypeOfCategory CategoryType;
    public Template? WeaponEffect;
    public Type? CanCastOnWeaponEffectType;

    /// <summary>The second form of the weapon in the same slot.</summary>
    public bool reserveWeapon;

    /// <summary>The damage of its level reaches nobody, so nobody is told of it.</summary>
    public bool IsHarmless;

    /// <summary>What it does now, for those whose damage says nothing of it: texts, and the figure in each.</summary>
    public Func<Weapon, (string Text, float Figure)[]>? Tells;
}

/// <summary>How a weapon behaves, and its numbers now.</summary>
public sealed class WeaponParameters
{
    public bool IsGroundable, IsImmediate, IsPowerup, ShouldWaitToBeInRange = true, CanCastOnWeapon, Has2Steps, IgnoreDisabled, HasRecharge, CustomGoToCooldown;
    public WeaponStats Stats = new();
}

public sealed class WeaponStats
{
    public float Damage, Buff, Nerf, Duration, Cooldown, Range, Scale, MinionDamageReduction;
    public DamageType damageType;

    /// <summary>The share of a blow that this unit doesn't feel: the balance may have a weapon do less to minions.</summary>
    public float Spares(ObjectActor victim) => victim.IsMinion() ? MinionDamageReduction : 0;

    public override string ToString() =>
        $"Damage: {Damage}, Buff: {Buff}, Nerf: {Nerf}, Duration: {Duration}, Cooldown: {Cooldown}, Range: {Range}, MinionDamageReduction: {MinionDamageReduction}";
}
