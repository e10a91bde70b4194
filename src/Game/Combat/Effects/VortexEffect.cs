using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Follows its owner and hurts the enemies around once a second.</summary>
public sealed class VortexEffect : AreaEffect
{
    public string visualEffect = "";

    public override void OnReused()
    {
        base.OnReused();
        if (!NetworkUtils.IsServerOrDebug || owner == null)
            return;
        Transform.SetParent(owner.meshTransform, keepWorld: false);
        Transform.LocalPosition = Vector3.Zero;
        Run(Hurt());
    }

    IEnumerator<Wait> Hurt()
    {
        VisualEffectController.InstantiateVisualEffect(owner!, visualEffect, Vector3.Zero, parented: true, unique: true);
        owner!.addToCancelableWeapons(this);
        for (var tick = 0; tick < (int)lifetime && !canceledWeapon; tick++)
        {
            foreach (var victim in GetObjectActorsAround())
            {
                victim.hit(damage, owner, hitEffectNr, 0, DamageType.Magic);
                if (_imageEffect is not null)
                    (victim as HeroInfo)?.CreateImageEffect(_imageEffect);
            }
            yield return Wait.Seconds(1);
        }
        if (!canceledWeapon)
            owner.removeFromCancelableWeapons(this);
        EndAfter(0, die: true);
    }
}
