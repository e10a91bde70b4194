using Ruckus.Engine;
using static Ruckus.Game.Constants.Passives;

namespace Ruckus.Game;

/// <summary>Passives by their names in the document.</summary>
public static class PassiveWeaponEffectFactory
{
    static readonly Dictionary<string, Func<IPassiveEffect>> effects = new()
    {
        [LIFE_STEAL] = () => new LifeSteal(),
        [SLOW_PASSIVE] = () => new SlowPassive(),
        [SLOW_ACTIVE] = () => new SlowActive(),
        [STUN_PASSIVE] = () => new StunPassive(),
        [STUN_ACTIVE] = () => new StunActive(),
        [SILENCE_PASSIVE] = () => new SilencePassive(),
        [SILENCE_ACTIVE] = () => new SilenceActive(),
        [SPEED_BONUS] = () => new SpeedBonus(),
        [CURSE] = () => new DecreaseArmorAndHealth(),
        [EXCITE] = () => new IncreaseSpeedDecreaseArmor(),
        [HEAL] = () => new HealActorAndAllies(),
        [SACRAFICE] = () => new DecreaseHealthIncreaseDamage(),
        [SHROUD] = () => new DecreaseArmor(),
        [INVISIBILITY] = () => new GoInvisible(),
        [COOLDOWN_RESTART] = () => new RestartCooldowns(),
    };

    public static IPassiveEffect? Create(string name) => effects.GetValueOrDefault(name)?.Invoke();
}
