namespace Ruckus.Game;

/// <summary>What the guardian of the power-ups leaves: the strongest one.</summary>
public sealed class SpecialPowerUpBox : PowerupBox
{
    protected override PowerupType Draw() => PowerupType.tomachawk;
}
