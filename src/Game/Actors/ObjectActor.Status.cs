using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Silence, stun, root, slow, and the effects that end with death or a teleport.</summary>
public abstract partial class ObjectActor
{
    const float stunValue = 0.0001f;

    public List<SceneObject> listOfCancelableObjects = [];
    public List<WeaponEffect> listOfCancelableWeapons = [];
    public List<IPassiveEffect> listOfPassivesOnMe = [];
    public readonly List<ICancelableWeapon> cancelableWeapons = [];
    public readonly List<IDebuffableWeapon> debuffalbeWeapons = [];
    public readonly List<WeaponEffect> longDurationWeaponEffects = [];

    public bool IsSilenced { get; set; }
    public bool IsDisabled { get; set; }
    public bool IsDisabledAttack { get; set; }
    public bool IsRooted { get; set; }
    public bool IsDisabledNavigationMovement { get; set; }

    /// <summary>What running effects owe this unit: each change is given back once, whatever ends it.</summary>
    public OwedChanges Owed { get; private set; } = null!;

    public event Action<bool>? OnDisableChanged, OnRootedChanged;
    public event Action<WeaponEffect, bool>? OnLongDurationWeaponActivated;

    public void SetSilenced(bool isSilenced, WeaponEffect? weaponEffect, int ownerNetworkID)
    {
        IsSilenced = isSilenced;
        if (!NetworkUtils.IsServerOrDebug || !this.IsHero())
            return;
        TellViewers(nameof(SetSilencedClient), isSilenced);
        RefreshWeaponButtons();
        CountDisable(isSilenced, weaponEffect, ownerNetworkID);
    }

    [Remote(From.Server)]
    public void SetSilencedClient(bool isSilenced)
    {
        IsSilenced = isSilenced;
        RefreshWeaponButtons();
    }

    public void SetDisabled(bool isDisabled, WeaponEffect? weaponEffect, int ownerNetworkID, bool needSentToClient = true)
    {
        IsDisabled = isDisabled;
        OnDisableChanged?.Invoke(isDisabled);
        if (isDisabled)
        {
            StandStill();
            (this as HeroInfo)?.turnOffRanges();
        }
        else
            (this as HeroInfo)?.ShowRangeInHand();
        if (!NetworkUtils.IsServerOrDebug || !this.IsHero())
            return;
        RefreshWeaponButtons();
        if (needSentToClient)
            TellViewers(nameof(SetDisabledClient), isDisabled);
        CountDisable(isDisabled, weaponEffect, ownerNetworkID);
    }

    [Remote(From.Server)]
    public void SetDisabledClient(bool isDisabled)
    {
        IsDisabled = isDisabled;
        if (isDisabled)
        {
            StandStill();
            (this as HeroInfo)?.turnOffRanges();
        }
        else
            (this as HeroInfo)?.ShowRangeInHand();
        RefreshWeaponButtons();
    }

    void StandStill()
    {
        objectState = ObjectState.stay;
        (this as HeroInfo)?.FollowRoom();
    }

    public void SetRooted(bool isRooted, WeaponEffect? weaponEffect, int ownerNetworkID)
    {
        IsRooted = isRooted;
        OnRootedChanged?.Invoke(isRooted);
        if (isRooted)
            StandStill();
        if (!NetworkUtils.IsServerOrDebug || !this.IsHero())
            return;
        TellViewers(nameof(SetRootedClient), isRooted);
        CountDisable(isRooted, weaponEffect, ownerNetworkID);
    }

    [Remote(From.Server)]
    public void SetRootedClient(bool isRooted)
    {
        IsRooted = isRooted;
        if (isRooted)
            StandStill();
    }

    [Remote(From.Server)]
    public void SetDisabledAttack(bool isDisabledAttack)
    {
        IsDisabledAttack = isDisabledAttack;
        if (isDisabledAttack && this is HeroInfo hero)
        {
            hero.RememberAbility();
            hero.weaponActivate(0);
        }
        TellViewers(nameof(SetDisabledAttack), isDisabledAttack);
        if (NetworkUtils.IsClientOrDebug)
            RefreshWeaponButtons();
    }

    [Remote(From.Server)]
    public void SetDisablednavigationMovement(bool isDisabledMovement)
    {
        IsDisabledNavigationMovement = isDisabledMovement;
        TellOwner(nameof(SetDisablednavigationMovement), isDisabledMovement);
    }

    public void SetAttackable(bool isAttackable) => invulnerable = !isAttackable;

    /// <summary>Even his arm stands still. Who leaps or is carried somewhere can't act either, but needn't be told that he is stunned.</summary>
    public bool IsStunned { get; private set; }

    [Remote(From.Server)]
    public void stun(float speed)
    {
        IsStunned = true;
        GetVKF()?.stun(speed);
        TellOthers(nameof(stun), speed);
    }

    [Remote(From.Server)]
    public void unstun()
    {
        IsStunned = false;
        if (GetVKF() is not { } controller)
        {
            Log.Warning($"{Object.Name} has no VKF");
            return;
        }
        if (!freezed)
            controller.unstun();
        TellOthers(nameof(unstun)); // also of who holds still by herself: her player may give orders again
    }

    public void FreezAnimator()
    {
        GetVKF()?.stun(stunValue);
        freezed = true;
    }

    public void UnFreezAnimator()
    {
        GetVKF()?.unstun();
        freezed = false;
    }

    /// <summary>Ends everything that the unit's death ends.</summary>
    [Remote(From.Server)]
    public void deactivateCancelableWepon()
    {
        StopEffects(effect => effect.cancelAfterDeath);
        foreach (var weapon in cancelableWeapons.ToArray())
            weapon.stop();
        var passives = listOfPassivesOnMe;
        listOfPassivesOnMe = [];
        foreach (var passive in passives)
            passive.Abort();
    }

    /// <summary>Knocks off what the unit carries on it. Nobody else would hear of it, as no death tells him.</summary>
    public void KnockOffEffects()
    {
        TellOthers(nameof(deactivateCancelableWepon));
        deactivateCancelableWepon();
    }

    /// <summary>Ends what a teleport shakes off, every shot in the air included.</summary>
    [Remote(From.Server)]
    public void deactivateCancelableWeponInTeleport()
    {
        TellOthers(nameof(deactivateCancelableWeponInTeleport));
        StopEffects(effect => effect.cancelInLongTeleport || effect.cancelInQuickTeleport);
    }

    void StopEffects(Func<WeaponEffect, bool> mustEnd)
    {
        var effects = listOfCancelableWeapons;
        (listOfCancelableObjects, listOfCancelableWeapons) = ([], []);
        foreach (var effect in effects)
            if (effect != null && effect.Object.IsActive && mustEnd(effect))
                effect.KnockOff(this);
    }

    [Remote(From.Server)]
    public void DoDebuffForAllWeapons()
    {
        TellOthers(nameof(DoDebuffForAllWeapons));
        foreach (var weapon in weapons)
            if (weapon != null)
                weapon.InUse = false;
        if (NetworkUtils.IsServerOrDebug)
            Owed.ShakeOff();
        foreach (var hero in GameVars.heroesList)
            if (hero.gameTeam != gameTeam)
                foreach (var weapon in hero.debuffalbeWeapons.ToArray())
                    weapon.Debuff(this);
    }

    /// <summary>Remembers a shooter whose shot is on its way; only while it is remembered does the shot count.</summary>
    public void addToCancelableList(SceneObject attacker) => listOfCancelableObjects.Add(attacker);
    public void removeFromCancelableList(SceneObject attacker) => listOfCancelableObjects.Remove(attacker);
    public bool isInWeaponList(SceneObject attacker) => listOfCancelableObjects.Contains(attacker);
    public void addToCancelableWeapons(WeaponEffect effect) => listOfCancelableWeapons.Add(effect);
    public void removeFromCancelableWeapons(WeaponEffect effect) => listOfCancelableWeapons.Remove(effect);
    public void SetAsCancelableWeapons(ICancelableWeapon weapon) => cancelableWeapons.Add(weapon);
    public void RemoveAsCancelableWeapons(ICancelableWeapon weapon) => cancelableWeapons.Remove(weapon);
    public void AddToDebuffableWeapons(IDebuffableWeapon weapon) => debuffalbeWeapons.Add(weapon);
    public void RemoveDebuffableWeapons(IDebuffableWeapon weapon) => debuffalbeWeapons.Remove(weapon);

    public void AddLongDurationWeaponEffect(WeaponEffect effect)
    {
        longDurationWeaponEffects.Add(effect);
        OnLongDurationWeaponActivated?.Invoke(effect, true);
    }

    public void RemoveLongDurationWeaponEffect(WeaponEffect effect)
    {
        longDurationWeaponEffects.Remove(effect);
        OnLongDurationWeaponActivated?.Invoke(effect, false);
    }

    internal void RefreshWeaponButtons()
    {
        if (InGameUtils.GetInGameGUI()?.Controls is { } controls && controls.IsOf(this))
            controls.UpdateWeaponUI(IsDisabled, IsDisabledAttack, IsSilenced);
    }

    /// <summary>For the statistics of the effect's owner.</summary>
    internal void CountDisable(bool begins, WeaponEffect? effect, int ownerNetworkID)
    {
        if (effect == null || !NetworkUtils.IsServerOrDebug || !this.IsHero() || OwnerOf(ownerNetworkID) is not { } owner)
            return;
        if (begins)
            owner.rewardStats.WeaponDisable(effect, playerID);
        else
            owner.rewardStats.WeaponRenable(effect, playerID);
    }

    internal static HeroInfo? OwnerOf(int networkID) => GameVars.heroesList.Find(hero => hero.networkID == networkID);
}
