namespace Ruckus.Game;

/// <summary>The level that all attributes of a unit follow.</summary>
public sealed class Level : IActorAttribute
{
    int level;

    public event Action<float>? Changed;

    public float Value
    {
        get => level;
        set
        {
            level = (int)value;
            Changed?.Invoke(level);
        }
    }

    public float MaxValue { get; set; } = float.MaxValue;

    public void updateLevelValues() => Value = level + 1;
}
