using Ruckus.Engine;

namespace Ruckus.Game;

public enum PoolHeroType { WeaponEffect, Projectile }

/// <summary>A pool that a hero needs. Heroes that list the same one share it, and it grows with their number.</summary>
public sealed record PoolHeroElement(string PoolID, PoolHeroType PoolType, int Size, int MaxSize);

/// <summary>The pools of a hero's weapons, on its template.</summary>
public sealed class ActorWeaponPool : Component
{
    public List<PoolHeroElement> PoolElements { get; init; } = [];
}
