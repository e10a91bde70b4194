using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sends the creatures of all camps into the arena, and back after each death.</summary>
public sealed class Npc_Manager : NetworkBehaviour
{
    // ---- set by the arena
    public List<Npc_Creature> _creatures = [];

    public List<Npc_Creature> GetAllCreatures() => _creatures;
    public void StopAllCreatures() => _creatures.ForEach(creature => creature.Stop());
    public void DisableGoldReward() => _creatures.ForEach(creature => creature.goldRewardActive = false);

    protected override void Started()
    {
        base.Started();
        Run(Begin());
    }

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Next; // by then each has taken its numbers from the balance
        foreach (var creature in _creatures)
        {
            creature.Info.Enter(creature.Camp.Position);
            creature.Info.dead = true;
            Hide(creature);
            creature.Lifetime.RespawnAction = () => Respawn(creature);
            creature.Info.OnDied += () =>
            {
                Hide(creature);
                if (creature.Lifetime.IsRespawnOnAction)
                    creature.Lifetime.Await(0, 0);
                else
                    Await(creature, creature.Lifetime.RespawnTime);
            };
        }
        yield return Wait.Until(() => GameVars.playersReadyToPlay);
        if (NetworkUtils.IsServerOrDebug)
            foreach (var creature in _creatures)
                Await(creature, creature.Lifetime.SpawnTime);
        else
            Call(nameof(GetState), To.Server);
    }

    /// <summary>All peers count, and the room brings it back.</summary>
    void Await(Npc_Creature creature, float seconds)
    {
        if (GameVars.wNPC)
            creature.Lifetime.Await(seconds, seconds);
        if (NetworkUtils.IsServerOrDebug)
            After(seconds, () =>
            {
                if (GameVars.wNPC)
                    creature.Lifetime.CallRespawn();
                else
                    Await(creature, creature.Lifetime.RespawnTime);
            });
    }

    /// <summary>Hides a creature at its camp until it comes back.</summary>
    static void Hide(Npc_Creature creature)
    {
        var info = creature.Info;
        info.ghost = true;
        info.showObject(false);
        info.Vkf.activateAgent(false);
        info.meshTransform.Jump(creature.Camp.Position);
        info.EnableColliders(false);
    }

    /// <summary>Creatures that are still about begin anew at home.</summary>
    static void Respawn(Npc_Creature creature)
    {
        var info = creature.Info;
        if (!creature.IsAway)
            Hide(creature);
        if (NetworkUtils.IsServer)
            info.View.Call(nameof(HeroInfo.resetData), To.Others);
        info.resetData();
        info.Vkf.activateAgent(true);
        info.InvokeOnAlive();
        info.EnableColliders(true);
    }

    // ---- whoever comes later learns who is there, how strong they have grown, and when the others come

    [Remote(From.Anyone)]
    public void GetState(Caller caller)
    {
        foreach (var (id, creature) in _creatures.Index())
        {
            var (info, lifetime) = (creature.Info, creature.Lifetime);
            Call(nameof(SetState), caller.Player, id, !creature.IsAway, info.level, info.gameTeam,
                info.health, info.maxHealth, lifetime.Absence, lifetime.Left);
            if (creature is Npc_PortalGuardian { _portal.IsOpen: true })
                Call(nameof(OpenPortal), caller.Player, id);
        }
    }

    [Remote(From.Server)]
    public void OpenPortal(int id) => ((Npc_PortalGuardian)_creatures[id])._portal.IsOpen = true;

    [Remote(From.Server)]
    public void SetState(int id, bool isThere, int level, GameVars.GameTeam team, float health, float maxHealth, float absence, float left)
    {
        var info = _creatures[id].Info;
        if (isThere)
            info.resetData();
        (info.level, info.maxHealth, info.health) = (level, maxHealth, health);
        if (info.gameTeam != team)
            info.SetTeam(team);
        _creatures[id].Lifetime.Await(absence, left);
    }
}
