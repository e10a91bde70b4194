using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The own hero stands somewhere and looks about.</summary>
sealed class Visit : Component
{
    public Vector3 Place;

    protected override void Step()
    {
        if (!GameVars.playersReadyToPlay || Fights.Mine is not { } mine)
            return;
        (mine.health, mine.autoAttack) = (mine.maxHealth, false);
        if (Vector3.Distance(Place, mine.meshTransform.Position) > 1)
            Fights.Put(mine, Place);
    }
}
