using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A number of a unit: what the balance says, plus growth by level, plus what its items add.</summary>
public abstract class ActorAttributeBase(Level? level) : IActorAttribute
{
    float attributeValue = 1, maxValue = float.MaxValue, lent;

    protected Level? level = level;
    protected float initialValue = 1, valueMultiplier = 1, itemsBonusPerLevel;

    public event Action<float>? Changed;

    /// <summary>Value and maximum, after every write of either.</summary>
    public event Action<float, float>? ChangedAndMax;

    /// <summary>The key of its pair of numbers in the balance.</summary>
    public abstract string Tag { get; }

    /// <summary>Counts how often the value went back to its full amount, which ends what has made the unit faster or slower.</summary>
    public int Resets { get; private set; }

    public float Value
    {
        get => attributeValue;
        set
        {
            attributeValue = value;
            CallValueChanged();
        }
    }

    /// <summary>What running effects have added or taken. It stays when a level or an item brings another full amount.</summary>
    public float Lent
    {
        get => lent;
        set
        {
            var change = value - lent;
            lent = value;
            Value += change;
        }
    }

    public float MaxValue
    {
        get => maxValue;
        set
        {
            maxValue = value;
            ChangedAndMax?.Invoke(Value, maxValue);
        }
    }

    protected float LevelValue => level?.Value ?? 0;

    /// <summary>The value that level and items give.</summary>
    protected float FullValue => initialValue + valueMultiplier * LevelValue + CaluclateItemValue();

    public void CallValueChanged()
    {
        Changed?.Invoke(attributeValue);
        ChangedAndMax?.Invoke(attributeValue, maxValue);
    }

    public virtual void setValues() => Reset(FullValue);

    public virtual void updateLevelValues() => setValues();

    public virtual void initializeValues(Json json)
    {
        ReadPair(json, Tag);
        setValues();
    }

    public virtual void AddItemAttributeEffect(ItemAttributeEffect effect)
    {
        itemsBonusPerLevel += effect.InitialValue;
        setValues();
    }

    public virtual float CaluclateItemValue() =>
        level is null ? 0 : itemsBonusPerLevel + itemsBonusPerLevel * level.Value * GameVars.ITEMLEVELBONUSFACTOR;

    public void initializeValuesWithCorrection(Json json, float multiplier, string tag) =>
        initializeValuesWithCorrection(json, multiplier, forTeam: true, tag);

    public void initializeValuesWithCorrection(Json json, float multiplier, bool forTeam, string tag)
    {
        ReadPair(json, tag);
        if (forTeam)
            (initialValue, valueMultiplier) = (initialValue * multiplier, valueMultiplier * multiplier);
        setValues();
    }

    /// <summary>Only the initial value is multiplied.</summary>
    public void initializeValuesForLowTrophy(Json json, float multiplier)
    {
        ReadPair(json, Tag);
        initialValue *= multiplier;
        setValues();
    }

    /// <summary>Only the growth is multiplied.</summary>
    public void initializeValuesForScaleWithMutiply(Json json, float multiplier)
    {
        ReadPair(json, Tag);
        valueMultiplier *= multiplier;
        setValues();
    }

    protected void ReadPair(Json json, string tag) =>
        ActorAttributeUtil.initFlatAttributesFromJson(out initialValue, out valueMultiplier, json, tag);

    protected void Reset(float full)
    {
        Resets++;
        Value = full + lent;
    }

    /// <summary>What level and items give is the most that it can be.</summary>
    protected void ResetWithMaximum()
    {
        Reset(FullValue);
        MaxValue = FullValue;
    }
}
