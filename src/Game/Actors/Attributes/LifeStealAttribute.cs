namespace Ruckus.Game;

/// <summary>In percent of a physical hit.</summary>
public sealed class LifeStealAttribute(Level level) : ActorAttributeBase(level)
{
    public override string Tag => "lifesteal";

    /// <summary>What a hit gives its owner back, never past full health.</summary>
    public float Calculate(float health, float maxHealth, DamageType type, float damage) =>
        type == DamageType.Physical ? MathF.Min(Value * 0.01f * damage, maxHealth - health) : 0;
}
