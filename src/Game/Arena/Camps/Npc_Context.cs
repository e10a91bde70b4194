using System.Numerics;

namespace Ruckus.Game;

/// <summary>What a creature asks itself before each decision.</summary>
public class Npc_Context(Npc_Creature creature)
{
    const float outside = 1, arrived = 0.2f;

    /// <summary>Made once, for it is asked thirty times a second of each creature.</summary>
    Predicate<ObjectActor>? isNear;

    HeroInfo Info => creature.Info;
    Npc_Camp Camp => creature.Camp;
    Vector3 Body => Info.meshTransform.Position with { Y = 0 };

    /// <summary>
    /// Somebody has hurt it and is still near its camp, or a little farther away and striking it right now. It can't fight who hides,
    /// and gets well as fast as he strikes: no thicket is a safe place to bring it down from.
    /// </summary>
    public bool IsUnderAttack() => Info.health < Info.maxHealth
        && Info.ActorsAround.Exists(actor => actor != null && !actor.IsBuilding() && !IsMyTeam(actor) && actor.IsAttackable()
            && (Info.listOfPotentialAssistants.Contains(actor) || !IsActorToFarFromCamp(actor)));

    /// <summary>Nobody is left whom it sees and fights. An enemy who leaps or can't be hurt for a moment is still there.</summary>
    public bool HaveNoMoreTargets() =>
        !Info.ActorsAround.Exists(actor => actor != null && actor is { invisible: false, dead: false } && Npc_Attack.IsFoe(Info, actor));

    public bool IsTooFarFromCamp() => Vector3.Distance(Body, Camp.BalancedPosition) > Camp.Radius && !Info.IsDisabled;

    /// <summary>Or nearly, with somebody who strikes it standing in its place.</summary>
    public bool IsReachedCamp() => Vector3.Distance(Body, Camp.Position) < arrived || !IsAwayFromCamp() && IsUnderAttack();
    public bool IsAwayFromCamp() => Vector3.Distance(Body, Camp.Position) > creature.Awareness.PatrolDistance;
    public bool IsKilled() => Info.dead;
    public bool IsFullHealth() => Info.health >= Info.maxHealth;

    /// <summary>Hidden heroes don't stir it.</summary>
    public bool AreEnemiesCloseToCamp() => Info.heroTargets.Exists(isNear ??= hero => hero != null && hero.IsAttackable() && IsSeen(hero));
    public bool HaveNoCloseEnemiesToCamp() => !Info.ActorsAround.Exists(actor => actor != null && actor.IsAttackable() && IsSeen(actor));

    bool IsSeen(ObjectActor actor) => Vector3.Distance(actor.meshTransform.Position, Camp.BalancedPosition) <= creature.Awareness.Radius;
    bool IsMyTeam(ObjectActor actor) => actor.gameTeam == Info.gameTeam;
    bool IsActorToFarFromCamp(ObjectActor actor) => Vector3.Distance(actor.meshTransform.Position, Camp.BalancedPosition) > Camp.Radius + outside;
}
