namespace Ruckus;

/// <summary>The account's progress, all of it, as many replies bring it along.</summary>
public sealed class XpData
{
    public int player_id, xp, item_points, account_level, from_points, to_points;
    public bool new_level;
}
