using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An open town hall calls its nearest bots home as soon as an enemy comes near it, be it a hero, a minion or a plant.</summary>
public sealed class HallGuard(GameVars.GameTeam team)
{
    const int guards = 2;
    const float near = 35;

    HeroInfo[] called = [];
    Vector3 place;
    double next;

    /// <summary>Where that enemy stands, if this bot is to go there.</summary>
    public Vector3? PlaceFor(HeroInfo bot)
    {
        if (Clock.Now >= next)
            Look();
        return called.Contains(bot) ? place : null;
    }

    void Look()
    {
        (next, called) = (Clock.Now + 0.5, []);
        var hall = ArenaMap.GetMainBase(team)!;
        if (!hall.IsAttackable() || ObjectActor.All.Where(actor => actor.gameTeam != team && (actor.IsHero() || actor.IsMinion() || actor.IsPlant()) && actor.IsAttackable())
            .MinBy(actor => From(hall.meshTransform.Position, actor)) is not { } foe || From(hall.meshTransform.Position, foe) > near)
            return;
        place = foe.meshTransform.Position;
        called = [.. GameVars.heroesList.Where(hero => hero.isBot && hero.gameTeam == team && !hero.dead && !hero.IsUnderGlider && !hero.IsActivatorPickedUp())
            .OrderBy(hero => From(place, hero)).Take(guards)];
    }

    static float From(Vector3 place, ObjectActor actor) => Vector3.Distance(place, actor.meshTransform.Position);
}
