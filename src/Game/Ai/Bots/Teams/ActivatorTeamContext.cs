using System.Numerics;

namespace Ruckus.Game;

/// <summary>Where a bot finds the bombers and their bombs.</summary>
public static class ActivatorTeamContext
{
    /// <summary>So many bots of a team leave their lanes for a bomb.</summary>
    const int maxBotForAttack = 2;

    static Npc_Detonator[] Bombers => ArenaMap.GetNpcDetonator(0) is { } first && ArenaMap.GetNpcDetonator(1) is { } second ? [first, second] : [];

    public static bool NpcIsActive => Array.Exists(Bombers, bomber => bomber.Info.IsAttackable());

    public static HeroInfo? GetNearestNpcDetonator(HeroInfo hero) =>
        Nearest(Bombers.Where(bomber => bomber.Info.IsAttackable()).Select(bomber => bomber.Info), bomber => bomber.meshTransform.Position, hero);

    /// <summary>One that anybody may take.</summary>
    public static BombActivator? GetNearestActivator(HeroInfo hero) =>
        Nearest(Bombers.Select(bomber => bomber.Activator).Where(bomb => bomb.IsEnabled), bomb => bomb.Transform.Position, hero);

    /// <summary>Near enough, and no two others of the team are nearer.</summary>
    public static bool IsMine(Vector3 place, HeroInfo hero, float distance)
    {
        var mine = Vector3.Distance(place, hero.meshTransform.Position);
        return mine <= distance && GameVars.heroesList.Count(other => other.isBot && !other.dead && other.gameTeam == hero.gameTeam
            && Vector3.Distance(place, other.meshTransform.Position) < mine) < maxBotForAttack;
    }

    static T? Nearest<T>(IEnumerable<T> things, Func<T, Vector3> placeOf, HeroInfo hero) where T : class =>
        things.MinBy(thing => Vector3.DistanceSquared(placeOf(thing), hero.meshTransform.Position));
}
