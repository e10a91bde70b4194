using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The guards of one park, and who walks about in it.</summary>
public sealed class Npc_GroveTeam : Component
{
    readonly List<Npc_MinionGrove> _groveTeamMembers = [];

    // ---- set by the arena
    public Transform[] _patrolPoints = [];

    /// <summary>Whose guards were the last here.</summary>
    public GameVars.GameTeam team { get; private set; }

    public bool AllTeamMemberAreDead => _groveTeamMembers.TrueForAll(member => member == null || member.Info.dead);
    public Occupants ActorsInPark { get; } = new(actor => actor.IsHero());

    /// <summary>Where there are more guards than posts, some share one.</summary>
    public Vector3 GetPatrolPoint(int index) => _patrolPoints[index % _patrolPoints.Length].Position;
    public void StopAllMinions() => _groveTeamMembers.ForEach(member => member.Stop());

    public void AddTeamMemberInstance(Npc_MinionGrove member)
    {
        _groveTeamMembers.Add(member);
        member.Info.OnDeath += _ => _groveTeamMembers.Remove(member);
        team = member.Info.gameTeam;
    }

    /// <summary>The first enemy hero who came in and can be seen.</summary>
    public ObjectActor? SomeActorEnteredPark => _groveTeamMembers.Count == 0 ? null : ActorsInPark.Find(actor => actor.gameTeam != team && !actor.invisible);

    /// <summary>Who can't be hurt for a moment doesn't cover the others.</summary>
    public ObjectActor? SomeActorToStrike => ActorsInPark.Find(actor => actor.gameTeam != team && actor.IsAttackable());

    protected override void TouchEntered(Collider other) => ActorsInPark.Enter(other);
    protected override void TouchLeft(Collider other) => ActorsInPark.Leave(other);
}
