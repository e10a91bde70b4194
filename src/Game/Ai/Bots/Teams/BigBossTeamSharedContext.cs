using System.Numerics;

namespace Ruckus.Game;

/// <summary>The bots of one team that care about the big boss: they escort their own, and stop the other team's.</summary>
public sealed class BigBossTeamSharedContext
{
    const int maxBotAttend = 3;
    const float nearDeath = 0.2f, nearby = 10;

    readonly BigBossManager manager;
    readonly GameVars.GameTeam _team;
    List<HeroInfo> _teamBotsDedicatedToAttack = [];
    bool _strategyCreated;

    public BigBossTeamSharedContext(BigBossManager bigBossManager, GameVars.GameTeam team)
    {
        (manager, _team) = (bigBossManager, team);
        manager.OnBossDie += () => (_teamBotsDedicatedToAttack, _strategyCreated) = ([], false);
    }

    IEnumerable<HeroInfo> Bots => GameVars.heroesList.Where(hero => hero.isBot && hero.gameTeam == _team);

    public HeroInfo? Boss => manager.IsBossSpawned ? manager.info : null;
    public Lane Lane => manager.CurrentLane;

    /// <summary>Whichever bot of the team first thinks of it chooses the nearest ones.</summary>
    public bool IsHeroDedicatedToAttack(HeroInfo hero)
    {
        if (!_strategyCreated && Boss is { } boss)
        {
            _strategyCreated = true;
            _teamBotsDedicatedToAttack = [.. Bots.Where(bot => !bot.IsActivatorPickedUp())
                .OrderBy(bot => Vector3.Distance(bot.meshTransform.Position, boss.meshTransform.Position)).Take(maxBotAttend)];
        }
        return _teamBotsDedicatedToAttack.Contains(hero);
    }

    public bool IsBigBossNearDeath => Boss is not { } boss || boss.health <= nearDeath * boss.maxHealth;
    public bool IsBigBossInRange(HeroInfo hero) => Boss is { } boss && Vector3.Distance(boss.meshTransform.Position, hero.meshTransform.Position) < nearby;

    /// <summary>Heroes before minions before buildings.</summary>
    public ObjectActor? GetMostDangerousActorWhoEndangeredBigBoss() =>
        Boss?.ActorsAround.Where(actor => actor != null && actor.gameTeam != Boss.gameTeam && actor.IsAttackable()).MinBy(actor => actor.type);
}
