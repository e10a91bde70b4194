using System.Numerics;

namespace Ruckus.Game;

/// <summary>Where a bot finds the bombers and their bombs.</summary>
public static class ActivatorTeamContext
{
    static Npc_Detonator[] Bombers => ArenaMap.GetNpcDetonator(0) is { } first && ArenaMap.GetNpcDetonator(1) is { } second ? [first, second] : [];

    public static bool NpcIsActive => Array.Exists(Bombers, bomber => bomber.Info.IsAttackable());

    public static HeroInfo? GetNearestNpcDetonator(HeroInfo hero) =>
        Nearest(Bombers.Where(bomber => bomber.Info.IsAttackable()).Select(bomber => bomber.Info), bomber => bomber.meshTransform.Position, hero);

    /// <summary>The nearest bomb that anybody may take.</summary>
    public static BombActivator? GetNearestActivator(HeroInfo hero) =>
        Nearest(Bombers.Select(bomber => bomber.Activator).Where(bomb => bomb.IsEnabled), bomb => bomb.Transform.Position, hero);

    public static bool IsNearActivator(HeroInfo hero, float distance) =>
        Bombers.Any(bomber => Vector3.Distance(bomber.Activator.Transform.Position, hero.meshTransform.Position) <= distance);

    static T? Nearest<T>(IEnumerable<T> things, Func<T, Vector3> placeOf, HeroInfo hero) where T : class =>
        things.MinBy(thing => Vector3.DistanceSquared(placeOf(thing), hero.meshTransform.Position));
}
