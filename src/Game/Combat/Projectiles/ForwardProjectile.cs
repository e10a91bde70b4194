using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Flies straight on and stops at the first enemy it touches.</summary>
public sealed class ForwardProjectile : ProjectileWeapon
{
    const float projectileRange = 15;

    bool touched;

    public override void OnReused()
    {
        touched = false;
        origin = Transform.Position;
        var way = (hitPosition - owner!.meshTransform.Position) with { Y = 0 };
        var heading = way.Length() > 1e-3f ? Vector3.Normalize(way) : owner.meshTransform.Forward;
        Transform.Forward = heading;
        hitPosition = origin + heading * projectileRange;
        target = null;
        currentSpeed = speed * initialSpeedFactor;
    }

    protected override void TouchEntered(Collider other)
    {
        if (touched || other.Transform.Parent?.Get<ObjectActor>() is not { dead: false } actor || actor.gameTeam == owner!.gameTeam || actor.IsPlant())
            return;
        target = other.Transform;
        touched = true;
    }

    /// <summary>The room decides whom it has met; the others see the effect on him.</summary>
    protected override WeaponEffect? MakeEffect()
    {
        if (!NetworkUtils.IsServerOrDebug)
            return null;
        if (NetworkUtils.IsServer)
            owner!.View.Call(nameof(ObjectActor.castEffect), To.Others, weaponIndex, EffectId, Transform.Position,
                target.OrNull()?.Parent?.Get<ObjectActor>()?.View.Id ?? 0);
        return base.MakeEffect();
    }

    public override bool TravelProjecrtileToTarget()
    {
        if (touched)
            return true;
        if (Fly(currentSpeed * Clock.Delta))
            DestroyProjectile();
        currentSpeed = MathF.Max(speed, currentSpeed * (1 - drag));
        return false;
    }
}
