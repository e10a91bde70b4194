namespace Ruckus.Game;

public sealed class Health(Level level) : ActorAttributeBase(level)
{
    public override string Tag => "health";
    public float MaxHealth { get => MaxValue; set => MaxValue = value; }

    /// <summary>Full health.</summary>
    public override void setValues()
    {
        setMaxHealth();
        Reset(MaxValue);
    }

    /// <summary>A level more raises the maximum and leaves the wounds.</summary>
    public override void updateLevelValues() => setMaxHealth();

    public void setMaxHealth() => MaxValue = FullValue;
    public void updateMaxHealth() => setValues();

    public override void AddItemAttributeEffect(ItemAttributeEffect effect)
    {
        itemsBonusPerLevel += effect.InitialValue;
        if (Value > 0)
            Value += effect.InitialValue; // it lifts nobody up again
        updateLevelValues();
    }
}
