namespace Ruckus;

/// <summary>Days of the town that some rule names, by their "eventID". What each of them is stands in <see cref="TownDays"/>.</summary>
public static class TownEvent
{
    public const int PlantSale = 1, GoldRush = 2, GemRush = 3, Touchdowns = 4, DoubleKeys = 5, Victories = 6, Tournament = 7;
}
