namespace Ruckus;

/// <summary>How many of the same hero may stand in a player's team. Room for one more is sold, each time a little dearer.</summary>
public static class HeroCopies
{
    public static int PriceOfNext(int most) => 20 * most + 30;
}
