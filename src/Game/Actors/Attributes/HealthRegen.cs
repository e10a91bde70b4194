namespace Ruckus.Game;

/// <summary>In health a second.</summary>
public sealed class HealthRegen(Level level) : ActorAttributeBase(level)
{
    public override string Tag => "healthregeneration";

    public override void setValues() => ResetWithMaximum();
}
