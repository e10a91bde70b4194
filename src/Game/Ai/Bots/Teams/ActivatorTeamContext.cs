using System.Numerics;

namespace Ruckus.Game;

/// <summary>Where a bot finds the bombers and their bombs.</summary>
public static class ActivatorTeamContext
{
    static Npc_Detonator[] Bombers => ArenaMap.GetNpcDetonator(0) is { } first && ArenaMap.GetNpcDetonator(1) is { } second ? [first, second] : [];

    /// <summary>Those that no lesson keeps for its player.</summary>
    static IEnumerable<Npc_Detonator> Free => Bombers.Where(bomber => bomber.Activator.MeantFor == null);

    public static bool NpcIsActive => Free.Any(bomber => bomber.Info.IsAttackable());

    public static HeroInfo? GetNearestNpcDetonator(HeroInfo hero) =>
        Nearest(Free.Where(bomber => bomber.Info.IsAttackable()).Select(bomber => bomber.Info), bomber => bomber.meshTransform.Position, hero);

    /// <summary>The nearest bomb that anybody may take.</summary>
    public static BombActivator? GetNearestActivator(HeroInfo hero) =>
        Nearest(Free.Select(bomber => bomber.Activator).Where(bomb => bomb.IsEnabled), bomb => bomb.Transform.Position, hero);

    public static bool IsNearActivator(HeroInfo hero, float distance) =>
        Free.Any(bomber => Vector3.Distance(bomber.Activator.Transform.Position, hero.meshTransform.Position) <= distance);

    static T? Nearest<T>(IEnumerable<T> things, Func<T, Vector3> placeOf, HeroInfo hero) where T : class =>
        things.MinBy(thing => Vector3.Distance(placeOf(thing), hero.meshTransform.Position));
}
