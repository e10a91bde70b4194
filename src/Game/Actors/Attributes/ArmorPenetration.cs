using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>In tenths of a percent.</summary>
public sealed class ArmorPenetration(Level level) : ActorAttributeBase(level)
{
    public override string Tag => "armorpenetration";
    public float ArmorPenetrationRealValue => Value / 10;
    public float Calculate() => ArmorPenetrationRealValue;

    /// <summary>The percent of armour that is left to the target.</summary>
    public float ReduceArmor(Armor armor) => armor.Value / 10 * (1 - Value / 1000);
}
