using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Decides whom somebody looks at who has no hero: always one that lives, or nobody.</summary>
public sealed class Spectator : Component
{
    HeroInfo? _selectedHero;

    public event Action<HeroInfo>? OnHeroSelected, OnHeroDeSelected;

    protected override void Started()
    {
        if (NetworkUtils.IsClient)
            SpectatorsManager.Instance.OrNull()?.Register();
        SelectRandomHero();
    }

    /// <summary>The dead can't be picked.</summary>
    public void SelectHero(HeroInfo hero)
    {
        if (hero.dead)
            return;
        DeselectHero();
        _selectedHero = hero;
        hero.OnDeath += LookAtAnother;
        OnHeroSelected?.Invoke(hero);
    }

    public void DeselectHero()
    {
        if (_selectedHero is not { } hero)
            return;
        hero.OnDeath -= LookAtAnother;
        _selectedHero = null;
        OnHeroDeSelected?.Invoke(hero);
    }

    public void SelectRandomHero()
    {
        var living = GameVars.heroesList.FindAll(hero => !hero.dead);
        if (living.Count > 0)
            SelectHero(Chance.Pick(living));
    }

    /// <summary>The hero that has killed it, or any that lives.</summary>
    void LookAtAnother(ObjectActor died)
    {
        DeselectHero();
        if (died.LastDeathInfo.KillerActor is HeroInfo { dead: false } killer && killer.IsHero())
            SelectHero(killer);
        else
            SelectRandomHero();
    }
}

public static class SpectatorFactory
{
    public static Spectator Create() => new SceneObject("Spectator").Add<Spectator>();
}
