namespace Ruckus.Game;

/// <summary>The projectiles that fly at a hero; a teleport drops them all.</summary>
public sealed class ProjectilesUpcoming
{
    readonly List<ProjectileWeapon> projectiles = [];

    public int Count => projectiles.Count;
    public void AddProjectile(ProjectileWeapon projectile) => projectiles.Add(projectile);
    public void RemoveProjectile(ProjectileWeapon projectile) => projectiles.Remove(projectile);

    public void ClearProjectiles()
    {
        foreach (var projectile in projectiles.ToArray())
            projectile.DestroyProjectile();
    }
}
