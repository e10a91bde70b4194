namespace Ruckus.Game;

/// <summary>In hundredths of a percent.</summary>
public sealed class MagicResistance(Level level) : ActorAttributeBase(level)
{
    public override string Tag => "magicresistance";
    public float MagicResistanceRealValue => Value / 10;
    public float Calculate() => MagicResistanceRealValue;
}
