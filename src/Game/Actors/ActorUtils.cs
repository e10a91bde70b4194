using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Questions about units: who is near, and who is in reach.</summary>
public static class ActorUtils
{
    public static IActorAttribute GetActorsAttribute(ObjectActor actor, ActorAttributeType type) => type switch
    {
        ActorAttributeType.Health => actor.Health,
        ActorAttributeType.Armor => actor.Armor,
        ActorAttributeType.Speed => actor.Speed,
        ActorAttributeType.Experience => actor.Experience,
        _ => actor.Level,
    };

    public static List<ObjectActor> GetActorsInRadius(Vector3 point, IEnumerable<ObjectActor> actors, float radius) =>
        [.. actors.Where(actor => Vector3.Distance(actor.meshTransform.Position, point) <= radius)];

    public static bool IsInWeaponRange(ObjectActor from, ObjectActor to, float range) =>
        IsInWeaponRange(from.meshTransform.Position, to.meshTransform.Position, range);

    public static bool IsInWeaponRange(Vector3 from, Vector3 to, float range) => Vector3.Distance(from, to) <= range;

    /// <summary>Cut to a whole number; 0 without enemies.</summary>
    public static int GetAverageEnemyHeroLevel(GameVars.GameTeam team)
    {
        // The first death of a hero asks this: a plain loop needs no code that is still to be compiled.
        var (sum, count) = (0, 0);
        foreach (var hero in GameVars.heroesList)
            if (hero.gameTeam != team)
                (sum, count) = (sum + hero.level, count + 1);
        return count == 0 ? 0 : sum / count;
    }

    /// <summary>The first of the nearest; destroyed ones are passed over.</summary>
    public static ObjectActor? GetClosestActor(ObjectActor from, IEnumerable<ObjectActor> actors)
    {
        var place = from.meshTransform.Position;
        ObjectActor? closest = null;
        var least = float.MaxValue;
        foreach (var actor in actors)
        {
            if (actor == null)
                continue;
            var distance = Vector3.Distance(actor.meshTransform.Position, place);
            if (distance < least)
                (closest, least) = (actor, distance);
        }
        return closest;
    }
}
