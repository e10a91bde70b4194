using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Gives its hero a shield for a while.</summary>
public sealed class ShieldEffect : WeaponEffect
{
    const float totalShieldValue = 300;

    public override void OnReused()
    {
        base.OnReused();
        if (owner is HeroInfo && NetworkUtils.IsServerOrDebug)
            Run(Shield());
        else
            EndAfter(0, die: true);
    }

    IEnumerator<Wait> Shield()
    {
        var owed = owner!.Owed.Shield(totalShieldValue);
        yield return Wait.Seconds(Parameters.Stats.Duration);
        owed.Return();
        EndAfter(0, die: true);
    }
}
