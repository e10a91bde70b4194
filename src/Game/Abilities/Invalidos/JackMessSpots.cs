using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A ring of things that circle round their hero for one cooldown. Each touch charges an enemy hero or camp creature, and the next basic
/// attack on it cashes the charges. Further presses push the ring out and pull it in. It stays with its hero for the next time.
/// </summary>
public sealed class JackMessSpots : AreaEffect, IDedicatedWeaponEffect
{
    const float layingTime = 1.8f, degreesPerSecond = 195, damagePerCharge = 1.2f;

    readonly Dictionary<ObjectActor, int> buffedActors = [];
    ObjectActor? finalOwnerActor;

    // ---- set on the template
    public JackMassSpot[] spots = [];
    public Transform spotHolder = null!;

    public bool IsActivated { get; set; }
    public bool IsLocked { get; private set; }

    /// <summary>The first shot brings it to its hero; later ones find it there.</summary>
    public override void OnReused()
    {
        Follow(); // each shot flies to his chest, and lifts it
        if (finalOwnerActor != null)
            return;
        finalOwnerActor = owner;
        ForViewer(() => Array.ForEach(spots, spot => spot.mark.Colour = SideColours.Of(gameTeam)));
        owner!.AddDedicatedWeaponEffect(this);
    }

    public void CustomFire()
    {
        buffedActors.Clear();
        (IsActivated, IsLocked) = (true, true);
        Follow(); // it lies where the last use has ended, and the first spot would keep that distance
        owner!.TakeAlong(Object);
        owner.OnDeath += OnOwnerDie;
        OwnerWeapon(0).WeaponFired += OnBasicWeaponFired;
        Run(InitializeSpots());
        After(OwnerWeapon(2).cooldown - OwnerWeapon(2).currentCooldownTime, ClearWeapon);
    }

    IEnumerator<Wait> InitializeSpots()
    {
        var weapon = OwnerWeapon(2);
        var numberOfPosts = Math.Min((int)weapon.GetSpecialParameters("numberOfPosts"), spots.Length);
        for (var post = 0; post < numberOfPosts && IsActivated; post++)
        {
            spots[post].OnHitHero = OnHitHero;
            spots[post].Initalize(owner!, weapon.damage, weapon.GetSpecialParameters("bonusDamageOnHero"));
            yield return Wait.Seconds(layingTime / numberOfPosts);
        }
        IsLocked = false;
    }

    protected override void Step()
    {
        if (owner == null) // gone from the match
        {
            ClearWeapon();
            Release();
            return;
        }
        if (!IsActivated)
            return;
        Follow();
        spotHolder.LocalRotation *= Turn.Heading(degreesPerSecond * Clock.Delta);
    }

    void Follow() => Transform.Position = owner!.meshTransform.Position;

    public void OnCustomReuse()
    {
        foreach (var spot in spots)
            if (spot.Object.IsActive)
                spot.OnAnotherActivation();
    }

    void OnHitHero(ObjectActor actor) => buffedActors[actor] = buffedActors.GetValueOrDefault(actor) + 1;

    void OnBasicWeaponFired(object? sender, WeaponFiredEventArgs shot)
    {
        if (NetworkUtils.IsServerOrDebug && shot.Reciever is { dead: false } receiver && buffedActors.Remove(receiver, out var charges))
            receiver.hit(OwnerWeapon(2).damage * damagePerCharge * charges, owner, EffectTypes.Type.shotStrike, Spares(receiver), DamageType.Magic);
    }

    void OnOwnerDie(ObjectActor hero) => ClearWeapon();

    void ClearWeapon()
    {
        if (!IsActivated)
            return;
        IsActivated = false;
        CancelCalls(ClearWeapon);
        owner!.LeaveBehind(Object);
        owner.OnDeath -= OnOwnerDie;
        OwnerWeapon(0).WeaponFired -= OnBasicWeaponFired;
        foreach (var spot in spots)
            spot.Object.SetActive(false);
    }
}
