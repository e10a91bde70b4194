using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A hammer as big as a house: everybody under it is hurt and bounces, and Mimi's next three blows have it in them.</summary>
public sealed class MimmyBigHammer : AreaEffect
{
    const float rest = 1;

    public override void OnReused()
    {
        base.OnReused();
        Run(Strike());
    }

    IEnumerator<Wait> Strike()
    {
        yield return new WaitForColliderInitialization();
        Hero.InvokeShakeCamera();
        if (NetworkUtils.IsServerOrDebug)
        {
            var bounce = Helpless(new PushUp(new() { PushForce = 2, PushSpeed = 30 }));
            foreach (var victim in GetObjectActorsAround())
            {
                (victim as HeroInfo)?.InvokeShakeCamera();
                victim.hit(damage, owner, EffectTypes.Type.shotStrike, Spares(victim), DamageType.Magic);
                if (!victim.dead)
                    bounce.Execute(victim.meshTransform.Position, victim.meshTransform);
            }
            OwnerWeapon(0).FactroyWeaponHelper<HammerHelper>().Arm(OwnerWeapon(0), Helpless(new KnockUp(new() { PushForce = 10, PushSpeed = 30 })));
        }
        EndAfter(rest);
    }
}
