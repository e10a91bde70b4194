using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Calls all ten heroes together once the waves have met, and keeps them at it.</summary>
sealed class Melee : Component
{
    const float begins = 44, apart = 3.9f, astray = 13, reach = 9, betweenCasts = 0.48f;

    int casts;

    public Vector3 Place;

    protected override void Started() => Run(Fight());

    /// <summary>Nobody leaves early.</summary>
    protected override void Step()
    {
        foreach (var hero in GameVars.heroesList)
            if (!hero.dead && hero.health < hero.maxHealth * 0.5f)
                hero.health = hero.maxHealth * 0.75f;
    }

    IEnumerator<Wait> Fight()
    {
        yield return Wait.Until(() => GameVars.playersReadyToPlay && Clock.SinceSceneLoad > begins);
        while (true)
        {
            // Those who strayed or fell are called again: it goes on for as long as somebody looks.
            foreach (var (index, hero) in GameVars.heroesList.Index())
                if (!hero.dead && Vector3.Distance(hero.meshTransform.Position, Place) > astray)
                    Fights.Put(hero, Place + SpotFor(hero, index));
            yield return Wait.Seconds(betweenCasts);
            CastNext();
        }
    }

    /// <summary>A loose ring for each side, and the own hero in the middle of it.</summary>
    static Vector3 SpotFor(HeroInfo hero, int index)
    {
        if (hero.isMyHero())
            return new(-0.5f, 0, -2.8f);
        var (sin, cos) = MathF.SinCos(index * 2.4f);
        var middle = hero.gameTeam == GameVars.GameTeam.TeamA ? new Vector3(-2, 0, -0.6f) : new(2, 0, 1.6f);
        return middle + new Vector3(sin, 0, cos) * apart;
    }

    /// <summary>The heroes take turns; after a round each, they use their other ability.</summary>
    void CastNext()
    {
        var heroes = GameVars.heroesList;
        var (hero, slot) = (heroes[casts * 3 % heroes.Count], 1 + casts / 10 % 2);
        casts++;
        var foe = heroes.Where(other => other.gameTeam != hero.gameTeam && !other.dead).MinBy(other => Distance(hero, other));
        if (hero.dead || foe is null || Distance(hero, foe) > reach)
            return;
        hero.weapons[slot].OrNull()?.RemoveCooldown();
        PracticeCast.Cast(hero, slot, foe);
    }

    static float Distance(HeroInfo hero, HeroInfo other) => Vector3.Distance(hero.meshTransform.Position, other.meshTransform.Position);
}
