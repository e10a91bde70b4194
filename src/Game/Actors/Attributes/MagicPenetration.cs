namespace Ruckus.Game;

/// <summary>In tenths of a percent.</summary>
public sealed class MagicPenetration(Level level) : ActorAttributeBase(level)
{
    public override string Tag => "magicpenetration";
    public float MagicPenetrationRealValue => Value / 10;
    public float Calculate() => MagicPenetrationRealValue;
}
