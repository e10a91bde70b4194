using System.Numerics;

namespace Ruckus.Game;

/// <summary>The bots of one team that care about the big boss: they escort their own, and stop the other team's.</summary>
public sealed class BigBossTeamSharedContext
{
    const int maxBotAttend = 3;
    const float nearDeath = 0.2f, nearby = 10;

    readonly BigBossManager manager;
    List<HeroInfo> _teamBotsDedicatedToAttack = [];

    public BigBossTeamSharedContext(BigBossManager bigBossManager, GameVars.GameTeam team)
    {
        manager = bigBossManager;
        manager.OnBossSpawn += () => _teamBotsDedicatedToAttack = [.. GameVars.heroesList
            .Where(hero => hero.isBot && hero.gameTeam == team && !hero.IsActivatorPickedUp())
            .OrderBy(hero => Vector3.DistanceSquared(hero.meshTransform.Position, manager.info!.meshTransform.Position)).Take(maxBotAttend)];
        manager.OnBossDie += () => _teamBotsDedicatedToAttack = [];
    }

    public HeroInfo? Boss => manager.IsBossSpawned ? manager.info : null;
    public Lane Lane => manager.CurrentLane;
    public bool IsHeroDedicatedToAttack(HeroInfo hero) => _teamBotsDedicatedToAttack.Contains(hero);
    public bool IsBigBossNearDeath => Boss is not { } boss || boss.health <= nearDeath * boss.maxHealth;
    public bool IsBigBossInRange(HeroInfo hero) => Boss is { } boss && Vector3.Distance(boss.meshTransform.Position, hero.meshTransform.Position) < nearby;

    /// <summary>Heroes before minions before buildings.</summary>
    public ObjectActor? GetMostDangerousActorWhoEndangeredBigBoss() =>
        Boss?.ActorsAround.Where(actor => actor != null && actor.gameTeam != Boss.gameTeam && actor.IsAttackable()).MinBy(actor => actor.type);
}
