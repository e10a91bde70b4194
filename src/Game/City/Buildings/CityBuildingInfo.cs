using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A building that must have reached a level before another one can be raised.</summary>
public sealed record BuildingRequirements(string buidling, int requirementLevel);

/// <summary>One building as the backend reports it.</summary>
public sealed class CityBuildingInfo
{
    public string type { get; private init; } = "";
    public int currentLevel { get; private init; }
    public int price { get; private init; }

    /// <summary>Seconds that the next level takes.</summary>
    public int upgradeTime { get; private init; }
    public float bonus { get; private init; }

    /// <summary>What the level that stands has brought, as the bonus is what the next one will.</summary>
    public float brought { get; private init; }
    public string status { get; private set; } = "";

    /// <summary>Seconds that were left of a running upgrade when this was made.</summary>
    public int upgradeTimeFinish { get; private set; }

    /// <summary>To finish at once costs the seconds left divided by this, in hard currency.</summary>
    public float hardCurrenyPPS { get; private init; }
    public BuildingRequirements[] requirements { get; private init; } = [];
    public double startTime { get; private set; } = Clock.Real;

    /// <summary>Seconds left of a running upgrade; it goes on while the player is elsewhere.</summary>
    public int SecondsLeft => (int)Math.Max(0, Math.Ceiling(upgradeTimeFinish + startTime - Clock.Real));

    /// <summary>From the account's list.</summary>
    public static CityBuildingInfo Read(CityBuilding record) => new()
    {
        type = record.type, currentLevel = record.current_level, price = record.price, upgradeTime = record.upgrade_time, bonus = record.bonus,
        brought = record.brought, status = record.status, upgradeTimeFinish = record.upgrade_time_left, hardCurrenyPPS = (float)record.upgrade_hard_pps,
        requirements = [.. record.upgrade_requirements.Where(need => need.type != CityRequirement.NothingNeeded)
            .Select(need => new BuildingRequirements(need.type, need.level))],
    };

    /// <summary>From a reply of the form interface. One that isn't whole throws, for it can't be applied.</summary>
    public static CityBuildingInfo Read(Dictionary<string, string> reply) => new()
    {
        type = reply["type"], currentLevel = Whole(reply["current_level"]), price = Whole(reply["price"]), upgradeTime = Whole(reply["upgrade_time"]),
        bonus = Broken(reply["bonus"]), brought = reply.TryGetValue("brought", out var had) ? Broken(had) : 0, status = reply["status"], hardCurrenyPPS = Broken(reply["upgrade_hard_pps"]),
        requirements = reply["upgrade_requirements"] == CityRequirement.NothingNeeded ? []
            : [.. CityConstructor.requireBuilding(reply["upgrade_requirements"]).Select(need => new BuildingRequirements(need["type"], Whole(need["level"])))],
    };

    public void OnBuildingUpgrade(int seconds) =>
        (upgradeTimeFinish, startTime, status) = (seconds, Clock.Real, nameof(BuildingUI.CurrentBuildingStatus.upgrading));

    static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    static float Broken(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
