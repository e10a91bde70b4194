using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The controller of heroes: an ability pressed during a strike waits its turn.</summary>
public sealed class viking_control_follow : vkf_base
{
    sealed class WeaponStackInfo
    {
        public required Weapon weapon { get; init; }
        public required Transform target { get; init; }

        /// <summary>Nobody has chosen the place: the shot is meant for the unit there.</summary>
        public required bool IsForUnit { get; init; }

        /// <summary>Where the hero was going when this was ordered. A later way is one that he goes afterwards.</summary>
        public required Order? Way { get; init; }
        public bool Dismissed;
    }

    const float navmeshSize = 0.351f, retry = 0.2f;
    const int touchDownSlot = 5, passSlot = 6;

    readonly List<WeaponStackInfo> weaponStack = [];
    bool cancelWeaponQueued;

    protected override void Created()
    {
        base.Created();
        if (Agent != null)
            Agent.Radius = navmeshSize / Transform.LocalScale.X;
    }

    public override void HandleAutoAttack()
    {
        if (heroInfo.IsDisabledAttack || heroInfo.ActiveWeapon is not { available: true, GUIicon: 0 } || heroInfo.IsActivatorSelectedForThrow()
            || heroInfo.ActivatorThrowing())
            return;
        if (heroInfo.IsOnHisWay || weaponStack.Count > 0 || AnimationStates.IsStrike(GetAnimationController.State) || heroInfo.AttackTarget2 is not null)
            return;
        if (heroInfo.GetNextAvailableTarget() is { } target)
            if (heroInfo.isBot)
                heroInfo.AttackTarget2 = target.meshTransform;
            else
                heroInfo.StrikeBack(target);
        heroInfo.Alert = false;
    }

    public override void attack(Transform target)
    {
        var weapon = heroInfo.ActiveWeapon!;
        if (!GameVars.wAttack || heroInfo.IsDisabledAttack && heroInfo.currentWeapon is not { IgnoreDisabled: true })
            return;
        if (FiredWithoutStrike(target) || !weapon.CanActivate() || weapon.InUse)
            return;
        var entry = new WeaponStackInfo { weapon = weapon, target = target, IsForUnit = HasUnitInAim, Way = heroInfo.Orders.Way };
        weapon.inStack = true;
        weaponStack.Add(entry);
        Run(DequeuAfter(entry));
        if (weaponStack.Count == 1)
            attackFromStack();
    }

    bool HasUnitInAim => heroInfo.AttackTarget2?.Parent?.Get<ObjectActor>() != null;

    IEnumerator<Wait> DequeuAfter(WeaponStackInfo entry)
    {
        yield return Wait.Seconds(GameVars.WEAPON_QUEUE_TIMEOUT);
        while (entry.weapon != null && entry.weapon.InUse)
            yield return Wait.Seconds(retry);
        entry.Dismissed = true;
        attackFromStack();
    }

    void attackFromStack()
    {
        while (!heroInfo.ActivatorThrowing() && weaponStack.Count > 0)
        {
            var (weapon, target) = (weaponStack[0].weapon, weaponStack[0].target);
            if (weapon != null && weapon.InUse)
                return;
            if (heroInfo is { isBot: false, IsLeaping: true } && weapon is { immediately: true, IgnoreDisabled: false } && !weaponStack[0].Dismissed)
            {
                Dequeue();
                heroInfo.UseAtOnce(weapon); // as soon as he has landed
                continue;
            }
            // Blows that came up during an ability are for whom he still fights then.
            if (weaponStack[0].Dismissed || !IsWorthStriking(weapon!, target) || !weapon!.IsAsOrdered
                || weapon.GUIicon > 0 && heroInfo.TurnsInPlace is not null // another ability would hold him where he only turns
                || heroInfo is { isBot: false } && weapon.GUIicon == 0 && heroInfo.AttackTarget2 != target && heroInfo.forcedTarget != target)
            {
                Dequeue();
                continue;
            }
            // A ground weapon on automatic follows the unit it was meant for.
            if (weapon.groundable && weaponStack[0].IsForUnit && heroInfo.autoAttack && heroInfo.currentWeapon is { GUIicon: 0 } && HasUnitInAim)
                target = heroInfo.AttackTarget2!;
            weaponStack[0].Way?.IsNews = false;
            if (weapon.immediately && !heroInfo.isBot)
                FaceGoal();
            Start(weapon, target);
            return;
        }
    }

    /// <summary>What is used at once may carry him ahead, and that is where he has just been sent, not where he has struck.</summary>
    void FaceGoal()
    {
        var foe = heroInfo.Orders.Next is { IsOwnChoice: true } ? null : heroInfo.AttackTarget2;
        if ((foe?.Position ?? heroInfo.Orders.Way?.Where) is { } goal && Agent is { IsOn: true } && Agent.WalkTo(goal))
            Transform.LookAt(Agent.SteeringTarget with { Y = Transform.Position.Y });
    }

    void Dequeue(int at = 0)
    {
        if (weaponStack[at].weapon is { } weapon && weapon != null)
            weapon.inStack = false;
        weaponStack.RemoveAt(at);
    }

    public override void DropNext()
    {
        while (weaponStack.Count > 1)
            Dequeue(1);
    }

    public override void weaponUnlockManualy(int slot)
    {
        InAttack = false;
        if (slot == touchDownSlot && NetworkUtils.IsServerOrDebug)
            heroInfo.TouchDown();
        if (slot is touchDownSlot or passSlot || slot >= heroInfo.weapons.Length)
            return;
        if (heroInfo.weapons[slot] is { } weapon && weapon != null)
        {
            weapon.InUse = false;
            if (!weapon.inStack)
                return;
        }
        WeaponLocked = false;
        if (!NetworkUtils.IsServerOrDebug)
            return;
        if (cancelWeaponQueued)
        {
            cancelWeaponQueued = false;
            ResetAttack();
            return;
        }
        if (weaponStack.Count > 0)
            Dequeue();
        attackFromStack();
    }

    public override void cancelWeapon()
    {
        if (WeaponLocked)
            cancelWeaponQueued |= InAttack;
        else
            base.cancelWeapon();
    }

    public override void ResetAttack()
    {
        base.ResetAttack();
        clearQueue();
    }

    public override void reset()
    {
        clearQueue();
        cancelWeaponQueued = false;
    }

    void clearQueue()
    {
        foreach (var entry in weaponStack)
            if (entry.weapon != null)
                (entry.weapon.inStack, entry.weapon.InUse) = (false, false);
        weaponStack.Clear();
        (WeaponLocked, InAttack) = (false, false);
    }
}
