using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Lord of a park. Whoever brings it down has the park guarded for a while; it comes back when the last of those guards is gone.
/// </summary>
public sealed class Npc_GroveGuardian : Npc_Creature
{
    // ---- set by the arena
    public Template _minionTemplate = null!;
    public int _count = 3, _duration = 45;
    public Npc_GroveTeam _groveTeam = null!;

    public bool IsMinionGrooveReleased => !_groveTeam.AllTeamMemberAreDead;
    public GameVars.GameTeam GetGrooveTeam => _groveTeam.team;

    protected override void Created()
    {
        base.Created();
        Lifetime.IsRespawnOnAction = true;
    }

    public override void Stop()
    {
        base.Stop();
        _groveTeam.StopAllMinions();
    }

    /// <summary>Unless a hero has killed it there are no guards to wait for.</summary>
    protected override void OnDeath(ObjectActor info)
    {
        base.OnDeath(info);
        if (!NetworkUtils.IsServerOrDebug)
            return;
        if (_count < 1 || Info.hitOwner.OrNull() is not HeroInfo killer || !killer.IsHero())
            After(Lifetime.RespawnTime, Lifetime.CallRespawn);
        else
            for (var index = 0; index < _count; index++)
                Release(killer, index);
    }

    void Release(HeroInfo killer, int index)
    {
        var place = NavigationUtils.GetRandomPointInArea(Info.meshTransform.Position, _count);
        if (Escort.Make(_minionTemplate, place, killer.gameTeam, rank: 1).Get<Npc_MinionGrove>() is not { } guard)
            return;
        guard.Capture(killer, _groveTeam.GetPatrolPoint(index), _groveTeam);
        guard.Info.OnDied += () => Run(Escort.Remove(guard.Info));
        guard.Info.OnDeath += MinionInTeamDeath;
        guard.After(_duration, () => guard.Info.hit(2 * guard.Info.health, Info, EffectTypes.Type.shotStrike, 0, DamageType.Magic));
        _groveTeam.AddTeamMemberInstance(guard);
    }

    /// <summary>Once its own death has been seen to the end, or it would be dead again at once.</summary>
    void MinionInTeamDeath(ObjectActor guard)
    {
        if (_groveTeam.AllTeamMemberAreDead)
            Lifetime.CallRespawn();
    }
}
