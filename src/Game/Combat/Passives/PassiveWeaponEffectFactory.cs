using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Passives by their names in the document.</summary>
public static class PassiveWeaponEffectFactory
{
    static readonly Dictionary<string, Func<IPassiveEffect>> effects = new()
    {
        ["LifeSteal"] = () => new LifeSteal(),
        ["SlowPassive"] = () => new SlowPassive(),
        ["SlowActive"] = () => new SlowActive(),
        ["StunPassive"] = () => new StunPassive(),
        ["StunActive"] = () => new StunActive(),
        ["SilencePassive"] = () => new SilencePassive(),
        ["SilenceActive"] = () => new SilenceActive(),
        ["Speed"] = () => new SpeedBonus(),
        ["Curse"] = () => new DecreaseArmorAndHealth(),
        ["Excite"] = () => new IncreaseSpeedDecreaseArmor(),
        ["Heal"] = () => new HealActorAndAllies(),
        ["Sacrafice"] = () => new DecreaseHealthIncreaseDamage(),
        ["Shroud"] = () => new DecreaseArmor(),
        ["Invisibility"] = () => new GoInvisible(),
        ["CooldownReset"] = () => new RestartCooldowns(),
    };

    public static IPassiveEffect? Create(string name) => effects.GetValueOrDefault(name)?.Invoke();
}
