using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Throws pumpkins: at the enemy's town hall, else at the nearest tower or book, else at whoever is near but not too near.</summary>
public sealed class PlantRangeCatapult : Plant
{
    float bonusTowerDamage, minDistance;

    // ---- set on the template
    public Template _cannonball = null!;

    protected override void Init()
    {
        Initialize(new PlantLifeTimeSeconds(), new PlantEffectEnemyTeam(), new PlantCollisionDetectAll());
        (bonusTowerDamage, minDistance) = (GetSpecialParameters("bonusTowerDamage"), GetSpecialParameters("minimumAttackRange"));
        if (NetworkUtils.IsServerOrDebug)
            Run(Fire());
        Run(Live());
    }

    IEnumerator<Wait> Fire()
    {
        yield return Wait.Until(() => !GameVars.GameBlocked);
        yield return Wait.Steps(sensesAfter);
        var period = Math.Max(1, (int)MathF.Round(Cooldown.Value, MidpointRounding.ToEven));
        for (var second = 0; !dead; second++)
        {
            if (GameVars.GameBlocked)
            {
                Die();
                yield break;
            }
            if (FindEnemiesForAttack() is { } enemy)
            {
                var goal = enemy.meshTransform.Position;
                LookAt(goal);
                if (second % period == 0)
                {
                    PlantCannon.Throw(_cannonball, goal, this, Damage.Value, bonusTowerDamage);
                    ActivateFireAnimation(goal);
                }
            }
            yield return Wait.Seconds(1);
        }
    }

    public ObjectActor? FindEnemiesForAttack()
    {
        var here = meshTransform.Position;
        return Buildings().FirstOrDefault(building => building.gameTeam != gameTeam && building.Object.IsActiveInScene && building.IsAttackable()
                && Vector3.Distance(building.meshTransform.Position, here) < Range.Value)
            ?? actorsInRange.Find(actor => actor != null && actor.IsAttackable() && (actor.IsHero() || actor.IsMinionAny())
                && Vector3.Distance(actor.meshTransform.Position, here) > minDistance);
    }

    /// <summary>The halls first, then the towers and books, the nearest one before the others.</summary>
    IEnumerable<ObjectActor> Buildings()
    {
        if (ArenaMap.Singleton is not { } arena)
            return [];
        return ((ObjectActor?[])[arena.BaseA, arena.BaseB]).OfType<ObjectActor>()
            .Concat(ArenaMap.GetTowersAndInhibitors().OrderBy(building => Vector3.Distance(building.meshTransform.Position, meshTransform.Position)));
    }

    [Remote(From.Server)]
    public void ActivateFireAnimation(Vector3 goal)
    {
        TellOthers(nameof(ActivateFireAnimation), goal);
        LookAt(goal);
        animator!.Trigger("attack");
    }
}
