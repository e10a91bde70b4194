using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>Plays like a beginner: down his lane, at whatever is nearest with whatever is ready, and home at a third of his health.</summary>
sealed class SimplePlayer
{
    const float sight = 14, besideWave = 4, weak = 0.33f, well = 0.9f;
    const int stepsBetween = 15;

    bool isHealing;

    static HeroInfo? Hero => GameVars.heroesList.Find(hero => hero.isMyHero()) ?? GameVars.heroesList.Find(hero => !hero.isBot);

    public void Play()
    {
        if (Clock.Steps % stepsBetween != 0 || GameVars.GameBlocked || Hero is not { dead: false } hero)
            return;
        if (hero.gliderState == HeroInfo.GliderState.gone)
            Walk(hero);
        else
            Fly(hero);
    }

    static void Fly(HeroInfo hero)
    {
        if (hero.gliderState == HeroInfo.GliderState.wait)
            hero.StartFlying();
        else if (hero.gliderState == HeroInfo.GliderState.flight)
        {
            var way = Post(hero) - hero.hangGlider!.Transform.Position with { Y = 0 };
            hero.MoveGlider(new(Turn.HeadingOf(way), 0));
            if (way.Length() < 12)
                hero.ReleaseFromGliderClicked();
        }
    }

    void Walk(HeroInfo hero)
    {
        var share = hero.health / hero.maxHealth;
        isHealing = share < weak || isHealing && share < well;
        if (isHealing)
            hero.moveToPosition(hero.spawnPosition);
        else if (Nearest(hero) is { } enemy)
            Fight(hero, enemy);
        else if (Goal(hero) is var goal && Vector3.Distance(goal, hero.meshTransform.Position) > besideWave)
            hero.moveToPosition(goal);
    }

    /// <summary>In a room's match only the room notes who is near.</summary>
    static ObjectActor? Nearest(HeroInfo hero) => (NetworkUtils.IsClient ? ObjectActor.All : hero.ActorsAround)
        .Where(actor => actor != null && actor.gameTeam != hero.gameTeam && actor.IsAttackable() && Distance(hero, actor) < sight)
        .MinBy(actor => Distance(hero, actor));

    static float Distance(HeroInfo hero, ObjectActor actor) => Vector3.Distance(actor.meshTransform.Position, hero.meshTransform.Position);

    static void Fight(HeroInfo hero, ObjectActor enemy)
    {
        if (hero.Vkf.InAttack)
            return;
        for (var slot = 1; slot <= 3 && !enemy.IsBuilding(); slot++)
            if (hero.CanWeaponBeActivated(slot) && hero.weapons[slot] is { } ability && Distance(hero, enemy) < MathF.Max(ability.range, 3))
            {
                hero.ActivateWeapon(slot);
                if (ability.groundable || ability.IsDirectional)
                    hero.AttackActorOnGround(enemy.meshTransform.Position);
                else if (!ability.immediately)
                    hero.AttackActor(enemy, slot);
                return;
            }
        if (hero.AttackTarget2 != enemy.meshTransform)
            hero.AttackActor(enemy, 0);
    }

    static Vector3 Post(HeroInfo hero) => ArenaMap.GetSafePoint(Lane.Mid, hero.gameTeam)!.Position;

    /// <summary>In a room's match only the room knows where the waves are.</summary>
    static Vector3 Goal(HeroInfo hero) =>
        NetworkUtils.IsNotDebug ? ArenaMap.GetBattleCentralPoint().Position
        : ArenaMap.minionsA.Find(wave => wave.lane == Lane.Mid && wave.waveCreated) is { } wave ? wave.Transform.Position : Post(hero);
}
