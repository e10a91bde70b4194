/*
 * Takes the hero up to ten units forward by sinking his body, sliding it along below the ground
 * and bringing it up at the goal. GoToHole does this, on the server or in debug only. What it
 * borrows from him hangs on the entry in free, so ComeOut gives back his height and control both
 * when the routine gets through and when stop breaks it off.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The flash: into the ground, ten units on, and out again. The room alone moves the hero.</summary>
public sealed class QuickTeleportEffect : WeaponEffect
{
    public const float travelDistance = 10;
    const float travelSpeed = 2.5f, sinkPerStep = 2, depth = -5;

    OwedChanges.Entry? free;

    public string visualEffect = "VFX.QuickTeleport";

    public override void OnReused()
    {
        canceledWeapon = false;
        // The effect is used again, so ComeOut must not find the entry of an earlier flash.
        free = null;
        Transform.Position = Hero.meshTransform.Position with { Y = 0.1f };
        if (NetworkUtils.IsServerOrDebug)
            Run(GoToHole());
    }

    IEnumerator<Wait> GoToHole()
    {
        var body = Hero.meshTransform;
        var (height, goal) = (body.Position.Y, body.Position + body.Forward * travelDistance);
        // The check gets the goal by reference and may move it. If it refuses, he sinks and comes
        // out where he stands.
        if (!NavigationUtils.ValidateTeleport(body.Position, ref goal))
            goal = body.Position;
        Hero.LeapTo(goal);
        Show();
        Hero.deactivateCancelableWeponInTeleport();
        Hero.addToCancelableWeapons(this);
        AtEnd(() => Hero.removeFromCancelableWeapons(this));
        Hero.ClearProjectiles();
        Hero.Vkf.updateHeroState(ObjectActor.ObjectState.stay);
        var held = Hero.Owed.Join(TakeOver(Hero), Hero.Owed.Stun()); // an arm that is up strikes when he has come out
        free = Lend(Hero.Owed.Owe(() =>
        {
            // Only the height is put back: he keeps the ground position he has reached, also when
            // stopped halfway. This has to come before held is returned, which reports his place.
            body.Position = body.Position with { Y = height };
            held.Return(); // puts him on the ground and tells everybody where
        }));
        // From a height of 0 this takes three steps, down to -6.
        while (body.Position.Y > depth)
        {
            yield return Wait.EndOfStep;
            body.Position -= new Vector3(0, sinkPerStep, 0);
        }
        // Height is left out, so the slide stays level. Ten units take four steps of 2.5, the last
        // one landing on the goal.
        while ((goal - body.Position) with { Y = 0 } is var way && way.Length() > 0.2f)
        {
            yield return Wait.EndOfStep;
            body.Position += way.Length() <= travelSpeed ? way : Vector3.Normalize(way) * travelSpeed;
        }
        yield return Wait.EndOfStep;
        ComeOut();
        Show();
    }

    void ComeOut()
    {
        free?.Return();
        Hero.Vkf.updateHeroState(ObjectActor.ObjectState.stay);
        EndAfter(0, die: true);
    }

    public override void stop()
    {
        StopRoutines(nameof(GoToHole));
        ComeOut();
    }

    void Show() =>
        VisualEffectController.InstantiateVisualEffect(Hero, visualEffect, Hero.meshTransform.Position with { Y = 0 },
            parented: false, unique: false);
}
