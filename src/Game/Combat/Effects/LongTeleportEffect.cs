/*
 * Carries out a recall: for five seconds the hero has to stay within half a unit of where he
 * began, then he is moved to his spawn position. OnReused marks him as teleporting on all
 * machines, but the routine that waits and moves him runs only on the server or in debug. There
 * action listens for what may interrupt, waits, and hands over to teleportToBase, while Cancel is
 * the common way out for stop, a move order or a disable.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The recall: the hero stands still, then is at home, unless a stun or an order comes between. The room alone moves him.</summary>
public sealed class LongTeleportEffect : WeaponEffect
{
    public const int duration = 5;
    const float aStep = 0.5f;

    public string visualEffect = "VFX.LongTeleport";

    public override void OnReused()
    {
        canceledWeapon = false;
        Hero.isTeleporting = true;
        Hero.StartTeleporting();
        Hero.FollowRoom(); // on his player's machine he may still be walking
        // Registered before the routine starts, so the mark is lifted at the end of the effect
        // whether the recall succeeds or is cancelled.
        AtEnd(() =>
        {
            Hero.isTeleporting = false;
            Hero.FinishTeleporting();
        });
        if (NetworkUtils.IsServerOrDebug)
            Run(action());
    }

    IEnumerator<Wait> action()
    {
        Hero.DropEverything();
        Hero.Vkf.updateHeroState(ObjectActor.ObjectState.stay);
        Hero.SetTargetPosition(Hero.meshTransform.Position);
        VisualEffectController.InstantiateVisualEffect(Hero, visualEffect, Hero.meshTransform.Position, parented: false, unique: false);
        Listen();
        var (end, place) = (Clock.Now + duration, Hero.meshTransform.Position);
        yield return Wait.Until(() => Clock.Now >= end || !StandsStill());
        // Asked again, because the wait also ends when the time is up: a hero who has moved in
        // that very step is cancelled, not sent home.
        if (!StandsStill())
        {
            Cancel(); // hit, ordered elsewhere, or carried away by an ability
            yield break;
        }

        Hero.ResetAttackTarget();
        Hero.deactivateCancelableWeponInTeleport();
        Hero.ClearProjectiles();
        if (Hero is { isTeleporting: true, dead: false })
            yield return Wait.Until(Run(teleportToBase()));
        EndAfter(0);

        bool StandsStill() => Hero.isTeleporting && Vector3.Distance(Hero.meshTransform.Position, place) < aStep;
    }

    void Listen()
    {
        Hero.addToCancelableWeapons(this);
        Hero.OnDisableChanged += CancelWhenDisabled;
        Hero.MoveToPositionServerCallback += Cancel;
        AtEnd(StopListening);
    }

    void StopListening()
    {
        Hero.removeFromCancelableWeapons(this);
        // This may run again through AtEnd; taking off a handler that is no longer there does
        // nothing.
        Hero.OnDisableChanged -= CancelWhenDisabled;
        Hero.MoveToPositionServerCallback -= Cancel;
    }

    IEnumerator<Wait> teleportToBase()
    {
        // From here on a disable or an order no longer reaches Cancel, which would otherwise break
        // in while he is hidden and between two places.
        StopListening();
        var agent = Lend(Hero.Owed.SwitchAgentOff());
        var hidden = Lend(Hero.Owed.Hide());
        yield return Wait.Steps(2);
        Hero.meshTransform.Jump(Hero.spawnPosition);
        Hero.ShakeOffPursuers();
        // The target was set to the old place when the recall began, so it has to move along with
        // him.
        Hero.SetTargetPosition(Hero.spawnPosition);
        Hero.Vkf.ClearPath();
        Hero.ForceRepositionFromServer(Hero.spawnPosition);
        yield return Wait.Steps(2);
        agent.Return();
        hidden.Return();
        VisualEffectController.InstantiateVisualEffect(Hero, visualEffect, Hero.spawnPosition, parented: false, unique: false);
        Hero.Vkf.updateHeroState(ObjectActor.ObjectState.stay);
    }

    void CancelWhenDisabled(bool disabled)
    {
        if (disabled)
            Cancel();
    }

    void Cancel()
    {
        // Ends the wait before the cleanup, so that action can't go on to the move after a cancel.
        StopRoutines(nameof(action));
        StopListening();
        VisualEffectController.TerminateVisualEffect(Hero, visualEffect);
        EndAfter(0);
    }

    public override void stop() => Cancel();
}
