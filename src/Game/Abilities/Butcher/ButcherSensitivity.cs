using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Ten seconds of hurry.</summary>
public sealed class ButcherSensitivity : WeaponEffect
{
    public const float time = 10;
    const float speedUpFactor = 0.3f;

    OwedChanges.Entry? hurry;

    // ---- set on the template
    public string? visualEffect;

    public override void OnReused()
    {
        base.OnReused();
        owner!.PutOn(Transform);
        if (visualEffect is not null)
            VisualEffectController.InstantiateVisualEffect(owner, visualEffect, Vector3.Zero, parented: true, unique: true);
        if (NetworkUtils.IsServerOrDebug)
            hurry = Lend(owner.Owed.ScaleSpeed(speedUpFactor));
        owner.addToCancelableWeapons(this);
        EndAfter(time);
    }

    public override void stop() => EndAfter(0);

    public override IEnumerator<Wait> Die(float seconds, bool die)
    {
        yield return Wait.Seconds(seconds);
        hurry?.Return();
        owner.OrNull()?.removeFromCancelableWeapons(this);
        yield return Wait.Until(Run(base.Die(0, die)));
    }
}
