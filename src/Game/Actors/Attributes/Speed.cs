namespace Ruckus.Game;

/// <summary>In three-hundredths of a unit a second.</summary>
public sealed class Speed(Level level) : ActorAttributeBase(level)
{
    public const float SpeedConvertFactor = 300;
    public override string Tag => "speed";
    public float RealValue => Value / SpeedConvertFactor;
    public float Calculate() => RealValue;
    public void resetSpeed() => setValues();

    public override void setValues() => ResetWithMaximum();

    /// <summary>A level more speeds up what may be slowed or hastened now.</summary>
    public override void updateLevelValues()
    {
        MaxValue = initialValue + valueMultiplier * LevelValue;
        Value += valueMultiplier;
    }

    public override float CaluclateItemValue() => level is null ? 0 : itemsBonusPerLevel;
}
