namespace Ruckus.Game;

/// <summary>How many dashes in a row there have been, and until when the next one counts as one of them.</summary>
public sealed class WeaponChimneyDashCounterHelper : IWeaponRuntimeHelper
{
    public int FiredCounter;
    public double EndTime, LateUntil;
}
