using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One hit, a step after it arrives, if the victim hasn't shaken the attack off.</summary>
public class DirectEffect : WeaponEffect
{
    public override void OnReused()
    {
        base.OnReused();
        Run(hitSomeone());
    }

    protected virtual IEnumerator<Wait> hitSomeone()
    {
        yield return Wait.Next;
        if (owner != null && Victim is { } victim && victim != null)
        {
            if (!canceledWeapon && victim.isInWeaponList(owner.Object))
                victim.hit(damage, owner, hitEffectNr, Spares(victim), Parameters.Stats.damageType);
            victim.removeFromCancelableList(owner.Object);
        }
        yield return Wait.Until(Run(waitForSoundToFinish()));
        ReportEnd();
        Release();
    }
}
