namespace Ruckus.Game;

/// <summary>What the seven days of a week bring to whoever comes back.</summary>
public sealed class RetentionModel
{
    public int currentDay;
    public bool collected;
    public List<RetentionDay> days = [];
}

public sealed class RetentionDay
{
    public int day, count;
    public string name = "", type = "";
}
