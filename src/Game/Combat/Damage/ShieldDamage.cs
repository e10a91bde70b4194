namespace Ruckus.Game;

/// <summary>
/// Takes damage before health does. Several shields may stand at once: the oldest wears off first, and each is taken
/// back with what is left of it.
/// </summary>
public sealed class ShieldDamage
{
    sealed class Grant(float value)
    {
        public readonly float Value = value;
        public float Left = value, Length = value;
    }

    /// <summary>Less than this is what sums leave over, and no shield.</summary>
    const float nothing = 0.01f;

    readonly List<Grant> grants = [];

    public float ShieldValue { get; private set; }

    /// <summary>All that was granted and not taken back: the full length of the bar.</summary>
    public float ShieldMaxValue { get; private set; }
    public event Action<bool>? Activated;

    /// <summary>Each one with what was granted, and what is left of that.</summary>
    public IEnumerable<(float Value, float Left)> Standing => grants.Where(grant => grant.Left > nothing).Select(grant => (grant.Value, grant.Left));

    public void AddShieldValue(float value) => AddShieldValue(value, value);

    public void AddShieldValue(float value, float left)
    {
        grants.Add(new(value) { Left = left });
        (ShieldValue, ShieldMaxValue) = (ShieldValue + left, ShieldMaxValue + value);
        Activated?.Invoke(true);
    }

    public void BackShieldValue(float value)
    {
        var ended = grants.Find(grant => grant.Value == value) ?? new(value);
        grants.Remove(ended);
        (ShieldValue, ShieldMaxValue) = (ShieldValue - ended.Left, MathF.Max(0, ShieldMaxValue - ended.Length));
        if (ShieldValue > nothing)
            return;
        ShieldValue = 0;
        Activated?.Invoke(false);
    }

    public void Forget()
    {
        grants.Clear();
        (ShieldValue, ShieldMaxValue) = (0, 0);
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
            foreach (var grant in grants)
            {
                var taken = MathF.Min(grant.Left, damage);
                (grant.Left, damage) = (grant.Left - taken, damage - taken);
            }
            return 0;
        }
        var through = damage - ShieldValue;
        (ShieldValue, ShieldMaxValue) = (0, 0);
        foreach (var grant in grants)
            (grant.Left, grant.Length) = (0, 0);
        Activated?.Invoke(false);
        return through;
    }
}
