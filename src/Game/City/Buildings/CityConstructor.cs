using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's buildings, and the one worker who raises them. What he may do is the backend's to decide.</summary>
public sealed partial class CityConstructor : Component
{
    public enum BuildingType
    {
        mainBuilding, healthBuilding, armorBuilding, speedBuilding, lobbyPowersBuilding, clanBuilding,
        bankBuilding, achievementBuilding, petBuilding, damageBuilding,
    }

    /// <summary>Upgrades that may run at once.</summary>
    public const int maxBuidlingUpgrade = 1;

    public static CityConstructor? instance => World.Only<CityConstructor>();

    /// <summary>Something about a building has changed.</summary>
    public event Action? OnOperationsCompleted;

    public IReadOnlyList<BuildingUI> buildings { get; private set; } = [];

    /// <summary>The answer to a request is still awaited.</summary>
    public bool isInRequst { get; private set; }

    /// <summary>There is an account that has buildings.</summary>
    public bool IsOpen => buildings.Any(building => building.Info is not null);

    protected override void Created()
    {
        buildings = [.. Enum.GetValues<BuildingType>().Where(type => type != BuildingType.petBuilding).Select(type => new BuildingUI(this, type))];
        TakeAccount();
        if (AccountUserLoginData.IfAny is not { } account)
            return;
        account.OnLoginData += TakeAccount; // the services may begin to answer while the player is in town
        account.OnLoginDataRefreshed += TakeAccount;
    }

    protected override void Destroyed()
    {
        if (AccountUserLoginData.IfAny is { } account)
        {
            account.OnLoginData -= TakeAccount;
            account.OnLoginDataRefreshed -= TakeAccount;
        }
        base.Destroyed();
    }

    void TakeAccount() => setConstructor(AccountUserLoginData.IfAny?.City ?? []);

    /// <summary>What the mayor would like to see, one after the other.</summary>
    internal static readonly (string Building, int Level)[] missions =
        [(nameof(BuildingType.mainBuilding), 1), (nameof(BuildingType.clanBuilding), 1), (nameof(BuildingType.clanBuilding), 10)];

    /// <summary>Which of them comes next; -1 when all are done.</summary>
    internal int Mission => Array.FindIndex(missions, one => !checkMinimumLevelBuilding(one.Building, one.Level));

    /// <summary>What the free worker could raise: the mayor's wish before all others, then the cheapest. None without worker or money.</summary>
    internal BuildingUI? Next
    {
        get
        {
            var wish = Mission < 0 ? "" : missions[Mission].Building;
            return buildings.Where(building => building.CanBeRaised)
                .MinBy(building => (building.buildingType.ToString() != wish, building.priceForNextLevel_soft));
        }
    }

    public void setConstructor(IEnumerable<CityBuildingInfo> cityState)
    {
        foreach (var info in cityState)
            findBuilding(info.type)?.setParameters(info);
        OnOperationsCompleted?.Invoke();
    }

    public BuildingUI? findBuilding(string type) => buildings.FirstOrDefault(building => building.buildingType.ToString() == type);
    public bool checkMinimumLevelBuilding(string type, int level) => findBuilding(type) is { } building && building.currentLevel >= level;

    /// <summary>The worker is free, and nothing is being asked.</summary>
    public bool isContractionEnabled =>
        !isInRequst && buildings.Count(building => building.status == BuildingUI.CurrentBuildingStatus.upgrading) < maxBuidlingUpgrade;

    /// <summary>An upgrade ends by itself, also while the player looks at something else.</summary>
    protected override void Step()
    {
        foreach (var building in buildings)
            if (building is { status: BuildingUI.CurrentBuildingStatus.upgrading, SecondsLeft: 0 } && !isInRequst)
                building.finishBuildingConstruction();
    }
}
