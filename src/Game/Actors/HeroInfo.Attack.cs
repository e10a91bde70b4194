using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>From the attack button to the server's target, and back out of an attack.</summary>
public partial class HeroInfo
{
    /// <summary>What a key has named, and has had no strike yet.</summary>
    public Transform? forcedTarget => Orders.Next is { IsForced: true, IsNews: true } next ? next.Whom.OrNull() : null;

    /// <summary>Together with <see cref="autoAttack"/> it lets the controller choose targets by itself.</summary>
    public bool Alert { get; set; }
    public bool autoAttack = true;

    /// <summary>Whether the hero strikes nobody unasked: in lessons that is what his player learns.</summary>
    public bool WaitsForOrders { get; set; }

    /// <summary>For a second after a button attack the stream leaves the hero where it stands.</summary>
    public bool testWait;

    public void AttackActor(ObjectActor targetActor, int index)
    {
        Order(nameof(checkForTeleportCancel), checkForTeleportCancel);
        if (index == 0 && !IsSettingOff && UsesAbilityFirst(targetActor, currentWeapon))
        {
            AskToAttack(nameof(AttackActorOnServer), targetActor.View.Id, index);
            Orders.Next!.GoesOn = true;
            return;
        }
        if (NetworkUtils.IsClient && index == 0 && currentWeapon is { GUIicon: > 0 })
            TellPress(0, smartcast: false); // or the room's answer to the last press would put that ability back into his hand
        BeginAttack(targetActor, index);
        AskToAttack(nameof(AttackActorOnServer), targetActor.View.Id, index);
        updateState();
    }

    void BeginAttack(ObjectActor targetActor, int index)
    {
        if (NetworkUtils.IsClientOrDebug)
        {
            // What he was aiming is put away, also when he has to walk there first.
            if (index == 0 && currentWeapon is { GUIicon: > 0 })
                OnWeaponActivated?.Invoke(0, true);
            currentWeapon = weapons[index];
            turnOffRanges();
        }
        if (NetworkUtils.IsClientOrDebug && (Vkf.CalculateIsWeaponInRange(targetActor.meshTransform, weapons[index]!) || objectState != ObjectState.walk))
        {
            testWait = true;
            After(1, EndTestWait);
            Strike(targetActor.meshTransform, isForced: true);
            if (!Vkf.InAttack)
                Vkf.ForceRotateHeroTowardPoint(targetActor.meshTransform.Position, smooth: false);
        }
        else if (NetworkUtils.IsServerOrDebug)
            AttackActorOnServer(targetActor, index);
    }

    /// <summary>
    /// Where an attack, a stun or a push leaves a hero only the room knows, so on its player's machine it goes where the room has it
    /// until the next order to walk. On ice it does all the time.
    /// </summary>
    public bool IsLedByRoom { get; private set; }

    public void FollowRoom() => IsLedByRoom = NetworkUtils.IsClient;

    void AskToAttack(string call, params object?[] values)
    {
        FollowRoom();
        TellOrder(call, values);
    }

    void EndTestWait() => testWait = false;

    [Remote(From.Owner)]
    public void AttackActorOnServer(int networkViewID, int index)
    {
        if (FoeOf(networkViewID) is not { } foe || !MayAttackWith(index))
            return;
        if (index == 0 && UsesAbilityFirst(foe, ActiveWeapon))
            Orders.Next!.GoesOn = true;
        else
            AttackActorOnServer(foe, index);
    }

    /// <summary>The blows come after it.</summary>
    bool UsesAbilityFirst(ObjectActor foe, Weapon? weapon) =>
        AttackTarget2 == foe.meshTransform && weapon is { GUIicon: > 0 } && (weapon.InUse || weapon.CanActivate());

    internal void TellAutoTarget(ObjectActor target) => TellOwner(nameof(SetAutoAttackTargetFromServer), target.View.Id);

    /// <summary>The unit of another side that a player's program names.</summary>
    ObjectActor? FoeOf(int networkViewID) =>
        NetworkUtils.FindActorByNetworkID(networkViewID) is { } actor && actor.gameTeam != gameTeam ? actor : null;

    /// <summary>His player has told him since his last blow whom to attack. Whoever hides meanwhile isn't followed.</summary>
    internal bool IsSentToNextFoe => this.IsHero() && !isBot && Orders.Next is { IsOwnChoice: false, IsNews: true } && ActiveWeapon is { GUIicon: 0 }
        && AttackTarget2?.Parent?.Get<ObjectActor>() is { } foe && foe.IsWorthPursuing();

    /// <summary>Fights somebody by himself. Nobody gives up his way or his place for that.</summary>
    public void StrikeBack(ObjectActor foe)
    {
        if (WaitsForOrders)
        {
            AttackTarget2 = null;
            return;
        }
        Aim(new(meshTransform.Position, foe.meshTransform) { IsOwnChoice = true });
        (Alert, autoAttack) = (true, true);
        if (currentWeapon is { GUIicon: 0 })
            ActiveWeapon = currentWeapon;
        TellAutoTarget(foe);
    }

    /// <summary>
    /// A target of the hero's own choice may be a step away from where he stood. He stays where something has carried him, instead of running back to it.
    /// </summary>
    internal bool MayFollow(Transform foe, float reach)
    {
        const float step = 1.5f;
        return Orders.Next is not { IsOwnChoice: true } choice
            || Vector3.Distance(choice.Where, foe.Position) <= reach + step && Vector3.Distance(choice.Where, meshTransform.Position) <= 2 * step;
    }

    /// <summary>His player's program hears of it: while it believes that he attacks, he doesn't strike back.</summary>
    internal void LetGoOfTarget()
    {
        if (AttackTarget2 is not null)
            TellOwner(nameof(ClearAutoAttackTargetFromServer), TargetId);
        AttackTarget2 = null;
    }

    /// <summary>He is far away all at once. Players' heroes who were sent after him don't run there through the whole arena.</summary>
    internal void ShakeOffPursuers()
    {
        foreach (var hero in GameVars.heroesList)
            if (!hero.isBot && hero.AttackTarget2 == meshTransform)
                hero.Vkf.GiveUpTarget();
    }

    /// <summary>Of the unit that is attacked; 0 for a place on the ground.</summary>
    int TargetId => AttackTarget2?.Parent?.Get<ObjectActor>() is { } unit ? unit.View.Id : 0;

    /// <summary>The target is dead, hidden or out of reach, or the place has had its shot. The player may have chosen another one meanwhile.</summary>
    [Remote(From.Server)]
    public void ClearAutoAttackTargetFromServer(int networkViewID)
    {
        if (!IsRoomBehind && TargetId == networkViewID)
            AttackTarget2 = null;
    }

    void AttackActorOnServer(ObjectActor actor, int index)
    {
        currentWeapon = weapons[index];
        SetHitTarget(actor, isForced: true);
    }

    /// <summary>
    /// A silenced or blocked hero's client may ask for an ability; it doesn't get it. Nor does one that hasn't heard yet that the hero has just used it:
    /// with that in hand the hero would do nothing.
    /// </summary>
    bool MayAttackWith(int index) => index >= 0 && index < weapons.Length && weapons[index] is { } weapon && weapon != null && MayUse(weapon)
        && (index == 0 || weapon is { CurrentState: WeaponStateEnum.Ready, activated: false });

    [Remote(From.Owner)]
    public void AttackActorOnGround(Vector3 position)
    {
        Order(nameof(checkForTeleportCancel), checkForTeleportCancel);
        if (!NetworkUtils.IsServer)
            CastOnGround(position, isForced: true);
        else if (MayStrike)
            Strike(position, isForced: true);
    }

    bool TakesOrders => !dead && !IsDisabledNavigationMovement;
    bool MayStrike => TakesOrders && MayUse(currentWeapon);

    [Remote(From.Owner)]
    public void attackHitTarget(int networkViewID)
    {
        if (FoeOf(networkViewID) is { } foe)
            SetHitTarget(foe);
    }

    void SetHitTarget(ObjectActor actor, bool isForced = false)
    {
        if (!MayStrike)
            return;
        Strike(actor.meshTransform, isForced);
        OnWeaponActivatedOnTarget?.Invoke(0, actor);
    }

    [Remote(From.Owner)]
    public void attackGroundTarget(Vector3 groundTargetPosition)
    {
        if (MayStrike)
            Strike(groundTargetPosition);
    }

    [Remote(From.Owner)]
    public void attackWeaponTarget(int networkViewID)
    {
        if (MayStrike && NetworkView.Find(networkViewID) is { } view && CastsOnEffect(view.Transform))
            Strike(view.Transform);
    }

    /// <summary>His player has an ability, the bomb or a plant in hand, and is to say what for.</summary>
    public bool IsAiming => currentWeapon is { GUIicon: > 0 } && AttackTarget2 is null || IsActivatorSelectedForThrow()
        || PlantTerrainRangeSystem.instance is { Activate: true };

    /// <summary>Back to the basic attack, out of planting and aiming.</summary>
    public void activateDefaultAttack()
    {
        var planting = PlantTerrainRangeSystem.instance is { Activate: true };
        if (currentWeapon == weapons[0] && !planting && !AimsBomb)
            return;
        if (AimsBomb)
            ForceDeselectBomb();
        if (planting)
            PlantTerrainRangeSystem.instance!.HideRangesAroundActiveObjects();
        TellPress(0, smartcast: false);
        weaponActivateWSmartcast(0, false, View.Owner, meshTransform.Position, meshTransform.Rotation);
    }

    public void BackToDefaultAttack()
    {
        turnOffRanges();
        activateDefaultAttack();
    }

    /// <summary>For a hero who is carried off: there he defends himself, and the player's next press is a plain one, whatever was to be used here.</summary>
    public void DropEverything()
    {
        CancelAttack();
        Vkf.BreakOffStrike();
        weaponActivateWSmartcast(0, false, View.Owner, meshTransform.Position, meshTransform.Rotation);
    }

    public void CancelAttack()
    {
        Vkf.InAttack = false;
        LetGoOfTarget();
        ResetAllTargetSetup();
        attackTarget = null;
        objectState = ObjectState.none;
        updateState();
        if (GetAttackOnStay == null)
            return;
        GetAttackOnStay.IsActive = false;
        Run(AttackOnStayAgain());

        IEnumerator<Wait> AttackOnStayAgain()
        {
            while (IsActivatorSelectedForThrow())
                yield return Wait.Seconds(1);
            yield return Wait.Seconds(2);
            GetAttackOnStay.IsActive = true;
        }
    }

    public void ResetAttackTarget()
    {
        LetGoOfTarget();
        autoAttack = false;
    }

    public void ResetAttackTargetAndContinueAutoAttack()
    {
        LetGoOfTarget();
        autoAttack = true;
    }

    public void ResetAllTargetSetup() => (AttackTarget2, autoAttack, Alert, Orders.Way) = (null, false, false, null);

    [Remote(From.Server)]
    public void ResetWeaponsAndTarget()
    {
        turnOffRanges();
        AttackTarget2 = null;
        weaponActivate(0);
        foreach (var weapon in weapons)
            if (weapon != null)
                weapon.inStack = false;
    }

    /// <summary>The effect has reached what it was sent to. The player may have chosen another target meanwhile.</summary>
    public void ReleaseTarget(WeaponEffect weaponEffect)
    {
        if (AttackTarget2 == weaponEffect.target.OrNull())
            LetGoOfTarget();
    }

    /// <summary>The server has chosen a target for the player's hero.</summary>
    [Remote(From.Server)]
    public void SetAutoAttackTargetFromServer(int networkViewID)
    {
        if (IsRoomBehind)
            return;
        if (NetworkUtils.FindActorByNetworkID(networkViewID) is not { } actor)
        {
            AttackTarget2 = null;
            return;
        }
        AttackTarget2 = actor.meshTransform;
        objectState = ObjectState.walk;
        Vkf.ForceRotateHeroTowardPoint(actor.meshTransform.Position, smooth: false);
    }
}
