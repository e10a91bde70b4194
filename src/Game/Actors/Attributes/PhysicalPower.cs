namespace Ruckus.Game;

public sealed class PhysicalPower(Level level) : ActorAttributeBase(level)
{
    public override string Tag => "physicalpower";
}
