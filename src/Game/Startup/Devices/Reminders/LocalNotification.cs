namespace Ruckus.Game;

/// <summary>A notice for later, as it is kept.</summary>
public sealed class LocalNotification
{
    public int Id;
    public string Title = "", Body = "";

    /// <summary>The channel that it belongs to.</summary>
    public string Group = "";

    /// <summary>By the clock of this machine, such as "2026-01-06 10:00:00".</summary>
    public string DeliveryTime = "";
    public int BadgeNumber;
    public string SmallIcon = "", LargeIcon = "";

    /// <summary>The next start of the game takes it up again, if its time hasn't come.</summary>
    public bool Reschedule;
}
