using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A player has called his side to a place. The nearest bots come and stay for a while.</summary>
public sealed class TeamCall(GameVars.GameTeam team)
{
    const int followers = 3;
    const float lasts = 20;

    HeroInfo[] called = [];
    Vector3 place;
    double until;

    public void Hear(Vector3 where)
    {
        (place, until) = (where, Clock.Now + lasts);
        called = [.. GameVars.heroesList.Where(hero => hero.isBot && !hero.dead && hero.gameTeam == team)
            .OrderBy(hero => Vector3.Distance(hero.meshTransform.Position, where)).Take(followers)];
    }

    public Vector3? PlaceFor(HeroInfo bot) => Clock.Now < until && called.Contains(bot) ? place : null;
}
