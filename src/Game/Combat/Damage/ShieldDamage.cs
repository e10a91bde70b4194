using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Takes damage before health does.</summary>
public sealed class ShieldDamage
{
    public float ShieldValue { get; private set; }

    /// <summary>All that was granted and not taken back: the full length of the bar.</summary>
    public float ShieldMaxValue { get; private set; }
    public event Action<bool>? Activated;

    public void AddShieldValue(float value)
    {
        (ShieldValue, ShieldMaxValue) = (ShieldValue + value, ShieldMaxValue + value);
        Activated?.Invoke(true);
    }

    public void BackShieldValue(float value)
    {
        (ShieldValue, ShieldMaxValue) = (ShieldValue - value, MathF.Max(0, ShieldMaxValue - value));
        if (ShieldValue > 0)
            return;
        ShieldValue = 0;
        Activated?.Invoke(false);
    }

    /// <summary>Returns what gets through.</summary>
    public float UseShield(float damage)
    {
        if (ShieldValue == 0)
            return damage;
        if (ShieldValue >= damage)
        {
            ShieldValue -= damage;
            return 0;
        }
        var through = damage - ShieldValue;
        (ShieldValue, ShieldMaxValue) = (0, 0);
        Activated?.Invoke(false);
        return through;
    }
}
