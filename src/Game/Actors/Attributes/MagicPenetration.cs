using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>In tenths of a percent.</summary>
public sealed class MagicPenetration(Level level) : ActorAttributeBase(level)
{
    public override string Tag => "magicpenetration";
    public float MagicPenetrationRealValue => Value / 10;
    public float Calculate() => MagicPenetrationRealValue;
    public float ReduceMagicResistance(MagicResistance resistance) => resistance.Value / 10 * (1 - Value / 1000);
}
