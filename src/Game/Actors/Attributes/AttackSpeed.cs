namespace Ruckus.Game;

/// <summary>In attacks per thousand seconds.</summary>
public sealed class AttackSpeed(Level level) : ActorAttributeBase(level), IEffectOnCooldown
{
    public override string Tag => "attackspeed";
    public float AttackSpeedRealValue => Value / 1000;

    /// <summary>The basic attack comes as often as this says, whatever the weapon's own cooldown.</summary>
    public float Calculate(float cooldown) => 1 / AttackSpeedRealValue;
}
