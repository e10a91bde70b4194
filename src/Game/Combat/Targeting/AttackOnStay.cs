using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Attacks by itself while the hero stands idle.</summary>
public sealed class AttackOnStay : Component
{
    readonly BasciAttackTagetFinderByDisntace finder = new();
    HeroInfo hero = null!;

    public bool IsActive { get; set; } = true;

    protected override void Created() => (hero = Get<HeroInfo>()!).GetAttackOnStay = this;

    protected override void Step()
    {
        if (!IsActive || GameVars.GameBlocked || hero.dead || hero.objectState != ObjectActor.ObjectState.none || hero.AttackTarget2 is not null || !hero.isMyHero())
            return;
        if (hero.CanWeaponActivate(0) && finder.FindTarget(hero.ActorsAround, hero) is { } target && ActorUtils.IsInWeaponRange(hero, target, hero.weapons[0]!.range))
            hero.AttackActor(target, 0);
    }
}
