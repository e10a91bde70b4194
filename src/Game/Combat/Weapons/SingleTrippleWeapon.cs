using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Charges for shots at two enemies more; an ability grants them for a while.</summary>
public sealed class TrippleAttackCountHelper : IWeaponRuntimeHelper
{
    const int granted = 3, mostToGrantAt = 8;
    const float secondsToUse = 35;

    readonly List<double> trippleAttacks = [];

    public void ClearAllWhereTimesUP() => trippleAttacks.RemoveAll(end => end < Clock.Now);

    public bool CanUseTrippleAttack()
    {
        ClearAllWhereTimesUP();
        return trippleAttacks.Count > 0;
    }

    public bool UseTrippleAttack()
    {
        if (!CanUseTrippleAttack())
            return false;
        trippleAttacks.RemoveAt(0);
        return true;
    }

    public void AddTrippleAttack()
    {
        ClearAllWhereTimesUP();
        if (trippleAttacks.Count <= mostToGrantAt)
            trippleAttacks.AddRange(Enumerable.Repeat(Clock.Now + secondsToUse, granted));
    }
}

/// <summary>A basic attack that, with a charge, also shoots at two enemies near the weapon.</summary>
public sealed class SingleTrippleWeapon : RangeWeapon
{
    /// <summary>Whoever stands beside the farthest target is still reached.</summary>
    const float beyondRange = 1;

    /// <summary>Looks round for a moment before it shoots.</summary>
    const int stepsToLookRound = 4;

    bool isExtra;

    public override void attack(ObjectActor? shooter, Transform? target, float factor)
    {
        Run(ShootSoon());
        OnWeaponFired(new(this, owner, shooter) { IsOfSameAttack = true });
        InUse = false;

        IEnumerator<Wait> ShootSoon()
        {
            yield return Wait.Steps(stepsToLookRound);
            var fire = StepsToFire(shooter);
            for (var step = 0; step < fire; step++)
                yield return Wait.CollisionStep;
            if (owner is { dead: false, IsDisabled: false } && !(ActorOf(target) is { } victim && owner is HeroInfo hero && hero.Vkf.HasEscaped(this, victim)))
                Shoot(shooter, target, factor);
        }
    }

    /// <summary>Where steps are counted in place of the clip's own moments, the arm needs them once more.</summary>
    float StepsToFire(ObjectActor? shooter) =>
        owner is HeroInfo { animationFireController: var rhythm } && rhythm.HasSettingsFor(GUIicon) && shooter.OrNull()?.weapons[GUIicon] is { } weapon
            ? weapon.cooldown * rhythm.weaponEvents[GUIicon].FireOnFrame : 0;

    void Shoot(ObjectActor? shooter, Transform? target, float factor)
    {
        base.attack(shooter, target, factor);
        if (!FactroyWeaponHelper<TrippleAttackCountHelper>().UseTrippleAttack())
            return;
        var main = ActorOf(target);
        var others = owner.ActorsAround.Where(actor => actor != null && actor != main && actor.gameTeam != owner.gameTeam && !actor.IsBuilding()
            && actor.IsAttackable() && !actor.IsAtPeace()
            && ActorUtils.IsInWeaponRange(Transform.Position, actor.meshTransform.Position, range + beyondRange)).Take(2).ToArray();
        isExtra = true;
        foreach (var other in others)
            base.attack(shooter, other.meshTransform, 1);
        isExtra = false;
    }

    /// <summary>All three shots are one attack.</summary>
    public override void OnWeaponFired(WeaponFiredEventArgs e) =>
        base.OnWeaponFired(isExtra ? new(e.Weapon, e.Attacker, e.Reciever) { IsOfSameAttack = true } : e);
}
