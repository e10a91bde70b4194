using Ruckus.Engine;

namespace Ruckus;

/// <summary>What goes on in the town: the next events, and those that come after them. All dates are by the services' clock, which is at "now".</summary>
public sealed class GameEventsBase
{
    public string now = "";
    public List<EventDate> eventsList = [], later = [];
}

public sealed class EventDate
{
    public int eventID;
    public string start_date = "", end_date = "", start_day = "", end_day = "";

    /// <summary>What stands in its texts.</summary>
    public List<int> figures = [];
}

/// <summary>A building of the player's town, and what its next level takes.</summary>
public sealed class CityBuilding
{
    public string type = "";
    public int current_level, price;

    /// <summary>Seconds: in all, and those that are left while it rises.</summary>
    public int upgrade_time, upgrade_time_left;

    /// <summary>Experience: of the next level, and of the one that stands.</summary>
    public int bonus, brought;

    /// <summary>So many seconds less cost one gem.</summary>
    public double upgrade_hard_pps;

    /// <summary>"undeveloped", "built" or "upgrading".</summary>
    public string status = "";
    public List<CityRequirement> upgrade_requirements = [];
}

/// <summary>A building that must have reached a level first.</summary>
public sealed class CityRequirement
{
    public const string NothingNeeded = "no_requirements_needed";

    public string type = NothingNeeded;
    [IfAny] public int level;
}
