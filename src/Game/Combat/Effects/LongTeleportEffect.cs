using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The recall: the hero stands still, then is at home, unless a stun or an order comes between.</summary>
public sealed class LongTeleportEffect : WeaponEffect
{
    const int duration = 5;

    HeroInfo hero = null!;

    public string visualEffect = "VFX.LongTeleport";

    public override void OnReused()
    {
        canceledWeapon = false;
        hero = (HeroInfo)owner!;
        Run(action());
    }

    IEnumerator<Wait> action()
    {
        hero.CancelAttack();
        hero.isTeleporting = true;
        hero.Vkf.updateHeroState(ObjectActor.ObjectState.stay);
        hero.SetTargetPosition(hero.meshTransform.Position);
        VisualEffectController.InstantiateVisualEffect(hero, visualEffect, hero.meshTransform.Position, parented: false, unique: false);
        hero.addToCancelableWeapons(this);
        hero.OnDisableChanged += CancelWhenDisabled;
        hero.MoveToPositionServerCallback += Cancel;
        hero.StartTeleporting();
        yield return Wait.Seconds(duration);

        StopListening();
        hero.ResetAttackTarget();
        hero.deactivateCancelableWeponInTeleport();
        hero.ClearProjectiles();
        if (hero is { isTeleporting: true, dead: false })
            yield return Wait.Until(Run(teleportToBase()));
        hero.isTeleporting = false;
        hero.FinishTeleporting();
        EndAfter(0);
    }

    IEnumerator<Wait> teleportToBase()
    {
        NavigationUtils.DisableNavigation(hero.Vkf.Agent!);
        VisualEffectController.HideActor(hero, visible: false);
        yield return Wait.Steps(2);
        hero.meshTransform.Jump(hero.spawnPosition);
        hero.SetTargetPosition(hero.spawnPosition);
        hero.ForceRepositionFromServer(hero.spawnPosition);
        yield return Wait.Steps(2);
        if (!hero.dead)
            NavigationUtils.EnableNavigation(hero.Vkf.Agent!);
        VisualEffectController.HideActor(hero, visible: true);
        VisualEffectController.InstantiateVisualEffect(hero, visualEffect, hero.spawnPosition, parented: false, unique: false);
        hero.Vkf.updateHeroState(ObjectActor.ObjectState.stay);
    }

    void CancelWhenDisabled(bool disabled)
    {
        if (disabled)
            Cancel();
    }

    void Cancel()
    {
        StopListening();
        StopRoutines(nameof(action));
        VisualEffectController.TerminateVisualEffect(hero, visualEffect);
        hero.isTeleporting = false;
        hero.FinishTeleporting();
        EndAfter(0);
    }

    void StopListening()
    {
        hero.removeFromCancelableWeapons(this);
        hero.OnDisableChanged -= CancelWhenDisabled;
        hero.MoveToPositionServerCallback -= Cancel;
    }

    public override void stop() => Cancel();
}
