using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shoots like the plant that spits, and grows with Mimi.</summary>
public sealed class MimiTower : PlantRange;

/// <summary>Puts the tower where it lands.</summary>
public sealed class MimiTowerEffect : WeaponEffect
{
    // ---- set on the template
    public Template plantRange = null!;

    public override void OnReused()
    {
        base.OnReused();
        EndAfter(0);
        if (owner is HeroInfo hero && NetworkUtils.IsServerOrDebug)
            Utils.NetworkCreate(plantRange, Transform.Position with { Y = 0 }, Quaternion.Identity, hero.networkID)!.Get<Plant>()!.SetOwner(hero);
    }
}
