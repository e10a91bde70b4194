namespace Ruckus.Game;

/// <summary>What a kill streak adds to physical hits.</summary>
public sealed class PepperDamageIncreasePercent
{
    float percent;
    public void SetIncreaseDamagePercent(float increase) => percent = increase;
    public float IncraseDmagePercnet(float damage) => percent / 100 * damage + damage;
}
