namespace Ruckus;

/// <summary>What goes on in the town: seven kinds of days by their "eventID". Texts, pictures and the plan of the weeks know these numbers.</summary>
public static class TownEvent
{
    public const int PlantSale = 1, GoldRush = 2, GemRush = 3, Touchdowns = 4, DoubleKeys = 5, Victories = 6, Tournament = 7;

    /// <summary>So many victories of a <see cref="GemRush"/> bring gems.</summary>
    public static int VictoriesWithGems => 5;
}
