using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The butcher leaps to a place, out of reach on his way, and throws up everybody where he lands. They come down stunned.</summary>
public sealed class ButcherJumpEffect : AreaEffect
{
    const float jumpSpeed = 20, reach = 8, delayPerUnit = 0.0625f, afterStun = 2;
    const int stepsToLanding = 20;

    OwedChanges.Entry? flight;
    float stunDuration;
    Vector3 startedPosition;

    public override void OnReused()
    {
        base.OnReused();
        stunDuration = OwnerWeapon(2).GetSpecialParameters("stunDuration");
        startedPosition = Hero.meshTransform.Position;
        Hero.rotateHeroTowardPoint(target!.Position);
        flight = Hero.Owed.Join(Hero.Owed.Disable(this), Hero.Owed.Protect(), Hero.Owed.ForbidAgent());
        Hero.addToCancelableWeapons(this);
        Run(Jump());
        Run(Land());
    }

    /// <summary>To the aimed point, or with the target when that is near enough.</summary>
    IEnumerator<Wait> Jump()
    {
        var body = Hero.meshTransform;
        var point = WhereOneCanStand(body.Position, target!.Position);
        Hero.LeapTo(point);
        var way = new MovingParameters { Target = point, Speed = jumpSpeed, IgnoreObstacles = true };
        return NavigationUtils.MoveTo(body, way, moving: () =>
        {
            Transform.Position = body.Position;
            if (Hero.autoAttack && Hero.attackTarget is { dead: false } prey
                && ActorUtils.IsInWeaponRange(startedPosition, prey.meshTransform.Position, OwnerWeapon(2).range))
                way.Target = prey.meshTransform.Position;
        });
    }

    IEnumerator<Wait> Land()
    {
        for (var step = 0; step < stepsToLanding; step++)
            yield return Wait.CollisionStep;
        Hero.InvokeShakeCamera();
        Transform.Position = Hero.meshTransform.Position;
        if (NetworkUtils.IsServerOrDebug)
        {
            VisualEffectController.InstantiateVisualEffect(Hero, "VFX.Jump", Vector3.Zero, parented: true, unique: true);
            var knockUp = new KnockUp(new() { PushForce = 7, PushSpeed = 50, PushRadius = 10 }, thrown =>
            {
                if (thrown.Parent?.Get<ObjectActor>() is { dead: false } actor)
                    Stun(actor, stunDuration);
            });
            foreach (var actor in GetObjectActorsAround())
                Run(Throw(actor, knockUp));
        }
        BackToNormal();
    }

    IEnumerator<Wait> Throw(ObjectActor actor, KnockUp knockUp)
    {
        (actor as HeroInfo)?.InvokeShakeCamera();
        var distance = Vector3.Distance(Transform.Position, actor.meshTransform.Position);
        if (distance > reach || actor.IsDisabled)
            yield break;
        yield return Wait.Seconds(distance * delayPerUnit);
        if (actor is { dead: false, IsDisabled: false })
            knockUp.Execute(actor.meshTransform.Position, actor.meshTransform);
    }

    void BackToNormal()
    {
        if (flight is not { IsReturned: false })
            return;
        flight.Return();
        Hero.removeFromCancelableWeapons(this);
        Hero.Vkf.updateHeroState(ObjectActor.ObjectState.stay);
        EndAfter(stunDuration + afterStun, die: true);
    }

    /// <summary>Killed on the way: nobody is thrown.</summary>
    public override void stop()
    {
        StopRoutines(nameof(Land));
        BackToNormal();
    }

    protected override void Disabled()
    {
        flight?.Return();
        base.Disabled();
    }
}
