using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An effect that itself shoots: with each use a projectile leaves it for its target.</summary>
public sealed class SingleTrippleDeffaultEffect : WeaponEffect
{
    const float lifetime = 3;

    // ---- set on the template
    public required Template projectileWeapon { get; init; }

    public override void OnReused()
    {
        base.OnReused();
        AttackSingleTarget();
        EndAfter(lifetime);
    }

    void AttackSingleTarget()
    {
        var shot = projectileWeapon.Make(Transform.Position).Get<ProjectileWeapon>()!;
        (shot.target, shot.owner, shot.gameTeam) = (target, owner, gameTeam);
        shot.Object.SetActive(true);
        shot.OnReused();
    }
}
