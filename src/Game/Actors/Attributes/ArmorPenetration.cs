namespace Ruckus.Game;

/// <summary>In tenths of a percent.</summary>
public sealed class ArmorPenetration(Level level) : ActorAttributeBase(level)
{
    public override string Tag => "armorpenetration";
}
