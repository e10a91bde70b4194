using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Gets well where it stands.</summary>
public class Npc_Idle(Npc_Creature creature) : HeroState(creature.Info)
{
    public override void Action()
    {
        if (_info.health < _info.maxHealth)
            _info.Recover(creature.Camp.Regeneration);
    }
}

/// <summary>Keeps between its camp and the nearest hero.</summary>
public sealed class Npc_Patrol(Npc_Creature creature) : Npc_Idle(creature)
{
    readonly Npc_Creature creature = creature;
    ObjectActor? watched;

    public override void Action()
    {
        base.Action();
        var (camp, me, awareness) = (creature.Camp.Position, _info.meshTransform.Position, creature.Awareness);
        if (watched == null || watched.invisible || Vector3.Distance(watched.meshTransform.Position, camp) > awareness.Radius)
            watched = ActorUtils.GetClosestActor(_info, _info.heroTargets.Where(hero => hero is { invisible: false }));
        if (watched == null || Way(camp, watched.meshTransform.Position) is not { } toHero)
            return;
        if (Way(camp, me) is not { } toMe || Vector3.Dot(toMe, toHero) < awareness.AngleTreshold)
            _info.WalkTo(camp + toHero * awareness.PatrolDistance);
    }

    public override void ExitAction() => watched = null;

    static Vector3? Way(Vector3 from, Vector3 to) => (to - from) with { Y = 0 } is var way && way.Length() > 0.1f ? Vector3.Normalize(way) : null;
}

public sealed class Npc_ReturnToCamp(Npc_Creature creature) : HeroState(creature.Info)
{
    public override void Action() => _info.WalkTo(creature.Camp.Position);
}

/// <summary>Strikes at whomever the kind of state names, in each decision anew.</summary>
public abstract class Npc_AttackBase(HeroInfo info) : HeroState(info)
{
    protected abstract ObjectActor? FindTarget();

    public override void Action()
    {
        if (FindTarget() is { } target)
            _info.Attack(target);
    }

    public override void ExitAction() => (_info.AttackTarget2, _info.autoAttack) = (null, false);
}

/// <summary>At whoever is nearest to the camp.</summary>
public sealed class Npc_Attack(Npc_Creature creature) : Npc_AttackBase(creature.Info)
{
    protected override ObjectActor? FindTarget()
    {
        var (nearest, least) = ((ObjectActor?)null, float.MaxValue);
        foreach (var actor in _info.ActorsAround)
            if (actor != null && IsPrey(_info, actor) && Vector3.Distance(actor.meshTransform.Position,
                creature.Camp.Position) is var distance && distance < least)
                (nearest, least) = (actor, distance);
        return nearest;
    }

    /// <summary>Heroes, their escorts, and plants that shoot.</summary>
    public static bool IsFoe(HeroInfo me, ObjectActor actor) => actor.gameTeam != me.gameTeam && (actor.IsHero() || actor.IsNpcMiniMinion()
        || actor.IsMimiTower() || actor.typeCategory is GameVars.TypeOfCategory.plant_range or GameVars.TypeOfCategory.plant_vulcano);

    /// <summary>Whom it can strike now: heroes and escorts only while they walk by themselves.</summary>
    static bool IsPrey(HeroInfo me, ObjectActor actor) => IsFoe(me, actor) && actor.IsAttackable()
        && (!actor.IsHero() && !actor.IsNpcMiniMinion() || actor.GetVKF()?.Agent is { IsOn: true });
}

/// <summary>The orders that creatures give themselves.</summary>
static class CreatureOrders
{
    extension(HeroInfo unit)
    {
        /// <summary>As nobody's, for now.</summary>
        public void Enter(Vector3 home) =>
            unit.setUp(unit.typeCategory.ToString(), GameVars.GameTeam.TeamNeutral, 0, home, isBot: false, 0, GameVars.LobbyAbility.rangedHealth, rank: 1);

        public void WalkTo(Vector3 place) => unit.SetActionTarget(ArenaMap.Ground.Transform, place, GameVars.ClickState.stay);

        public void Attack(ObjectActor target)
        {
            if (unit.AttackTarget2 != target.meshTransform)
                unit.SetActionTarget(target.meshTransform, target.meshTransform.Position, GameVars.ClickState.stay);
        }
    }
}
