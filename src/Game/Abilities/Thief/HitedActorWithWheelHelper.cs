namespace Ruckus.Game;

/// <summary>The heroes that the wheel has run over since the last fast attacks, which strike as many times double.</summary>
public sealed class HitedActorWithWheelHelper : IWeaponRuntimeHelper
{
    readonly HashSet<ObjectActor> hitedUniqueHeroes = [];

    public int GetWeaponDoubleDamageCount => hitedUniqueHeroes.Count;
    public void AddHero(ObjectActor hero) => hitedUniqueHeroes.Add(hero);
    public void Reset() => hitedUniqueHeroes.Clear();
}
