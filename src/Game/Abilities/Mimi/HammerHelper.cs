namespace Ruckus.Game;

/// <summary>What the big hammer leaves in Mimi's own one: two blows that count twice, and a third that throws its victim high up.</summary>
public sealed class HammerHelper : IWeaponRuntimeHelper
{
    public const int boostedAttacks = 3;
    const string visualEffect = "VFX.Power";

    int left;
    KnockUp knockUpEffect = null!;
    OwedChanges.Entry sparks = null!;

    /// <summary>Another hammer doesn't begin anew while blows are left.</summary>
    public bool TrippleBoostActivated => left > 0;

    public void Arm(Weapon basic, KnockUp throwing)
    {
        if (TrippleBoostActivated)
            return;
        left = boostedAttacks;
        knockUpEffect = throwing;
        sparks = basic.owner.Owed.Show(visualEffect);
        basic.WeaponFired += OnBasicWeaponFired;
        basic.owner.OnAlive += ShowAgain;
    }

    /// <summary>The blows outlive her, and what shows them has gone with her.</summary>
    void ShowAgain(ObjectActor mimi) =>
        VisualEffectController.InstantiateVisualEffect(mimi, visualEffect, default, parented: true, unique: true);

    void OnBasicWeaponFired(object? sender, WeaponFiredEventArgs shot)
    {
        var (basic, receiver) = (shot.Weapon, shot.Reciever);
        left--;
        if (left > 0)
        {
            if (receiver is { dead: false })
                receiver.hit(basic.damage, basic.owner, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
            return;
        }
        basic.WeaponFired -= OnBasicWeaponFired;
        basic.owner.OnAlive -= ShowAgain;
        sparks.Return();
        VisualEffectController.TerminateVisualEffect(basic.owner, visualEffect);
        if (receiver is { dead: false } && !receiver.IsBuilding() && !receiver.IsPlant())
            knockUpEffect.Execute(receiver.meshTransform.Position, receiver.meshTransform);
    }
}
