/*
 * Deals blows on demand, each class in its own Execute. Targets and amounts come from public
 * fields, and without a target nothing is struck. Two of the classes fall back on the game
 * manager's playerHeroInfo and write that choice into their own field, so later calls keep the
 * same hero for as long as he exists.
 */
using Ruckus.Engine;
using static Ruckus.Game.EffectTypes.Type;

namespace Ruckus.Game;

/// <summary>A strike and a death in the same step.</summary>
public sealed class test2TriggersAnimation : testKey2Action
{
    public GameManager? gameManager;
    public HeroInfo? heroInfo;
    public int attackNumber;

    public override void Execute()
    {
        var mine = gameManager.OrNull()?.playerHeroInfo.OrNull();
        heroInfo = heroInfo.OrNull() ?? mine;
        if (heroInfo == null)
            return;
        heroInfo.strike(attackNumber, attackNumber, 0);
        // The amount is read from the own hero, whoever is struck: if he has 900 health, heroInfo
        // is hit for 1000.
        if (mine != null)
            heroInfo.hit(mine.health + 100, mine, shotStrike, 0, DamageType.Magic);
    }

    public IEnumerator<Wait> strikeWithDelay(float delay)
    {
        yield return Wait.Seconds(delay);
        // One more step passes after the seconds. The hero is looked at only then, so one
        // destroyed in the meantime is skipped.
        yield return Wait.Next;
        heroInfo.OrNull()?.strike(attackNumber, attackNumber, 0);
    }

    public IEnumerator<Wait> strikeWithDelay(int frames)
    {
        yield return Wait.Steps(frames);
        heroInfo.OrNull()?.strike(attackNumber, attackNumber, 0);
    }
}

/// <summary>Takes a part of what a unit has left.</summary>
public sealed class testDoDamage : testKey2Action
{
    public ObjectActor? owner, actor;
    public float damageRatio = 0.1f;

    public override void Execute()
    {
        // Measured by the health that is left, so the blows shrink: at 0.1, health 500 asks for 50
        // and health 450 for 45.
        if (actor != null)
            actor.hit(actor.health * damageRatio, owner, shotStrike, 0, DamageType.Magic);
    }
}

public sealed class testHitActor : testKey2Action
{
    public ObjectActor? actor;
    public float damage = 100;

    public override void Execute()
    {
        if (actor != null)
            actor.hit(damage, null, shotStrike, 0, DamageType.Magic);
    }
}

/// <summary>Kills the own hero, or strikes somebody with a part of the own hero's health.</summary>
public sealed class testKillMyHero : testKey2Action
{
    public GameManager? gameManager;
    public ObjectActor? actor;
    public bool doKill = true;
    public float damageRatio = 0.1f;

    public override void Execute()
    {
        if (gameManager.OrNull()?.playerHeroInfo is not { } mine || mine == null)
            return;
        actor = actor.OrNull() ?? mine;
        // Both amounts are measured by the own hero, even when actor is somebody else: 1000 health
        // gives 1010 for a kill and 100 otherwise.
        actor.hit(doKill ? mine.health + 10 : mine.health * damageRatio, mine, shotStrike, 0, DamageType.Magic);
    }
}

/// <summary>Strikes the first tower that still stands on a lane.</summary>
public sealed class testKillTower : testKey2Action
{
    public GameVars.GameTeam team = GameVars.GameTeam.TeamB;
    public Lane line = Lane.Bot;

    public override void Execute()
    {
        // The result is null without a session as well as when no tower fits. The log line comes
        // before the check, so it is written in these cases too.
        var tower = AISession.GetInstance()?.Manager.GetTowers(team)
            .Find(tower => tower is TowerV2 one && one.Lane == line && !one.dead && one.IsAttackable());
        Log.Info($"hit tower: {tower}");
        if (tower != null)
            tower.hit(1000, null, shotBlue, 0, DamageType.Bomb);
    }
}
