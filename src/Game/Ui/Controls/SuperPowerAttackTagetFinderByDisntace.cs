/*
 * Filters the given actors down to enemies worth pursuing, sorts them by three keys and returns
 * the first, or null if none is left. It keeps no state between calls.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whom a tapped ability is meant for: the nearest enemy hero, else what stands in front, else anything near.</summary>
public sealed class SuperPowerAttackTagetFinderByDisntace : IAutoDedicateAttackTargetFinder
{
    /// <summary>
    /// Serves twice: a type not listed is never chosen, and the position in the list ranks those
    /// that are.
    /// </summary>
    static readonly GameVars.TypeOfActor[] attackOrder =
    [
        GameVars.TypeOfActor.hero, GameVars.TypeOfActor.minion, GameVars.TypeOfActor.detonator, GameVars.TypeOfActor.npc,
        GameVars.TypeOfActor.npc_MinionMini, GameVars.TypeOfActor.npc_MinionGrove,
    ];

    public ObjectActor? FindTarget(IEnumerable<ObjectActor> actorsAround, HeroInfo heroOwner)
    {
        var (place, facing) = (heroOwner.meshTransform.Position, heroOwner.meshTransform.Forward);
        // Later keys only break ties: a detonator 8 ahead beats a minion 2 behind, since being in
        // front counts before type, and type before distance.
        return actorsAround
            .Where(actor => actor != null && actor.gameTeam != heroOwner.gameTeam && actor.IsWorthPursuing() && attackOrder.Contains(actor.type))
            .OrderBy(actor => actor.IsHero() ? 0 : Vector3.Dot(facing, actor.meshTransform.Position - place) > 0 ? 1 : 2)
            .ThenBy(actor => Array.IndexOf(attackOrder, actor.type))
            .ThenBy(actor => Vector3.Distance(actor.meshTransform.Position, place))
            .FirstOrDefault();
    }
}
