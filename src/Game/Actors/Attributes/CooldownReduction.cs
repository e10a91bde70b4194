namespace Ruckus.Game;

/// <summary>In percent.</summary>
public sealed class CooldownReduction(Level level) : ActorAttributeBase(level), IEffectOnCooldown
{
    public override string Tag => "cdr";
    public float Calculate(float cooldown) => cooldown * (1 - Value / 100);

    public override void setValues() => ResetWithMaximum();
}
