using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Decides whom somebody looks at who has no hero: always one that lives, or nobody.</summary>
public sealed class Spectator : Component
{
    const float reach = 70;

    static readonly int seen = Layers.Mask("ground", "nonwalkable", "TeamA", "TeamB");

    HeroInfo? _selectedHero;

    public event Action<HeroInfo>? OnHeroSelected, OnHeroDeSelected;

    protected override void Started()
    {
        if (NetworkUtils.IsClient)
            SpectatorsManager.Instance.OrNull()?.Register();
        Run(WaitForHero());
    }

    /// <summary>Spectators who come before the heroes wait for them, and so do those who have seen the last one fall.</summary>
    IEnumerator<Wait> WaitForHero()
    {
        while (!GameVars.heroesList.Exists(hero => !hero.dead))
            yield return Wait.Next;
        if (_selectedHero is null)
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

    /// <summary>A click on a hero looks at it, one on the ground lets the view go.</summary>
    public void SetAction(Vector2 pixel)
    {
        if (Camera.Main is not { } camera)
            return;
        var (from, way) = camera.ScreenRay(pixel);
        if (!Touch.Ray(from, way, reach, seen, out var hit))
            return;
        if (hit.Collider.Object.Tag != Tags.ACTOR)
            DeselectHero();
        else if (hit.Collider.Transform.Parent?.Get<HeroInfo>() is { dead: false } hero && hero.IsHero())
            SelectHero(hero);
    }

    /// <summary>The hero that has killed it, or any that lives.</summary>
    void LookAtAnother(ObjectActor died)
    {
        DeselectHero();
        if (died.LastDeathInfo.KillerActor is HeroInfo { dead: false } killer && killer.IsHero())
            SelectHero(killer);
        else
            Run(WaitForHero());
    }
}

public static class SpectatorFactory
{
    public static Spectator Create() => new SceneObject("Spectator").Add<Spectator>();
}
