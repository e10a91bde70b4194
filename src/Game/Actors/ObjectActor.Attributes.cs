using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The unit's numbers, all bound to its one level.</summary>
public abstract partial class ObjectActor
{
    public Level Level { get; private set; } = null!;
    public Health Health { get; private set; } = null!;
    public Armor Armor { get; private set; } = null!;
    public ArmorPenetration ArmorPenetration { get; private set; } = null!;
    public MagicResistance MagicResistance { get; private set; } = null!;
    public MagicPenetration MagicPenetration { get; private set; } = null!;
    public LifeStealAttribute LifeStealAttribute { get; private set; } = null!;
    public CriticalStrike CriticalStrike { get; private set; } = null!;
    public AttackSpeed AttackSpeed { get; private set; } = null!;
    public CooldownReduction CooldownReduction { get; private set; } = null!;
    public SpellPower SpellPower { get; private set; } = null!;
    public PhysicalPower PhysicalPower { get; private set; } = null!;
    public Speed Speed { get; private set; } = null!;
    public HealthRegen HealthRegen { get; private set; } = null!;
    public Experience Experience { get; private set; } = null!;

    /// <summary>Bots learn faster or slower, by how good the players against them are.</summary>
    public float XPCorrection = 1;

    /// <summary>The thirteen attributes that grow with the level, in the order they were made; weapons add their damage.</summary>
    public List<ActorAttributeBase> ActorAttributes { get; } = [];

    public float health { get => Health.Value; set => Health.Value = value; }
    public float maxHealth { get => Health.MaxValue; set => Health.MaxValue = value; }
    public float armor { get => Armor.Value; set => Armor.Value = value; }
    public float armorPenetration { get => ArmorPenetration.Value; set => ArmorPenetration.Value = value; }
    public float magicPenetration { get => MagicPenetration.Value; set => MagicPenetration.Value = value; }
    public float magicResistance { get => MagicResistance.Value; set => MagicResistance.Value = value; }
    public float lifeSteal { get => LifeStealAttribute.Value; set => LifeStealAttribute.Value = value; }
    public float criticalStrike { get => CriticalStrike.Value; set => CriticalStrike.Value = value; }
    public float attackSpeed { get => AttackSpeed.Value; set => AttackSpeed.Value = value; }
    public float cooldownReduction { get => CooldownReduction.Value; set => CooldownReduction.Value = value; }
    public float spellPower { get => SpellPower.Value; set => SpellPower.Value = value; }
    public float physicalPower { get => PhysicalPower.Value; set => PhysicalPower.Value = value; }
    public float healthRegenrationValue { get => HealthRegen.Value; set => HealthRegen.Value = value; }
    public int XP { get => (int)Experience.Value; set => Experience.Value = value; }
    public int level { get => (int)Level.Value; set => Level.Value = value; }

    /// <summary>In units a second. Whoever changes it lends it: <see cref="OwedChanges.ScaleSpeed"/>.</summary>
    public float speed => Speed.Calculate();

    void initializeAttributes()
    {
        Level = new() { MaxValue = GameVars.MAXLEVEL };
        Level.updateLevelValues();
        ActorAttributes.AddRange(
        [
            Health = new(Level), Armor = new(Level), ArmorPenetration = new(Level), MagicResistance = new(Level), MagicPenetration = new(Level),
            LifeStealAttribute = new(Level), CriticalStrike = new(Level), AttackSpeed = new(Level), CooldownReduction = new(Level),
            SpellPower = new(Level), PhysicalPower = new(Level), Speed = new(Level), HealthRegen = new(Level),
        ]);
        Experience = new(Level);
        if (mesh.OrNull()?.Get<vkf_base>() != null)
            Speed.Changed += updateAnimatorSpeed;
    }

    void EchoAttributes()
    {
        Speed.Changed += value => TellOthers(nameof(HandleSpeedChanged), value);
        Armor.Changed += value => TellOthers(nameof(HandleArmorChanged), value);
        AttackSpeed.Changed += value => TellOthers(nameof(HandleAttackSpeedChanged), value);
        if (weapons.Length > 0 && weapons[0] != null)
            weapons[0]!.Damage.Changed += value => TellOthers(nameof(HandleDefaultDamageChanged), value);
    }

    [Remote(From.Server)] public void HandleSpeedChanged(float value) => Speed.Value = value;
    [Remote(From.Server)] public void HandleArmorChanged(float value) => armor = value;
    [Remote(From.Server)] public void HandleAttackSpeedChanged(float value) => attackSpeed = value;

    [Remote(From.Server)]
    public void HandleDefaultDamageChanged(float value)
    {
        if (weapons.Length > 0 && weapons[0] != null)
            weapons[0]!.damage = value;
    }
}
