using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Puts its effect where the weapon is.</summary>
public class DirectWeapon : Weapon
{
    public string EffectId = "";

    public override void fireWeapon()
    {
        InUse = IsReadyToShoot; // a second press shoots nothing that would free it again
        base.fireWeapon();
    }

    public override void attack(ObjectActor? shooter, Transform? target, float factor)
    {
        if (!IsReadyToShoot)
            return;
        var made = GameObjectPoolManager.Instance.AcquireOrCreate(EffectId, () => weaponEffect!.Make(), item => SetUp(item, target, factor));
        made.Get<WeaponEffect>()!.OnReused();
        if (NetworkUtils.IsServer && !isPowerUp)
            owner.View.Call(nameof(ObjectActor.castEffect), To.Others, GUIicon, EffectId, target.OrNull()?.Position ?? Origin, ActorOf(target)?.View.Id ?? 0);
        ShotIsDone(target);
    }

    protected Vector3 Origin => isPowerUp ? owner.meshTransform.Position : Transform.Position;

    void SetUp(SceneObject item, Transform? target, float factor)
    {
        item.Transform.Position = Origin;
        SetUp(item.Get<WeaponEffect>()!, target, factor);
    }

    protected void SetUp(WeaponEffect effect, Transform? target, float factor)
    {
        effect.owner = owner;
        effect.target = target;
        effect.damage = damage * factor;
        effect.gameTeam = owner.gameTeam;
        effect.Parameters = _parameters;
        effect.ownerNetworkID = owner.networkID;
        effect.ended = Has2Steps ? WeaponEnded : null;
    }
}

/// <summary>The same, with an effect that exists on every peer.</summary>
public sealed class DirectWeaponSynced : DirectWeapon
{
    public override void attack(ObjectActor? shooter, Transform? target, float factor)
    {
        if (!IsReadyToShoot)
            return;
        var effect = WeaponEffect.MakeForAll(weaponEffect!, Origin, owner, target);
        SetUp(effect, target, factor);
        effect.OnReused();
        ShotIsDone(target);
    }
}
