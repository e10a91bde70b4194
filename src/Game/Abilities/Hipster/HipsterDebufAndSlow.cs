using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shakes off whatever enemies have laid on the hipster and gives him a spurt. His next basic attack bursts around its victim.</summary>
public sealed class HipsterDebufAndSlow : AreaEffect
{
    const float fadingStep = 0.1f, chargedFor = 8, burstTakes = 0.5f;

    OwedChanges.Entry? charge;

    public override void OnReused()
    {
        lifetime = chargedFor + burstTakes + OwnerWeapon(1).GetSpecialParameters("slowSpeedDuration"); // a late burst slows as long as any
        base.OnReused();
        var slam = new OnceShootChangeAnimation("StrikeAOE");
        Hero.Vkf.GetCurrentAnimatorControllerStrategy.SetNewSetOfAnimation(slam);
        After(chargedFor, slam.ForceBackToStandardSet);
        AtEnd(slam.ForceBackToStandardSet);
        if (!NetworkUtils.IsServerOrDebug)
            return;
        owner!.DoDebuffForAllWeapons();
        VisualEffectController.InstantiateVisualEffect(owner, "VFX.Cleanse", default, parented: true, unique: true);
        charge = Lend(owner.Owed.Show("VFX.Power"), chargedFor);
        OnBasicAttack(Burst);
        Run(IncreseSpeed());
    }

    /// <summary>The spurt fades in equal steps.</summary>
    IEnumerator<Wait> IncreseSpeed()
    {
        var weapon = OwnerWeapon(1);
        var steps = (int)MathF.Ceiling(weapon.GetSpecialParameters("speedUPDuration") / fadingStep);
        Lend(owner!.Owed.Show("VFX.Spurt"), steps * fadingStep);
        var burst = weapon.GetSpecialParameters("speedUPPercent");
        for (var left = steps; left > 0; left--)
        {
            var bonus = Lend(owner.Owed.ScaleSpeed(burst * left / steps));
            yield return Wait.Seconds(fadingStep);
            bonus.Return();
        }
    }

    void Burst(ObjectActor? receiver)
    {
        if (charge is not { IsReturned: false } || receiver == null)
            return;
        charge.Return();
        Transform.Position = receiver.meshTransform.Position;
        VisualEffectController.InstantiateVisualEffect(receiver, "VFX.Burst", default, parented: true, unique: true);
        Run(DamageAOE());
    }

    IEnumerator<Wait> DamageAOE()
    {
        yield return new WaitForColliderInitialization();
        var weapon = OwnerWeapon(1);
        foreach (var victim in GetObjectActorsAround())
        {
            Slow(victim, weapon.GetSpecialParameters("slowPercent"), weapon.GetSpecialParameters("slowSpeedDuration"));
            victim.hit(weapon.GetSpecialParameters("burstDamage"), owner, EffectTypes.Type.shotStrike, Spares(victim), DamageType.Magic);
        }
    }
}
