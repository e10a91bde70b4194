using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A chance in tenths of a percent.</summary>
public sealed class CriticalStrike(Level level) : ActorAttributeBase(level)
{
    public override string Tag => "criticalstrike";
    public float DamageScaleFactor { get; set; } = 2;
    public float CriticalStrikeRealValue => Value / 10;

    /// <summary>A draw from 0 to 99, and up to the chance it is critical: luck strikes one time in a hundred for everybody.</summary>
    public (bool isCritical, float damage) Calculate(float damage) =>
        CriticalStrikeRealValue >= Chance.Range(0, 100) ? (true, DamageScaleFactor * damage) : (false, damage);
}
