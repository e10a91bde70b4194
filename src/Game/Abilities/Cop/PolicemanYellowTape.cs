using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A taped-off place. Inside it the cop fights with other means; enemies who cross the tape on their way out are slowed.
/// </summary>
public sealed class PolicemanYellowTape : AreaEffect
{
    static readonly string[] areaStrike = ["StrikeAOE"];

    readonly Dictionary<ObjectActor, OwedChanges.Entry?> slowedActors = [];
    bool isArmed;

    public override void OnReused()
    {
        slowedActors.Clear();
        base.OnReused();
        Transform.Position = owner!.meshTransform.Position;
    }

    protected override void TouchEntered(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) == owner)
            SwitchWeapons(toSecond: true);
    }

    protected override void TouchLeft(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is not { } actor)
            return;
        if (actor == owner)
            SwitchWeapons(toSecond: false);
        else if (actor is { dead: false } && actor.gameTeam != owner!.gameTeam && !slowedActors.ContainsKey(actor))
            Run(SlowActor(actor));
    }

    IEnumerator<Wait> SlowActor(ObjectActor actor)
    {
        var weapon = OwnerWeapon(2);
        var seconds = weapon.GetSpecialParameters("slowDownDuration");
        var slow = SpeedUtil.CaluclateSpeedByPercent(actor.Speed.Value, -weapon.GetSpecialParameters("slowDownPercent"));
        slowedActors[actor] = NetworkUtils.IsServerOrDebug ? Lend(actor.Owed.ChangeSpeed(slow, this)) : null;
        actor.ShowTimeMark(seconds);
        yield return Wait.Seconds(seconds);
        if (slowedActors.Remove(actor, out var owed))
            owed?.Return();
    }

    void SwitchWeapons(bool toSecond)
    {
        if (isArmed == toSecond || owner == null)
            return;
        isArmed = toSecond;
        for (var slot = 1; slot <= 2; slot++)
        {
            var weapon = (CompositeWeapon)OwnerWeapon(slot);
            weapon.ChangeWeaponToIndex(toSecond ? 1 : 0);
            weapon.RuntimeChangeWeaponACondition(null, null, null, null);
        }
        var strikes = ((HeroInfo)owner).Vkf.GetAnimationController.GetAttackStrategyForWeapon(2);
        if (toSecond)
        {
            strikes.ChangeAttackStrategy(areaStrike);
            owner.OnDeath += OnOwnerDeath;
        }
        else
        {
            strikes.BacktoOriginalSetForWeapon();
            owner.OnDeath -= OnOwnerDeath;
        }
    }

    void OnOwnerDeath(ObjectActor cop) => SwitchWeapons(toSecond: false);

    public override IEnumerator<Wait> Die(float seconds, bool die)
    {
        yield return Wait.Seconds(seconds);
        foreach (var owed in slowedActors.Values)
            owed?.Return();
        slowedActors.Clear();
        SwitchWeapons(toSecond: false);
        yield return Wait.Until(Run(base.Die(0, die)));
    }
}
