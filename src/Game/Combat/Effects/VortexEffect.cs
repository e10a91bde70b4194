using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Follows its owner and hurts the enemies around once a second.</summary>
public sealed class VortexEffect : AreaEffect
{
    public override void OnReused()
    {
        base.OnReused();
        if (owner == null)
            return;
        owner.PutOn(Transform);
        if (NetworkUtils.IsServerOrDebug)
            Run(Hurt());
    }

    IEnumerator<Wait> Hurt()
    {
        yield return new WaitForColliderInitialization();
        owner!.addToCancelableWeapons(this);
        AtEnd(() => owner.removeFromCancelableWeapons(this)); // its lifetime may end before the last second here does
        for (var tick = 0; tick < (int)lifetime && !canceledWeapon; tick++)
        {
            foreach (var victim in GetObjectActorsAround())
            {
                victim.hit(damage, owner, hitEffectNr, Spares(victim), DamageType.Magic);
                Flash(victim);
            }
            yield return Wait.Seconds(1);
        }
        EndAfter(0, die: true);
    }
}
