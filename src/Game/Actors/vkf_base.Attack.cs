using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One attack: walk into range, strike, fire at the right moment, be free again.</summary>
public abstract partial class vkf_base
{
    const float distTreshold = 1;

    int defaultAttackIndex;
    Routine? countedStrike;

    /// <summary>What fires each weapon slot; filled where shots are decided.</summary>
    public readonly List<Action?> onFireWeaponList = [];

    /// <summary>During a blow in passing nothing else turns the unit.</summary>
    public bool inForcedAttack { get; private set; }

    /// <summary>Chooses a target while the unit is alert.</summary>
    public virtual void HandleAutoAttack() { }

    /// <summary>Uses the active weapon on a target in reach.</summary>
    public virtual void attack(Transform target) { }

    public void attackAction(Transform heroTarget, bool hideTargetIndicator)
    {
        if (criticalPath)
        {
            updateHeroState(ObjectActor.ObjectState.walk); // a stun may have stopped it on its way round
            return;
        }
        TargetObj.Position = heroTarget.Position;
        if (heroTarget.Object.Tag == Tags.CONTROLPOINT)
        {
            updateHeroState(ObjectActor.ObjectState.walk);
            return;
        }
        var weapon = heroInfo.ActiveWeapon!;
        var actor = heroTarget.Parent?.Get<ObjectActor>();
        if (actor != null && actor.IsBuilding() && (weapon.GUIicon > 0 || weapon.isPowerUp))
            return;
        if (actor != null)
            heroInfo.PutBombBack();
        if (heroInfo.plantActivator.InPlantingMode)
        {
            if (IsThereOrWalks(heroTarget, heroInfo.currentPlantRange + distTreshold))
                heroInfo.itemActivate();
        }
        else if (heroInfo.IsActivatorSelectedForThrow())
        {
            if (IsThereOrWalks(heroTarget, GameVars.DETONATOR_PASS_RANGE))
                heroInfo.ThrowActivator(heroTarget.Position);
        }
        else if (!weapon.inStack)
            AttackWithWeapon(weapon, actor, heroTarget);
    }

    bool IsThereOrWalks(Transform target, float reach)
    {
        if (Vector3.Distance(Transform.Position, target.Position) < reach)
            return true;
        if (!InAttack && !heroInfo.IsRooted)
            updateHeroState(ObjectActor.ObjectState.walk);
        return false;
    }

    void AttackWithWeapon(Weapon weapon, ObjectActor? actor, Transform target)
    {
        var isEffect = actor == null && target.Get<WeaponEffect>() != null;
        if (!weapon.groundable && !isEffect && (actor == null || !actor.IsAttackable()))
        {
            if (!heroInfo.isBot && actor?.IsWorthPursuing() is true && heroInfo.MayFollow(target, weapon.range))
                GoFor(target);
            else
                GiveUpTarget();
            return;
        }
        // What was cut short is free again; a strike under way goes on.
        if (!isEffect)
            foreach (var other in heroInfo.weapons)
                if (other != null && other != weapon && !(InAttack && other.inStack))
                    other.InUse = false;

        if (weapon.waitToBeInRange && !Reaches(weapon, actor, target))
        {
            if (!heroInfo.MayFollow(target, weapon.range))
                GiveUpTarget();
            else if (!InAttack && !heroInfo.IsRooted)
                updateHeroState(ObjectActor.ObjectState.walk);
            return;
        }
        attack(weapon.groundable ? GroundPoint(target.Position) : target);
        updateHeroState(ObjectActor.ObjectState.strike);
    }

    /// <summary>He has died or hidden, or is far away all at once.</summary>
    internal void GiveUpTarget()
    {
        LetGoOfTarget();
        LayDown(heroInfo.ActiveWeapon!);
    }

    /// <summary>Whom an ability was meant for is gone. Ready for nobody, it would keep the hero from striking back.</summary>
    void LayDown(Weapon weapon)
    {
        if (weapon.GUIicon == 0 || !NetworkUtils.IsServerOrDebug)
            return;
        if (heroInfo.currentWeapon == weapon)
            ResetCurrentWeapon();
        else
            heroInfo.ActiveWeapon = heroInfo.weapons[0]; // the player is aiming something else already
    }

    internal void LetGoOfTarget()
    {
        heroInfo.LetGoOfTarget();
        updateHeroState(ObjectActor.ObjectState.stay);
        TargetObj.Position = Transform.Position;
    }

    bool Reaches(Weapon weapon, ObjectActor? actor, Transform target, float beyond = 0)
    {
        var reach = weapon.range + distTreshold + beyond;
        if (weapon is RangeWeapon)
            reach -= distTreshold;
        if (actor != null && actor.IsBuilding())
            reach += HalfWidth(actor.MeshCollider);
        return Vector3.Distance(Transform.Position, target.Position) <= reach;
    }

    /// <summary>Through a manhole or by a leap, further than anybody walks while an arm goes up. No blow follows him there.</summary>
    internal bool HasEscaped(Weapon weapon, ObjectActor victim) => victim is HeroInfo { ghost: true } || !Reaches(weapon, victim, victim.meshTransform, beyond: 4);

    /// <summary>His arm needs a moment until the next blow, his legs don't.</summary>
    void GoFor(Transform foe)
    {
        TargetObj.Position = foe.Position;
        updateHeroState(heroInfo.IsRooted || Reaches(heroInfo.ActiveWeapon!, foe.Parent!.Get<ObjectActor>(), foe)
            ? ObjectActor.ObjectState.strike : ObjectActor.ObjectState.walk);
    }

    static float HalfWidth(Collider? collider) => collider switch
    {
        SphereCollider sphere => sphere.Radius * sphere.Transform.Scale.X,
        CapsuleCollider capsule => capsule.Radius * capsule.Transform.Scale.X,
        BoxCollider box => box.Size.X * box.Transform.Scale.X / 2,
        _ => 0,
    };

    /// <summary>A target of its own for a shot at the ground, so that a later order doesn't move it.</summary>
    static Transform GroundPoint(Vector3 place)
    {
        var point = new SceneObject("ground point");
        point.Transform.Position = place;
        point.Destroy(afterSeconds: 5);
        return point.Transform;
    }

    public bool CalculateIsWeaponInRange(Transform heroTarget, Weapon weapon)
    {
        var actor = heroTarget.Parent?.Get<ObjectActor>();
        var allowance = actor?.typeCategory == GameVars.TypeOfCategory.mainbase ? 6 : 1.5f;
        var range = weapon is RangeWeapon ? weapon.range - distTreshold : weapon.range;
        return Vector3.Distance(Transform.Position, heroTarget.Position) - range <= allowance + distTreshold;
    }

    /// <summary>In passing: the unit stops, turns and strikes whom a key had named.</summary>
    void ForcedAttack(Transform target)
    {
        if (!heroInfo.plantActivator.InPlantingMode && !heroInfo.IsActivatorSelectedForThrow()
            && heroInfo.ActiveWeapon is { waitToBeInRange: true } weapon && !Reaches(weapon, target.Parent?.Get<ObjectActor>(), target))
        {
            heroInfo.AttackTarget2 = null; // it has been left behind
            return;
        }
        updateHeroState(ObjectActor.ObjectState.stay);
        rotateHeroTowardPoint(target.Position, smooth: false);
        attackAction(target, hideTargetIndicator: true);
        inForcedAttack = InAttack;
        heroInfo.AttackTarget2 = null;
    }

    // ---- the strike

    protected void ActivateWeaponWithAnimation(Weapon weapon, Transform target)
    {
        weapon.InUse = true;
        if (heroInfo.animationFireController.HasSettingsFor(weapon.GUIicon))
            StrikeManualy(weapon.GUIicon, weapon.animIndex);
        else
            strike(weapon.animIndex, weapon.GUIicon, defaultAttackIndex);
        ClearPath();
        ForceRotateHeroTowardPoint(target.Position, smooth: false);
        heroInfo.TellStrike(weapon.animIndex, weapon.GUIicon, defaultAttackIndex);
        defaultAttackIndex = (defaultAttackIndex + 1) % maxDefaultAttacks;
    }

    public void strike(int strikeNo, int GUIIcon, int attackIndex)
    {
        if (heroInfo.dead)
            return;
        if (NetworkUtils.IsServerOrDebug)
            (WeaponLocked, InAttack) = (true, true);
        PlayStrike(strikeNo, GUIIcon);
    }

    /// <param name="slot">Of the weapon. Only the room and the own player know which one a hero has in hand.</param>
    void PlayStrike(int strikeNo, int slot)
    {
        if (strikeNo < 1)
            GetAnimationController.SetStrike(GetCurrentAnimatorControllerStrategy.GetAttackHash());
        else if (strikeNo < GameVars.noAnimationIndex)
            GetAnimationController.SetStrike($"Strike{strikeNo}", strikeNo);
        heroInfo.playWeaponSound(slot);
    }

    /// <summary>Fires and unlocks after counted steps that follow the weapon's cooldown: a faster weapon strikes faster.</summary>
    public void StrikeManualy(int index, int animationIndex)
    {
        if (!heroInfo.dead)
            countedStrike = Run(Strike());

        IEnumerator<Wait> Strike()
        {
            InAttack = true;
            PlayStrike(animationIndex, index);
            var events = heroInfo.animationFireController.weaponEvents[index];
            var cooldown = heroInfo.weapons[index]!.cooldown;
            var fire = cooldown * events.FireOnFrame;
            for (var step = 0; step < fire; step += heroInfo.IsDisabled ? 0 : 1) // a stunned arm stands still
                yield return Wait.CollisionStep;
            if (NetworkUtils.IsServerOrDebug)
                (WeaponLocked, InAttack) = (true, true);
            if (heroInfo.dead)
            {
                weaponUnlockManualy(index);
                yield break;
            }
            Fire(index);
            var unlock = cooldown * events.UnlockOnFrame - fire;
            if (unlock <= 0)
                yield return Wait.Next; // until the weapon knows that it has fired
            for (var step = 0; step < unlock; step++)
                yield return Wait.CollisionStep;
            weaponUnlockManualy(index);
        }
    }

    public void setWeaponAction(int index)
    {
        while (onFireWeaponList.Count <= index)
            onFireWeaponList.Add(null);
        var weapon = heroInfo.weapons[index].OrNull();
        onFireWeaponList[index] = weapon is null ? null : weapon.fireWeapon;
        if (weapon is not null && weapon.animIndex == GameVars.fakeAnimationIndex)
            weapon.OnWeaponEnded = ended =>
            {
                weaponUnlock(ended.GUIicon);
                InAttack = false;
            };
    }

    /// <summary>The clip has reached the moment of the hit.</summary>
    public void fireWeapon(int slot)
    {
        if (!heroInfo.animationFireController.HasSettingsFor(slot))
            Fire(slot);
    }

    void Fire(int slot)
    {
        if (!NetworkUtils.IsServerOrDebug || heroInfo.dead || slot >= onFireWeaponList.Count)
            return;
        if (heroInfo.weapons[slot] is { IsTargetable: true } weapon && weapon.target.OrNull()?.Parent?.Get<ObjectActor>() is { } victim
            && (weapon.GUIicon > 0 && victim.dead || HasEscaped(weapon, victim)))
        {
            LayDown(weapon); // the victim has fallen or got away while the arm went up: it is kept for the next one
            return;
        }
        onFireWeaponList[slot]?.Invoke();
        heroInfo.weaponActivated(slot);
    }

    public void weaponUnlock(int slot)
    {
        if (!heroInfo.animationFireController.HasSettingsFor(slot))
            weaponUnlockManualy(slot);
    }

    /// <summary>A strike that a throw or a touchdown has cut short frees its weapon too.</summary>
    void ExitAnimation(int slot)
    {
        vfx.OrNull()?.hideVFX(slot);
        if (slot >= 0 && slot < heroInfo.weapons.Length && heroInfo.weapons[slot] is { inStack: true } weapon && weapon != heroInfo.ActiveWeapon)
            weaponUnlock(slot);
    }

    /// <summary>The strike is over and the unit free again.</summary>
    public virtual void weaponUnlockManualy(int slot)
    {
        if (!NetworkUtils.IsServerOrDebug)
            return;
        (InAttack, WeaponLocked) = (false, false);
        if (slot < heroInfo.weapons.Length && heroInfo.weapons[slot] is { } weapon && weapon != null)
            (weapon.inStack, weapon.InUse) = (false, false);
    }

    protected void ActivateWeaponWithoutAnimation(Weapon weapon)
    {
        if (heroInfo.dead)
            return;
        heroInfo.TellWeaponSound(weapon.GUIicon);
        var endsByItself = weapon.animIndex == GameVars.fakeAnimationIndex;
        if (endsByItself && weapon.immediately)
        {
            InAttack = true;
            setIdleState();
        }
        Fire(weapon.GUIicon);
        if (!endsByItself)
            ResetCurrentWeapon();
        else if (!weapon.immediately)
            weaponUnlock(weapon.GUIicon);
    }

    // ---- out of an attack

    /// <summary>Whatever waits for the end of this strike.</summary>
    public virtual void DropNext() { }

    /// <summary>An arm that is up comes down without a blow, and nothing waits behind it.</summary>
    public void BreakOffStrike()
    {
        countedStrike?.Stop();
        reset();
        setIdleState();
    }

    public virtual void cancelWeapon()
    {
        if (!WeaponLocked && InAttack)
            ResetAttack();
    }

    public virtual void ResetAttack()
    {
        InAttack = false;
        setIdleState();
        ResetCurrentWeapon();
    }

    internal void ResetCurrentWeapon() =>
        heroInfo.weaponActivateWSmartcast(0, false, heroInfo.View.Owner, Transform.Position, Transform.Rotation);

    public void setIdleState()
    {
        if (GetAnimationController.State != AnimationStates.Idle)
            GetAnimationController.Reset();
    }

    public void SetTouchDown()
    {
        InAttack = true;
        GetAnimationController.SetTouchDown();
    }

    public void BombPass()
    {
        InAttack = true;
        GetAnimationController.SetPass();
        heroInfo.StartThrowOnAnimationTrigger();
    }

    /// <summary>Whether a target can still be struck when its turn comes.</summary>
    protected bool IsWorthStriking(Weapon weapon, Transform target)
    {
        if (target == null || weapon == null || !weapon.available)
            return false;
        var actor = target.Parent?.Get<ObjectActor>();
        return actor == null || !actor.dead && (actor == heroInfo || !actor.invisible) && (!actor.invulnerable || weapon.IgnoreDisabled);
    }

    protected void Start(Weapon weapon, Transform target)
    {
        heroInfo.Orders.Next?.IsNews = false;
        heroInfo.myVoice.OrNull()?.playAttackSound(weapon.GUIicon);
        weapon.setUpTarget(heroInfo, target);
        if (weapon.animIndex == GameVars.fakeAnimationIndex)
            ActivateWeaponWithoutAnimation(weapon);
        else
            ActivateWeaponWithAnimation(weapon, target);
    }

    /// <summary>Weapons that need no strike don't wait for one.</summary>
    protected bool FiredWithoutStrike(Transform target)
    {
        var weapon = heroInfo.ActiveWeapon!;
        if (weapon.animIndex < GameVars.noAnimationIndex)
            return false;
        weapon.setUpTarget(heroInfo, target);
        ActivateWeaponWithoutAnimation(weapon);
        return true;
    }
}
