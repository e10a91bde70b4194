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
            creature.Info.OnDied += () => Hide(creature);
        }
        if (!NetworkUtils.IsServerOrDebug)
        {
            Call(nameof(GetState), To.Server);
            yield break;
        }
        _creatures.ForEach(Enrol);
        yield return Wait.Until(() => GameVars.playersReadyToPlay);
        foreach (var creature in _creatures)
            Run(Spawn(creature, creature.Lifetime.SpawnTime));
    }

    void Enrol(Npc_Creature creature)
    {
        if (creature.Lifetime.IsRespawnOnAction)
            creature.Lifetime.RespawnAction = () => Respawn(creature);
        else
            creature.Info.OnDied += () => Run(Spawn(creature, creature.Lifetime.RespawnTime));
    }

    IEnumerator<Wait> Spawn(Npc_Creature creature, float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (GameVars.wNPC)
            Respawn(creature);
    }

    /// <summary>It waits at its camp where nobody sees it.</summary>
    static void Hide(Npc_Creature creature)
    {
        var info = creature.Info;
        info.ghost = true;
        info.showObject(false);
        info.Vkf.activateAgent(false);
        info.meshTransform.Jump(creature.Camp.Position);
        info.EnableColliders(false);
    }

    static void Respawn(Npc_Creature creature)
    {
        var info = creature.Info;
        if (NetworkUtils.IsServer)
            info.View.Call(nameof(HeroInfo.resetData), To.Others);
        info.resetData();
        info.Vkf.activateAgent(true);
        info.InvokeOnAlive();
        info.EnableColliders(true);
    }

    // ---- whoever comes later learns who is there, and how strong they have grown

    [Remote(From.Anyone)]
    public void GetState(Caller caller)
    {
        foreach (var (id, creature) in _creatures.Index())
            if (!creature.IsAway)
                Call(nameof(SetState), caller.Player, id, creature.Info.level, creature.Info.gameTeam, creature.Info.health, creature.Info.maxHealth);
            else if (creature is Npc_PortalGuardian { _portal.IsOpen: true })
                Call(nameof(OpenPortal), caller.Player, id);
    }

    [Remote(From.Server)]
    public void OpenPortal(int id) => ((Npc_PortalGuardian)_creatures[id])._portal.IsOpen = true;

    [Remote(From.Server)]
    public void SetState(int id, int level, GameVars.GameTeam team, float health, float maxHealth)
    {
        var info = _creatures[id].Info;
        info.resetData();
        (info.level, info.maxHealth, info.health) = (level, maxHealth, health);
        if (info.gameTeam != team)
            info.SetTeam(team);
    }
}
