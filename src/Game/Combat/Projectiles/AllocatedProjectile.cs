using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Its effect exists on every peer; clients get it from the server.</summary>
public sealed class AllocatedProjectile : ProjectileWeapon
{
    protected override WeaponEffect? MakeEffect()
    {
        var turned = owner!.meshTransform.Rotation;
        if (NetworkUtils.IsServer)
            return Network.Create(weaponEffect!.Name, Transform.Position, turned, Player.Server, owner.networkID).Get<WeaponEffect>();
        return NetworkUtils.IsDebug ? weaponEffect!.Make(Transform.Position, turned).Get<WeaponEffect>() : null;
    }
}
