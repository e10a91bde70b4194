/*
 * Ranks the attackable enemies around one unit and draws a line from it to each, coloured by place
 * in the ranking. Each late step LateStep passes the unit to Choose, keeps the answer in actors
 * and draws it through the SceneLines of its own object, between Begin and End. Choose works from
 * its arguments alone, so it can be asked about another unit or angle without touching what is
 * drawn. The SceneLines is shared by whatever draws on that object, and Begin starts its lines
 * over, so only one drawer fits there.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Draws whom a unit would attack, in their order: red, yellow, green, cyan, blue, and black for the rest.</summary>
public sealed class testAttackFOV : Component
{
    public readonly record struct ActorAndDistance(ObjectActor Actor, float Distance);

    /// <summary>
    /// Lower goes first. RankOf gives a type that isn't listed the count plus one, here 7, so ranks
    /// must stay at or below the count for the listed ones to keep ahead.
    /// </summary>
    public static readonly IReadOnlyDictionary<GameVars.TypeOfActor, int> attackOrder = new Dictionary<GameVars.TypeOfActor, int>
    {
        [GameVars.TypeOfActor.hero] = 1, [GameVars.TypeOfActor.minion] = 2, [GameVars.TypeOfActor.detonator] = 3,
        [GameVars.TypeOfActor.npc] = 4, [GameVars.TypeOfActor.npc_MinionMini] = 5, [GameVars.TypeOfActor.npc_MinionGrove] = 6,
    };

    public static readonly uint[] colors = [SceneLines.Red, SceneLines.Yellow, SceneLines.Green, SceneLines.Cyan, SceneLines.Blue];

    public ObjectActor? actor;

    /// <summary>Cosine of half the angle that it sees.</summary>
    public float angleCos = 0.5f;

    public List<ActorAndDistance> actors { get; private set; } = [];

    /// <summary>Enemy heroes alone while there are any; then those in view, then everybody, the farthest first.</summary>
    public static List<ActorAndDistance> Choose(ObjectActor actor, float angleCos)
    {
        var place = actor.meshTransform.Position;
        var around = actor.ActorsAround.Where(other => other != null && other.gameTeam != actor.gameTeam && other.IsAttackable())
            .Select(other => new ActorAndDistance(other, Vector3.Distance(other.meshTransform.Position, place))).ToList();
        var heroes = around.Where(one => one.Actor.IsHero()).OrderBy(one => one.Distance).ToList();
        // The angle isn't asked here: a hero behind the unit still shuts out a minion in front of
        // it.
        if (heroes.Count > 0)
            return heroes;
        // The dot product of two directions of length one is the cosine of the angle between them.
        // At 0.5, those less than 60 degrees off the forward direction pass; a larger value
        // narrows the view.
        var seen = around.Where(one => Vector3.Dot(actor.meshTransform.Forward, Vector3.Normalize(one.Actor.meshTransform.Position - place)) > angleCos)
            .OrderBy(one => RankOf(one.Actor)).ThenBy(one => one.Distance).ToList();
        // Rank still goes before distance: minions at 3 and 8 and an npc at 20 come out as 8, 3,
        // 20.
        return seen.Count > 0 ? seen : [.. around.OrderBy(one => RankOf(one.Actor)).ThenByDescending(one => one.Distance)];
    }

    protected override void LateStep()
    {
        var lines = SceneLines.Of(this);
        // Begin and End run without an actor too, or the lines of the last one would stay in the
        // world.
        lines.Begin();
        if (actor != null)
        {
            actors = Choose(actor, angleCos);
            foreach (var (index, one) in actors.Index())
                lines.Draw(actor.meshTransform.Position + Vector3.UnitY, one.Actor.meshTransform.Position + Vector3.UnitY,
                    index < colors.Length ? colors[index] : SceneLines.Black);
        }
        lines.End();
    }

    /// <summary>Buildings and plants come last.</summary>
    static int RankOf(ObjectActor actor) => attackOrder.GetValueOrDefault(actor.type, attackOrder.Count + 1);
}
