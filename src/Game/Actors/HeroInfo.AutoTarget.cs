using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whom the unit attacks by itself, and where a minion marches.</summary>
public partial class HeroInfo
{
    public ObjectActor? GetNextAvailableTarget() =>
        this.IsMinion() ? GetNextTargetForMinion() : this.IsHero() ? GetNextTargetForHero() : null;

    /// <summary>Whom the last ability has struck.</summary>
    readonly List<ObjectActor> struckByAbility = [];

    /// <summary>
    /// A player's hero turns to whom his ability has struck, else to the nearest of those whom he reaches from where he stands.
    /// Bots take heroes before minions before anything else; the first list that isn't empty decides.
    /// </summary>
    ObjectActor? GetNextTargetForHero()
    {
        if (!isBot)
            return ActorsAround.Where(actor => actor != null && actor.gameTeam != gameTeam && actor.IsAttackable() && !actor.IsBuilding()
                    && (struckByAbility.Contains(actor) || !KeepsToItself(actor)) && ActorUtils.IsInWeaponRange(this, actor, weapons[0]!.range))
                .OrderBy(actor => struckByAbility.Contains(actor) ? 0 : 1).ThenBy(actor =>
                    Vector3.Distance(actor.meshTransform.Position, meshTransform.Position))
                .FirstOrDefault();
        RemoveTargets(minionTargets);
        RemoveTargets(heroTargets);
        var enemies = heroTargets.Count > 0 ? heroTargets : minionTargets.Count > 0 ? minionTargets : ActorsAround;
        foreach (var enemy in enemies)
            if (enemy != null && enemy.gameTeam != gameTeam && enemy.IsAttackable())
                return enemy;
        return getNextStaticTarget();
    }

    ObjectActor? GetNextTargetForMinion()
    {
        RemoveTargets(minionTargets);
        RemoveTargets(heroTargets);
        RemoveTargets(buildingTargets);
        RemoveTargets(plantTargets);
        ObjectActor? closest = null;
        var least = float.MaxValue;
        var place = meshTransform.Position;
        foreach (var actor in ActorsAround)
        {
            if (actor == null || actor.gameTeam == gameTeam || !actor.IsAttackable() || KeepsToItself(actor) && hitOwner != actor)
                continue;
            var distance = Vector3.Distance(actor.meshTransform.Position, place);
            if (distance < least)
                (closest, least) = (actor, distance);
        }
        return closest ?? getNextStaticTarget();
    }

    /// <summary>Players and minions attack creatures between the lanes on purpose only; a minion strikes back.</summary>
    static bool KeepsToItself(ObjectActor actor) => actor.IsNpc() || actor.IsDetonator() || actor.IsNpcMinionGrove();

    public static void RemoveTargets(List<ObjectActor> targets) => targets.RemoveAll(target => target == null || target.dead);

    [Remote(From.Server)]
    public void RemoveTargets()
    {
        foreach (var actor in ActorsAround)
            if (actor != null)
                actor.OnDeath -= Vkf.OtherHeroExit;
        foreach (var list in (List<ObjectActor>[])[minionTargets, heroTargets, buildingTargets, plantTargets, ActorsAround])
            list.Clear();
    }

    /// <summary>The next way point or standing building of the lane.</summary>
    public ObjectActor? getNextStaticTarget()
    {
        foreach (var target in staticTargets)
            if (target != null && (target.Object.Tag == Tags.CONTROLPOINT || !target.dead))
            {
                if (target != currentStaticTarget)
                    HeadFor(target);
                return target;
            }
        LeaveStaticTarget();
        return null;
    }

    public void setFirstTarget()
    {
        HeadFor(staticTargets[0]);
        AttackTarget2 = staticTargets[0].meshTransform;
    }

    void HeadFor(ObjectActor target)
    {
        LeaveStaticTarget();
        currentStaticTarget = target;
        target.OnDeath += removeFromList;
        OnDeath -= removeMeFromCurrentStaticTarget;
        OnDeath += removeMeFromCurrentStaticTarget;
    }

    public void removeFromList(ObjectActor actor)
    {
        staticTargets.Remove(actor);
        actor.OnDeath -= removeFromList;
        Alert = true;
    }

    void removeMeFromCurrentStaticTarget(ObjectActor actor)
    {
        LeaveStaticTarget();
        OnDeath -= removeMeFromCurrentStaticTarget;
    }

    void LeaveStaticTarget()
    {
        if (currentStaticTarget != null)
            currentStaticTarget.OnDeath -= removeFromList;
        currentStaticTarget = null;
    }
}
