namespace Ruckus.Game;

/// <summary>A percentage that effects raise together, up to 100. Each gives back exactly what it was told it added.</summary>
public class PercentStore
{
    protected float Percent { get; private set; }

    protected float Add(float percent)
    {
        var added = MathF.Min(percent, 100 - Percent);
        Percent += added;
        return added;
    }

    protected void TakeBack(float percent) => Percent = MathF.Max(0, Percent - percent);
}

public sealed class ReflectDamage : PercentStore
{
    public float ReflectPercent => Percent;
    public bool IsActive => Percent > 0;
    public float AddReflectPercent(float percent) => Add(percent);
    public void BackReflectPercent(float percent) => TakeBack(percent);
}

/// <summary>The share of every heal that doesn't arrive.</summary>
public sealed class HealDecrease : PercentStore
{
    public float AddDecrease(float percent) => Add(percent);
    public void RemoveDecrese(float percent) => TakeBack(percent);
    public float Calculate(float health) => health - Percent / 100 * health;
}

/// <summary>A share of damage, which effects raise for a while: 0.1 takes a tenth away.</summary>
public sealed class TemporaryDamageReduction : PercentStore
{
    public float Recalculate(float damage) => damage * (1 - MathF.Min(1, Percent));
    public float IncreaseDamageReductionPercent(float percent) => Add(percent);
    public void DecreaseDamageReduction(float percent) => TakeBack(percent);
}
