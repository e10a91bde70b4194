using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What any hero can buy with elixir, again and again: it does one thing at once.</summary>
public abstract class ActionItem(HeroInfo owner, ElixirBuilderByXP.ExtraElixirItems kind) : IHeroItem
{
    protected HeroInfo Owner => owner;
    public string Key { get; } = kind.ToString();
    public string Rarity => Key;
    public int Level => 1;
    public List<ItemAttributeEffect> ItemAttributesCalculated => [];
    public bool IsCard => false;

    public bool CanBeActivated() => !GameVars.TUTORIAL && owner != null && Hindrance is null;

    /// <summary>The text that tells why it can't be used now, if that is so.</summary>
    public abstract string? Hindrance { get; }

    protected string? HandsTied =>
        owner.dead ? "hero_dead"
        : owner.IsDisabled && !owner.IsLeaping ? "hero_stunned"
        : owner.isTeleporting || owner.IsActivatorPickedUp() ? "not_now" : null;

    /// <summary>Fires the item's weapon, which is gone right afterwards; what it leaves lives on by itself.</summary>
    public void Action(HeroInfo hero)
    {
        if (!NetworkUtils.IsServerOrDebug)
            return;
        var made = Prefabs.Instance!.ActonItems[Key].Make(hero.meshTransform.Position);
        var weapon = made.Get<Weapon>()!;
        weapon.owner = hero;
        weapon.setUpTarget(hero, hero.meshTransform);
        weapon.Notify();
        weapon.fireWeapon();
        made.Destroy();
    }

    public static List<ActionItem> All(HeroInfo hero) =>
        [new ActionItemRecall(hero), new ActionItemParaglyder(hero), new ActionItemHealing(hero), new ActionItemRespawn(hero)];
}

/// <summary>It helps who hasn't been hurt for a moment.</summary>
public abstract class CalmItem : ActionItem
{
    const float damageTime = 3;

    double lastDamage;

    protected CalmItem(HeroInfo owner, ElixirBuilderByXP.ExtraElixirItems kind) : base(owner, kind) =>
        owner.DamageRecieved += (_, _) => lastDamage = Clock.Now;

    public bool IsCalm => Clock.Now - lastDamage >= damageTime;
}

/// <summary>A way out of here.</summary>
public abstract class WayOutItem(HeroInfo owner, ElixirBuilderByXP.ExtraElixirItems kind) : CalmItem(owner, kind)
{
    public override string? Hindrance => HandsTied
        ?? (Owner.IsHeroOnGlider ? "first_land"
        : Owner.IsUnderGlider || Owner.CanTakeOffAtHome ? "first_take_off" // for nothing
        : IsCalm ? null : "hit_lately");
}

public sealed class ActionItemRecall(HeroInfo owner) : WayOutItem(owner, ElixirBuilderByXP.ExtraElixirItems.recall);

public sealed class ActionItemParaglyder(HeroInfo owner) : WayOutItem(owner, ElixirBuilderByXP.ExtraElixirItems.paraglyder)
{
    public override string? Hindrance => base.Hindrance ?? (Owner.hangGlider == null ? "not_now" : null);
}

/// <summary>It can be had in the fight too, but the next blow ends it.</summary>
public sealed class ActionItemHealing(HeroInfo owner) : CalmItem(owner, ElixirBuilderByXP.ExtraElixirItems.healing)
{
    public bool IsNeeded => Owner.health < Owner.maxHealth;

    public override string? Hindrance => HandsTied;
}

public sealed class ActionItemRespawn(HeroInfo owner) : ActionItem(owner, ElixirBuilderByXP.ExtraElixirItems.respawn)
{
    public override string? Hindrance => Owner.dead ? null : "not_dead";
}
