using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An effect that other abilities of its hero ask about: who stands in it?</summary>
public interface IWeaponEffectSynergy
{
    List<ObjectActor> GetActorsInWeaponRange();
}

/// <summary>The running effects of a hero that change its other abilities.</summary>
public sealed class WeaponSynergyManager(HeroInfo hero)
{
    readonly List<IWeaponEffectSynergy> effects = [];

    public HeroInfo Hero => hero;

    public void AddWeaponEffect(IWeaponEffectSynergy effect)
    {
        if (!effects.Contains(effect))
            effects.Add(effect);
    }

    public void RemoveWeaponEffect(IWeaponEffectSynergy effect) => effects.Remove(effect);

    /// <summary>An actor that stands in two such effects comes twice.</summary>
    public List<ObjectActor> GetActorsInWeaponSynergy<T>() => [.. effects.Where(effect => effect is T).SelectMany(effect => effect.GetActorsInWeaponRange())];
}
