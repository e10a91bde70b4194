using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whom a basic-attack button attacks.</summary>
public interface IAutoDedicateAttackTargetFinder
{
    ObjectActor? FindTarget(IEnumerable<ObjectActor> actorsAround, HeroInfo heroOwner);
}

/// <summary>The main button: the nearest hero; else what lies ahead, buildings first; else what lies around.</summary>
public sealed class BasciAttackTagetFinderByDisntace : IAutoDedicateAttackTargetFinder
{
    public ObjectActor? FindTarget(IEnumerable<ObjectActor> actorsAround, HeroInfo heroOwner)
    {
        var enemies = AttackTargets.EnemiesOf(heroOwner, actorsAround);
        if (enemies.Length == 0)
            return null;
        var (place, ahead) = (heroOwner.meshTransform.Position, heroOwner.meshTransform.Forward);
        return enemies.Where(enemy => enemy.IsHero()).MinBy(Distance)
            ?? Best(enemies.Where(enemy => Vector3.Dot(ahead, enemy.meshTransform.Position - place) > 0))
            ?? Best(enemies);

        float Distance(ObjectActor enemy) => Vector3.Distance(place, enemy.meshTransform.Position);
        ObjectActor? Best(IEnumerable<ObjectActor> some) => some.OrderBy(enemy => Rank(enemy.type)).ThenBy(Distance).FirstOrDefault();
    }

    static int Rank(GameVars.TypeOfActor type) => type switch
    {
        GameVars.TypeOfActor.hero => 1,
        GameVars.TypeOfActor.building => 2,
        GameVars.TypeOfActor.minion => 3,
        GameVars.TypeOfActor.detonator => 4,
        GameVars.TypeOfActor.npc_MinionMini => 5,
        GameVars.TypeOfActor.npc_MinionGrove => 6,
        GameVars.TypeOfActor.plant => 7,
        _ => 8,
    };
}

/// <summary>The button for last hits: plants, minions and creatures.</summary>
public sealed class MinionAttackTagetFinderByDisntace : IAutoDedicateAttackTargetFinder
{
    public ObjectActor? FindTarget(IEnumerable<ObjectActor> actorsAround, HeroInfo heroOwner) =>
        AttackTargets.EnemiesOf(heroOwner, actorsAround).Where(enemy => Rank(enemy.type) > 0)
            .OrderBy(enemy => enemy.IsMinion() || ActorUtils.IsInWeaponRange(heroOwner, enemy, heroOwner.weapons[0]!.range) ? 0 : 1)
            .ThenBy(enemy => Rank(enemy.type))
            .ThenBy(enemy => Vector3.Distance(heroOwner.meshTransform.Position, enemy.meshTransform.Position))
            .ThenBy(AttackTargets.HealthShare).FirstOrDefault();

    static int Rank(GameVars.TypeOfActor type) => type switch
    {
        GameVars.TypeOfActor.plant => 1,
        GameVars.TypeOfActor.minion => 2,
        GameVars.TypeOfActor.npc_MinionGrove => 3,
        GameVars.TypeOfActor.npc_MinionMini => 4,
        GameVars.TypeOfActor.npc => 5,
        GameVars.TypeOfActor.detonator => 6,
        _ => 0,
    };
}

/// <summary>The button for buildings: the weakest first.</summary>
public sealed class TowerAttackTagetFinderByDisntace : IAutoDedicateAttackTargetFinder
{
    public ObjectActor? FindTarget(IEnumerable<ObjectActor> actorsAround, HeroInfo heroOwner) =>
        AttackTargets.EnemiesOf(heroOwner, actorsAround).Where(enemy => enemy.IsBuilding())
            .OrderBy(AttackTargets.HealthShare)
            .ThenBy(enemy => Vector3.Distance(heroOwner.meshTransform.Position, enemy.meshTransform.Position)).FirstOrDefault();
}

static class AttackTargets
{
    /// <summary>A creature that sleeps further away than this isn't meant: the way there would lead off the lane.</summary>
    const float beside = 10;

    internal static ObjectActor[] EnemiesOf(HeroInfo hero, IEnumerable<ObjectActor> around) =>
        [.. around.Where(actor => actor != null && actor.gameTeam != hero.gameTeam && actor.type != GameVars.TypeOfActor.undefined && actor.IsWorthPursuing()
            && (GameVars.TUTORIAL || !actor.IsAtPeace() || ActorUtils.IsInWeaponRange(hero, actor, beside)))];

    internal static float HealthShare(ObjectActor actor) => actor.health / actor.maxHealth;
}
