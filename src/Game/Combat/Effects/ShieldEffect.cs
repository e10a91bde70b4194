namespace Ruckus.Game;

/// <summary>Gives its hero a shield for a while.</summary>
public sealed class ShieldEffect : WeaponEffect
{
    public const float totalShieldValue = 300;

    public override void OnReused()
    {
        base.OnReused();
        if (NetworkUtils.IsServerOrDebug)
            Lend(owner!.Owed.Shield(totalShieldValue));
        EndAfter(Parameters.Stats.Duration, die: true);
    }
}
