namespace Ruckus.Game;

public sealed class PlantDuration(Level level) : ActorAttributeBase(level)
{
    public override string Tag => Tags.PLANTDURATION;
}

public sealed class PlantEffectOnObject(Level level) : ActorAttributeBase(level)
{
    public override string Tag => Tags.PLANTEFFECTONOBJECT;
}

public sealed class PlantDamage(Level level) : ActorAttributeBase(level)
{
    public override string Tag => Tags.PLANTDAMAGE;
}

public sealed class PlantRangeAttribute(Level level) : ActorAttributeBase(level)
{
    public override string Tag => Tags.PLANTRANGE;
}

/// <summary>The only one that falls with the level.</summary>
public sealed class PlantCooldown(Level level) : ActorAttributeBase(level)
{
    public override string Tag => Tags.PLANTCOOLDOWN;
    public override void setValues() => Reset(initialValue - valueMultiplier * LevelValue + CaluclateItemValue());
}

/// <summary>A named number of a plant that grows with its level.</summary>
public sealed class PlantSpecialParameter(string key, List<float> parametersPerLevel)
{
    public string Key => key;
    public float? GetValue(int level) => parametersPerLevel.Count > 1 ? parametersPerLevel[0] + parametersPerLevel[1] * level : null;
    public override string ToString() => $"[{key}] => {string.Concat(parametersPerLevel.Select(value => value + " "))}";

    public static List<PlantSpecialParameter> Read(Engine.Json node) =>
        [.. node.Keys.Select(key => new PlantSpecialParameter(key, [.. node[key].Select(value => value.Float)]))];
}
