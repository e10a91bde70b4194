using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A dash through enemies, up to three in a row. The first of them also hurries the hero and his strikes.</summary>
public sealed class ChimneyDirection : WeaponEffect
{
    public const int mostCasts = 3, stepsToNextCast = 15;
    const float reach = 2;

    readonly HashSet<ObjectActor> attackedActor = [];

    public override void OnReused()
    {
        base.OnReused();
        attackedActor.Clear();
        var weapon = OwnerWeapon(2);
        var counter = weapon.FactroyWeaponHelper<WeaponChimneyDashCounterHelper>();
        if (counter.FiredCounter == 0 && Clock.Now < counter.LateUntil)
            counter.FiredCounter = mostCasts - 1; // his arm went up before the row was over: the last one of it
        else if (counter.FiredCounter == 0)
            OpenWindow(weapon, counter);
        counter.FiredCounter++;
        owner!.OnDeath += Close;
        AtEnd(() => owner.OnDeath -= Close);
        Run(RepositionAction(counter, isLastOne: counter.FiredCounter == mostCasts));
        if (counter.FiredCounter == mostCasts)
            counter.FiredCounter = 0;
        EndAfter(MathF.Max(0.5f, (float)(counter.EndTime - Clock.Now)));
    }

    void OpenWindow(Weapon weapon, WeaponChimneyDashCounterHelper counter)
    {
        var (window, speedUp, strikesUp) = (weapon.GetSpecialParameters("durationBetweenCast"),
            weapon.GetSpecialParameters("speedUPDuration"), weapon.GetSpecialParameters("attackSpeedUPDuration"));
        counter.EndTime = Clock.Now + MathF.Max(window, MathF.Max(speedUp, strikesUp)) + 0.1f;
        var endTime = counter.EndTime;
        After(window, () =>
        {
            if (counter.EndTime != endTime || owner == null)
                return;
            if (counter.FiredCounter > 0)
                counter.LateUntil = Clock.Now + 0.4f;
            Close(owner!);
        });
        if (!NetworkUtils.IsServerOrDebug)
            return;
        Lend(owner!.Owed.ScaleSpeed(weapon.GetSpecialParameters("speedUPPercent")), speedUp);
        Lend(owner.Owed.ChangeAttackSpeed(owner.AttackSpeed.Value * weapon.GetSpecialParameters("attackSpeedUPPercent")), strikesUp);
    }

    /// <summary>The row of dashes is over: its time is up, or its hero has fallen.</summary>
    void Close(ObjectActor hero)
    {
        var weapon = OwnerWeapon(2);
        var counter = weapon.FactroyWeaponHelper<WeaponChimneyDashCounterHelper>();
        if (counter.FiredCounter == 0)
            return;
        counter.FiredCounter = 0;
        if (!NetworkUtils.IsServerOrDebug)
            return;
        weapon.Expire(); // who has come since has counted fewer of them
        if (Hero.currentWeapon == weapon)
            Hero.Vkf.ResetCurrentWeapon(); // with that in hand he would strike nobody
    }

    IEnumerator<Wait> RepositionAction(WeaponChimneyDashCounterHelper counter, bool isLastOne)
    {
        var (body, weapon) = (Hero.meshTransform, OwnerWeapon(2));
        var way = (target!.Position - body.Position) with { Y = 0 };
        var goal = WhereOneCanStand(body.Position, body.Position + (way.Length() > 0.1f ? Vector3.Normalize(way) : body.Forward) * weapon.range);
        Hero.LeapTo(goal);
        var (free, safe) = (TakeOver(Hero), Lend(owner!.Owed.Protect()));
        if (!isLastOne && NetworkUtils.IsServerOrDebug)
            Run(ResetCooldown(counter, weapon));
        yield return Dash(Hero, goal, MathF.Max(1, Vector3.Distance(body.Position, goal)) * weapon.range, DamageEnemies);
        safe.Return();
        free.Return();
    }

    static IEnumerator<Wait> ResetCooldown(WeaponChimneyDashCounterHelper counter, Weapon weapon)
    {
        var row = counter.EndTime;
        yield return Wait.Steps(stepsToNextCast);
        var isOver = counter.FiredCounter == 0 || counter.EndTime != row; // and the full cooldown has begun
        if (!isOver)
            weapon.ResetCooldown();
    }

    void DamageEnemies()
    {
        Transform.Position = Hero.meshTransform.Position;
        if (!NetworkUtils.IsServerOrDebug)
            return;
        foreach (var enemy in ActorUtils.GetActorsInRadius(Transform.Position, Hero.ActorsAround.Where(actor => actor != null), reach))
            if (enemy.gameTeam != owner!.gameTeam && (enemy.IsMinionOrHero() || enemy.IsDetonator() || enemy.IsNpc()) && attackedActor.Add(enemy))
                enemy.hit(damage, owner, EffectTypes.Type.shotStrike, Spares(enemy), DamageType.Magic);
    }
}
