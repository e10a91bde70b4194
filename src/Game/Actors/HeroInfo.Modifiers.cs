/*
 * Keeps the passing changes on a hero, such as shields, reflected damage, pepper level and the ice
 * hall, and brings them to the players' screens. A remote method that changes a shield or the
 * pepper level applies it to this machine's copy and repeats the call to the others with
 * TellOthers; shield changes end in ShowShield, which hands the bar its numbers. A player who
 * comes later may have missed those calls, so TellMarks sends him the present state, the shields
 * by ForgetShields and FindShield.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shield, reflected damage, peppers and the effects linked to the hero.</summary>
public partial class HeroInfo
{
    public readonly ShieldDamage _sheldDamage = new();
    public readonly ReflectDamage _reflectDamage = new();
    public readonly ProjectilesUpcoming projectilesUpcoming = new();
    /// <summary>
    /// Has no value until it is assigned, and the synergy methods below use it without asking, so
    /// it must be there before the first weapon effect.
    /// </summary>
    public WeaponSynergyManager _WeaponSynergyManager = null!;
    public PaprikaController? paprikaController;

    /// <summary>How much less the hero suffers.</summary>
    public TemporaryDamageReduction GetTemporaryDamageReduction { get; } = new();

    /// <summary>How much less the hero does to others.</summary>
    public TemporaryDamageReduction WeakenedBlows { get; } = new();
    public PepperDamageIncreasePercent GetPepperDamageIncreasePercent { get; } = new();
    public TemporaryCriticalChangeOnActor GetTemporaryCriticalChangeOnActor { get; } = new();

    public event Action? OnShakeCamera;

    void SetShieldEffect()
    {
        if (MakeOnModel(shieldEffectPrefab) is not { } shield)
            return;
        // Hidden before it listens, so the model shows only once _sheldDamage raises Activated
        // with true.
        shield.SetActive(false);
        _sheldDamage.Activated += shield.SetActive;
    }

    void setPaprikaController() => paprikaController = MakeOnModel(paprikaControllerPrefab)?.Get<PaprikaController>();

    [Remote(From.Server)]
    public void AddShield(float value)
    {
        _sheldDamage.AddShieldValue(value);
        TellOthers(nameof(AddShield), value);
        ShowShield();
    }

    /// <summary>Who comes is told of all shields that stand, and may have heard of some already.</summary>
    [Remote(From.Server)]
    public void ForgetShields()
    {
        _sheldDamage.Forget();
        ShowShield();
    }

    /// <summary>It was there before this player came.</summary>
    [Remote(From.Server)]
    public void FindShield(float value, float left)
    {
        // Not passed on as in AddShield, since TellMarks addresses one newcomer and the others
        // have their shields already.
        _sheldDamage.AddShieldValue(value, left);
        ShowShield();
    }

    [Remote(From.Server)]
    public void BackShield(float value)
    {
        _sheldDamage.BackShieldValue(value);
        TellOthers(nameof(BackShield), value);
        ShowShield();
    }

    void ShowShield() => healthBarController.OrNull()?.SetShield(this, _sheldDamage.ShieldValue, _sheldDamage.ShieldMaxValue);

    public float GetCurrentShieldValue() => _sheldDamage.ShieldValue;

    /// <summary>For who has come since: what the hero's bar and face show beside its health, and whether it is slowed.</summary>
    public void TellMarks(Player newcomer)
    {
        View.Call(nameof(HandleSpeedChanged), newcomer, Speed.Value);
        // Must come before the loop, since FindShield adds: a shield of 50 that he has already
        // heard of would otherwise count as 100.
        View.Call(nameof(ForgetShields), newcomer);
        foreach (var (value, left) in _sheldDamage.Standing)
            View.Call(nameof(FindShield), newcomer, value, left);
        if (pepperManager.OrNull() is { Level: > 0 } peppers)
            View.Call(nameof(UpdatePepperLevel), newcomer, peppers.Level);
        if (dead)
            View.Call(nameof(setRespawnTimer), newcomer, playerID, secondsToRespawn);
        if (myInvisibilityPlace is { } place)
            place.View.Call(nameof(place.hideObject), newcomer, true, gameTeam);
    }

    /// <summary>Returns what was really added; give exactly that back.</summary>
    public float SetReflectPercent(float percent) => _reflectDamage.AddReflectPercent(percent);
    public void BackReflectPercent(float percent) => _reflectDamage.BackReflectPercent(percent);

    [Remote(From.Server)]
    public void UpdatePepperLevel(int level)
    {
        // Reckoned before the damage and armor below are read, so that the owner is sent the
        // finished figures; a mere client doesn't reckon them itself.
        if (NetworkUtils.IsServerOrDebug)
            pepperManager.OrNull()?.CalculateBonus();
        TellOthers(nameof(UpdatePepperLevel), level);
        if (weapons[0] != null)
            TellOwner(nameof(SetInfoPepperBonus), weapons[0]!.damage, armor);
        healthBarController.OrNull()?.SetPapper(level);
        paprikaController.OrNull()?.InitRoot(meshTransform);
        paprikaController.OrNull()?.ChangePeppers(level);
    }

    [Remote(From.Server)]
    public void SetInfoPepperBonus(float damage, float armor)
    {
        // These are totals and no additions, so hearing them twice changes nothing. Slot 0 must
        // hold a weapon here.
        this.armor = armor;
        weapons[0]!.damage = damage;
    }

    public void AddWeaponEffectToSynergy(IWeaponEffectSynergy effect) => _WeaponSynergyManager.AddWeaponEffect(effect);
    public void RemoveWeaponEffectFromSynergy(IWeaponEffectSynergy effect) => _WeaponSynergyManager.RemoveWeaponEffect(effect);
    public List<ObjectActor> GetActorsInSynergy<T>() => _WeaponSynergyManager.GetActorsInWeaponSynergy<T>();

    [Remote(From.Server)]
    public void InvokeShakeCamera()
    {
        if (!this.IsHero() || isBot)
            return;
        // On the server the call only goes on to the owner, where this method runs again and
        // raises the event.
        TellOwner(nameof(InvokeShakeCamera));
        if (!NetworkUtils.IsServer)
            OnShakeCamera?.Invoke();
    }

    [Remote(From.Server)]
    public void ActivateIceHall(bool activate)
    {
        // With an id of 0 or below nobody else is told, and the effect is set on this machine
        // alone.
        if (playerID > 0) // also when a bot plays on for somebody who is away
            TellOthers(nameof(ActivateIceHall), activate);
        Vkf.ActivateIceHall(activate);
        if (activate)
            FollowRoom();
    }
}
