using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sends a projectile, which leaves its effect where it arrives.</summary>
public class RangeWeapon : Weapon
{
    public string ProjectileId = "", EffectId = "";
    public Template? projectile;

    public override void attack(ObjectActor? shooter, Transform? target, float factor)
    {
        if (!IsReadyToShoot)
            return;
        if (shooter != null && target != null && MayShootAt(target))
        {
            var victim = groundable ? null : ActorOf(target);
            victim.OrNull()?.addToCancelableList(shooter.Object);
            var made = MakeProjectile();
            SetUp(made, shooter, target, victim, factor);
            made.Get<ProjectileWeapon>()!.OnReused();
            ShotIsDone(target);
        }
        if (!Has2Steps)
            InUse = false;
    }

    bool MayShootAt(Transform target) => groundable || canCastOnWeapon || ActorOf(target) is { dead: false };

    protected virtual SceneObject MakeProjectile() =>
        GameObjectPoolManager.Instance.AcquireOrCreate(ProjectileId, () => projectile!.Make(),
            item => item.Transform.Place(Transform.Position, Transform.Rotation));

    void SetUp(SceneObject item, ObjectActor shooter, Transform target, ObjectActor? victim, float factor)
    {
        item.Transform.Place(Transform.Position, Transform.Rotation);
        item.Transform.Jump();
        var shot = item.Get<ProjectileWeapon>()!;
        var aim = victim != null ? victim.targetPoint.Position : target.Position;
        var targetView = groundable ? 0 : (victim != null ? victim.View : target.Get<NetworkView>())?.Id ?? 0;
        shot.owner = shooter;
        shot.target = target;
        shot.hitPosition = aim;
        shot.damage = damage * factor;
        shot.weaponEffect = weaponEffect;
        shot.groundable = groundable;
        shot.canCastOnWeapon = canCastOnWeapon;
        shot.gameTeam = shooter.gameTeam;
        shot.weaponIndex = GUIicon;
        shot.networkID = owner.networkID;
        shot.targetNetworkID = targetView;
        shot.EffectId = EffectId;
        shot.Parameters = _parameters;
        shot.ended = Has2Steps ? WeaponEnded : null;
        if (NetworkUtils.IsServer)
            shooter.View.Call(nameof(ObjectActor.fireProjectile), To.Others, 0, Transform.Position, Transform.Rotation, aim, GUIicon, shooter.gameTeam,
                owner.networkID, targetView, weaponStats.Duration, weaponStats.Range, ProjectileId, EffectId);
    }
}

/// <summary>The same, with an object that exists on every peer.</summary>
public sealed class RangeWeaponAllocated : RangeWeapon
{
    /// <summary>Free for its second step at once.</summary>
    public override void attack(ObjectActor? shooter, Transform? target, float factor)
    {
        base.attack(shooter, target, factor);
        InUse = false;
    }

    protected override SceneObject MakeProjectile() => WeaponEffect.MakeForAll(weaponEffect!, Transform.Position, owner, target).Object;
}
