using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A projectile whose effect exists on every peer; clients get it from the server.</summary>
public class AllocatedProjectile : ProjectileWeapon
{
    protected override WeaponEffect? MakeEffect() =>
        NetworkUtils.IsServerOrDebug ? WeaponEffect.MakeForAll(weaponEffect!, Transform.Position, owner!, target) : null;
}
