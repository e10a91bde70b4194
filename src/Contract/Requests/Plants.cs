namespace Ruckus;

// The names begin with a stroke, as older programs send them.

/// <summary>Takes a plant along in the place of another one.</summary>
public sealed class TakePlant : IAsk<PlantShopBase>
{
    public const string Name = "/plantsEquipAction";
    public string Request => Name;
    public required int plantID { get; init; }
    public required int oldPlantID { get; init; }
}

public sealed class UpgradePlant : IBuy<PlantShopBase>
{
    public const string Name = "/plantsUpgrade";
    public string Request => Name;
    public Currency Currency => Currency.Soft;
    public required int plantID { get; init; }
}

public sealed class UnlockPlant : IBuy<PlantShopBase>
{
    public const string Name = "/plantsUnlock";
    public string Request => Name;
    public Currency Currency => Currency.Hard;
    public required int plantID { get; init; }
}

public sealed class UnlockAllPlants : IBuy<PlantShopBase>
{
    public const string Name = "/plantsUnlockAll";
    public string Request => Name;
    public Currency Currency => Currency.Hard;
}
