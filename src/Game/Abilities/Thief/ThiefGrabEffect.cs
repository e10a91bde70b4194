using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An enemy vanishes into the thief's sack, and is thrown far ahead a moment later.</summary>
public sealed class ThiefGrabEffect : WeaponEffect, IDebuffableWeapon
{
    const float hold = 1.7f, throwDistance = 15, throwSpeed = 45;

    OwedChanges.Entry? grasp;

    public override void OnReused()
    {
        base.OnReused();
        grasp = null;
        Hero.rewardStats.Stunned(); // also when the enemy can't be grabbed
        if (!NetworkUtils.IsServerOrDebug || Victim is not HeroInfo victim || !victim.IsAttackable())
        {
            EndAfter(hold);
            return;
        }
        owner!.AddToDebuffableWeapons(this);
        AtEnd(() => owner.RemoveDebuffableWeapons(this));
        owner.addToCancelableWeapons(this);
        AtEnd(() => owner.removeFromCancelableWeapons(this));
        Run(GrabAction(victim));
    }

    IEnumerator<Wait> GrabAction(HeroInfo victim)
    {
        ShakeOff(victim);
        var held = victim.Owed.Join(TakeOver(victim), victim.Owed.Protect());
        var hidden = Hide(victim);
        grasp = Lend(victim.Owed.Join(hidden, held));
        yield return Wait.Seconds(hold);
        if (!grasp.IsReturned) // who has died in the sack stays where he is
        {
            hidden.Return();
            ShakeOff(victim);
            var to = Hero.meshTransform.Position + Hero.meshTransform.Forward * throwDistance;
            NavigationUtils.ValidateMove(Hero.meshTransform.Position, ref to);
            yield return Run(NavigationUtils.MoveTo(victim.meshTransform, new()
            {
                Target = to, Speed = throwSpeed, IgnoreObstacles = true, EnableNavigation = false
            }));
        }
        StopMoving();
    }

    static void ShakeOff(HeroInfo victim)
    {
        victim.deactivateCancelableWeponInTeleport();
        victim.ClearProjectiles();
    }

    static OwedChanges.Entry Hide(HeroInfo victim)
    {
        victim.ghost = true;
        victim.showObject(false);
        return victim.Owed.Owe(() =>
        {
            victim.ghost = false;
            victim.showObject(true);
        });
    }

    /// <summary>Lets go, with a bump.</summary>
    void StopMoving()
    {
        if (grasp is { IsReturned: false })
        {
            grasp.Return();
            if (Victim is { } victim)
                Hit(victim, damage, DamageType.Magic);
        }
        EndAfter(0);
    }

    public override void stop()
    {
        StopRoutines(nameof(GrabAction));
        StopMoving();
    }

    public void Debuff(ObjectActor actor) => stop();
}
