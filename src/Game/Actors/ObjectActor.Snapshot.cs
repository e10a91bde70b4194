using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The state that a player gets who comes back to a running match.</summary>
public abstract partial class ObjectActor
{
    public event Action<ObjectActor>? OnHeroRestored;

    /// <summary>As it was taken or applied last.</summary>
    public ObjectActorMemento? memento { get; private set; }

    /// <summary>Mostly only changes are told. This is for who joins after them.</summary>
    public virtual void TellStanding(Player newcomer)
    {
        TellHealth(newcomer);
        if (IsStunned)
            View.Call(nameof(stun), newcomer, stunValue);
        foreach (var effect in Owed.Shown)
            if (effect != StunMark) // over before anybody has looked round
                View.Call(nameof(showVisualEffect), newcomer, effect, Vector3.Zero, true, false);
    }

    public void TellHealth(Player newcomer) => View.Call(nameof(Health_ChangedAndMax), newcomer, health, maxHealth);

    public ObjectActorMemento GetState()
    {
        Log.Info($"GetState for {this}");
        var hero = (HeroInfo)this;
        var state = new ObjectActorMemento
        {
            position = meshTransform.Position, IsHeroOnGlider = hero.IsHeroOnGlider, gliderState = hero.gliderState,
            health = health, maxHealth = maxHealth, armor = armor, armorPenetration = armorPenetration, magicPenetration = magicPenetration,
            magicResistance = magicResistance, lifeSteal = lifeSteal, criticalStrike = criticalStrike, attackSpeed = attackSpeed,
            cooldownReduction = cooldownReduction, spellPower = spellPower, XP = XP, level = level, healthRegenrationValue = healthRegenrationValue,
            IsSilenced = IsSilenced, IsDisabled = IsDisabled, IsDisabledAttack = IsDisabledAttack, IsRooted = IsRooted,
            IsDisabledNavigationMovement = IsDisabledNavigationMovement, gold = _shop?.goldInPot ?? 0,
            weaponLocked = hero.Vkf.WeaponLocked, powerupType = powerupType,
        };
        for (var slot = 0; slot < state.weapons.Length; slot++)
            state.weapons[slot] = slot < weapons.Length && weapons[slot] != null ? weapons[slot]!.GetState() : new();
        for (var place = 0; place < state.shopItems.Length; place++)
            state.shopItems[place] = _shop is not null && place < _shop.items.Count ? _shop.items[place].SaveState() : new();
        return memento = state;
    }

    public void RestoreState(ObjectActorMemento state)
    {
        Log.Info($"RestoreState for {this}");
        memento = state;
        var hero = (HeroInfo)this;
        hero.desiredPosition = state.position;
        if (hero.Vkf.Agent is not { IsOn: true } agent || !agent.Warp(state.position))
            meshTransform.Jump(state.position);
        (hero.IsHeroOnGlider, hero.gliderState) = (state.IsHeroOnGlider, state.gliderState);

        // The level first: speed and the experience for the next level aren't saved, but follow from it.
        level = state.level;
        Speed.setValues();
        Experience.setValues();
        health = state.health;
        maxHealth = state.maxHealth;
        armor = state.armor;
        armorPenetration = state.armorPenetration;
        magicPenetration = state.magicPenetration;
        magicResistance = state.magicResistance;
        lifeSteal = state.lifeSteal;
        criticalStrike = state.criticalStrike;
        attackSpeed = state.attackSpeed;
        cooldownReduction = state.cooldownReduction;
        spellPower = state.spellPower;
        XP = state.XP;
        healthRegenrationValue = state.healthRegenrationValue;
        if (isMyHero() || GameVars.spectateMode) // nobody else is told when they end
            (IsSilenced, IsDisabled, IsDisabledAttack, IsRooted) = (state.IsSilenced, state.IsDisabled, state.IsDisabledAttack, state.IsRooted);
        if (isMyHero())
            IsDisabledNavigationMovement = state.IsDisabledNavigationMovement;
        for (var slot = 0; slot < state.weapons.Length && slot < weapons.Length; slot++)
            if (weapons[slot] != null)
                weapons[slot]!.RestoreState(state.weapons[slot]);
        var carried = isMyHero() || GameVars.spectateMode ? state.powerupType : powerupType; // others' shows when they use it
        if (carried == PowerupBox.PowerupType.none && weapons.Length > PowerUpSlot && weapons[PowerUpSlot] != null)
            powerUpUsed();
        else if (carried != powerupType)
            powerupReceived(carried);
        hero.Vkf.WeaponLocked = state.weaponLocked;

        if (_shop is null)
            hero.createShopPlayer(); // only its owner has one, and he may be a new one
        if (_shop is ShopPlayer shop)
        {
            shop.goldEarned(state.gold);
            shop.enableShop([.. state.shopItems.Where(saved => saved.plantType != PlantFactory.PlantType.none).Select(saved =>
            {
                var item = new ShopItem(saved.ID, saved.price, saved.level);
                item.RestoreState(saved);
                return item;
            })]);
        }
        OnHeroRestored?.Invoke(this);
    }
}
