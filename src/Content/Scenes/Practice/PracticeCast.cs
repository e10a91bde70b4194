using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Shows an ability over and over: the hero walks up to a dummy and casts it, each time without waiting for the cooldown.</summary>
public sealed class PracticeCast : Component
{
    const float firstAfter = 1, again = 6;

    public int Slot = 1;

    protected override void Started() => Run(Show());

    IEnumerator<Wait> Show()
    {
        yield return Wait.Until(() => !GameVars.GameBlocked);
        yield return Wait.Seconds(firstAfter);
        while (true)
        {
            var hero = GameManager.Instance!.playerHeroInfo!;
            var victim = GameVars.heroesList.Find(dummy => dummy.playerID == -2)!;
            hero.weapons[Slot].OrNull()?.RemoveCooldown();
            hero.Vkf.Agent!.Warp(victim.meshTransform.Position + new System.Numerics.Vector3(0, 0, -5));
            yield return Wait.Steps(3);
            Cast(hero, Slot, victim);
            yield return Wait.Seconds(again);
        }
    }

    /// <summary>As a player would: at once, at a unit, or at the place where it stands.</summary>
    public static void Cast(HeroInfo hero, int slot, HeroInfo victim)
    {
        if (hero.weapons[slot] is not { } weapon)
            return;
        hero.weaponActivateSmartcast(slot, smartcast: false);
        if (weapon.immediately)
            return;
        if (weapon.groundable)
            hero.AttackActorOnGround(victim.meshTransform.Position);
        else
            hero.AttackActor(victim, slot);
    }
}
