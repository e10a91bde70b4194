namespace Ruckus.Game;

public sealed class SpellPower(Level level) : ActorAttributeBase(level)
{
    public override string Tag => "spellpower";
}
