using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What keeps the own hero from doing what the player wants, as the key of the text that says so.</summary>
public static class Hindrance
{
    /// <summary>The ability is still cooling down.</summary>
    public const string NotReady = "ability_not_ready";

    /// <summary>To any order.</summary>
    public static string? To(HeroInfo hero) =>
        hero.dead ? "hero_dead"
        : hero.hangGlider == null || hero.gliderState == HeroInfo.GliderState.gone ? null
        : hero.gliderState == HeroInfo.GliderState.wait ? "first_take_off" : "first_land";

    /// <summary>Where he is sent during a leap of his own, he goes afterwards.</summary>
    public static string? ToWalking(HeroInfo hero) =>
        To(hero) ?? (hero.IsStunned ? "hero_stunned" : hero.IsDisabledNavigationMovement || hero.IsRooted ? "hero_held" : null);

    /// <summary>A pig, or a thief in his wheel, isn't stunned, but strikes nobody.</summary>
    public static string? ToStriking(HeroInfo hero) => hero.IsStunned ? "hero_stunned" : hero.IsDisabledAttack ? "not_now" : null;

    public static string? ToUsing(HeroInfo hero, int slot)
    {
        if (GameVars.GameBlocked)
            return "wait_for_team";
        if (slot == ObjectActor.PowerUpSlot && hero.IsActivatorPickedUp())
            return To(hero) ?? ToStriking(hero) ?? (hero.IsDisabled ? "not_now" : null);
        if (hero.weapons[slot].OrNull() is not { } weapon)
            return slot == ObjectActor.PowerUpSlot ? "no_power_up" : "ability_missing";
        if (slot != ObjectActor.PowerUpSlot && weapon.weaponLevel < 1)
            return "ability_not_learned";
        if (To(hero) is { } general)
            return general;
        if (!weapon.IgnoreDisabled && (hero.IsDisabled && !hero.IsLeaping || hero.IsDisabledAttack))
            return ToStriking(hero) ?? NotReady;
        if (!weapon.IgnoreDisabled && hero.IsSilenced)
            return "hero_silenced";
        return weapon.CanActivate() ? null : NotReady;
    }
}
