namespace Ruckus;

/// <summary>What cups are worth together: players and clans are ranked by it.</summary>
public static class CupPoints
{
    public const int Gold = 3, Silver = 2, Bronze = 1;

    public static int Of(int gold, int silver, int bronze) => Gold * gold + Silver * silver + Bronze * bronze;
}
