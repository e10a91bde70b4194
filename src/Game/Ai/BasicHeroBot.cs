using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Plays a hero for which there is no player: it flies in, walks its lane behind the wave, fights what comes near,
/// and goes home to heal.
/// </summary>
public class BasicHeroBot : Component
{
    const float thinkEvery = 0.5f, nearDeath = 0.25f, healthy = 0.9f, besideWave = 3, chanceOfAbility = 0.4f, landingTime = 4;

    /// <summary>From this minute on the team goes down one lane together.</summary>
    const int minuteOfPush = 6;

    static readonly Lane[] fromTop = [Lane.Top, Lane.Mid, Lane.Bot], fromBottom = [Lane.Bot, Lane.Mid, Lane.Top];

    HeroInfo hero = null!;
    bool isHealing;
    double landAt;

    public GameVars.GameTeam team;
    public Lane lane = Lane.undefined;

    protected override void Started()
    {
        hero = Object.GetInParents<HeroInfo>()!;
        if (NetworkUtils.IsServerOrDebug)
            Run(Think());
    }

    IEnumerator<Wait> Think()
    {
        while (true)
        {
            yield return Wait.Seconds(thinkEvery * Chance.Range(0.9f, 1.1f));
            if (GameVars.GameBlocked || hero.dead)
                continue;
            if (hero.gliderState is HeroInfo.GliderState.wait or HeroInfo.GliderState.flight && hero.hangGlider != null)
                Fly();
            else
                Play();
        }
    }

    void Fly()
    {
        if (hero.gliderState == HeroInfo.GliderState.wait)
        {
            landAt = Clock.Now + landingTime;
            hero.StartFlying();
            return;
        }
        var goal = Post;
        hero.MoveGlider(new(Turn.HeadingOf(goal - hero.hangGlider!.Transform.Position), 0));
        if (Clock.Now >= landAt || Vector3.Distance(hero.hangGlider.Transform.Position with { Y = 0 }, goal with { Y = 0 }) < 6)
            hero.ReleaseFromGliderClicked();
    }

    void Play()
    {
        var share = hero.health / hero.maxHealth;
        isHealing = share < nearDeath || isHealing && share < healthy;
        if (isHealing)
        {
            WalkTo(HealingPlace);
            return;
        }
        if (Enemy() is { } enemy)
        {
            Fight(enemy);
            return;
        }
        var goal = Goal;
        if (Vector3.Distance(hero.meshTransform.Position, goal) > besideWave)
            WalkTo(goal);
    }

    /// <summary>The nearest hero first, then whatever else stands in reach and may be hit.</summary>
    ObjectActor? Enemy()
    {
        ObjectActor? best = null;
        var least = float.MaxValue;
        foreach (var actor in hero.ActorsAround)
        {
            if (actor == null || actor.gameTeam == team || actor.gameTeam == GameVars.GameTeam.TeamNeutral || !actor.IsAttackable())
                continue;
            // Towers shoot heroes that come without minions; three who are well can bear it.
            if (actor.IsBuilding() && actor.minionTargets.Count == 0 && actor.weapons.Length > 0 && (actor.heroTargets.Count < 3 || hero.health < 0.6f * hero.maxHealth))
                continue;
            var distance = Vector3.Distance(actor.meshTransform.Position, hero.meshTransform.Position) - (actor.IsHero() ? 3 : 0);
            if (distance < least)
                (best, least) = (actor, distance);
        }
        return best;
    }

    void Fight(ObjectActor enemy)
    {
        if (hero.Vkf.InAttack)
            return;
        if (!enemy.IsBuilding() && Chance.Of(chanceOfAbility) && ReadyAbility() is { } ability)
        {
            hero.weaponActivateSmartcast(ability.GUIicon, smartcast: false);
            if (ability.immediately)
                return;
            if (ability.groundable || ability.IsDirectional)
                hero.AttackActorOnGround(enemy.meshTransform.Position);
            else
                hero.AttackActor(enemy, ability.GUIicon);
            return;
        }
        if (hero.AttackTarget2 != enemy.meshTransform)
            hero.AttackActor(enemy, 0);
    }

    Weapon? ReadyAbility()
    {
        if (hero.IsSilenced || hero.IsDisabled)
            return null;
        for (var slot = 1; slot <= 3 && slot < hero.weapons.Length; slot++)
            if (hero.weapons[slot] is { } weapon && weapon != null && weapon.CanActivate())
                return weapon;
        return null;
    }

    void WalkTo(Vector3 place)
    {
        if (!hero.Vkf.InAttack)
            hero.moveToPosition(place);
    }

    /// <summary>
    /// The own lane at first, later the one where the enemy has lost most. Each team begins on its left, so that the two pass each other
    /// and somebody wins.
    /// </summary>
    Lane LaneNow
    {
        get
        {
            if (GameStateController.Instance.OrNull() is not { } clock || clock.currentMinute < minuteOfPush)
                return lane;
            var (enemy, best, most) = (team == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA, Lane.Mid, -1);
            foreach (var one in team == GameVars.GameTeam.TeamA ? fromTop : fromBottom)
                if (ArenaMap.Singleton!.GetSafePointIndex(one, enemy) is var fallen && fallen > most)
                    (best, most) = (one, fallen);
            return best;
        }
    }

    Vector3 Post => ArenaMap.GetSafePoint(LaneNow, team)!.Position;

    /// <summary>Beside the own wave when that is out in the field, else at the lane's last safe place.</summary>
    Vector3 Goal
    {
        get
        {
            var way = LaneNow;
            if (!ArenaMap.AreMinionsPassTheSafePoint(way, team))
                return Post;
            var waves = team == GameVars.GameTeam.TeamA ? ArenaMap.minionsA : ArenaMap.minionsB;
            var wave = waves.Find(wave => wave != null && wave.lane == way && wave.waveCreated && wave.minionCount > 0);
            return wave is null ? Post : wave.Transform.Position;
        }
    }

    Vector3 HealingPlace => hero.spawnPosition;
}
