using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Two weapons in one slot, one of them showing; each keeps its own cooldown.</summary>
public class CompositeWeapon : Weapon
{
    readonly float[] readyAt = new float[2], shownCooldown = new float[2];
    int orderedForm;
    int? nextForm;

    /// <summary>The first form and the second; both sit below this object.</summary>
    public List<Weapon> weapons = [];
    public int activeWeaponIndex;

    public event Action<Weapon>? OnCompositeWeaponChanged;

    /// <summary>Both forms are aimed in the same way, so that an order serves either.</summary>
    protected virtual bool SharesAim => false;

    Weapon Active => weapons[activeWeaponIndex];

    public override WeaponInfo weaponInfo => Active._info;
    protected override WeaponParameters Parameters => Active._parameters;
    public override Damage Damage => weapons.Count == 0 ? base.Damage : Active.Damage;
    public override WeaponRangeIndicator? rangeIndicator { get => weapons.Count == 0 ? null : Active.rangeIndicator; set => Active.rangeIndicator = value; }
    public override float cooldown => shownCooldown[activeWeaponIndex];
    public override float FullCooldown => Active.cooldown;
    public override float activationTime { get => Active.activationTime; set => Active.activationTime = value; }
    public override float currentCooldownTime { get => Active.currentCooldownTime; set => Active.currentCooldownTime = value; }

    protected override void Created()
    {
        base.Created();
        WeaponUpgradedEvent += level => weapons.ForEach(weapon => weapon.weaponLevel = level);
        // A form chosen before the ability was learned takes effect with the first level.
        OnIncrementLevelSucceeded += () =>
        {
            if (weaponLevel == 1 && activeWeaponIndex == 1)
                ChangeWeaponToIndex(1);
        };
    }

    /// <summary>Gear serves both forms.</summary>
    public override void AddItemAttributeEffect(ItemAttributeEffect effect) => weapons.ForEach(weapon => weapon.AddItemAttributeEffect(effect));

    /// <summary>A level that comes while one form shows counts for the other one too.</summary>
    public override void updateLevelCalc() => weapons.ForEach(weapon => weapon.updateLevelCalc());

    public override void SetCooldown(float value, bool ignoreEffect) => Active.SetCooldown(value, ignoreEffect);
    public override void SetCooldownEffect(IEffectOnCooldown effect) => weapons.ForEach(weapon => weapon.SetCooldownEffect(effect));
    public override void RefreshInfoParams(bool ignoreEffect) => Active.RefreshInfoParams(ignoreEffect);

    public void SetCompositeCooldown(float first, float second)
    {
        weapons[0].SetCooldown(first, ignoreEffect: false);
        weapons[1].SetCooldown(second, ignoreEffect: false);
    }

    /// <summary>Of the form that shows now; the other one's is its own affair.</summary>
    protected override void RestoreCooldown(float effective) =>
        (shownCooldown[activeWeaponIndex], readyAt[activeWeaponIndex]) = (effective, activationTime + effective);

    public override bool inStack
    {
        get => base.inStack;
        set
        {
            if (value)
                orderedForm = activeWeaponIndex;
            base.inStack = value;
        }
    }

    /// <summary>If the form has changed since the order, nobody has asked for this one.</summary>
    public override bool IsAsOrdered => SharesAim || orderedForm == activeWeaponIndex;

    public override void fireWeapon()
    {
        if (IsAsOrdered)
            base.fireWeapon();
    }

    public override void attack(ObjectActor? shooter, Transform? target, float factor)
    {
        foreach (var weapon in weapons)
            weapon.owner = owner;
        Active.attack(shooter, target, factor);
        if (NetworkProxy is { } proxy)
            proxy.OnWeaponActivateRPC(GUIicon);
        else
            OnActivateWeapon();
    }

    /// <summary>Notes the shot's time, on every peer.</summary>
    public override void OnActivateWeapon()
    {
        shownCooldown[activeWeaponIndex] = Active.cooldown;
        readyAt[activeWeaponIndex] = Clock.Time + Active.cooldown;
        InUse = false;
        OnWeaponFired(new(this, owner, ActorOf(target)));
    }

    /// <summary>Who listens to one form alone hears of it too.</summary>
    public override void OnWeaponFired(WeaponFiredEventArgs e)
    {
        base.OnWeaponFired(e);
        Active.OnWeaponFired(e);
    }

    /// <summary>It becomes this one as soon as its hero has used it as he was told to. The room says when.</summary>
    public void Become(int form) => nextForm = form;

    protected override void Step()
    {
        base.Step();
        if (nextForm is not { } form || !activated && (inStack || ((HeroInfo)owner).IsToldToUse(this)))
            return;
        nextForm = null;
        ((HeroInfo)owner).TellForm(GUIicon, form);
    }

    /// <summary>Shows the other form, with the cooldown it still has.</summary>
    public void ChangeWeaponToIndex(int index)
    {
        setRangeIndicatorVisibility(false);
        activeWeaponIndex = index;
        if (weaponLevel <= 0)
            return;
        shownCooldown[index] = readyAt[index] - Clock.Time;
        CurrentState = WeaponStateEnum.Ready;
        if (owner is HeroInfo hero)
            HandOver(hero);
        OnCompositeWeaponChanged?.Invoke(Active);
        TriggerActivationForWeaponExpired();
    }

    void HandOver(HeroInfo hero)
    {
        if (hero.currentWeapon != this && hero.ActiveWeapon != this)
            return; // something else is in his hand
        var isLongToWait = shownCooldown[activeWeaponIndex] > GameVars.WEAPON_QUEUE_TIMEOUT;
        if (!SharesAim || hero.currentWeapon != this || isLongToWait)
            hero.weaponActivate(0);
        else if (hero.isMyHero())
            setRangeIndicatorVisibility(true);
    }

    public override void RemoveCooldown()
    {
        Array.Clear(readyAt);
        Array.Clear(shownCooldown);
        weapons.ForEach(weapon => weapon.RemoveCooldown());
    }
}
