using Ruckus.Engine;

namespace Ruckus.Game;

public sealed class PowerupBox : NetworkBehaviour
{
    public enum PowerupType { none, healtRegeneration, speedIncrease, invisibility, airStrike, mines, slowEnemy, swapPlayer, tomachawk, COUNT }
}
