using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A plant's numbers at one level, for the cards of a collection. Without an entry in the balance there are none.</summary>
public sealed class PlantUtils
{
    public PlantUtils(string name, int level)
    {
        if (GameVars.actorVars?.GetValueOrDefault(name) is not { } entry)
            return;
        var (factor, at) = (GameRoom.ArenaFactor(GameVars.ArenaModifier_Plants), new Level { Value = level });
        (Health = new(at)).initializeValuesForScaleWithMutiply(entry, factor);
        (Damage = new(at)).initializeValuesForScaleWithMutiply(entry, factor);
        (Armor = new(at)).initializeValues(entry);
        (Duration = new(at)).initializeValues(entry);
        (EffectOnObject = new(at)).initializeValues(entry);
        (Cooldown = new(at)).initializeValues(entry);
        (Range = new(at)).initializeValues(entry);
        SpecialParameters = PlantSpecialParameter.Read(entry["specialParameters"]);
    }

    public Health? Health { get; }
    public Armor? Armor { get; }
    public PlantDuration? Duration { get; }
    public PlantEffectOnObject? EffectOnObject { get; }
    public PlantDamage? Damage { get; }
    public PlantCooldown? Cooldown { get; }
    public PlantRangeAttribute? Range { get; }
    public List<PlantSpecialParameter> SpecialParameters { get; } = [];
}
