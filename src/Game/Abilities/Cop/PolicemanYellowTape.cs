using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A taped-off place. Inside it the cop fights with other means; enemies who cross the tape on their way out are slowed.
/// </summary>
public sealed class PolicemanYellowTape : AreaEffect
{
    static readonly string[] areaStrike = ["StrikeAOE"];

    readonly HashSet<ObjectActor> slowedActors = [];
    bool isArmed;

    public override void OnReused()
    {
        slowedActors.Clear();
        base.OnReused();
        AtEnd(() => SwitchWeapons(toSecond: false));
        Transform.Position = Transform.Position with { Y = 0 }; // where it was made: who comes later doesn't know yet where the cop stands
    }

    protected override void TouchEntered(Collider other)
    {
        if (NetworkUtils.IsServerOrDebug && TriggerUtility.GetObjectActor(other) == owner)
            TellSwitch(toSecond: true);
    }

    protected override void TouchLeft(Collider other)
    {
        if (!NetworkUtils.IsServerOrDebug || TriggerUtility.GetObjectActor(other) is not { } actor)
            return;
        if (actor == owner)
            TellSwitch(toSecond: false);
        else if (actor is { dead: false } && actor.gameTeam != owner!.gameTeam && !slowedActors.Contains(actor))
            Run(SlowActor(actor));
    }

    /// <summary>Once at a time, however often he crosses.</summary>
    IEnumerator<Wait> SlowActor(ObjectActor actor)
    {
        var weapon = OwnerWeapon(2);
        var seconds = weapon.GetSpecialParameters("slowDownDuration");
        slowedActors.Add(actor);
        Slow(actor, weapon.GetSpecialParameters("slowDownPercent"), seconds);
        yield return Wait.Seconds(seconds);
        slowedActors.Remove(actor);
    }

    /// <summary>Where the cop stands is the room's word, or his player would see one ability and cast the other.</summary>
    void TellSwitch(bool toSecond)
    {
        if (NetworkUtils.IsServer)
            Call(nameof(SwitchWeapons), To.OthersKept, toSecond);
        SwitchWeapons(toSecond);
    }

    [Remote(From.Server)]
    void SwitchWeapons(bool toSecond)
    {
        if (isArmed == toSecond || owner == null)
            return;
        isArmed = toSecond;
        if (toSecond)
            owner.OnDeath += OnOwnerDeath;
        else
            owner.OnDeath -= OnOwnerDeath;
        if (World.FindAll<PolicemanYellowTape>().Exists(other => other != this && other.isArmed && other.owner == owner))
            return; // he stands in another one, too
        for (var slot = 1; slot <= 2 && NetworkUtils.IsServerOrDebug; slot++)
            ((CompositeWeapon)OwnerWeapon(slot)).Become(toSecond ? 1 : 0);
        var strikes = ((HeroInfo)owner).Vkf.GetAnimationController.GetAttackStrategyForWeapon(2);
        if (toSecond)
            strikes.ChangeAttackStrategy(areaStrike);
        else
            strikes.BacktoOriginalSetForWeapon();
    }

    void OnOwnerDeath(ObjectActor cop) => SwitchWeapons(toSecond: false);
}
