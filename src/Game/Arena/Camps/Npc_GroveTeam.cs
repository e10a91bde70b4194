using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The guards of one park, and who walks about in it.</summary>
public sealed class Npc_GroveTeam : Component
{
    readonly List<Npc_MinionGrove> _groveTeamMembers = [];
    readonly List<ObjectActor> actorsInPark = [];

    // ---- set by the arena
    public Transform[] _patrolPoints = [];
    public MultipleCollidersSystem _multipleCollidersSystem = null!;

    /// <summary>Whose guards were the last here.</summary>
    public GameVars.GameTeam team { get; private set; }

    public bool AllTeamMemberAreDead => _groveTeamMembers.TrueForAll(member => member == null || member.Info.dead);
    public IReadOnlyList<ObjectActor> ActorsInPark => actorsInPark;

    public Vector3 GetPatrolPoint(int index) => _patrolPoints[index].Position;
    public void StopAllMinions() => _groveTeamMembers.ForEach(member => member.Stop());

    public void AddTeamMemberInstance(Npc_MinionGrove member)
    {
        _groveTeamMembers.Add(member);
        member.Info.OnDeath += _ => _groveTeamMembers.Remove(member);
        team = member.Info.gameTeam;
    }

    /// <summary>The first enemy hero who came in and can be seen.</summary>
    public ObjectActor? SomeActorEnteredPark => _groveTeamMembers.Count == 0 ? null
        : actorsInPark.Find(actor => actor != null && actor.gameTeam != team && !actor.invisible);

    protected override void Created()
    {
        base.Created();
        _multipleCollidersSystem.SetEvents(Enter, Leave);
    }

    void Enter(Collider other)
    {
        if (!NetworkUtils.IsServerOrDebug || TriggerUtility.GetObjectActor(other) is not { dead: false } hero || !hero.IsHero() || actorsInPark.Contains(hero))
            return;
        actorsInPark.Add(hero);
        hero.OnDeath += RemoveOnDeath;
    }

    void Leave(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is { } hero)
            RemoveFromList(hero);
    }

    void RemoveFromList(ObjectActor hero)
    {
        actorsInPark.Remove(hero);
        hero.OnDeath -= RemoveOnDeath;
    }

    void RemoveOnDeath(ObjectActor hero)
    {
        RemoveFromList(hero);
        _multipleCollidersSystem.ForceRemove(hero.MeshCollider!);
    }
}
